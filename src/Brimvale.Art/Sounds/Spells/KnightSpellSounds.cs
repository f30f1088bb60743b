using static Brimvale.Art.Sounds.Noises;

namespace Brimvale.Art.Sounds;

/// <summary>Steel, boots and brass.</summary>
static class KnightSpellSounds
{
    public static readonly SpellVoice[] All =
    [
        new SpellVoice("smash")
            .Cast(s => s.Wind(0, 0.3f, 2400, 4200, 0.3f, 5, 0.6f).Ring(0.14f, 1760, 0.3f, Steel, 0.12f).Whoosh(0.28f, 0.24f, 380, 1500))
            .HeavyImpact(s => s.Thump(0, 210, 0.28f, 1.2f).Ring(0, 587, 0.5f, Steel, 0.5f).Grains(0.02f, 0.2f, 900, 3200, 10, 0.2f)),
        new SpellVoice("charge")
            .Channel(s => s.Whoosh(0, 0.55f, 260, 1100).Beats(0, 0.5f, 0.11f, 0.9f, (at, _) => s.Thump(at, 160, 0.06f, 0.4f)))
            .Impact(s => s.Thump(0, 170, 0.24f, 1.1f).Ring(0, 294, 0.32f, Iron, 0.6f).Ring(0.07f, 830, 0.12f, Coins, 0.2f)),
        new SpellVoice("stomp")
            .Cast(s => s.Voice(0, 0.3f, 130, 175, 520, 0.7f, 0.25f).Grains(0, 0.25f, 1800, 3600, 8, 0.15f, 0.04f))
            .Blast(s => s.Thump(0, 140, 0.5f, 1.5f).Wind(0.02f, 0.5f, 380, 110, 1.2f, 0.7f, 0.05f)
                .Grains(0.05f, 0.45f, 300, 1500, 24, 0.3f)),
        new SpellVoice("bladestorm")
            .Channel(s => s.Spin(0, 2.8f, 0.3f, 620).Hum(0, 3, 880, 0.07f, 2.32f, 1, 0.02f, 0.5f))
            .Impact(s => s.Wind(0, 0.08f, 3400, 1500, 0.8f, 2, 0.05f).Ring(0, 1480, 0.13f, Steel, 0.3f).Thump(0, 300, 0.07f, 0.5f)),
        new SpellVoice("swift-slow")
            .Cast(s => s.Wind(0, 0.38f, 1500, 2600, 0.5f, 6, 0.7f).Grains(0.05f, 0.3f, 1500, 3500, 14, 0.2f, 0.006f))
            .Release(s => s
                .Whoosh(0, 0.42f, 1700, 280, 1.2f, -0.4f).Whoosh(0.1f, 0.36f, 1100, 220, 0.8f, 0.4f)
                .Slide(0.1f, 0.4f, 440, 147, 0.3f, 1.5f))
            .Tap(s => s.Whoosh(0, 0.09f, 1400, 3000).Ring(0, 1319, 0.15f, Steel, 0.4f).Thump(0, 320, 0.07f, 0.5f)),
        new SpellVoice("leap")
            .Cast(s => s.Thump(0, 190, 0.08f, 0.5f).Sweep(0, 0.45f, 220, 880, 0.4f, peak: 0.3f).Sweep(0.45f, 0.45f, 880, 330, 0.35f))
            .Blast(s => s.Boom(0, 0.55f).Ring(0, 440, 0.35f, Iron, 0.5f).Grains(0.03f, 0.25f, 1600, 3400, 9, 0.15f, 0.05f)),
        new SpellVoice("rally")
            .Cast(s => s.Beats(0, 0.45f, 0.07f, 1, (at, grown) => s.Wind(at, 0.07f, 900, 500, 0.5f + grown, 0.9f, 0.1f)))
            .Release(s => s
                .Thump(0, 200).Play("brass", "A3 D4", 0.02f, 0.13f, 0.6f, 0.11f).Play("brass", "D4 A4", 0.28f, 0.004f, 0.5f, 0.45f)
                .Hall(0.2f))
            .Tap(s => s.Play("brass", "A4 D5", 0, 0.08f, 0.6f, 0.1f).Ring(0, 1175, 0.2f, Steel, 0.2f)),
        new SpellVoice("mass-grip")
            .Cast(s => s.Beats(0, 0.45f, 0.08f, 0.9f, (at, grown) => s.Ring(at, 1300 + 700 * grown, 0.08f, Coins, 0.5f)))
            .Release(s => s.Wind(0, 0.26f, 1800, 300, 1, 1.5f, 0.8f).Grains(0, 0.3f, 1200, 3000, 20, 0.25f, 0.05f).Thump(0.24f, 180, 0.25f))
            .Tap(s => s.Thump(0, 240).Ring(0, 1100, 0.12f, Coins, 0.3f).Voice(0.02f, 0.2f, 110, 60, 700, 0.6f)),
        new SpellVoice("fear-scream")
            .Cast(s => s.Wind(0, 0.3f, 600, 1500, 1, 2.5f, 0.85f))
            .Blast(s => s
                .Thump(0, 210, 0.12f).Voice(0, 0.7f, 290, 220, 820, 1, 0.45f).Voice(0.02f, 0.65f, 146, 110, 600, 0.7f, 0.5f)
                .Hall(0.3f)),
        new SpellVoice("last-stand")
            .Cast(s => s.Thump(0, 120, 0.12f).Thump(0.13f, 105, 0.12f, 0.7f))
            .Blast(s => s
                .Ring(0, 147, 1.2f, Iron, 0.6f).Play("choir", "D4 A4 D5", 0, 0.01f, 0.6f, 0.9f).Play("bell", "D6", 0.05f, 0, 0.3f)
                .Hall(0.25f)),
    ];
}
