using static Brimvale.Art.Sounds.Noises;

namespace Brimvale.Art.Sounds;

/// <summary>The kitchen: pots, bubbles, and a kalimba for all that does one good.</summary>
static class CookSpellSounds
{
    public static readonly SpellVoice[] All =
    [
        new SpellVoice("soup")
            .Cast(s => s.Bubbles(0, 0.68f, 300, 9).Ring(0.05f, 740, 0.12f, Iron, 0.15f))
            .Flight(s => s.Wind(0, 0.3f, 500, 1400, 0.8f, 3, 0.3f).Bubbles(0.05f, 0.25f, 700, 3, 0.3f))
            .Boon(s => s.Splat(0, 520, 0.5f).Play("kalimba", "D5 A5", 0.03f, 0.075f, 0.8f, 0.15f, 0.2f))
            .Impact(s => s.Splat(0, 600).Sizzle(0.03f, 0.45f, 0.9f)),
        new SpellVoice("feast-plate")
            .Cast(s => s.Beats(0, 0.9f, 0.14f, 0.94f, (at, _) => s.Ring(at, 420, 0.05f, Wood, 0.7f)).Sizzle(0.85f, 0.75f, 0.7f))
            .Flight(s => s.Ring(0, 1760, 0.5f, Glass, 0.4f).Whoosh(0, 0.38f, 350, 900, 0.7f))
            .Boon(s => s
                .Play("kalimba", "D5 A5 D6 E6", 0, 0.075f, 0.8f, 0.25f, 0.25f)
                .Hum(0, 0.9f, 587.3f, 0.2f, 2, 0.6f, 0.004f, 0.3f).Hum(0.05f, 0.9f, 293.7f, 0.2f, 1, 0.4f, 0.004f, 0.35f).Hall(0.2f)),
        new SpellVoice("lifebloom")
            .Cast(s => s.Beats(0, 0.36f, 0.12f, 1, (at, _) => s.Grains(at, 0.09f, 2500, 6000, 14, 0.4f, 0.004f)))
            .Release(
                s => s.Pop(0, 440, 0.4f).Play("flute", "A5 D6", 0.03f, 0.1f, 0.5f, 0.13f).Grains(0, 0.3f, 1500, 4000, 14, 0.08f, 0.006f))
            .Tap(s => s.Pop(0, 520).Play("flute", "D5 E5 A5 D6", 0.02f, 0.06f, 0.5f, 0.09f).Sparkle(0.2f, 0.4f).Hall(0.15f)),
        new SpellVoice("pancakes")
            .Cast(s => s.Sizzle(0, 2, 0.5f).Ring(0, 392, 0.25f, Iron, 0.2f))
            .Flight(s => s.Ring(0, 587, 0.08f, Iron, 0.4f).Sweep(0, 0.24f, 330, 660, 0.4f, 16, 1, 0.2f))
            .Boon(s => s.Thump(0, 330, 0.05f, 0.3f).Play("marimba", s.Chance() < 0.5f ? "A5" : "D5", 0.01f, 0, 0.7f, 0.1f))
            .Impact(s => s.Wind(0, 0.06f, 1900, 1100, 1.4f, 0.9f, 0.02f).Thump(0, 340, 0.07f, 0.6f)),
        new SpellVoice("pot-lid")
            .Cast(s => s.Beats(0, 0.56f, 0.14f, 0.8f, (at, _) => s.Ring(at, 660, 0.08f, Iron, 0.5f)))
            .Flight(s => s.Sweep(0, 0.32f, 660, 880, 0.4f, 20, 1.83f, 0.3f).Whoosh(0, 0.3f, 900, 1600, 0.4f))
            .Boon(s => s.Thump(0, 260, 0.1f, 0.5f).Ring(0, 440, 0.7f, Iron, 0.7f).Hum(0, 0.55f, 220, 0.3f, 1, 1.6f, 0.006f, 0.06f))
            .Tap(s => s.Ring(0, 587, 0.4f, Iron, 0.6f).Ring(0.07f, 880, 0.4f, Iron, 0.4f)),
        new SpellVoice("jelly")
            .Cast(s => s.Hum(0, 0.42f, 220, 0.6f, 1, 1.5f, 0.16f, 0.5f).Bubbles(0, 0.3f, 240, 2, 0.3f))
            .Flight(s => s.Hum(0, 0.36f, 440, 0.6f, 1, 0.8f, 0.22f))
            .Impact(s => s.Splat(0, 300, 1.5f).Hum(0.03f, 0.65f, 147, 0.8f, 1, 2.6f, 0.25f, 0.05f)),
        new SpellVoice("pepper")
            .Cast(s => s.Beats(0, 0.45f, 0.16f, 1, (at, _) => s.Grains(at, 0.13f, 700, 2400, 24, 0.5f, 0.005f)))
            .Release(s => s
                .Wind(0, 0.4f, 3200, 1800, 0.3f, 1, 0.1f).Play("marimba", "D4 A4 E5", 0, 0.06f, 0.7f)
                .Voice(0.22f, 0.14f, 330, 440, 900, 0.3f, 0.1f).Wind(0.42f, 0.16f, 3600, 1700, 0.7f, 1.5f, 0.05f))
            .Tap(s => s.Grains(0, 0.12f, 900, 3000, 18, 0.4f, 0.005f).Play("marimba", "A4 E5", 0, 0.06f, 0.7f)),
        new SpellVoice("coming-through")
            .Channel(s => s
                .Ring(0, 1760, 0.3f, Glass, 0.4f).Ring(0.13f, 1760, 0.4f, Glass, 0.4f).Whoosh(0.2f, 0.8f, 300, 800, 0.6f)
                .Beats(0.25f, 1.1f, 0.1f, 1,
                    (at, _) => s.Thump(at, 210, 0.05f, 0.25f).Ring(at, 1900 + 900 * s.Chance(), 0.05f, Coins, 0.1f)))
            .Boon(s => s.Play("kalimba", "E5 A5", 0, 0.05f, 0.8f, 0.12f))
            .Impact(s => s.Thump(0, 230).Grains(0, 0.25f, 1400, 3400, 9, 0.35f, 0.06f)),
        new SpellVoice("grab")
            .Cast(s => s.Whoosh(0, 0.16f, 700, 2600).Sweep(0.08f, 0.24f, 220, 440, 0.4f, 22, 3))
            .Boon(s => s.Wind(0, 0.24f, 450, 2200, 1.3f, 7, 0.8f).Pop(0.22f, 440).Play("kalimba", "A4 E5", 0.26f, 0.06f, 0.6f, 0.15f)),
        new SpellVoice("heart-meal")
            .Cast(s => s
                .Beats(0, 0.8f, 0.42f, 1, (at, _) => s.Thump(at, 125, 0.12f).Thump(at + 0.14f, 150, 0.1f, 0.6f))
                .Hum(0, 0.9f, 440, 0.15f, peak: 0.8f))
            .Flight(s => s.Pop(0, 880, 0.5f).Sweep(0.03f, 0.36f, 587, 880, 0.4f, 7, 1, 0.3f))
            .Boon(s => s
                .Play("lute", "D4 A4 D5 E5 A5", 0, 0.045f, 0.6f, 0.4f, 0.25f).Play("choir", "A4 D5", 0, 0.01f, 0.25f, 0.5f).Hall(0.2f)),
    ];
}
