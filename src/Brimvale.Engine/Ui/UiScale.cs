namespace Brimvale.Engine.Ui;

/// <summary>How units become pixels: 1080 x 1920 of them always fit the window. One of another shape has more in one direction.</summary>
public static class UiScale
{
    /// <summary>Pixels per unit.</summary>
    public static float Factor => MathF.Min(Screen.Width / Screen.Reference.X, Screen.Height / Screen.Reference.Y);

    /// <summary>The whole window, in units around its middle.</summary>
    public static Rect Window => Centered(Screen.Size / Factor);

    /// <summary>The window without the sides that a wide one has to spare.</summary>
    public static Rect Portrait => Centered(new(Screen.Reference.X, Screen.Height / Factor));

    internal static Rect Pixels => new(Vector2.Zero, Screen.Size);
    internal static Matrix3x2 ToPixels => new(Factor, 0, 0, Factor, Screen.Width / 2f, Screen.Height / 2f);

    static Rect Centered(Vector2 size) => new(-size / 2, size);
}
