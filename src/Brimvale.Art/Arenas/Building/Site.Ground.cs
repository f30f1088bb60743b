using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas.Building;

/// <param name="Speed">In metres a second: down a fall, along +z on a pool.</param>
readonly record struct Liquid(Paint Deep, Paint Crest, float Speed);

// What lies underfoot: terrain, paving and liquids.
sealed partial class Site
{
    /// <summary>Fine where shade and paths are seen from close by, coarse where the haze takes over.</summary>
    static readonly double[] TerrainRings =
        [0, 2.5, 4.5, 5.5, 6.3, 7, 7.7, 8.4, 9.2, 10, 11, 12, 13, 14, 15.2, 16.5, 18, 20, 22.5, 26, 31, 38, 50, 90];

    /// <summary>The height at which props are stood.</summary>
    public Func<Vector3, double> Height { get; set; } = _ => 0;

    public Vector3 OnTerrain(Vector3 at) => at with { Y = (float)Height(at) };

    /// <summary>The land out to the horizon, after <see cref="Height"/>.</summary>
    /// <param name="paint">The colour at a place and its brush share, which on <see cref="Material.Ground"/> is the share of grass.</param>
    public Site Terrain(Material material, Func<Vector3, (Vector3 Color, double Brush)> paint) => MadeOf(material, () =>
    {
        int first = Mesh.Vertices.Count;
        Mesh.Surface().Grid(Count(80), TerrainRings.Length - 1, (u, v) =>
            OnTerrain(Plan.Polar(-u * 360, Row(TerrainRings, v))) + Vector3.UnitY * (float)Plan.GroundLevel, 180, closed: false);
        foreach (ref var vertex in Since(first))
        {
            var (color, brush) = paint(vertex.Position);
            vertex.Albedo = color;
            vertex.Brush = (float)brush;
            vertex.Uv = new(vertex.Position.X, vertex.Position.Z);
        }
    });

    /// <summary>Lays a floor; <paramref name="paint"/> gets each tile's middle, and leaves the tile out by giving null.</summary>
    /// <param name="worn">How far the corners stray from their places.</param>
    public Site Pave(IEnumerable<Tile> tiles, Func<Vector3, Paint?> paint, double joint = 0.03, double lift = 0,
        double worn = 0) => Flat(() =>
    {
        const double Mottle = 0.06;
        int first = Mesh.Vertices.Count;
        foreach (var tile in tiles)
            if (paint(tile.Middle) is { } chosen) Slab(chosen, Worn(tile.Shrunk(joint), worn), Plan.PavingTop + lift, 0);
        foreach (ref var vertex in Since(first)) vertex.Albedo *= (float)(1 + Jitter(Mottle));
    });

