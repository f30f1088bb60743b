namespace Brimvale.Engine.Animation;

public enum PoseEase { Smooth, Linear, In, Out, Back }

/// <summary>A whole pose, reached at a share of the clip's length.</summary>
public readonly record struct PoseKey(float Time, PoseEase Ease, Pose Pose);

/// <summary>Something that happens at a share of a clip's length: a blow lands, a prop changes hands.</summary>
public readonly record struct ClipEvent(float Time, string Name, int Value = 0);

/// <summary>Keyed poses, sampled with easing. Times of keys and events run from 0 to 1 of <see cref="Seconds"/>.</summary>
public sealed class Clip(string name, float seconds, bool loops, PoseKey[] keys)
{
    public string Name { get; } = name;
    public float Seconds { get; } = seconds;
    public bool Loops { get; } = loops;
    public ClipEvent[] Events { get; init; } = [];
    /// <summary>Of a walk or run: the metres a second at which the feet stay planted.</summary>
    public float GroundSpeed { get; init; }

    public Pose Sample(float seconds)
    {
        float t = seconds / Seconds;
        t = Loops ? t - MathF.Floor(t) : Math.Clamp(t, 0, 1);
        int next = 0;
        while (next < keys.Length && keys[next].Time <= t) next++;
        if (!Loops && next == keys.Length) return keys[^1].Pose;
        if (!Loops && next == 0) return keys[0].Pose;
        ref var a = ref keys[(next + keys.Length - 1) % keys.Length];
        ref var b = ref keys[next % keys.Length];
        float span = b.Time - a.Time, into = t - a.Time;
        if (span <= 0) span += 1;
        if (into < 0) into += 1;
        return Pose.Blend(a.Pose, b.Pose, Shape(b.Ease, into / span));
    }

    public static float Shape(PoseEase ease, float t) => ease switch
    {
        PoseEase.Linear => t,
        PoseEase.In => t * t * t,
        PoseEase.Out => 1 - (1 - t) * (1 - t) * (1 - t),
        PoseEase.Back => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2),
        _ => t * t * (3 - 2 * t),
    };
}
