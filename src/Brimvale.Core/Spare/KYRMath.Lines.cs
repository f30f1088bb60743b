/*
 * Projects, measures and intersects lines, segments and planes in 2D and 3D. Most methods build on
 * a few others: projection on a line is a dot product, plane intersections go through
 * StepsToPlane, and segment tests first treat the segment as a line and then ask LiesBetween.
 * Intersections give null where there is no single crossing to report.
 */
using System.Numerics;

namespace KYR;

// Directions of lines and normals of planes are expected to have the length 1.
public static partial class KYRMath
{
    const float SkewTolerance = 0.0001f;

    public static Vector2 ProjectVectorOnLine(Vector2 vector, Vector2 lineDir) => lineDir * Vector2.Dot(lineDir, vector);
    public static Vector3 ProjectVectorOnLine(Vector3 vector, Vector3 lineDir) => lineDir * Vector3.Dot(lineDir, vector);

    /// <summary>
    /// Dividing by the squared length lets vector2 have any length but zero. Rejecting (3, 4) from
    /// (2, 0) takes off (12, 0) / 4 and leaves (0, 4).
    /// </summary>
    public static Vector2 VectorRejection(Vector2 vector1, Vector2 vector2) =>
        vector1 - ProjectVectorOnLine(vector1, vector2) / vector2.LengthSquared();
    public static Vector3 VectorRejection(Vector3 vector1, Vector3 vector2) =>
        vector1 - ProjectVectorOnLine(vector1, vector2) / vector2.LengthSquared();

    public static Vector2 ProjectPointOnLine(Vector2 point, Vector2 lineDir, Vector2 linePoint) =>
        linePoint + ProjectVectorOnLine(point - linePoint, lineDir);
    public static Vector3 ProjectPointOnLine(Vector3 point, Vector3 lineDir, Vector3 linePoint) =>
        linePoint + ProjectVectorOnLine(point - linePoint, lineDir);

    public static Vector2 SetVectorLength(Vector2 vector, float size) => vector.OrZeroNormalized() * size;
    public static Vector3 SetVectorLength(Vector3 vector, float size) => vector.OrZeroNormalized() * size;

    /// <summary>
    /// The cross product is the distance times the length of lineDir, so only a direction of length
    /// 1 gives the distance itself.
    /// </summary>
    public static float DistancePointToLine(Vector2 point, Vector2 lineDir, Vector2 linePoint) =>
        MathF.Abs(Vector2.Cross(linePoint - point, lineDir));

    public static bool PointIsOnLine(Vector2 point, Vector2 lineDir, Vector2 linePoint, float threshold) =>
        DistancePointToLine(point, lineDir, linePoint) <= threshold;

    public static bool AreCollinear(Vector2 v1, Vector2 v2, Vector3 v3, float threshold) =>
        PointIsOnLine(v1, v3.FromXY() - v2, v2, threshold);

    /// <summary>The ends themselves don't count.</summary>
    public static bool PointIsOnSegment(Vector2 point, Vector2 firstPoint, Vector2 secondPoint, float threshold) =>
        PointIsOnLine(point, secondPoint - firstPoint, firstPoint, threshold) && LiesBetween(point, firstPoint, secondPoint);

    /// <summary>
    /// The X is taken as the share of the way from firstPoint to secondPoint; clamping it holds
    /// points beyond an end at that end.
    /// </summary>
    public static Vector2 ProjectPointOnLineSegment(Vector2 point, Vector2 firstPoint, Vector2 secondPoint) =>
        Vector2.Lerp(firstPoint, secondPoint, Math.Clamp(point.PointToLineDistance(firstPoint, secondPoint).X, 0, 1));

    /// <summary>Positive on the side that the normal points away from.</summary>
    public static float SignedDistancePlanePoint(Vector3 point, Vector3 planeNormal, Vector3 planePoint) =>
        Vector3.Dot(planeNormal, planePoint - point);

    /// <summary>
    /// The signed distance already points back to the plane: with the normal (0, 0, 1), a plane
    /// through the origin and a point at height 5, it is -5.
    /// </summary>
    public static Vector3 ProjectPointOnPlane(Vector3 point, Vector3 planeNormal, Vector3 planePoint) =>
        point + SetVectorLength(planeNormal, SignedDistancePlanePoint(point, planeNormal, planePoint));

    public static Vector3 ProjectVectorOnPlane(Vector3 vector, Vector3 planeNormal) => vector - ProjectVectorOnLine(vector, planeNormal);

