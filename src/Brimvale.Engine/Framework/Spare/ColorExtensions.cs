namespace KYR;

public static class ColorExtensions
{
    /// <summary>Any letter but r, g, b and a changes nothing.</summary>
    public static Color SetChan(this Color color, char channel, float value) => channel switch
    {
        'r' => color with { r = value },
        'g' => color with { g = value },
        'b' => color with { b = value },
        'a' => color with { a = value },
        _ => color,
    };

    public static float GetChan(this Color color, char channel) =>
        channel switch { 'r' => color.r, 'g' => color.g, 'b' => color.b, 'a' => color.a, _ => 0 };

    public static Color Alpha(this Color color, float alpha) => color.WithAlpha(alpha);

    /// <summary>0xRRGGBB, each channel rounded down.</summary>
    public static string ToHex(Color color) => ToHex(Truncate(color.r), Truncate(color.g), Truncate(color.b));
    public static string ToHex(byte r, byte g, byte b) => $"0x{r:X2}{g:X2}{b:X2}";

    static byte Truncate(float channel) => (byte)(Math.Clamp(channel, 0, 1) * byte.MaxValue);
}
