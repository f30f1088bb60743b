namespace BV;

/// <summary>
/// The places from which an eye that looks along +z sees a set of points inside a frame. Each edge of the frame is a plane through the
/// eye, and only the point that presses hardest against it matters.
/// </summary>
/// <param name="low">The frame's left and bottom edge, as offsets one metre from the eye.</param>
/// <param name="high">Its right and top edge.</param>
public struct Viewfinder(Vector2 low, Vector2 high)
{
    /// <summary>The bounds of an eye at z = 0.</summary>
    Vector2 least = Vector2.NegativeInfinity, most = Vector2.PositiveInfinity;

    /// <summary>The nearest z from which all points fit.</summary>
    public readonly float Nearest
    {
        get
        {
            var depths = (most - least) / (high - low);
            return Math.Min(depths.X, depths.Y);
        }
    }

    public void Include(Vector3 point)
    {
        least = Vector2.Max(least, point.AsVector2() - high * point.Z);
        most = Vector2.Min(most, point.AsVector2() - low * point.Z);
    }

    /// <summary>The eye at that z which leaves the same room on opposite sides.</summary>
    public readonly Vector2 Middle(float z) => (least + most + (low + high) * z) / 2;

    /// <summary>
    /// The eye at that z nearest to the wished one that sees all points; where none does, the one that cuts both sides alike.
    /// </summary>
    public readonly Vector2 Confine(Vector2 wish, float z) =>
        Vector2.Clamp(wish, Vector2.Min(least + high * z, Middle(z)), Vector2.Max(most + low * z, Middle(z)));
}