    /// <summary>A line painted on the floor, widest in its middle: cracks, scratches, inlays.</summary>
    public Site Stroke(Paint paint, double width, params (double X, double Z)[] path) => Flat(() => Add(paint, mesh =>
    {
        const float Lift = 0.006f;
        Vector3[] line = [.. path.Select(dot => (Xyz)(dot.X, (Plan.PavingTop + Lift) / Scale, dot.Z))];
        List<Vector3> points = [];
        List<(int, int, int)> faces = [];
        for (int i = 0, last = line.Length - 1; i <= last; i++)
        {
            var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, line[Math.Min(i + 1, last)] - line[Math.Max(i - 1, 0)]));
            aside *= (float)(width / 2 * Math.Sqrt(Math.Max(0, Trig.Sin(180.0 * i / last))));
            points.AddRange(line[i] - aside, line[i] + aside);
            if (i > 0) faces.AddRange((2 * i - 2, 2 * i, 2 * i + 1), (2 * i - 2, 2 * i + 1, 2 * i - 1));
        }
        mesh.Emit(points, faces, closed: false);
    }));

    /// <summary>A stroke round the origin from one bearing to another, whose radius may grow on the way.</summary>
    public Site Arc(Paint paint, double width, double radius, double from, double to, double growth = 0)
    {
        int steps = 3 + (int)((to - from) / 14);
        return Stroke(paint, width, [.. Enumerable.Range(0, steps + 1).Select(i => i / (double)steps)
            .Select(t => Plan.Polar(double.Lerp(from, to, t), radius + growth * t)).Select(at => ((double)at.X, (double)at.Z))]);
    }

    public Site Crack(Paint paint) =>
        Stroke(paint, 0.05, (0, -0.5), (Jitter(0.14), -0.22), (0, 0), (Jitter(0.16), 0.25), (Jitter(0.1), 0.5))
            .Stroke(paint, 0.035, (0, 0), (0.16, Jitter(0.1)), (0.34, 0.16));

    /// <summary>An oval painted on the floor along z: a leaf, a petal, a bubble.</summary>
    public Site Speck(Paint paint, double width) => Stroke(paint, width, (0, -0.5), (0, -0.3), (0, 0), (0, 0.3), (0, 0.5));

    /// <summary>For what lies on the floor.</summary>
    public Site Flat(Action sculpt) =>
        Within(state with { Layer = state.Layer with { Material = Material.Backdrop, Flat = true } }, sculpt);

    /// <summary>A tile with a bevelled edge; with a <paramref name="depth"/> it is a column.</summary>
    public Site Slab(Paint paint, Tile tile, double top, double depth)
    {
        const double Bevel = 0.05;
        List<(Tile Tile, double Y)> rings = [(tile.Shrunk(Bevel), top), (tile, top - Bevel)];
        if (depth > 0) rings.Add((tile, top - depth));
        int corners = tile.Corners.Length, middle = corners * rings.Count;
        List<Vector3> points =
            [.. rings.SelectMany(ring => ring.Tile.Corners.Select(corner => new Vector3(corner.X, (float)ring.Y, corner.Y)))];
        points.Add(tile.Middle with { Y = (float)top });

        List<(int, int, int)> faces = [];
        for (int i = 0; i < corners; i++)
        {
            int next = (i + 1) % corners;
            faces.Add((middle, next, i));
            for (int ring = 0; ring + corners < middle; ring += corners)
                faces.AddRange((ring + i, ring + next, ring + corners + next), (ring + i, ring + corners + next, ring + corners + i));
        }
        // PERF: on paving the bevel shares its vertices with the top.
        return Add(paint, mesh => mesh.Emit(points, faces, depth > 0 ? Faceted : 80, closed: false));
    }

    public Site Pool(Liquid liquid, double y, params double[] radii) =>
        Pour(liquid, mesh => mesh.Grid(32, radii.Length - 1, (u, v) => Plan.Polar(-u * 360, Row(radii, v), y), 180, closed: false));

    /// <summary>
    /// Shoots over a lip at <paramref name="height"/> above the origin and lands <paramref name="reach"/> in front of it.
    /// </summary>
    public Site Fall(Liquid liquid, double width, double height, double reach)
    {
        const float Rush = 4;
        var stream = liquid with { Speed = Math.Max(liquid.Speed * Rush, 1) };
        return Pour(stream, mesh =>
        {
            int first = mesh.Vertices.Count;
            mesh.Sheet(
                4, 6, (x, t) => (Xyz)(x * width * (0.42 + 0.1 * t), height * (1 - t * t), -reach * t + 0.15 * width * x * x), 0, 180);
            var lip = InWorld((0, height, 0));
            var across = Vector3.TransformNormal(Vector3.UnitX, state.Frame);
            // Stretched along the stream, the pattern reads as streaks.
            foreach (ref var vertex in Since(first))
                vertex.Uv = new(Vector3.Dot(vertex.Position, across) * 3, Vector3.Distance(vertex.Position, lip) * 0.4f);
        });
    }

    /// <summary>Moves the corners, and now and then chips one off.</summary>
    Tile Worn(Tile tile, double by)
    {
        const float Chip = 0.22f;
        if (by == 0) return tile;
        Vector2[] corners = [.. tile.Corners.Select(corner => corner + new Vector2((float)Jitter(by), (float)Jitter(by)))];
        return new([.. corners.SelectMany((corner, i) => Chance(by * 4)
            ? [Vector2.Lerp(corner, corners[(i + corners.Length - 1) % corners.Length], Chip),
                Vector2.Lerp(corner, corners[(i + 1) % corners.Length], Chip)]
            : (Vector2[])[corner])]);
    }

    Site Pour(Liquid liquid, Action<MeshBuilder> shape) => MadeOf(Material.Liquid, () =>
    {
        int first = Mesh.Vertices.Count;
        shape(Mesh.Surface(0, liquid.Speed));
        foreach (ref var vertex in Since(first))
        {
            vertex.Albedo = liquid.Deep.Color;
            vertex.Lamplight = liquid.Crest.Color * liquid.Crest.Color;
        }
    });
}
