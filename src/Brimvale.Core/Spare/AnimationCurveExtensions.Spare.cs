/*
 * Searches a float curve for the time of a value, and turns such a curve key by key into its
 * whole-number or rational form.
 */
namespace KYR;

public static partial class AnimationCurveExtensions
{
    const int LargestKeyDenominator = 4096;

    /// <summary>The time at which a rising curve reaches the value, after <paramref name="accuracy"/> halvings.</summary>
    public static float EvaluateInverse(this AnimationCurve curve, float value, int accuracy)
    {
        if (curve.keys.Length == 0)
        {
            CoreDebug.LogError("Null curve given");
            return value;
        }
        // The search goes on from the first key and takes a step only if that brings the value
        // nearer. On a curve y = x over 0 to 1, the value 0.75 accepts 1, rejects 0.5, then
        // accepts 0.75.
        var time = curve.keys[0].time;
        var step = curve.GetDuration() - time;
        for (var i = 0; i < accuracy; i++)
        {
            if (MathF.Abs(value - curve.Evaluate(time + step)) < MathF.Abs(value - curve.Evaluate(time))) time += step;
            step = MathF.Abs(step * 0.5f) * (value >= curve.Evaluate(time) ? 1 : -1);
        }
        return time;
    }

    public static IntegerAnimationCurve ToIntegerAnimationCurve(this AnimationCurve animationCurve)
    {
        static int Whole(float number) => (int)MathF.Round(number);
        // Tangents are scaled before rounding, so a slope of 0.25 survives as 250 instead of
        // becoming 0.
        return new([.. animationCurve.keys.Select(key => new IntegerAnimationCurve.Keyframe(
            Whole(key.time), Whole(key.value), Whole(key.inTangent * CoreMath.PerMille), Whole(key.outTangent * CoreMath.PerMille)))]);
    }

    public static RationalAnimationCurve ToRationalAnimationCurve(this AnimationCurve animationCurve)
    {
        static Rational Near(float number) => Rational.FromDouble(number, LargestKeyDenominator);
        return new([.. animationCurve.keys.Select(key => new RationalAnimationCurve.Keyframe(
            Near(key.time), Near(key.value), Near(key.inTangent), Near(key.outTangent)))]);
    }
}
