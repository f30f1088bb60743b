namespace KYR.Core;

/// <summary>A point of a curve, with the slopes at which the curve arrives and leaves.</summary>
public readonly record struct Keyframe(float time, float value, float inTangent = 0, float outTangent = 0);

/// <summary>A float curve: cubic between its keys, level outside them. An infinite slope makes a step.</summary>
public sealed class AnimationCurve(params Keyframe[] keys)
{
    public Keyframe[] keys { get; } = [.. keys.OrderBy(key => key.time)];

    public static AnimationCurve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        var slope = (endValue - startValue) / (endTime - startTime);
        return new(new(startTime, startValue, slope, slope), new(endTime, endValue, slope, slope));
    }

    public static AnimationCurve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        new(new(startTime, startValue), new(endTime, endValue));

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].time) return keys[0].value;
        for (var i = 1; i < keys.Length; i++)
            if (time < keys[i].time) return Between(keys[i - 1], keys[i], time);
        return keys[^1].value;
    }

    static float Between(Keyframe from, Keyframe to, float time)
    {
        if (float.IsInfinity(from.outTangent) || float.IsInfinity(to.inTangent)) return from.value;
        var span = to.time - from.time;
        var t = (time - from.time) / span;
        var rest = 1 - t;
        return from.value + (to.value - from.value) * t * t * (3 - 2 * t) + span * t * rest * (from.outTangent * rest - to.inTangent * t);
    }
}
