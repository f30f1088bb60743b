/*
 * Does the views' vector arithmetic component by component, each operator returning a new value.
 * Lengths rest on Dot, and normalized rests on the length. There are two kinds of equality: the ==
 * operator allows a small distance, while Equals compares exactly and agrees with GetHashCode. Two
 * vectors can thus be equal by == and still be different keys in a dictionary or a set.
 */
using System.Numerics;

namespace BV.Gameplay;

/// <summary>
/// The float vector that game data carries, in engine units; it converts to and from the engine's by itself.
/// Sums of products are taken in double precision and rounded once.
/// </summary>
public partial struct MyVector3(float x, float y, float z = 0) : IEquatable<MyVector3>
{
    /// <summary>
    /// Serves both as the shortest length that can be normalized and as the distance below which ==
    /// holds.
    /// </summary>
    public const float kEpsilon = 1e-5f;

    public float x = x, y = y, z = z;

    public static MyVector3 zero => default;
    public static MyVector3 one => new(1, 1, 1);
    public static MyVector3 up => new(0, 1, 0);
    public static MyVector3 down => new(0, -1, 0);
    public static MyVector3 forward => new(0, 0, 1);
    public static MyVector3 back => new(0, 0, -1);
    public static MyVector3 right => new(1, 0, 0);
    public static MyVector3 left => new(-1, 0, 0);

    public readonly float sqrMagnitude => Dot(this, this);
    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);
    /// <summary>
    /// A vector no longer than kEpsilon gives zero, which avoids dividing by a length of 0 or close
    /// to it.
    /// </summary>
    public readonly MyVector3 normalized => magnitude > kEpsilon ? this / magnitude : zero;

    public float this[int index]
    {
        readonly get => index switch { 0 => x, 1 => y, 2 => z, _ => throw BadIndex(index) };
        // Replaces the whole vector with a copy that differs in one component. A bad index throws
        // before the assignment, so the vector keeps its value.
        set => this = index switch { 0 => new(value, y, z), 1 => new(x, value, z), 2 => new(x, y, value), _ => throw BadIndex(index) };
    }

    public static implicit operator Vector3(MyVector3 v) => new(v.x, v.y, v.z);
    public static implicit operator MyVector3(Vector3 v) => new(v.X, v.Y, v.Z);

    public static MyVector3 operator +(MyVector3 a, MyVector3 b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static MyVector3 operator -(MyVector3 a, MyVector3 b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static MyVector3 operator -(MyVector3 a) => new(-a.x, -a.y, -a.z);
    public static MyVector3 operator *(MyVector3 a, float d) => new(a.x * d, a.y * d, a.z * d);
    public static MyVector3 operator *(float d, MyVector3 a) => a * d;
    public static MyVector3 operator /(MyVector3 a, float d) => new(a.x / d, a.y / d, a.z / d);

    /// <summary>Near enough; <see cref="Equals(MyVector3)"/> is exact.</summary>
    public static bool operator ==(MyVector3 a, MyVector3 b) => (a - b).sqrMagnitude < kEpsilon * kEpsilon;
    public static bool operator !=(MyVector3 a, MyVector3 b) => !(a == b);

    public static float Dot(MyVector3 a, MyVector3 b) => (float)((double)a.x * b.x + (double)a.y * b.y + (double)a.z * b.z);
    /// <summary>
    /// Limits t to 0 to 1, so the result stays between the ends; LerpUnclamped goes on past them:
    /// from 0 to 10 with t = 1.5 it gives 15, and this gives 10.
    /// </summary>
    public static MyVector3 Lerp(MyVector3 a, MyVector3 b, float t) => LerpUnclamped(a, b, Math.Clamp(t, 0, 1));
    public static MyVector3 LerpUnclamped(MyVector3 a, MyVector3 b, float t) => a + (b - a) * t;

    public readonly bool Equals(MyVector3 other) => x.Equals(other.x) && y.Equals(other.y) && z.Equals(other.z);
    public override readonly bool Equals(object? obj) => obj is MyVector3 other && Equals(other);
    /// <summary>
    /// Shifts bind tighter than ^, so y and z are shifted before they are mixed in, and swapping
    /// components usually changes the hash.
    /// </summary>
    public override readonly int GetHashCode() => x.GetHashCode() ^ y.GetHashCode() << 2 ^ z.GetHashCode() >> 2;

    /// <summary>
    /// Formats in the current culture, so a decimal comma can appear; Vector3i is written the same
    /// everywhere.
    /// </summary>
    public override readonly string ToString() => ToString("F1");
    public readonly string ToString(string format) => $"({x.ToString(format)}, {y.ToString(format)}, {z.ToString(format)})";

    static ArgumentOutOfRangeException BadIndex(int index) => new(nameof(index), index, "Invalid MyMyVector3 index!");
}
