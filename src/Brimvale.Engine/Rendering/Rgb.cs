namespace Brimvale.Engine.Rendering;

/// <summary>Meshes and lights keep their colours as plain vectors, which blend and scale by ordinary arithmetic.</summary>
public static class Rgb
{
    public static Vector3 ToRgb(this Color color) => new(color.r, color.g, color.b);

    public static Color ToColor(this Vector3 rgb) => new(rgb.X, rgb.Y, rgb.Z);
}
