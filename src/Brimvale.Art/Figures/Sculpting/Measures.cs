namespace Brimvale.Art.Figures.Sculpting;

// Figures are sculpted in centimetres and degrees. These types let a measure be written as a plain tuple.

/// <summary>A place or a size: to the figure's left, up, ahead. One number stands for all three.</summary>
readonly record struct Spot(Vector3 Cm)
{
    public Vector3 Metres => Cm / 100;

    public static implicit operator Spot((double X, double Y, double Z) at) => new(new((float)at.X, (float)at.Y, (float)at.Z));
    public static implicit operator Spot(double all) => (all, all, all);
    public static implicit operator Spot(Vector3 cm) => new(cm);

    public Knot Thick(double radius) => new(this, (float)radius);
}

/// <summary>A point of a flat outline, or radius and height of a turned profile.</summary>
readonly record struct Dot(float X, float Y)
{
    public Vector2 Metres => new Vector2(X, Y) / 100;

    public static implicit operator Dot((double X, double Y) at) => new((float)at.X, (float)at.Y);
}

/// <summary>A point on the path of a tube, and the tube's radius there.</summary>
readonly record struct Knot(Spot At, float Radius)
{
    public static implicit operator Knot((double X, double Y, double Z, double Radius) at) => new((at.X, at.Y, at.Z), (float)at.Radius);
}

/// <summary>Sine and cosine in degrees, and a soft step.</summary>
static class Trig
{
    public static double Sin(double degrees) => double.SinPi(degrees / 180);
    public static double Cos(double degrees) => double.CosPi(degrees / 180);

    /// <summary>0 until <paramref name="from"/>, 1 after <paramref name="to"/>, eased in between.</summary>
    public static float Ramp(double value, double from, double to)
    {
        float t = (float)Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>The height of a half circle over -1 to 1.</summary>
    public static double Arch(double t) => Math.Sqrt(Math.Max(0, 1 - t * t));
}
