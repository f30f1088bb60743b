/*
 * Gives the curve's end keys; it must have at least one.
 */
namespace KYR.Core;

public sealed partial class IntegerAnimationCurve
{
    public Keyframe GetFirstKey() => keys[0];
    public Keyframe GetLastKey() => keys[^1];
}
