/*
 * Builds circles as rings of points and turns them, and other debug shapes, into single lines.
 * DrawCircle and DrawLineSphere hand their lines to a callback, while the gizmo methods pass
 * theirs to GizmosExtensions.DrawLine, which raises LineDrawn. With no subscriber to that event
 * nothing is drawn.
 */
namespace KYR;

/// <summary>Circles for debug drawing.</summary>
public static class Geometry
{
    /// <summary>
    /// Point i is the tangent turned by 360 * i / segments degrees, so 4 segments give 0, 90, 180
    /// and 270; the start is not repeated at the end.
    /// </summary>
    public static Vector3[] GenerateCirclePoints(Vector3 center, float radius, Vector3 axis, int segments) =>
        [.. Enumerable.Range(0, segments)
            .Select(i => center + Vector3.Transform(Tangent(axis) * radius, Rotations.Around(axis, 360f * i / segments)))];

    /// <summary>
    /// Needs at least one segment, since the closing line reads the first and last points. With 4
    /// points the loop draws 3-2, 2-1 and 1-0, and the last call closes the ring with 0-3.
    /// </summary>
    public static void DrawCircle(Vector3 center, float radius, Vector3 axis, Action<Vector3, Vector3> DrawLine, int segments)
    {
        var points = GenerateCirclePoints(center, radius, axis, segments);
        for (var i = segments - 2; i >= 0; i--) DrawLine(points[i + 1], points[i]);
        DrawLine(points[0], points[^1]);
    }

    public static void DrawCircleGizmo(Vector3 center, float radius, Color color, int segments) =>
        DrawCircle(center, radius, Vector3.UnitY, (from, to) => GizmosExtensions.DrawLine(from, to, color), segments);

    public static void DrawLineSphere(Vector3 center, float radius, Action<Vector3, Vector3> DrawLine, int lineSegments)
    {
        foreach (var axis in new[] { Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX })
            DrawCircle(center, radius, axis, DrawLine, lineSegments);
    }

    /// <summary>
    /// The cross product is perpendicular to the normal as long as the chosen axis is not parallel
    /// to it.
    /// </summary>
    internal static Vector3 Tangent(Vector3 normal) => Vector3.Cross(normal.MostNormalAxis(), normal).OrZeroNormalized();
}

/// <summary>
/// Lines for a developer's eye. They are drawn only while a <see cref="Brimvale.Engine.Particles.DebugLines"/> is enabled.
/// </summary>
public static class GizmosExtensions
{
    public static event Action<Vector3, Vector3, Color>? LineDrawn;

    public static void DrawLine(Vector3 from, Vector3 to, Color color) => LineDrawn?.Invoke(from, to, color);

    /// <summary>
    /// The size is the full length of each line: size 2 reaches 1 to either side.
    /// </summary>
    public static void DrawMarker(Vector3 position, float size, Color color)
    {
        foreach (var axis in new[] { Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ })
            DrawLine(position + axis * size / 2, position - axis * size / 2, color);
    }

    public static void DrawVector(Vector3 position, Vector3 direction, float markerSize, Color color)
    {
        DrawLine(position, position + direction, color);
        DrawMarker(position + direction, markerSize, color);
    }

    public static void DrawTriangle(Vector3 a, Vector3 b, Vector3 c, Color color)
    {
        DrawLine(a, b, color);
        DrawLine(b, c, color);
        DrawLine(c, a, color);
    }
}
