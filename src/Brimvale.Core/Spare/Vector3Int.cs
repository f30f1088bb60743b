namespace KYR;

/// <summary>A vector of whole numbers for the framework's helpers. The simulation has its own.</summary>
public readonly record struct Vector3Int(int x, int y, int z)
{
    public static Vector3Int operator +(Vector3Int a, Vector3Int b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static Vector3Int operator -(Vector3Int a, Vector3Int b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static Vector3Int operator *(Vector3Int v, int factor) => new(v.x * factor, v.y * factor, v.z * factor);

    /// <summary>A divisor of 0 gives the zero vector.</summary>
    public static Vector3Int operator /(Vector3Int v, int divisor) =>
        divisor == 0 ? default : new(Wrapping.Divide(v.x, divisor), Wrapping.Divide(v.y, divisor), Wrapping.Divide(v.z, divisor));
}
