/*
 * Builds flat curves and scales normalised ones to their real lengths.
 */
using KYR;

namespace Brimvale.Content.Authoring;

public sealed partial class AnimationCurveDataScriptable
{
    /// <summary>
    /// The curve stays at 1 throughout; the constant enters only as the end of the vertical
    /// progression.
    /// </summary>
    public static AnimationCurveDataScriptable GetConstantCurve(int constantValue) => new()
    {
        curve = AnimationCurve.Linear(0, 1, 1, 1),
        horizontalProgression = new(0, 19),
        verticalProgression = new(0, constantValue),
    };

    public RationalAnimationCurve ToRationalAnimationCurve() => GetOffsetCurve().ToRationalAnimationCurve();

    public AnimationCurve GetOffsetCurve()
    {
        if (!isNormalizedCurve) return curve;
        // Tangents are rises over runs: base 2, height 10 and length 5 multiply them by 4.
        var slope = baseValue * GetVerticalLength() / GetHorizontalLength();
        return new([.. curve.keys.Select(key => new Keyframe(
            key.time * GetHorizontalLength(),
            baseValue * (GeVerticalMinValue() + GetVerticalLength() * key.value),
            key.inTangent * slope,
            key.outTangent * slope))]);
    }
}
