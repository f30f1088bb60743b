namespace KYR;

/// <summary>All points p with Dot(normal, p) + distanceToOrigin = 0.</summary>
public struct Plane
{
    const float LeastDistance = 0.001f, MostAlignment = 0.999f;

    public readonly Vector3 normal, tangent1, tangent2, onPlane;
    public readonly float distanceToOrigin;

    /// <summary>null: it was not built from three points.</summary>
    public readonly Vector3[]? P;

    public Vector3 namePos;
    public string name = "";

    public Plane(Vector3 normal, Vector3 point)
    {
        this.normal = normal.OrZeroNormalized();
        onPlane = point;
        distanceToOrigin = -Vector3.Dot(this.normal, point);
        tangent1 = Geometry.Tangent(this.normal);
        tangent2 = Vector3.Cross(tangent1, this.normal).OrZeroNormalized();
    }

    public Plane(Vector3 p0, Vector3 p1, Vector3 p2) : this(GetNormal(p0, p1, p2), p0) => P = [p0, p1, p2];

    public static Vector3 GetNormal(Vector3 p0, Vector3 p1, Vector3 p2)
    {
        var (a, b) = (P0Px(p0, p1), P0Px(p0, p2));
        if (MathF.Abs(Vector3.Dot(a, b)) > MostAlignment) throw new ArgumentException("The given points are aligned");
        return Vector3.Normalize(Vector3.Cross(a, b));
    }

    public static Vector3 P0Px(Vector3 p0, Vector3 px) =>
        Vector3.Distance(p0, px) < LeastDistance ? throw new ArgumentException("2 points are too close") : Vector3.Normalize(px - p0);

    /// <summary>The plane of the circle in which the lines from <paramref name="O"/> touch a sphere, facing that point.</summary>
    public static Plane SphereBackPlaneSeenFromPosition(Vector3 O, Vector3 C, float r)
    {
        var distance = Vector3.Distance(O, C);
        var toward = (C - O) / distance;
        return new Plane(-toward, C - toward * (r * r / distance));
    }

    /// <summary>Positive on the normal's side.</summary>
    public readonly float Distance(Vector3 p) => Vector3.Dot(normal, p) + distanceToOrigin;
    public readonly Vector3 ProjectedPoint(Vector3 p) => p - normal * Distance(p);
    public readonly Vector3 SymetricPoint(Vector3 p) => p - normal * (2 * Distance(p));
    public readonly Vector3 ProjectedVector(Vector3 v) => KYRMath.ProjectVectorOnPlane(v, normal);

    /// <summary>A label for debug drawing.</summary>
    public void SetName(Vector3 position, string name)
    {
        namePos = position;
        this.name = name;
    }
}
