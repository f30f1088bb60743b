using System.Numerics;

namespace Brimvale.Content.Authoring;

/// <summary>
/// How a value grows with a level or a rank. Integer curves sag between their keys (a level 10 from 0 to 19 reads 9 in between),
/// so the game's own curves come from <see cref="ByLevel"/> or from a plain number, which leave nothing between keys.
/// </summary>
public sealed partial class AnimationCurveDataScriptable
{
    const int PerMille = 1000;

    public AnimationCurve curve { get; init; } = AnimationCurve.Linear(0, 0.01f, 1, 1);
    /// <summary>The shape is drawn from 0 to 1 on both axes and stretched over the two ranges.</summary>
    public bool isNormalizedCurve { get; init; } = true;
    public float baseValue { get; init; } = 1;
    public Vector2 horizontalProgression { get; init; } = new(1, 10);
    public Vector2 verticalProgression { get; init; } = new(1, 100);

    public static implicit operator AnimationCurveDataScriptable(int constant) => ByLevel(1, _ => constant);

    /// <summary>A key at every level from 0 to <paramref name="lastLevel"/>, rounded to a whole number.</summary>
    public static AnimationCurveDataScriptable ByLevel(int lastLevel, Func<int, double> valueAt) => new()
    {
        isNormalizedCurve = false,
        curve = new([.. Enumerable.Range(0, lastLevel + 1).Select(level => new Keyframe(level, (float)Math.Round(valueAt(level))))]),
    };

    public int GetHorizontalLength() => (int)horizontalProgression.Y - GetHorizontalMinValue();
    public int GetVerticalLength() => (int)verticalProgression.Y - GeVerticalMinValue();
    public int GetHorizontalMinValue() => (int)horizontalProgression.X;
    public int GeVerticalMinValue() => (int)verticalProgression.X;

    public IntegerAnimationCurve ToIntegerAnimationCurve() => new([.. curve.keys.Select(ToIntegerKey)]);

    IntegerAnimationCurve.Keyframe ToIntegerKey(Keyframe key)
    {
        if (!isNormalizedCurve) return new((int)key.time, (int)key.value, (int)key.inTangent, (int)key.outTangent);
        var slope = (double)GetVerticalLength() / GetHorizontalLength() * baseValue;
        return new(
            (int)(key.time * PerMille) * GetHorizontalLength() / PerMille,
            (GeVerticalMinValue() + (int)(key.value * PerMille) * GetVerticalLength() / PerMille) * (int)baseValue,
            (int)(slope * key.inTangent * PerMille),
            (int)(slope * key.outTangent * PerMille));
    }
}
