namespace BV.Gameplay;

/// <summary>
/// A curve through points, with a time to reach each. Times are milliseconds from its start; generate it before asking for one.
/// </summary>
public sealed class SplinePath(SplinePoint[]? path = null)
{
    NormalizedSplinePath? curve;

    public SplinePoint[] path { get; set; } = path ?? [];
    public int cache_totalDuration { get; private set; }

    NormalizedSplinePath Curve =>
        curve ?? throw new InvalidOperationException("Generate the spline, of two points or more, before following it.");

    /// <summary>Builds the curve and writes each point's delay from its speed. null: there are fewer than two points.</summary>
    public NormalizedSplinePath? GenerateSpline()
    {
        if (path.Length < 2) return null;
        curve = new(Array.ConvertAll(path, p => p.position), Array.ConvertAll(path, p => p.tangent),
            Array.ConvertAll(path, p => p.orientation));
        for (var i = 1; i < path.Length; i++)
        {
            if (path[i].speedToPoint == 0) CoreDebug.Log($"speedToPoint is 0 at index {i}");
            path[i].delayToReachPoint = new Rational(curve.GetSplineLength(i - 1).ToGameWorld(), path[i].speedToPoint).ToMilli();
        }
        cache_totalDuration = path.Sum(point => point.delayToReachPoint);
        return curve;
    }

    public int GetTotalDuration() => cache_totalDuration;
    public NormalizedSplinePath? GetCachedSpline() => curve;

    public MyVector3 GetStartPoint() => path.Length > 0 ? path[0].position : MyVector3.zero;
    public MyVector3 GetArrivalPoint() => path.Length > 0 ? path[^1].position : MyVector3.zero;
    public MyVector3 GetStartOrientation() => path.Length > 0 ? path[0].orientation : MyVector3.right;
    public MyVector3 GetArrivalOrientation() => path.Length > 0 ? path[^1].orientation : MyVector3.right;

    public MyVector3 GetPositionAtTime(int ms) => At(ms, static (curve, index, share) => curve.InterpolatePosition(index, share));
    public MyVector3 GetForwardAtTime(int ms) => At(ms, static (curve, index, share) => curve.InterpolateForward(index, share));
    public MyVector3 GetOrientationAtTime(int ms) => At(ms, static (curve, index, share) => curve.InterpolateOrientation(index, share));

    /// <summary>The segment that holds the time and the share of it travelled. Times outside the path give its ends.</summary>
    public void GetSplinePointIndexAndNormalizedTimeFromMillisecondTime(int ms, out int index, out float normalizedTime)
    {
        for (index = 0; index < path.Length - 2 && ms > path[index + 1].delayToReachPoint; index++) ms -= path[index + 1].delayToReachPoint;
        var duration = path.Length < 2 ? 0 : path[index + 1].delayToReachPoint;
        normalizedTime = duration == 0 ? 1 : Math.Clamp(ms / (float)duration, 0, 1);
    }

    MyVector3 At(int ms, Func<NormalizedSplinePath, int, float, MyVector3> value)
    {
        GetSplinePointIndexAndNormalizedTimeFromMillisecondTime(ms, out var index, out var share);
        return value(Curve, index, share);
    }
}

/// <summary>
/// A path between two combat areas: its first point is relative to the one, its last to the other, those between to the world.
/// </summary>
public sealed class IntSplinePath(IntSplinePoint[]? path = null)
{
    // The direction is read a little before the end, where the tangent may be zero.
    const int LastLookAhead = 100;

    readonly SplinePath inWorld = new();

    public IntSplinePoint[] path { get; set; } = path ?? [];
    public int cache_totalDuration => inWorld.cache_totalDuration;
    public int previousPathLength => inWorld.path.Length;

    /// <inheritdoc cref="SplinePath.GenerateSpline"/>
    public NormalizedSplinePath? GenerateSpline(Vector3i previousCombatAreaPos, Vector3i nextCombatAreaPos)
    {
        if (path.Length < 2) return null;
        Vector3i Origin(int i) => i == 0 ? previousCombatAreaPos : i == path.Length - 1 ? nextCombatAreaPos : Vector3i.zero;
        inWorld.path = [.. path.Select((p, i) =>
            new SplinePoint((p.position + Origin(i)).ToEngineWorld(), p.tangent, p.orientation, p.delayToReachPoint, p.speedToPoint))];
        var curve = inWorld.GenerateSpline();
        for (var i = 0; i < path.Length; i++) path[i].delayToReachPoint = inWorld.path[i].delayToReachPoint;
        return curve;
    }

    public NormalizedSplinePath? GetCachedSpline() => inWorld.GetCachedSpline();
    public Vector3i GetStartPoint() => path.Length > 0 ? path[0].position : Vector3i.zero;
    public Vector3i GetArrivalPoint() => path.Length > 0 ? path[^1].position : Vector3i.zero;

    public MyVector3 GetPositionAtTime(int ms) => inWorld.GetPositionAtTime(ms);
    public MyVector3 GetForwardAtTime(int ms) => inWorld.GetForwardAtTime(Math.Min(ms, cache_totalDuration - LastLookAhead));
    public MyVector3 GetOrientationAtTime(int ms) => inWorld.GetOrientationAtTime(ms);

    public void GetSplinePointIndexAndNormalizedTimeFromMillisecondTime(int ms, out int index, out float normalizedTime) =>
        inWorld.GetSplinePointIndexAndNormalizedTimeFromMillisecondTime(ms, out index, out normalizedTime);
}
