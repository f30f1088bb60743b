/*
 * Holds the interface's palette as ramps of four shades, which painters such as those in Mounts
 * lay over each other for light and depth. Careers, Rarity and Materials gather ramps for lookup
 * by position or by name, so their order and keys matter: HeroArch, for one, asks for "stone" and
 * "leaf". Static fields are set from top to bottom, so a ramp must stand above any table that uses
 * it; below, the table would silently copy an empty one.
 */
using KYR.Core;

namespace Brimvale.Art.Interface;

/// <summary>One colour under the game's light: highlight, own colour, shadow side, deepest shade.</summary>
public readonly record struct Ramp(Color Light, Color Base, Color Shade, Color Deep)
{
    /// <summary>
    /// Takes the shades from lightest to deepest. It reads nothing from Theme, so Theme's own
    /// fields can be set with it.
    /// </summary>
    public static Ramp Of(uint light, uint own, uint shade, uint deep) =>
        new(Color.Hex(light), Color.Hex(own), Color.Hex(shade), Color.Hex(deep));

    /// <summary>For a colour that comes from the game's data.</summary>
    public static Ramp Around(Color own) =>
        new(Color.Lerp(own, Color.White, 0.35f), own, Color.Lerp(own, Theme.Ink, 0.35f), Color.Lerp(own, Theme.Ink, 0.65f));
}

/// <summary>All colours of the interface; only painted scenery mixes its own.</summary>
public static class Theme
{
    // The outline of everything, and the texts
    public static readonly Color Ink = Color.Hex(0x2A1733), Cream = Color.Hex(0xFFF6E0), Muted = Color.Hex(0xC9B6DC),
        OnPaper = Color.Hex(0x4A2B3A);
    /// <summary>
    /// Good and Bad are also what Texts puts for "green" and "red" in texts on dark ground; those
    /// on paper take theirs from Kit.
    /// </summary>
    public static readonly Color Sun = Color.Hex(0xFFD95A), Good = Color.Hex(0xA6F25A), Bad = Color.Hex(0xFF6B5E);

    // Surfaces
    public static readonly Ramp Night = Ramp.Of(0x6A519B, 0x46346F, 0x322452, 0x22173B);
    /// <summary>
    /// Also the material "cream", so a change here recolours icons too.
    /// </summary>
    public static readonly Ramp Paper = Ramp.Of(0xFFF8E3, 0xFBE7BE, 0xE9C78E, 0xC2935A);
    /// <summary>
    /// Used for the ring of a medallion, the rim of the level badge and the material "gold", which
    /// includes the keystone of HeroArch.
    /// </summary>
    public static readonly Ramp Gold = Ramp.Of(0xFFF0A0, 0xFFC53A, 0xE98A1C, 0x9C4A14);
    /// <summary>
    /// Also the material "wood".
    /// </summary>
    public static readonly Ramp Wood = Ramp.Of(0xD39A5E, 0xA9683A, 0x7D4428, 0x52291F);

    // Buttons
    public static readonly Ramp Play = Ramp.Of(0xFFE56B, 0xFFAE25, 0xF27A18, 0xA63E10);
    public static readonly Ramp Go = Ramp.Of(0xD0F46A, 0x82D02F, 0x4BA52A, 0x226224);
    /// <summary>
    /// The face that TabBar lays over the chosen tab, against Night for the others.
    /// </summary>
    public static readonly Ramp Plain = Ramp.Of(0x9FC4FF, 0x5D86EE, 0x3F5BC8, 0x26337F);
    /// <summary>
    /// Not for buttons alone: the pellet, the ribbon of the logo and the material "red" use it as
    /// well.
    /// </summary>
    public static readonly Ramp Danger = Ramp.Of(0xFF9C85, 0xF0503F, 0xC22C3C, 0x781632);
    public static readonly Ramp Off = Ramp.Of(0xB9AFC4, 0x8E839E, 0x6D627F, 0x463C58);

    // Careers: the same accents as in the 3D scene
    public static readonly Ramp Knight = Ramp.Of(0x8FC4FF, 0x2E7BF0, 0x1F52C0, 0x15307A);
    /// <summary>
    /// Also the material "violet".
    /// </summary>
    public static readonly Ramp Wizard = Ramp.Of(0xD3A6FF, 0x8E4BE8, 0x642CBB, 0x3B1878);
    /// <summary>
    /// Also the material "orange".
    /// </summary>
    public static readonly Ramp Cook = Ramp.Of(0xFFC27A, 0xFF7A1F, 0xD24C12, 0x832510);
    /// <summary>
    /// Not among the Careers, whose three positions are the heroes'.
    /// </summary>
    public static readonly Ramp Monster = Ramp.Of(0xE58A6A, 0xB23A3A, 0x7E2138, 0x4A122C);

    /// <summary>Knight, wizard, cook.</summary>
    public static readonly Ramp[] Careers = [Knight, Wizard, Cook];

    // Rarities, common to legendary
    public static readonly Ramp[] Rarity =
    [
        Ramp.Of(0xD9D3C6, 0xA79D91, 0x7C7069, 0x4E4448), Ramp.Of(0xB5EC7C, 0x5FB53A, 0x3B8434, 0x1F5230),
        Ramp.Of(0x8FD6FF, 0x3596E8, 0x2164B8, 0x173C7C),
        Ramp.Of(0xE0A8FF, 0xA24BE6, 0x7029B4, 0x421673), Ramp.Of(0xFFE27A, 0xFF9F1F, 0xDB6414, 0x8A3210),
    ];

