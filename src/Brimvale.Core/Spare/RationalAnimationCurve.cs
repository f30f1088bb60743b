/*
 * Evaluates a curve through keyframes, each with a time, a value and two tangents. Evaluate(time)
 * picks a segment, turns the time into a ratio from 0 to 1 with Rational.InverseLerp and passes it
 * to the static Evaluate, which blends both keys. Since the ratio is clamped, times outside the
 * keys give the first or last value.
 */
namespace KYR.Core;

/// <summary>A cubic curve in fractions.</summary>
public sealed class RationalAnimationCurve
{
    public readonly struct Keyframe(Rational time, Rational value, Rational inTangent, Rational outTangent)
    {
        public readonly Rational time = time, value = value, inTangent = inTangent, outTangent = outTangent;
    }

    /// <summary>
    /// Null fails the pattern too. The array is kept, not copied, and must be sorted by time for
    /// the search in Evaluate.
    /// </summary>
    public RationalAnimationCurve(Keyframe[] keys) => this.keys = keys is { Length: >= 2 }
        ? keys
        : throw new ArgumentException("RationalAnimationCurve requires at least 2 Keyframes to be created.");

    public Keyframe[] keys { get; }

    public Keyframe GetFirstKey() => keys[0];
    public Keyframe GetLastKey() => keys[^1];

    public Rational Evaluate(Rational time)
    {
        // Searches from the back. With keys at 0, 1 and 2, time 1 falls in the first segment, at
        // ratio 1.
        var segment = keys.Length - 2;
        while (segment > 0 && keys[segment].time >= time) segment--;
        var (from, to) = (keys[segment], keys[segment + 1]);
        return Evaluate(Rational.InverseLerp(from.time, to.time, time), from, to);
    }

    // Every step is shortened, so the order of the operations decides the last digits.
    public static Rational Evaluate(Rational t, Keyframe keyframe0, Keyframe keyframe1)
    {
        // Tangents are slopes per unit of time, so the span scales them to the ratio's range.
        var span = keyframe1.time - keyframe0.time;
        var squared = t * t;
        var doubled = 2 * t;
        var restSquared = (1 - t) * (1 - t);
        return keyframe0.value * ((1 + doubled) * restSquared)
            + restSquared * t * (keyframe0.outTangent * span)
            + keyframe1.value * ((3 - doubled) * squared)
            + (t - 1) * squared * (keyframe1.inTangent * span);
    }
}
