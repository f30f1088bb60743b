using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures.Motion;

/// <summary>A posture, the seconds it takes to get there from the one before, and how it is reached.</summary>
readonly record struct Beat(float Seconds, Posture Posture, PoseEase Ease = PoseEase.Smooth)
{
    /// <summary>At its end a great weight meets the ground.</summary>
    public bool Lands { get; init; }

    /// <summary>Seconds until the eye sees the posture reached: some eases are there early, and then overshoot or settle.</summary>
    public float Arrival => Seconds * Ease switch { PoseEase.Back => 0.37f, PoseEase.Out => 0.6f, _ => 1 };
}

/// <summary>
/// A movement as postures over time. It adds what an animator would: feet step instead of sliding, head and free arm trail behind.
/// </summary>
sealed class Timeline(Posture start, params Beat[] beats)
{
    const float HeadLag = 0.05f, FreeArmLag = 0.012f;
    const float StepLift = 0.3f, HighestStep = 7;

    public float Seconds { get; } = beats.Sum(beat => beat.Seconds);

    /// <summary>The share of its time after which it lands; null: it never does.</summary>
    public float? Landing => Array.FindIndex(beats, beat => beat.Lands) is >= 0 and var index
        ? beats[..(index + 1)].Sum(beat => beat.Seconds) / Seconds
        : null;

    public Posture At(float seconds)
    {
        // The lag dies away at both ends, so that clips join up.
        float lag = Math.Clamp(MathF.Min(seconds, Seconds - seconds) / (HeadLag * 2), 0, 1);
        Posture head = Keyed(seconds - HeadLag * lag), arm = Keyed(seconds - FreeArmLag * lag);
        return Keyed(seconds) with { Nod = head.Nod, Cock = head.Cock, Flap = head.Flap, Left = arm.Left };
    }

    Posture Keyed(float seconds)
    {
        var from = start;
        foreach (var (length, to, ease) in beats)
        {
            if (seconds < length)
            {
                float share = Clip.Shape(ease, seconds / length);
                var posture = Posture.Blend(from, to, share);
                return posture.Feet(
                    Stepping(posture.LeftFoot, from.LeftFoot, to.LeftFoot, share),
                    Stepping(posture.RightFoot, from.RightFoot, to.RightFoot, share));
            }
            seconds -= length;
            from = to;
        }
        return from;
    }

    static Foot Stepping(Foot foot, Foot from, Foot to, float share)
    {
        float way = float.Hypot(to.Forward - from.Forward, to.Out - from.Out);
        return foot with { Lift = foot.Lift + MathF.Min(way * StepLift, HighestStep) * MathF.Max(0, MathF.Sin(MathF.PI * share)) };
    }
}
