namespace KYR.Core;

/// <summary>
/// How a value grows with a level or a rank, in integers alone. Keys are exact; between them truncation makes the curve sag a little,
/// so authored curves have a key at every level.
/// </summary>
public sealed partial class IntegerAnimationCurve
{
    const int Whole = CoreMath.PerMille;

    /// <summary>A key. Its tangents are slopes in thousandths.</summary>
    public record struct Keyframe(int time, int value, int inTangent = 0, int outTangent = 0);

    public IntegerAnimationCurve(Keyframe[] keys) => this.keys = keys is { Length: >= 2 }
        ? keys
        : throw new ArgumentException("IntegerAnimationCurve requires at least 2 Keyframes to be created.");

    /// <summary>In order of time.</summary>
    public Keyframe[] keys { get; }

    public int Evaluate(int time)
    {
        var segment = keys.Length - 2;
        while (segment > 0 && keys[segment].time >= time) segment--;
        var (from, to) = (keys[segment], keys[segment + 1]);
        return Evaluate(CoreMath.IntInverseLerp(from.time, to.time, time).ToMilli(), from, to);
    }

    /// <summary>The cubic between two keys, with <paramref name="t"/> from 0 to 1000. Saturates instead of wrapping.</summary>
    public static int Evaluate(int t, Keyframe keyframe0, Keyframe keyframe1)
    {
        long span = keyframe1.time - keyframe0.time;
        long squared = t * t / Whole;
        var restSquared = (long)(Whole - t) * (Whole - t) / Whole;
        var sum = restSquared * (2L * t + Whole) / Whole * keyframe0.value
            + (3 * Whole - 2L * t) * squared / Whole * keyframe1.value
            + span * keyframe0.outTangent / Whole * (restSquared * t / Whole)
            + span * keyframe1.inTangent / Whole * (squared * (t - Whole) / Whole);
        return int.CreateSaturating(sum / Whole);
    }
}
