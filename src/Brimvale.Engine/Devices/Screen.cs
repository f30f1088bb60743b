namespace Brimvale.Engine;

/// <summary>The window's inside, in real pixels. Pixels count from the lower left corner.</summary>
public static class Screen
{
    /// <summary>The size that the game is laid out for.</summary>
    public static readonly Vector2 Reference = new(1080, 1920);

    public static int Width { get; private set; } = (int)Reference.X;
    public static int Height { get; private set; } = (int)Reference.Y;
    public static Vector2 Size => new(Width, Height);

    /// <summary>The window tells its size here; so may a test.</summary>
    public static void Resize(int width, int height) => (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
}
