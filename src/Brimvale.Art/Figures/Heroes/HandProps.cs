using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>What a hero holds for a moment in place of the weapon. Clips name them by index.</summary>
static class HandProps
{
    static readonly Dot[] Round = [(5, -4), (11, 2), (11, 10), (4, 17)], Cone = [(12, -3), (12, 0), (4, 17)],
        Tall = [(7, -8), (7.5, 11), (4, 17)];

    public static readonly (string Name, Action<Sculptor> Sculpt)[] All =
    [
        ("potion-heal", s => Bottle(s, 0xF03850, Round)),
        ("potion-mana", s => Bottle(s, 0x3C82FF, Round)),
        ("potion-power", s => Bottle(s, 0xFF8A20, Cone)),
        ("potion-resistance", s => Bottle(s, 0x8C9AB0, [(11, -4), (11, 13), (4, 17)], 4)),
        ("potion-shield", s => Bottle(s, 0xF0D890, Tall)),
    ];

    // Held by the neck: a hero's arm is too short to tip it from the bottom.
    static void Bottle(Sculptor s, int brew, Dot[] belly, int facets = 0) =>
        s.At((0, -16, 0), () => s.Lathe(Paint.Glow(brew, 0.25f), belly, facets: facets).Lathe(Ice, [(3.6, 16), (3.4, 22), (5.2, 24)]));
}
