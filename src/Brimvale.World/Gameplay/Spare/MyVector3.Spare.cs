/*
 * Adds vector arithmetic in two forms: static methods that return a new vector, and instance
 * methods that overwrite the vector they are called on. Angle clamps its dot product because
 * rounding can push it just past 1, where Acos gives NaN.
 */
namespace BV.Gameplay;

public partial struct MyVector3
{
    const float DegreesPerRadian = 57.29578f;

    public static float SqrMagnitude(MyVector3 a) => a.sqrMagnitude;
    public static float Magnitude(MyVector3 a) => a.magnitude;
    public static float Distance(MyVector3 a, MyVector3 b) => (a - b).magnitude;
    public static MyVector3 Normalize(MyVector3 a) => a.normalized;
    public static MyVector3 Scale(MyVector3 a, MyVector3 b) => new(a.x * b.x, a.y * b.y, a.z * b.z);
    /// <summary>
    /// The normal must have unit length: (1, -1, 0) off (0, 1, 0) gives (1, 1, 0).
    /// </summary>
    public static MyVector3 Reflect(MyVector3 inDirection, MyVector3 inNormal) =>
        inDirection + inNormal * (-2 * Dot(inNormal, inDirection));
    /// <summary>
    /// Comparing squares spares a square root for vectors already short enough.
    /// </summary>
    public static MyVector3 ClampMagnitude(MyVector3 v, float maxLength) =>
        v.sqrMagnitude > maxLength * maxLength ? v.normalized * maxLength : v;

    /// <summary>
    /// The products are taken in double, so that subtracting nearly equal ones loses less
    /// precision.
    /// </summary>
    public static MyVector3 Cross(MyVector3 a, MyVector3 b) => new(
        (float)((double)a.y * b.z - (double)a.z * b.y),
        (float)((double)a.z * b.x - (double)a.x * b.z),
        (float)((double)a.x * b.y - (double)a.y * b.x));

    public static MyVector3 MoveTowards(MyVector3 current, MyVector3 target, float maxDistanceDelta)
    {
        var distance = Distance(target, current);
        // Lands exactly on the target instead of overshooting, and the zero test prevents a
        // division by zero even for a negative step.
        return distance == 0 || distance <= maxDistanceDelta ? target : current + (target - current) / distance * maxDistanceDelta;
    }

    /// <summary>In degrees.</summary>
    public static float Angle(MyVector3 from, MyVector3 to) =>
        (float)Math.Acos(Math.Clamp(Dot(from.normalized, to.normalized), -1, 1)) * DegreesPerRadian;

    public void Set(float x, float y, float z) => this = new(x, y, z);
    public void Normalize() => this = normalized;
    public void Scale(MyVector3 b) => this = Scale(this, b);
}
