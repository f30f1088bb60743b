using System.Runtime.InteropServices;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas.Building;

// The shapes. Sides are given for the light profile; paint runs from a shape's foot to its top.
sealed partial class Site
{
    const float Smooth = 62, Faceted = 10;

    public Site Box(Paint paint, Xyz middle, Xyz size, double bevel = 0.06) => Add(paint, mesh => mesh.Box(middle, size, (float)bevel));

    /// <summary>A box without bevels, at a quarter of the cost: planks, bars, far walls.</summary>
    public Site Bar(Paint paint, Xyz middle, Xyz size) => Add(paint, mesh => mesh.Grid(4, 1, (u, v) =>
        middle.Metres + size.Metres * Plan.Polar(45 + u * 360, Math.Sqrt(0.5), v - 0.5), Faceted, capped: true));

    public Site Ball(Paint paint, Xyz middle, Xyz radii, int sides = 7) =>
        Add(paint, mesh => mesh.Grid(Count(sides), Count(sides * 0.6), (u, v) =>
            middle.Metres + radii.Metres * Plan.Polar(u * 360, Sin(v * 180), -Cos(v * 180)), 100));

    /// <summary>A boulder with flat faces and a flattish top, half sunk at <paramref name="foot"/>; no two are alike.</summary>
    public Site Rock(Paint paint, Xyz foot, Xyz radii, int sides = 6)
    {
        (double Radius, double Y)[] rings = [(0.9, -0.3), (1, 0.3), (0.78, 0.8), (0.4, 1)];
        double turn = Between(0, 360);
        return Add(paint, mesh => mesh.Grid(sides, rings.Length - 1, (u, v) =>
        {
            var ring = Row(rings, v);
            return foot.Metres + radii.Metres
                * Plan.Polar(turn + (u + (v + Jitter(0.2)) / sides) * 360, ring.Radius * Between(0.86, 1.1), ring.Y + Jitter(0.07));
        }, Faceted, capped: true));
    }

    /// <summary>Turned round the upright axis and closed at both ends.</summary>
    public Site Lathe(Paint paint, (double Radius, double Y)[] profile, int sides = 8) =>
        Turn(paint, profile, Count(sides), Smooth * 0.85f, capped: true);

    /// <summary>The same with flat sides, one of which faces the front.</summary>
    public Site Prism(Paint paint, (double Radius, double Y)[] profile, int sides = 6) =>
        Turn(paint, profile, sides, Faceted, capped: true);

    /// <summary>An open band round the upright axis. Its profile runs up the outside, or inwards over the top.</summary>
    public Site Band(Paint paint, (double Radius, double Y)[] profile, int sides = 32) =>
        Turn(paint, profile, Count(sides), 25, capped: false);

    public Site Tube(Paint paint, (double X, double Y, double Z, double Radius)[] path, int sides = 5) => Add(paint, mesh => mesh.Tube(
        [.. path.Select(knot => (Xyz)(knot.X, knot.Y, knot.Z))], [.. path.Select(knot => (float)knot.Radius)],
        Count(sides), Count(1), crease: 95, round: false));

    public Site Rod(Paint paint, Xyz from, Xyz to, double radius, int sides = 4) =>
        Add(paint, mesh => mesh.Tube([from, to], [(float)radius, (float)radius], sides, 1, crease: Smooth, round: false));

    /// <summary>A flat outline that faces the front.</summary>
    public Site Plate(Paint paint, (double X, double Y)[] outline, double thickness) => Add(paint, mesh =>
        mesh.Plate([.. outline.Select(dot => new Vector2((float)dot.X, (float)dot.Y))], (float)thickness,
            (float)Math.Min(thickness * 0.3, 0.05)));

    /// <summary>
    /// A surface over across (-1 to 1) and along (0 to 1), painted along its length. It flutters
    /// by up to <paramref name="sway"/> at its end.
    /// </summary>
    public Site Sheet(Paint paint, int across, int along, Func<double, double, Xyz> shape, double sway = 0) =>
        MadeOf(Engine.Rendering.Material.Foliage, () =>
        {
            var mesh = Mesh;
            var root = InWorld(shape(0, 0));
            var end = InWorld(shape(0, 1));
            int first = mesh.Vertices.Count;
            mesh.Surface(paint.Shine).Sheet(across, Count(along), (x, t) => shape(x, t), 0, 180);
            foreach (ref var vertex in Since(first))
            {
                float share = Math.Min(1, Vector3.Distance(vertex.Position, root) / Vector3.Distance(end, root));
                vertex.Albedo = paint.At(share);
                vertex.Sway = (float)sway * share;
                // Either face may be seen, so it is lit as if it leaned towards the sky.
                vertex.Normal = Vector3.Normalize((vertex.Normal.Y < 0 ? -vertex.Normal : vertex.Normal) + Vector3.UnitY * 0.8f);
            }
        });

    /// <summary>
    /// A convex polygon of one colour at each corner, lit as if it faced <paramref name="normal"/>: leaves, blades, petals.
    /// </summary>
    public Site Flake(Xyz normal, double sway, params ReadOnlySpan<(Xyz At, Vector3 Color)> corners)
    {
        var mesh = MeshOf(state.Layer with { Material = Engine.Rendering.Material.Foliage });
        var facing = Vector3.TransformNormal(normal, state.Frame);
        int first = mesh.Vertices.Count;
        foreach (var (at, color) in corners)
        {
            float loose = mesh.Vertices.Count == first ? 0 : (float)sway;
            mesh.Vertices.Add(new()
            {
                Position = InWorld(at), Normal = Vector3.Normalize(facing), Albedo = color, Occlusion = 1, Sway = loose,
            });
        }
        for (int i = 2; i < corners.Length; i++) mesh.Indices.AddRange(first, first + i - 1, first + i);
        return this;
    }

    /// <summary>Any shape; it is painted from its lowest point to its highest.</summary>
    public Site Add(Paint paint, Action<MeshBuilder> shape)
    {
        int first = Mesh.Vertices.Count;
        shape(Mesh.Surface(paint.Shine, paint.Brush));
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (ref var vertex in Since(first)) (low, high) = (Math.Min(low, vertex.Position.Y), Math.Max(high, vertex.Position.Y));
        foreach (ref var vertex in Since(first))
        {
            var color = paint.At((vertex.Position.Y - low + 1e-4f) / (high - low + 1e-4f));
            vertex.Albedo *= color.Mix(state.Coat.AsVector3(), state.Coat.W * Ramp(vertex.Normal.Y, 0.45, 0.7));
        }
        return this;
    }

    MeshBuilder Mesh => MeshOf(state.Layer).At(state.Frame);

    MeshBuilder MeshOf(Layer layer) => CollectionsMarshal.GetValueRefOrAddDefault(layers, layer, out _) ??= new();

    Span<Vertex> Since(int first) => CollectionsMarshal.AsSpan(Mesh.Vertices)[first..];

    static T Row<T>(T[] rows, float share) => rows[(int)MathF.Round(share * (rows.Length - 1))];

    Site Turn(Paint paint, (double Radius, double Y)[] profile, int sides, float crease, bool capped) => Add(paint, mesh => mesh.Grid(
        sides, profile.Length - 1, (u, v) => Plan.Polar(180 + (u + 0.5 / sides) * 360, Row(profile, v).Radius, Row(profile, v).Y),
        crease, capped, closed: capped));
}