    // Bars
    public static readonly Ramp Life = Ramp.Of(0xD9F77C, 0x6FCB2C, 0x3A9A2B, 0x1C5A26),
        Wound = Ramp.Of(0xFFA37A, 0xEF4636, 0xB82238, 0x6C1230);
    public static readonly Ramp Mana = Ramp.Of(0x8DE4FF, 0x2FA0F2, 0x2265C6, 0x163A85),
        Experience = Ramp.Of(0xFFEE9A, 0xFFC23A, 0xEE8A1F, 0xA04A14);

    public static readonly Ramp Ward = Ramp.Of(0xFFFFFF, 0xD8F1FF, 0x9CC4EC, 0x5C7CB8);

    /// <summary>What the parts of the icons are made of, by the class name in their sheets.</summary>
    public static readonly Dictionary<string, Ramp> Materials = new()
    {
        ["steel"] = Ramp.Of(0xF6FBFF, 0xB9C6DC, 0x7C8AAE, 0x4A5480), ["iron"] = Ramp.Of(0xA9B2CC, 0x6C7596, 0x474D70, 0x2D2F4E),
        ["gold"] = Gold, ["wood"] = Wood,
        ["leather"] = Ramp.Of(0xD98E5A, 0xA4582F, 0x76371F, 0x4B2018), ["stone"] = Ramp.Of(0xD6CFC6, 0xA2978F, 0x74686B, 0x4B4150),
        ["bone"] = Ramp.Of(0xFFFDF0, 0xF3E5C5, 0xD0AE86, 0x95705A), ["white"] = Ramp.Of(0xFFFFFF, 0xF4F0FA, 0xC3B8DC, 0x8C7FB0),
        ["cream"] = Paper, ["ember"] = Ramp.Of(0xFFA845, 0xFB5A1E, 0xD02A22, 0x861530),
        ["fire"] = Ramp.Of(0xFFF59A, 0xFFC42E, 0xFF8A1C, 0xD9481C), ["spark"] = Ramp.Of(0xFFFFFF, 0xFFF7B8, 0xFFE063, 0xFFB52E),
        ["ice"] = Ramp.Of(0xFFFFFF, 0xA6ECFF, 0x4DB4F0, 0x2F70C8), ["water"] = Ramp.Of(0xA8F0FF, 0x3BB2F5, 0x2170D0, 0x173F8C),
        ["arcane"] = Ramp.Of(0xEBC4FF, 0xA75BF2, 0x6F30C4, 0x401A80), ["berry"] = Ramp.Of(0xFF9D8F, 0xF0404A, 0xB81F45, 0x6C1038),
        ["pink"] = Ramp.Of(0xFFD8E6, 0xFF8DB4, 0xDB4F8C, 0x8F2A68), ["leaf"] = Ramp.Of(0xCBF27A, 0x6BC035, 0x36893A, 0x1D5238),
        ["wind"] = Ramp.Of(0xFFFFFF, 0xC8F3E4, 0x7CCFC8, 0x4290A8), ["skin"] = Ramp.Of(0xFFE3C4, 0xFFC79C, 0xE8946E, 0xB05E50),
        ["goblin"] = Ramp.Of(0xD6EE7A, 0x9CCB3C, 0x689A34, 0x3B6434), ["hair"] = Ramp.Of(0xE89A4C, 0xB4602A, 0x7E3A22, 0x50201E),
        ["blue"] = Knight, ["violet"] = Wizard,
        ["orange"] = Cook, ["red"] = Danger,
        ["ink"] = Ramp.Of(0x54386A, 0x3A2248, 0x2A1733, 0x1E0F26), ["night"] = Night,
        ["teal"] = Ramp.Of(0x8CF0DC, 0x22B8A6, 0x148088, 0x10505E), ["mint"] = Ramp.Of(0xE4FFF0, 0x96EBC4, 0x52BC9C, 0x2C7C74),
        ["navy"] = Ramp.Of(0x6C86DC, 0x3447A0, 0x252E74, 0x191C4C), ["basalt"] = Ramp.Of(0x8E7C9E, 0x564868, 0x3E3250, 0x281E38),
        ["copper"] = Ramp.Of(0xFFD0A0, 0xE8874A, 0xB4552C, 0x74301E), ["crimson"] = Ramp.Of(0xF26A72, 0xC4243E, 0x8C1638, 0x560E2C),
        ["moss"] = Ramp.Of(0x7CC668, 0x35884A, 0x22603E, 0x163C30), ["banana"] = Ramp.Of(0xFFFBC0, 0xFFE03C, 0xE8AC20, 0xA06C18),
        ["toast"] = Ramp.Of(0xFFE0A0, 0xEDB05A, 0xC47A36, 0x844822), ["frost"] = Ramp.Of(0xDCF4FF, 0x8CC6EE, 0x5A8ED0, 0x3A5A9C),
        ["plum"] = Ramp.Of(0xAE8AD8, 0x7450A8, 0x523680, 0x342058), ["tan"] = Ramp.Of(0xF5C08C, 0xD9945A, 0xB06C40, 0x74402C),
    };
}
