/*
 * Holds ready-made Paint values in static readonly fields, mixed from palette entries, hex colours
 * and dyes, so that figures can share them. The fields are initialised from top to bottom, so one
 * that builds on another has to stand below it.
 */
using Brimvale.Art.Colors;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>Materials that many figures share.</summary>
static class Stuff
{
    /// <summary>
    /// White stays above Blade and Ivory, which read it while they are initialised; below them it
    /// would still hold its default value.
    /// </summary>
    public static readonly Paint Ink = new(Palette.Ink), White = 0xFFFFFF, Snow = 0xF4F8FF, Maw = 0x5A1430, Tongue = 0xFF7C84;
    public static readonly Paint Gold = new(Palette.Gold, 0.5f), Steel = new(Palette.Steel, 0.85f), Iron = Paint.Metal(0x4C5468, 0.6f);
    /// <summary>Shines a little by itself: flat steel turned from the sun would go black.</summary>
    public static readonly Paint Blade = Paint.Glow(0xA8BCD8, 0.14f).To(White);
    public static readonly Paint Brass = Paint.Metal(0xE09A3A, 0.6f), Copper = Paint.Metal(0xE8834A, 0.7f);
    public static readonly Paint Leather = new(Palette.Leather), Wood = new(Palette.Wood, Brush: 0.4f), Rope = 0xE0BE7A;
    public static readonly Paint Ivory = new Paint(Palette.Ivory).To(White), Threat = new(Palette.Threat);
    public static readonly Paint Foliage = Paint.Blend(0x2F8A48, 0x9CD84A), Ice = Paint.Glow(0x38A8E8, 0.16f).To(0xB4F0FF);
    public static readonly Paint Fire = Paint.Glow(0xFFB428).To(0xFF3C14), Lava = Paint.Glow(0xFF5E14, 0.6f);
    public static readonly Paint Skin = Paint.Dyed(Dye.Skin), Hair = Paint.Dyed(Dye.Hair) with { Shine = 0.15f };
}
