using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Arenas.Building;

/// <summary>An outline on the ground, and the patterns that floors are laid in.</summary>
sealed class Tile(Vector2[] outline)
{
    /// <summary>As (x, z), counter-clockwise.</summary>
    public Vector2[] Corners { get; } = Curves.Area(outline) < 0 ? [.. outline.Reverse()] : outline;

    public Vector3 Middle => new(Corners.Average(corner => corner.X), 0, Corners.Average(corner => corner.Y));

    public Tile Shrunk(double by) => new(Curves.Inset(Corners, (float)by));

    /// <summary>Rings between the given radii, cut into tiles of about one length.</summary>
    public static IEnumerable<Tile> Rings(double length, params double[] radii) => radii.Zip(radii.Skip(1)).SelectMany(ring =>
    {
        int count = 2 * (int)Math.Round(Math.PI * (ring.First + ring.Second) / 2 / length);
        double step = 360.0 / count;
        return Enumerable.Range(0, count).Select(i => (i + 0.5) * step).Select(start => new Tile(
        [
            Flat(start, ring.Second), Flat(start + step / 2, ring.Second), Flat(start + step, ring.Second),
            Flat(start + step, ring.First), Flat(start + step / 2, ring.First), Flat(start, ring.First),
        ]));
    });

    /// <summary>Rows across the way, every other one set off by half a tile.</summary>
    public static IEnumerable<Tile> Courses(double halfWidth, double fromZ, double toZ, int across, double depth)
    {
        int rows = (int)Math.Round((toZ - fromZ) / depth);
        float half = (float)halfWidth, width = 2 * half / across, step = (float)(toZ - fromZ) / rows;
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < across + row % 2; i++)
            {
                float start = -half + (i - row % 2 / 2f) * width, left = Math.Max(start, -half),
                    right = Math.Min(start + width, half), z = (float)fromZ + row * step;
                yield return new([new(left, z), new(right, z), new(right, z + step), new(left, z + step)]);
            }
    }

    public static IEnumerable<Tile> Hexagons(double size, double within) => Lattice(size * Math.Sqrt(3), within)
        .Select(middle => new Tile([.. Enumerable.Range(0, 6).Select(corner => middle + Flat(corner * 60, size))]));

    /// <summary>A disc that has cracked into pieces of about one size.</summary>
    public static IEnumerable<Tile> Shards(double size, double radius, int seed = 1)
    {
        const int RimCorners = 28;
        var random = new Random(seed);
        Vector2[] middles =
            [.. Lattice(size, radius - size * 0.3).Select(middle => middle + Flat(random.Next(360), size * 0.38 * random.NextDouble()))];
        Vector2[] rim = [.. Enumerable.Range(0, RimCorners).Select(i => Flat(360.0 * i / RimCorners, radius))];
        return middles.Select(middle => new Tile(
            middles.Where(other => other != middle).Aggregate(rim, (outline, other) => NearerTo(middle, other, outline))));
    }

    static Vector2 Flat(double bearing, double radius) => Plan.Polar(bearing, radius) is var at ? new(at.X, at.Z) : default;

    /// <summary>Points that are each one spacing from six neighbours.</summary>
    static IEnumerable<Vector2> Lattice(double spacing, double within)
    {
        int most = (int)(within / spacing * 1.2) + 1;
        return
            from row in Enumerable.Range(-most, 2 * most + 1)
            from column in Enumerable.Range(-most, 2 * most + 1)
            let point = new Vector2(column + (row & 1) / 2f, row * MathF.Sqrt(0.75f)) * (float)spacing
            where point.Length() < within
            select point;
    }

    /// <summary>
    /// The part of an outline that is nearer to one point than to another. Tiny edges are dropped: they would turn over when shrunk.
    /// </summary>
    static Vector2[] NearerTo(Vector2 own, Vector2 other, Vector2[] outline)
    {
        const float ShortestEdge = 0.08f;
        List<Vector2> kept = [];
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            if (Beyond(from) <= 0) Keep(from);
            if (Beyond(from) * Beyond(to) < 0) Keep(Vector2.Lerp(from, to, Beyond(from) / (Beyond(from) - Beyond(to))));
        }
        return [.. kept];

        float Beyond(Vector2 point) => Vector2.Dot(point - (own + other) / 2, other - own);

        void Keep(Vector2 point)
        {
            if (kept.TrueForAll(corner => Vector2.Distance(corner, point) > ShortestEdge)) kept.Add(point);
        }
    }
}
