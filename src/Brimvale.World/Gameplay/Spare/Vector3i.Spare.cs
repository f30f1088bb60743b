/*
 * Adds integer vector helpers.
 */
namespace BV.Gameplay;

public partial record struct Vector3i
{
    public static Vector3i Cross(Vector3i A, Vector3i B) => new(A.y * B.z - A.z * B.y, A.z * B.x - A.x * B.z, A.x * B.y - A.y * B.x);
    public static Vector3i Min(Vector3i A, Vector3i B) => new(Math.Min(A.x, B.x), Math.Min(A.y, B.y), Math.Min(A.z, B.z));
    public static Vector3i Max(Vector3i A, Vector3i B) => new(Math.Max(A.x, B.x), Math.Max(A.y, B.y), Math.Max(A.z, B.z));
    /// <summary>
    /// Compare this with a squared range; an int can hold the square of distances up to about
    /// 46,340.
    /// </summary>
    public static int IntSqrDistance(Vector3i a, Vector3i b) => (a - b).sqrMagnitude;

    /// <summary>
    /// Turns about the y axis: (1, 0, 0) becomes (0, 0, 1).
    /// </summary>
    public static Vector3i Rotate90CounterClockwise(Vector3i v) => new(-v.z, v.y, v.x);
}
