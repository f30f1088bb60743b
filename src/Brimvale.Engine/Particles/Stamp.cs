namespace Brimvale.Engine.Particles;

/// <summary>
/// The shape of a particle or mark: a hill over the square from -1 to 1, not a picture. As its ink's life runs out,
/// the water rises and eats the shape from the edge, which looks drawn where fading would look cheap.
/// Stamps live for ever: keep them in static fields.
/// </summary>
public sealed class Stamp
{
    /// <summary>The same all over, for plain lines.</summary>
    public static readonly Stamp Solid = new((_, _) => 1, soft: true);

    /// <param name="hill">The height, 0 to 1, at x and y.</param>
    /// <param name="soft">Glows and beams: they only fade.</param>
    /// <param name="large">Four times as fine, for circles on the ground.</param>
    public Stamp(Func<float, float, float> hill, bool soft = false, bool large = false)
    {
        Soft = soft;
        (Min, Max) = StampAtlas.Reserve(hill, large);
    }

    internal bool Soft { get; }
    internal Vector2 Min { get; }
    internal Vector2 Max { get; }
}

/// <summary>All stamps in one grey texture: small ones fill its upper quarter, large ones the rest.</summary>
public static class StampAtlas
{
    internal const int Size = 2048;
    const int SmallCell = 128, LargeCell = 512, SmallCells = 64, LargeCells = 12;
    const float Inset = 1.5f;

    static readonly Lock Painting = new();
    static readonly List<(Func<float, float, float> Hill, int X, int Y, int Side)> Cells = [];
    static byte[]? pixels;
    static int smallTaken, largeTaken, painted;

    internal static int Count => Cells.Count;

    /// <summary>Paints the stamps made so far, on the calling thread; otherwise the first frame that shows one has to.</summary>
    public static void PaintAhead() => Paint(out _);

    internal static (Vector2 Min, Vector2 Max) Reserve(Func<float, float, float> hill, bool large)
    {
        lock (Cells)
        {
            if (large ? largeTaken == LargeCells : smallTaken == SmallCells)
                throw new InvalidOperationException($"The atlas holds {SmallCells} small and {LargeCells} large stamps, and no more.");
            var (index, side, top) = large ? (largeTaken++, LargeCell, LargeCell) : (smallTaken++, SmallCell, 0);
            int x = index * side % Size, y = top + index * side / Size * side;
            Cells.Add((hill, x, y, side));
            return (new Vector2(x + Inset, y + Inset) / Size, new Vector2(x + side - Inset, y + side - Inset) / Size);
        }
    }

    internal static byte[] Paint(out int count)
    {
        lock (Painting)
        {
            (Func<float, float, float> Hill, int X, int Y, int Side)[] fresh;
            lock (Cells) fresh = [.. Cells.Skip(painted)];
            var atlas = pixels ??= new byte[Size * Size];
            foreach (var (hill, x, y, side) in fresh)
                Workers.For(side, row =>
                {
                    for (int column = 0; column < side; column++) atlas[(y + row) * Size + x + column] = Sample(hill, column, row, side);
                });
            count = painted += fresh.Length;
            return atlas;
        }
    }

    /// <summary>Four samples a pixel: the rims are sharp.</summary>
    static byte Sample(Func<float, float, float> hill, int column, int row, int side)
    {
        float sum = 0;
        for (int i = 0; i < 4; i++)
            sum += Math.Clamp(hill((column + 0.25f + 0.5f * (i & 1)) * 2 / side - 1, 1 - (row + 0.25f + 0.5f * (i >> 1)) * 2 / side), 0, 1);
        return (byte)(sum * 255 / 4);
    }
}
