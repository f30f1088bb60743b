namespace BV.Gameplay;

/// <summary>
/// A place or a direction of the simulation, in game units: y is up, z forward, x right.
/// Arithmetic wraps and truncates, and a division by 0 gives the zero vector.
/// </summary>
public partial record struct Vector3i(int x, int y, int z)
{
    public int x = x, y = y, z = z;

    public static Vector3i zero => default;
    public static Vector3i one => new(1, 1, 1);
    public static Vector3i up => new(0, 1, 0);
    public static Vector3i down => new(0, -1, 0);
    public static Vector3i forward => new(0, 0, 1);
    public static Vector3i backward => new(0, 0, -1);
    public static Vector3i right => new(1, 0, 0);
    public static Vector3i left => new(-1, 0, 0);

    public readonly int sqrMagnitude => Dot(this, this);
    public readonly int intMagnitude => (int)CoreMath.LongSqrt((long)x * x + (long)y * y + (long)z * z);

    /// <summary>For views only; the simulation uses <see cref="intMagnitude"/>.</summary>
    public readonly float magnitude => (float)Math.Sqrt(sqrMagnitude);

    /// <summary>Any index but 0, 1 and 2 reads 0 and writes nothing.</summary>
    public int this[int index]
    {
        readonly get => index switch { 0 => x, 1 => y, 2 => z, _ => 0 };
        set => this = index switch { 0 => new(value, y, z), 1 => new(x, value, z), 2 => new(x, y, value), _ => this };
    }

    public static implicit operator string(Vector3i v) => v.ToString();

    public static Vector3i operator +(Vector3i a, Vector3i b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static Vector3i operator -(Vector3i a, Vector3i b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static Vector3i operator +(Vector3i v, int each) => v + one * each;
    public static Vector3i operator -(Vector3i v, int each) => v - one * each;
    public static Vector3i operator -(Vector3i v) => new(-v.x, -v.y, -v.z);
    public static Vector3i operator *(Vector3i v, int factor) => new(v.x * factor, v.y * factor, v.z * factor);

    public static Vector3i operator /(Vector3i v, int divisor) =>
        divisor == 0 ? zero : new(Wrapping.Divide(v.x, divisor), Wrapping.Divide(v.y, divisor), Wrapping.Divide(v.z, divisor));

    public static int Dot(Vector3i A, Vector3i B) => A.x * B.x + A.y * B.y + A.z * B.z;
    public static int IntDistance(Vector3i a, Vector3i b) => (a - b).intMagnitude;

    /// <summary><paramref name="t"/> runs from 0 to 1000.</summary>
    public static Vector3i Lerp(Vector3i a, Vector3i b, int t) =>
        new(CoreMath.IntLerp(a.x, b.x, t), CoreMath.IntLerp(a.y, b.y, t), CoreMath.IntLerp(a.z, b.z, t));

    public static Vector3i Rotate90Clockwise(Vector3i v) => new(v.z, v.y, -v.x);

    public static Vector3i Rotate45CounterClockwise(Vector3i v)
    {
        CoreMath.Rotate45(v.x, v.z, out var x, out var z);
        return new(x.Floor(), v.y, z.Floor());
    }

    public override readonly string ToString() => FormattableString.Invariant($"({x}, {y}, {z})");
}
