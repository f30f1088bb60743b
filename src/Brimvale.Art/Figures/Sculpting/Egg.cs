using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>A rounded body whose surface is known exactly, so that hair, hats and painted shapes can be laid on it.</summary>
/// <param name="Size">Radii.</param>
/// <param name="Square">2 is round, more is boxier.</param>
/// <param name="Taper">Above 0 it is narrower at the top, below 0 at the bottom.</param>
readonly record struct Egg(Spot At, Spot Size, double Square = 2, double Taper = 0)
{
    public Egg Grown(double by) => this with { Size = Size.Cm + new Vector3((float)by) };

    /// <summary>
    /// The point at <paramref name="around"/> degrees from the front to the left and <paramref name="down"/> degrees from the top.
    /// </summary>
    public Spot Surface(double around, double down, double lift = 0)
    {
        double x = Sin(down) * Sin(around), y = Cos(down), z = Sin(down) * Cos(around);
        double reach = Math.Pow(Raised(x) + Raised(y) + Raised(z), -1 / Square), width = Width(y * reach);
        Spot direction = (x * reach * width, y * reach, z * reach * width);
        return At.Cm + direction.Cm * Grown(lift).Size.Cm;
    }

    /// <summary>The point of the front that lies behind (x, y); beyond the rim, the middle plane.</summary>
    public Vector3 Front(float x, float y)
    {
        double up = (y - At.Cm.Y) / Size.Cm.Y, width = Width(up), across = (x - At.Cm.X) / (Size.Cm.X * width);
        double depth = Math.Pow(Math.Max(0, 1 - Raised(across) - Raised(up)), 1 / Square);
        return new(x, y, At.Cm.Z + (float)(depth * width) * Size.Cm.Z);
    }

    public Vector3 Normal(Vector3 point)
    {
        var unit = (point - At.Cm) / Size.Cm;
        double power = Square - 1;
        double Slope(float share) => Math.CopySign(Math.Pow(Math.Abs(share), power), share);
        Spot slope = (Slope(unit.X), Slope(unit.Y) + Taper, Slope(unit.Z));
        return Vector3.Normalize(slope.Cm / Size.Cm);
    }

    double Width(double up) => 1 - Taper * up;
    double Raised(double share) => Math.Pow(Math.Abs(share), Square);
}
