/*
 * Holds the shared colours as vectors with channels from 0 to 1, and the few operations for
 * shading them.
 */
namespace Brimvale.Art.Colors;

public static class Palette
{
    /// <summary>
    /// Takes red from the top byte, then green, then blue: 0xFF7A1F gives (1, 0.48, 0.12). Bits
    /// above the lowest 24 are dropped.
    /// </summary>
    public static Vector3 Hex(int rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
    public static Vector3 Dim(this Vector3 color, float factor) => color * factor;
    /// <summary>
    /// Lerp does not clamp, so a t outside 0 to 1 overshoots the two colours.
    /// </summary>
    public static Vector3 Mix(this Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, t);

    // people
    public static readonly Vector3 Skin = Hex(0xFFC9A0);
    public static readonly Vector3 Steel = Hex(0xB9C6D6), Gold = Hex(0xFFC23A), Leather = Hex(0x8A5230), Wood = Hex(0x9A6238);
    public static readonly Vector3 Ink = Hex(0x2A1C2E), White = Hex(0xFFFFFF);

    // one accent for each career
    public static readonly Vector3 Knight = Hex(0x2E7BF0), Wizard = Hex(0x8E4BE8), Cook = Hex(0xFF7A1F);

    // monsters: this red is theirs alone
    public static readonly Vector3 Ivory = Hex(0xF1E6C8), Threat = Hex(0xE2362F);

    // jungle
    public static readonly Vector3 Grass = Hex(0x7DB53E), GrassDark = Hex(0x3F7F3C), Moss = Hex(0x86A83C),
        Bark = Hex(0x7A543A);
}
