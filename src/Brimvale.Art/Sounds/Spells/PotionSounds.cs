using Brimvale.Engine.Sound.Sketches;
using static Brimvale.Art.Sounds.Noises;

namespace Brimvale.Art.Sounds;

/// <summary>A cork, three gulps, and what the drink does.</summary>
static class PotionSounds
{
    public static readonly SpellVoice[] All =
    [
        new SpellVoice("potion-heal")
            .Cast(s => Drink(s, 240))
            .Boon(s => s.Play("kalimba", "A4 D5 E5 A5", 0, 0.08f, 0.8f).Hum(0, 0.7f, 440, 0.2f, 2, 0.6f, 0.004f, 0.3f).Hall(0.15f)),
        new SpellVoice("potion-mana")
            .Cast(s => Drink(s, 320).Sizzle(0.03f, 0.7f, 0.3f))
            .Boon(s => s.Play("bell", "E5 A5 E6", 0, 0.07f, 0.6f, 0.2f, 0.3f).Bubbles(0, 0.45f, 1300, 8, 0.15f).Hall(0.15f)),
        new SpellVoice("potion-power")
            .Cast(s => Drink(s, 200).Wind(0.6f, 0.3f, 900, 1500, 0.5f, 2, 0.7f))
            .Boon(s => s.Flames(0, 0.5f, level: 0.6f).Thump(0, 200).Play("brass", "D4 A4", 0.02f, 0.09f, 0.6f, 0.2f)),
        new SpellVoice("potion-resistance")
            .Cast(s => Drink(s, 170).Ring(0.7f, 2100, 0.15f, Glass, 0.2f))
            .Boon(s => s.Ring(0, 294, 0.6f, Steel, 0.7f).Ring(0.11f, 440, 0.7f, Steel, 0.6f).Thump(0, 180, 0.12f, 0.6f)),
        new SpellVoice("potion-shield")
            .Cast(s => Drink(s, 280).Bubbles(0.5f, 0.35f, 600, 5, 0.3f))
            .Boon(s => s.Bubbles(0, 0.3f, 440, 4).Hum(0, 0.7f, 147, 0.5f, 1, 2.2f, 0.006f, 0.2f).Ring(0.2f, 1175, 0.6f, Glass, 0.2f)),
    ];

    static Sketch Drink(Sketch sketch, float hz) => sketch
        .Pop(0, hz * 1.6f, 1.3f).Wind(0, 0.03f, 1600, 1200, 0.6f, 0.8f, 0.05f)
        .Beats(0.22f, 0.6f, 0.15f, 1,
            (at, grown) => sketch.Slide(at, 0.09f, hz * (1 + 0.3f * grown), hz * (1.8f + 0.6f * grown), 0.7f, 1.5f));
}
