using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>
/// Flat shapes laid on the front of an egg, each over the last: faces, bellies, spots. They stay sharp at any distance.
/// A shape has the same vertices whatever its measures, which lets a face blend from one expression to another.
/// </summary>
/// <param name="under">How many layers another part of the figure lays below these.</param>
sealed class Decals(Sculptor sculptor, Egg egg, int under = 0)
{
    readonly float gap = egg.Size.Cm.X * 0.005f;
    int layer = under + 1;

    public bool EyesShut => sculptor.EyesShut;

    /// <summary>Draws the left side and its mirror image, level with each other.</summary>
    public Decals Both(Action left) => Sides(_ => left());

    /// <summary>The same for sides that differ: <paramref name="draw"/> is told whether it draws the left one.</summary>
    public Decals Sides(Action<bool> draw)
    {
        int under = layer, turn = 0;
        sculptor.Both(() =>
        {
            layer = under;
            draw(turn++ == 0);
        });
        return this;
    }

    public Decals Oval(Paint paint, Dot at, Dot size, double turn = 0)
    {
        double largest = Math.Max(size.X, size.Y) / egg.Size.Cm.X;
        return Strip(paint, at, size.X, t => size.Y * Arch(t), t => -size.Y * Arch(t), largest > 0.4 ? 9 : largest > 0.1 ? 5 : 3,
            largest > 0.4 ? 7 : largest > 0.16 ? 2 : 1, turn);
    }

    /// <summary>A brush stroke, pointed at both ends, whose middle is raised by <paramref name="arch"/>.</summary>
    public Decals Stroke(Paint paint, Dot at, double halfLength, double thickness, double arch = 0, double turn = 0)
    {
        double Middle(double t) => arch * (1 - t * t);
        return Strip(paint, at, halfLength, t => Middle(t) + thickness / 2 * Arch(t), t => Middle(t) - thickness / 2 * Arch(t), 5, 1, turn);
    }

    /// <summary>
    /// A row of pointed teeth whose roots follow <paramref name="gum"/>; a <paramref name="length"/> below 0 points them up.
    /// </summary>
    public Decals Teeth(Paint paint, Dot at, double halfWidth, Func<double, double> gum, int count, double length)
    {
        double Tips(double t) => gum(t) - length * Math.Abs(Sin((t + 1) * count * 90));
        return Fill(paint, at, halfWidth, t => Math.Max(gum(t), Tips(t)), t => Math.Min(gum(t), Tips(t)), Steps(count * 2), 1, 0);
    }

    /// <summary>Fills between two lines, which give their height for each place from -1 to 1 across the shape.</summary>
    public Decals Strip(Paint paint, Dot at, double halfWidth, Func<double, double> top, Func<double, double> bottom,
        int columns = 6, int rows = 2, double turn = 0)
    {
        // Close together at the ends, where round shapes turn fastest.
        double[] places = [.. Steps(sculptor.Count(columns + 1)).Select(t => Sin(t * 90))];
        return Fill(paint, at, halfWidth, top, bottom, places, sculptor.Count(rows), turn);
    }

    static double[] Steps(int count) => [.. Enumerable.Range(0, count + 1).Select(i => 2.0 * i / count - 1)];

    Decals Fill(Paint paint, Dot at, double halfWidth, Func<double, double> top, Func<double, double> bottom,
        double[] places, int rows, double turn)
    {
        if (sculptor.Grade == Grade.Shade) return this;
        var mesh = sculptor.Painted;
        int first = mesh.Vertices.Count;
        layer++;
        foreach (double t in places)
        {
            for (int row = 0; row <= rows; row++)
            {
                float share = row / (float)rows;
                double x = t * halfWidth, y = double.Lerp(bottom(t), top(t), share);
                Dot turned = (at.X + x * Cos(turn) - y * Sin(turn), at.Y + x * Sin(turn) + y * Cos(turn));
                mesh.Vertices.Add(Lay(turned, paint, paint.At(paint.IsBlend ? share : 1)));
            }
        }

        bool mirrored = sculptor.Mesh.Frame.GetDeterminant() < 0;
        for (int corner = 0; corner < (places.Length - 1) * (rows + 1); corner++)
        {
            if (corner % (rows + 1) == rows) continue;
            int low = first + corner, beside = low + rows + 1;
            mesh.Indices.AddRange(mirrored ? [low, beside + 1, beside, low, low + 1, beside
                + 1] : [low, beside, beside + 1, low, beside + 1, low + 1]);
        }
        return this;
    }

    Vertex Lay(Dot at, Paint paint, Vector3 color)
    {
        var mesh = sculptor.Mesh;
        Vector3 point = egg.Front(at.X, at.Y), normal = egg.Normal(point);
        var position = Vector3.Transform((point + normal * gap * layer) / 100, mesh.Frame);
        var (boneA, boneB, weight) = mesh.Skin(position);
        return new Vertex
        {
            Position = position, Normal = Vector3.Normalize(Vector3.TransformNormal(normal, mesh.Frame)),
            Albedo = color, Occlusion = 1, Shine = paint.Shine, Dye = paint.Dye, BoneA = boneA, BoneB = boneB, WeightB = weight,
        };
    }
}