    public static Vector3? LinePlaneIntersection(Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint) =>
        StepsToPlane(linePoint, lineVec, planeNormal, planePoint) is { } steps ? linePoint + lineVec * steps : null;

    /// <summary>
    /// The share counts in whole segments, so 0 and 1 are the ends and both still hit. A parallel
    /// segment has no share and fails the pattern, even when it lies in the plane.
    /// </summary>
    public static Vector3? SegmentPlaneIntersection(
        Vector3 segmentPoint1, Vector3 segmentPoint2, Vector3 planeNormal, Vector3 planePoint) =>
        StepsToPlane(segmentPoint1, segmentPoint2 - segmentPoint1, planeNormal, planePoint) is >= 0 and <= 1 and var share
            ? Vector3.Lerp(segmentPoint1, segmentPoint2, share)
            : null;

    /// <summary>
    /// Only an exact zero counts as parallel, so nearly parallel lines can cross very far away.
    /// From (0, 0) along (1, 0) and (2, 1) along (0, 1), the factor is 2 and the crossing (2, 0).
    /// </summary>
    public static Vector2? LineLineIntersection(Vector2 linePoint1, Vector2 lineDir1, Vector2 linePoint2, Vector2 lineDir2) =>
        Vector2.Cross(lineDir1, lineDir2) is not 0 and var spread
            ? linePoint1 + lineDir1 * (Vector2.Cross(linePoint2 - linePoint1, lineDir2) / spread)
            : null;

    /// <summary>null for skew or parallel lines.</summary>
    public static Vector3? LineLineIntersection(Vector3 linePoint1, Vector3 lineDir1, Vector3 linePoint2, Vector3 lineDir2)
    {
        var apart = linePoint2 - linePoint1;
        var normal = Vector3.Cross(lineDir1, lineDir2);
        // The first test finds lines that pass each other without lying in one plane; the second
        // finds parallel ones, whose normal shrinks to nothing and could not be divided by below.
        if (MathF.Abs(Vector3.Dot(apart, normal)) >= SkewTolerance || normal.LengthSquared() <= SkewTolerance) return null;
        return linePoint1 + lineDir1 * (Vector3.Dot(Vector3.Cross(apart, lineDir2), normal) / normal.LengthSquared());
    }

    /// <summary>
    /// Touching at an end is no crossing, nor is overlap of parallel segments. The directions need
    /// no unit length, as it cancels out in the line crossing.
    /// </summary>
    public static bool SegmentIntersecting(Vector2 firstPoint1, Vector2 secondPoint1, Vector2 firstPoint2, Vector2 secondPoint2) =>
        LineLineIntersection(firstPoint1, firstPoint1 - secondPoint1, firstPoint2, firstPoint2 - secondPoint2) is { } crossing
        && LiesBetween(crossing, firstPoint1, secondPoint1)
        && LiesBetween(crossing, firstPoint2, secondPoint2);

    /// <summary>null for parallel lines.</summary>
    public static (Vector3, Vector3)? LineLineClosestPoints(Vector3 linePoint1, Vector3 lineDir1, Vector3 linePoint2, Vector3 lineDir2)
    {
        var (a, b, e) = (lineDir1.LengthSquared(), Vector3.Dot(lineDir1, lineDir2), lineDir2.LengthSquared());
        // Equals the squared length of the directions' cross product, hence zero for parallel
        // lines.
        var spread = a * e - b * b;
        if (spread == 0) return null;
        var (c, f) = (Vector3.Dot(lineDir1, linePoint1 - linePoint2), Vector3.Dot(lineDir2, linePoint1 - linePoint2));
        return (linePoint1 + lineDir1 * ((b * f - e * c) / spread), linePoint2 + lineDir2 * ((a * f - b * c) / spread));
    }

    /// <summary>
    /// Seen from a point between them, the ends lie in opposite directions and the dot product is
    /// negative. At an end it is 0. This says nothing about the distance from the line, which
    /// callers settle first.
    /// </summary>
    static bool LiesBetween(Vector2 point, Vector2 first, Vector2 second) => Vector2.Dot(first - point, second - point) < 0;

    /// <summary>
    /// Counted in lengths of step, and negative when the plane lies behind the start.
    /// </summary>
    static float? StepsToPlane(Vector3 from, Vector3 step, Vector3 planeNormal, Vector3 planePoint) =>
        Vector3.Dot(step, planeNormal) is not 0 and var approach
            ? SignedDistancePlanePoint(from, planeNormal, planePoint) / approach
            : null;
}
