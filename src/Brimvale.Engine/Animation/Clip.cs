using System.Numerics;

namespace Brimvale.Engine.Animation;

public enum Ease { Smooth, Linear, In, Out, Back }

/// <summary>One keyed pose: when, how it is reached, and only the bones that differ from the stance.</summary>
public readonly record struct Key(float Time, Ease Ease, Vector3 Shift, float Squash, (Bone Bone, float X, float Y, float Z)[] Turns)
{
    public Key(float time, Ease ease, params (Bone Bone, float X, float Y, float Z)[] turns) : this(time, ease, Vector3.Zero, 1, turns) { }
}

/// <summary>Keyed poses over a stance, sampled with easing. Times run from 0 to 1 of <see cref="Seconds"/>.</summary>
public sealed class Clip
{
    public readonly string Name;
    public readonly float Seconds;
    public readonly bool Loops;
    readonly (float Time, Ease Ease, Pose Pose)[] keys;

    public Clip(string name, float seconds, bool loops, (Bone, float, float, float)[] stance, params Key[] keys)
    {
        Name = name; Seconds = seconds; Loops = loops;
        this.keys = new (float, Ease, Pose)[keys.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            var pose = Pose.Rest;
            foreach (var (bone, x, y, z) in stance) pose.Turns[(int)bone] = Pose.Turn(x, y, z);
            foreach (var (bone, x, y, z) in keys[i].Turns) pose.Turns[(int)bone] = Pose.Turn(x, y, z);
            pose.Shift = keys[i].Shift;
            pose.Squash = keys[i].Squash;
            this.keys[i] = (keys[i].Time, keys[i].Ease, pose);
        }
    }

    /// <summary>A walk or run from its first half: the second half is the first one mirrored.</summary>
    public static Clip Stride(string name, float seconds, (Bone, float, float, float)[] stance, params Key[] half)
    {
        var first = new Clip(name, seconds, true, stance, half);
        var all = new (float, Ease, Pose)[half.Length * 2];
        for (int i = 0; i < half.Length; i++)
        {
            all[i] = first.keys[i];
            all[i + half.Length] = (first.keys[i].Time + 0.5f, first.keys[i].Ease, first.keys[i].Pose.Mirrored());
        }
        return new Clip(name, seconds, all);
    }

    Clip(string name, float seconds, (float, Ease, Pose)[] keys) { Name = name; Seconds = seconds; Loops = true; this.keys = keys; }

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

    static float Shape(Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.In => t * t * t,
        Ease.Out => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.Back => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2),
        _ => t * t * (3 - 2 * t),
    };
}
