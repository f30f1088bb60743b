using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Figures.Sculpting;

// The shapes. Each chooses its own number of sides from its size and the grade.
sealed partial class Sculptor
{
    const float Smooth = 80, Faceted = 12;

    float Fineness => grade switch { Grade.Full => 1.6f, Grade.Light => 1, _ => 0.6f };

    /// <summary>So many in the light copy, more or fewer in the others.</summary>
    public int Count(double light, int least = 1) => Math.Max(least, (int)Math.Round(light * Fineness));

    // Giants are seen from further away.
    int Sides(double radius) => Count(1.8 + 2.15 * Math.Sqrt(radius / Math.Max(1, Math.Pow(skeleton[Bone.Head].Y, 0.6))), 4);

    public Sculptor Ball(Paint paint, Spot at, Spot size, double square = 2, double taper = 0) =>
        Ball(paint, new Egg(at, size, square, taper));

    public Sculptor Ball(Paint paint, Egg egg, double detail = 1)
    {
        int columns = (int)(Sides(Math.Max(egg.Size.Cm.X, egg.Size.Cm.Z)) * detail),
            rows = Math.Max(3, (int)(Sides(egg.Size.Cm.Y) * detail * 0.6));
        Upright(paint, egg.At.Cm.Y - egg.Size.Cm.Y, egg.At.Cm.Y + egg.Size.Cm.Y * 0.6)
            .Grid(columns, rows, (u, v) => egg.Surface(u * 360, v * 180).Metres, Smooth);
        return this;
    }

    /// <summary>Eight facets: jewels, rivets, coals.</summary>
    public Sculptor Gem(Paint paint, Spot at, Spot size)
    {
        var egg = new Egg(at, size);
        Upright(paint, at.Cm.Y - size.Cm.Y, at.Cm.Y + size.Cm.Y).Grid(4, 2, (u, v) => egg.Surface(u * 360, v * 180).Metres, Faceted);
        return this;
    }

    /// <summary>A faceted star that faces the front.</summary>
    public Sculptor Star(Paint paint, Spot at, double size, int tips = 5, double yaw = 0, double pitch = 0) => At(at, () =>
        Upright(paint, -size, size).Grid(tips * 2, 2, (u, v) =>
        {
            double reach = size * Sin(v * 180) * (0.72 + 0.28 * Cos(u * 360 * tips));
            return ((Spot)(reach * Sin(u * 360), reach * Cos(u * 360), 1 + size * 0.26 * Cos(v * 180))).Metres;
        }, Faceted), pitch, yaw);

    /// <summary>A boulder with flat faces, another one for each seed.</summary>
    public Sculptor Rock(Paint paint, Spot at, Spot size, int seed)
    {
        var egg = new Egg(at, size, 3);
        var random = new Random(seed);
        int columns = size.Cm.X > 30 ? 7 : 6, rows = 4;
        Upright(paint, at.Cm.Y - size.Cm.Y, at.Cm.Y + size.Cm.Y).Grid(columns, rows, (u, v) =>
        {
            if (v is 0 or 1) return egg.Surface(0, v * 180).Metres;
            double around = (u + random.NextDouble() * 0.04) * 360 + seed * 25;
            return egg.Surface(around, v * 200 - 10 + random.Next(-7, 7), size.Cm.X * 0.06).Metres;
        }, Faceted * 2);
        return this;
    }

    /// <summary>
    /// A sausage through the knots; <paramref name="flat"/> below 1 thins it along <paramref name="facing"/>, by default the front.
    /// </summary>
    public Sculptor Tube(Paint paint, Knot[] path, double flat = 1, Spot? facing = null, bool round = false)
    {
        Vector3[] points = [.. path.Select(knot => knot.At.Metres)];
        Vector3 first = points[0], along = points[^1] - first;
        float widest = path.Max(knot => knot.Radius);
        if (paint.IsBlend) Use(paint, point => Ramp(Vector3.Dot(point - first, along) / along.LengthSquared(), 0.1, 0.9));
        else Upright(paint, path.Min(knot => knot.At.Cm.Y) - widest, path.Max(knot => knot.At.Cm.Y));

        int steps = grade == Grade.Full && path.Length < 9 ? 2 : 1;
        // A flat tube needs a ridge down the middle of either face.
        int sides = flat < 1 ? (grade == Grade.Full || widest > 11 ? 8 : 4) : Sides(widest * 0.8);
        var up = facing?.Cm ?? (flat < 1 ? Vector3.UnitZ : null);
        Mesh.Tube(points, [.. path.Select(knot => knot.Radius / 100)], sides, steps, (float)flat, up, 100, round && grade != Grade.Shade);
        return this;
    }

    public Sculptor Spike(Paint paint, Spot root, Spot tip, double radius) => Tube(paint, [root.Thick(radius), tip.Thick(0)]);

