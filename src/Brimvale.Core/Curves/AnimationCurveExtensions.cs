namespace KYR;

public static partial class AnimationCurveExtensions
{
    public static Keyframe GetLastKey(this AnimationCurve curve) => curve.keys[^1];

    public static float GetDuration(this AnimationCurve curve) => curve.GetLastKey().time;
}
