namespace Brimvale.Engine.Geometry;

/// <summary>A box along the axes.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static readonly Bounds Empty = new(new(float.MaxValue), new(float.MinValue));

    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public Bounds Including(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public float DistanceSquared(Vector3 point) => Vector3.DistanceSquared(Vector3.Clamp(point, Min, Max), point);

    /// <summary>Whether the straight line between the two points touches it.</summary>
    public bool IsBetween(Vector3 from, Vector3 to)
    {
        var (one, other) = ((Min - from) / (to - from), (Max - from) / (to - from));
        var (first, last) = (Vector3.Min(one, other), Vector3.Max(one, other));
        return Math.Max(Math.Max(first.X, first.Y), Math.Max(first.Z, 0)) <= Math.Min(Math.Min(last.X, last.Y), Math.Min(last.Z, 1));
    }

    /// <summary>The smallest box round this one after it has been moved, turned and scaled.</summary>
    public Bounds Transformed(in Matrix4x4 placement)
    {
        var half = Size / 2;
        var reach = Vector4.Abs(placement.X) * half.X + Vector4.Abs(placement.Y) * half.Y + Vector4.Abs(placement.Z) * half.Z;
        var center = Vector3.Transform(Center, placement);
        return new(center - reach.AsVector3(), center + reach.AsVector3());
    }
}
