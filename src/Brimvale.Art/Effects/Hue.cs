using Brimvale.Art.Colors;
using Brimvale.Engine.Particles;

namespace Brimvale.Art.Effects;

/// <summary>The two colours of an effect: fresh things are bright, old things and edges deep.</summary>
/// <param name="Wicked">What monsters do has a black heart, what heroes do a white one: that tells them apart in any colour.</param>
public readonly record struct Hue(Vector3 Bright, Vector3 Deep, bool Wicked = false)
{
    /// <summary>For what is about to hurt the heroes, or just did, and for nothing else.</summary>
    public static readonly Hue Danger = Of(0xFF4434, 0xE01420);

    public static readonly Hue Malice = Foul(0xFF4A3C, 0xE81830), Hex = Foul(0xFF50B4, 0xE01878), Chill = Foul(0x9C8CFF, 0x6050F0);
    public static readonly Hue Cinder = Foul(0xFF6428, 0xF02814), Sickly = Foul(0xDCF046, 0x94B814), Curse = Foul(0xB478F0, 0x7840C8);

    public static readonly Hue Spark = Of(0xFFE04A, 0xFF9A1F), Gold = Of(0xFFE070, 0xFFB52A), Fire = Of(0xFF9C22, 0xFF6414);
    public static readonly Hue Steel = Of(0xC8E6FF, 0x6FB4FF), Knightly = Of(0x62B4FF, 0x2E7BF0), Iron = Of(0xD0DAE6, 0x8496B0);
    public static readonly Hue Arcane = Of(0xCE8CFF, 0x9648F0), Storm = Of(0x8CEBFF, 0x3C9CFF), Ice = Of(0xB4F0FF, 0x45B8F0);
    public static readonly Hue Wine = Of(0xF558B4, 0xB01C80), Shadow = Of(0x9A6CDC, 0x4A2A80), Mana = Of(0x6CB8FF, 0x3C64F0);
    public static readonly Hue Life = Of(0x64F078, 0x1EBE50), Leaf = Of(0x9CDC45, 0x3F9A48);
    public static readonly Hue Rose = Of(0xFF9CCB, 0xFF58A4), Spice = Of(0xFFAE34, 0xFF821F), Copper = Of(0xFFBE82, 0xE8843C);
    public static readonly Hue Dust = Of(0xE0CCB0, 0xB09C90), Smoke = Of(0x8C7680, 0x6A5C70), Steam = Of(0xFFFFFF, 0xE2ECF8),
        Stone = Of(0xA8927C, 0x6C5A54), Thunder = Of(0x5868A8, 0x38406C), Soot = Of(0x40303C, 0x281C2C);

    static Hue Of(int bright, int deep) => new(Palette.Hex(bright), Palette.Hex(deep));
    static Hue Foul(int bright, int deep) => Of(bright, deep) with { Wicked = true };

    /// <summary>The heat of an ink with so much of a heart.</summary>
    public float Heart(float share) => Wicked ? -share : share;

    /// <summary>Opaque, with a heart and a dark edge, so that it reads on any ground.</summary>
    public Ink Paint(float life = 1, float heat = 0.55f) => new(Bright.Mix(Deep, 0.45f), life, 1, Heart(heat), 0.7f);

    /// <summary>For soft stamps. Pure light would be lost on snow, so it tints as well.</summary>
    public Ink Glow(float strength) => new(Deep, strength, 0.7f, 0);

    /// <summary>For soft stamps that shine. What is wicked gives little light.</summary>
    public Ink Light(float strength) => Wicked ? Glow(strength) : new(Bright.Mix(Deep, 0.3f), strength, 0.45f, 0);
}
