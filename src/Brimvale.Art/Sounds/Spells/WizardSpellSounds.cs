using static Brimvale.Art.Sounds.Noises;

namespace Brimvale.Art.Sounds;

/// <summary>Weather, fire and glass.</summary>
static class WizardSpellSounds
{
    public static readonly SpellVoice[] All =
    [
        new SpellVoice("fireball")
            .Cast(s => s.Flames(0, 1.05f, peak: 0.85f).Sweep(0, 1.05f, 147, 294, 0.25f, 9))
            .Flight(s => s.Flames(0, 0.55f).Slide(0, 0.25f, 130, 85, 0.6f, 2, 1.5f))
            .Impact(s => s.Thump(0, 190, 0.25f).Flames(0, 0.6f, peak: 0.04f, 1.2f)),
        new SpellVoice("lightning")
            .Cast(s => s.Sweep(0, 0.52f, 440, 1320, 0.3f, 28, 3.5f).Grains(0.1f, 0.42f, 2500, 7000, 26, 0.3f, 0.003f))
            .Blast(s => s
                .Wind(0, 0.035f, 2600, 1300, 1.3f, 0.5f, 0.02f).Wind(0.05f, 0.045f, 2100, 1000, 1, 0.5f, 0.02f)
                .Wind(0.11f, 0.07f, 1700, 700, 1, 0.5f, 0.02f)
                .Grains(0, 0.28f, 1200, 6500, 36, 0.25f, 0.004f)
                .Slide(0.01f, 0.4f, 190, 50, 1, 4, 2.5f).Wind(0.06f, 0.8f, 420, 110, 1, 0.7f, 0.05f).Hall(0.2f)),
        new SpellVoice("meteor")
            .Channel(s => s
                .Wind(0, 2.25f, 110, 420, 1.4f, 0.8f, 0.92f).Sweep(0.7f, 1.55f, 1760, 440, 0.12f, ratio: 1).Flames(1.2f, 1.05f, 0.9f, 0.6f))
            .Blast(s => s.Boom(0, 1.15f).Flames(0.1f, 0.9f, 0.1f, 0.5f).Hall(0.3f)),
        new SpellVoice("life-drain")
            .Cast(s => s
                .Hum(0, 3, 220, 0.3f, 1.5f, 1.6f, 0.02f, 0.3f).Beats(0, 2.8f, 0.5f, 1, (at, _) => s.Wind(at, 0.42f, 500, 1700, 1, 6, 0.7f)))
            .Flight(s => s.Bubbles(0, 0.18f, 520, 3).Slide(0, 0.2f, 330, 660, 0.25f, 1)),
        new SpellVoice("explosive-shield")
            .Cast(s => s.Sweep(0, 0.52f, 294, 587, 0.5f, 6, 1).Wind(0, 0.5f, 700, 1300, 0.3f, 3, 0.8f))
            .Flight(s => s.Hum(0, 0.28f, 880, 0.5f, 1, 0.5f, 0.08f))
            .Boon(s => s
                .Pop(0, 220).Hum(0, 0.55f, 294, 0.6f, 1, 1.8f, 0.03f, 0.06f).Ring(0, 880, 0.5f, Glass, 0.2f).Sizzle(0.1f, 0.45f, 0.25f))
            .Tap(s => s.Pop(0, 480, 1.2f).Boom(0, 0.45f).Shatter(0, 1319, 0.7f)),
        new SpellVoice("tornado")
            .Cast(s => s.Wind(0, 0.95f, 260, 900, 1, 5, 0.85f).Wind(0.2f, 0.75f, 700, 1500, 0.4f, 9, 0.85f))
            .Release(s => s.Wind(0, 0.25f, 500, 1300, 1, 1.2f, 0.1f).Wind(0, 2.6f, 200, 330, 0.9f, 0.9f, 0.2f).Spin(0.1f, 2, 0.27f, 380)),
        new SpellVoice("hot-potato")
            .Cast(s => s.Sizzle(0, 0.7f).Beats(0, 0.65f, 0.18f, 0.85f, (at, grown) => s.Pop(at, 300 + 200 * grown, 0.5f)))
            .Flight(s => s.Sweep(0, 0.4f, 880, 1320, 0.3f, ratio: 1, peak: 0.4f).Sizzle(0, 0.4f))
            .Impact(s => s.Ring(0, 330, 0.12f, Wood, 0.9f).Sizzle(0.03f, 0.55f, 0.7f))
            .Tap(s => s.Boom(0, 0.4f).Splat(0.02f, 420, 1.2f).Sweep(0.1f, 0.3f, 660, 1320, 0.2f, ratio: 1, peak: 0.3f)),
        new SpellVoice("ice-block")
            .Channel(s => s
                .Grains(0, 0.3f, 700, 3000, 30, 0.4f, 0.008f).Shatter(0.05f, 1175).Hum(0.2f, 2.6f, 1760, 0.04f, 2.76f, 0.4f)
                .Sparkle(0.4f, 2, 0.06f))
            .Tap(s => s.Thump(0, 260).Shatter(0, 880, 1.3f).Shatter(0.09f, 1568, 0.6f)),
        new SpellVoice("teleport")
            .Channel(s => s.Slide(0, 0.2f, 2349, 294, 0.6f, 4).Pop(0, 330).Sparkle(0.05f, 0.5f, 0.25f).Hall(0.2f))
            .HeavyImpact(s => s.Thump(0, 200, 0.3f, 1.1f).Sparkle(0, 0.3f, 0.25f))
            .Tap(s => s.Pop(0, 330).Sweep(0, 0.16f, 440, 1760, 0.5f, 30, 1).Slide(0.17f, 0.14f, 1760, 440, 0.5f)),
        new SpellVoice("devil-deal")
            .Cast(s => s.Beats(0, 0.36f, 0.075f, 1, (at, _) => s.Wind(at, 0.07f, 2400 + 1500 * s.Chance(), 3200, 1, 4, 0.4f)))
            .Release(s => s
                .Ring(0, 220, 0.9f, Iron, 0.5f).Flames(0, 0.5f, level: 0.6f)
                .Beats(0.12f, 0.55f, 0.16f, 1, (at, grown) => s.Voice(at, 0.14f, 120 - 25 * grown, 90, 520, 0.8f)).Hall(0.3f)),
    ];
}