    /// <summary>Turned round the upright axis from (radius, height) pairs and closed at both ends.</summary>
    /// <param name="depth">Below 1 it is flatter from front to back.</param>
    /// <param name="facets">So many flat sides in place of round ones.</param>
    /// <param name="waves">Folds round it, which grow by <paramref name="ripple"/> towards the first pair.</param>
    public Sculptor Lathe(Paint paint, Dot[] profile, double depth = 1, int facets = 0, int waves = 0, double ripple = 0.06)
    {
        int sides = facets > 0 ? facets : Sides(profile.Max(dot => dot.X));
        if (waves > 0 && grade != Grade.Shade) sides = waves * (grade == Grade.Full ? 4 : 2);
        Upright(paint, profile.Min(dot => dot.Y), profile.Max(dot => dot.Y)).Grid(sides, profile.Length - 1, (u, v) =>
        {
            var dot = profile[(int)MathF.Round(v * (profile.Length - 1))];
            double radius = dot.X * (waves > 0 ? 1 + ripple * Cos(u * 360 * waves) * (1 - v) : 1);
            return ((Spot)(radius * Sin(u * 360), dot.Y, radius * Cos(u * 360) * depth)).Metres;
        }, facets > 0 ? Faceted : 58, capped: true);
        return this;
    }

    /// <summary>A belt, cuff or hem at height <paramref name="y"/>; <paramref name="flare"/> widens its upper edge.</summary>
    public Sculptor Band(Paint paint, double radius, double y, double height, double depth = 1, double flare = 0) =>
        Lathe(paint, [(radius, y - height / 2), (radius + flare, y + height / 2)], depth);

    /// <summary>A ring lying flat; with <paramref name="lumps"/> it is fur or a wreath.</summary>
    public Sculptor Hoop(Paint paint, double radius, double y, double thickness, double depth = 1, int lumps = 0)
    {
        int columns = lumps > 0 ? lumps * (grade == Grade.Full ? 3 : 2) : Sides(radius), rows = Math.Min(Sides(thickness), Count(4, 3));
        Upright(paint, y - thickness, y + thickness).Grid(columns, rows, (u, v) =>
        {
            double thick = thickness * (lumps > 0 ? 1 + 0.2 * Cos(u * 360 * lumps) : 1), reach = radius + thick * Cos(v * 360);
            return ((Spot)(reach * Sin(u * 360), y + thick * Sin(v * 360), reach * Cos(u * 360) * depth)).Metres;
        }, 100);
        return this;
    }

    /// <summary>
    /// Covers an egg from its top down to an edge, given in degrees for each direction from -180 to 180: hair, helmets, hoods.
    /// </summary>
    public Sculptor Cap(Paint paint, Egg egg, Func<double, double> edge, double thickness = 4,
        int columns = 18, Func<double, double, double>? swell = null)
    {
        int rows = Count(Sides(egg.Size.Cm.Y) / Fineness * 0.34, 2);
        Upright(paint, egg.At.Cm.Y - egg.Size.Cm.Y * 0.7, egg.At.Cm.Y + egg.Size.Cm.Y * 0.8)
            .Grid(Count(columns / 2.0, 3) * 2, rows + 1, (u, v) =>
            {
                // The last row turns in, so that the edge looks thick.
                double around = u * 360 - 180, row = Math.Round(v * (rows + 1)), down = edge(around) * Math.Min(row / rows, 1);
                return egg.Surface(around, down, row > rows ? -thickness : swell?.Invoke(around, down) ?? 0).Metres;
            }, 65, capped: true);
        return this;
    }

    /// <summary>A flat outline that faces the front. <paramref name="bend"/> is the radius round which it curves back.</summary>
    public Sculptor Plate(Paint paint, Dot[] outline, double thickness, double dome = 0, double bend = 0)
    {
        float bevel = (float)Math.Min(thickness * 0.45, 1.8) / 100, curve = bend == 0 ? 0 : 50 / (float)bend;
        Upright(paint, outline.Min(dot => dot.Y), outline.Max(dot => dot.Y)).Plate([.. outline.Select(dot => dot.Metres)],
            (float)thickness / 100, bevel, (float)dome / 100, 25, point => point with { Z = point.Z - point.X * point.X * curve });
        return this;
    }

    public Sculptor Box(Paint paint, Spot at, Spot size, double bevel = 1)
    {
        Upright(paint, at.Cm.Y - size.Cm.Y / 2, at.Cm.Y + size.Cm.Y / 2).Box(at.Metres, size.Metres, (float)bevel / 100);
        return this;
    }

    /// <summary>Cloth: <paramref name="shape"/> maps across (-1 to 1) and down (0 to 1) to a point.</summary>
    public Sculptor Sheet(Paint paint, int across, int down, Func<double, double, Spot> shape, double thickness = 1.5)
    {
        Upright(paint, shape(0, 1).Cm.Y, shape(0, 0).Cm.Y)
            .Sheet(Count(across, 2), down > 1 ? Count(down) : 1, (x, t) => shape(-x, t).Metres, (float)thickness / 100);
        return this;
    }

    MeshBuilder Upright(Paint paint, double bottom, double top) => Use(paint, point => Ramp(point.Y * 100, bottom, top + 0.01));

    MeshBuilder Use(Paint paint, Func<Vector3, float> share)
    {
        paint = Repainted(paint);
        Mesh.Paint = point => paint.At(share(point));
        Mesh.Dye = paint.Dye;
        return Mesh.Surface(paint.Shine, paint.Brush);
    }
}
