using static Brimvale.Art.Sounds.Noises;

namespace Brimvale.Art.Sounds;

/// <summary>A warning tells the danger by ear: blows creak and drum, bolts whine, what hits everybody chants, and healing chimes.</summary>
static class MonsterSpellSounds
{
    /// <summary>An overtone that fits no chord.</summary>
    const float Uneasy = 1.41f;

    public static readonly SpellVoice[] All =
    [
        new SpellVoice("foe-strong-hit")
            .Warning(s => s.Ring(0, 1245, 0.18f, Steel, 0.3f).Wind(0.05f, 0.85f, 500, 1700, 0.9f, 6, 0.9f))
            .Impact(s => s.Wind(0, 0.11f, 3000, 900, 1, 1.5f, 0.05f).Thump(0.01f, 250, 0.18f)),
        new SpellVoice("foe-whirl")
            .Warning(s => s.Spin(0, 2.25f, 0.22f, 300).Sweep(0, 2.4f, 196, 262, 0.12f, 5, Uneasy, 0.5f))
            .Impact(s => s.Thump(0, 290, 0.09f).Wind(0, 0.07f, 2200, 1200, 0.6f, 1.5f, 0.05f)),
        new SpellVoice("foe-heavy-hit")
            .Warning(s => s
                .Beats(0, 1.7f, 0.36f, 0.8f, (at, grown) => s.Ring(at, 190 + 190 * grown, 0.12f, Wood, 0.5f + 0.4f * grown))
                .Whoosh(1.5f, 0.32f, 250, 900))
            .HeavyImpact(s => s.Thump(0, 160, 0.35f, 1.3f).Ring(0, 233, 0.35f, Iron, 0.5f).Grains(0.03f, 0.3f, 500, 2000, 14, 0.25f)),
        new SpellVoice("foe-bonk")
            .Warning(s => s.Sweep(0, 1.22f, 392, 1175, 0.5f, 0, 1, 0.9f).Ring(0, 520, 0.1f, Wood, 0.5f))
            .Impact(s => s.Ring(0, 480, 0.22f, Wood, 1.1f).Slide(0, 0.14f, 620, 240, 0.6f)),
        new SpellVoice("foe-bolt")
            .Warning(s => s.Hum(0, 0.25f, 494, 0.35f, Uneasy, 2, peak: 0.05f).Sweep(0, 1.62f, 247, 622, 0.5f, 7, Uneasy, 0.92f))
            .Flight(s => s.Slide(0, 0.35f, 1245, 311, 0.5f, 2, 1.6f).Whoosh(0, 0.45f, 1500, 600, 0.7f))
            .Impact(s => s.Thump(0, 240).Hum(0, 0.22f, 311, 0.4f, Uneasy, 3, peak: 0.03f)),
        new SpellVoice("foe-bolt-all")
            .Warning(s => s
                .Beats(0, 2.9f, 0.5f, 0.87f, (at, grown) => s.Voice(at, 0.2f, 147 + 73 * grown, 140 + 70 * grown,
                    560, 0.4f + 0.4f * grown, 0.15f).Thump(at, 150, 0.1f, 0.35f))
                .Sweep(0.8f, 2.25f, 220, 880, 0.25f, 6, Uneasy, 0.93f))
            .Flight(s => s.Beats(0, 0.2f, 0.07f, 1,
                (at, grown) => s.Slide(at, 0.35f, 1480 - 500 * grown, 280, 0.4f, 2, 1.6f, grown - 0.4f)))
            .Impact(s => s.Thump(0, 210).Thump(0.05f, 270, level: 0.6f).Hum(0, 0.3f, 233, 0.4f, Uneasy, 3, peak: 0.03f)),
        new SpellVoice("foe-cage")
            .Warning(s => s
                .Beats(0, 0.95f, 0.13f, 0.92f, (at, grown) => s.Ring(at, 1250 - 500 * grown, 0.07f, Coins, 0.5f))
                .Hum(0, 1, 156, 0.3f, Uneasy, peak: 0.8f))
            .Flight(s => s.Grains(0, 0.3f, 900, 2400, 12, 0.4f, 0.04f))
            .Impact(s => s.Ring(0, 311, 0.35f, Steel, 0.7f).Thump(0, 200, 0.1f, 0.6f).Ring(0.13f, 930, 0.08f, Coins, 0.6f)),
        new SpellVoice("foe-great-heal")
            .Warning(s => s.Play("kalimba", "A3 D4 E4 A4 D5 E5", 0, 0.4f, 0.5f).Hum(0, 2.55f, 220, 0.25f, 3, 1, 0.015f, 0.85f))
            .Boon(s => s.Play("marimba", "E4 A3", 0, 0.09f, 0.7f).Bubbles(0, 0.35f, 260, 5, 0.35f)),
        new SpellVoice("foe-heal-all")
            .Warning(s => s.Play("choir", "A3 E4 A4", 0, 0.8f, 0.5f, 1.2f).Play("bell", "E5 A4 E5 A5", 0, 0.72f, 0.25f))
            .Release(s => s.Wind(0, 0.6f, 1800, 500, 0.5f, 2, 0.1f).Play("marimba", "A4 E4 D4 A3", 0, 0.07f, 0.7f).Hall(0.2f)),
        new SpellVoice("foe-punch")
            .Warning(s => s
                .Voice(0, 1.3f, 62, 98, 340, 0.6f, 0.5f).Sweep(0, 1.6f, 110, 294, 0.45f, 9, 3, 0.92f).Whoosh(1.3f, 0.32f, 180, 800, 1.4f))
            .HeavyImpact(s => s.Boom(0, 0.5f).Thump(0, 130, 0.4f, 1.2f)),
        new SpellVoice("foe-barrage")
            .Warning(s => s
                .Beats(0, 2.3f, 0.3f, 0.9f,
                    (at, grown) => s.Slide(at, 0.14f, 220 + 220 * grown, 440 + 440 * grown, 0.4f + 0.3f * grown, 1.5f, 1.5f)))
            .Flight(s => s.Sweep(0, 0.72f, 1568, 523, 0.3f, 0, 1, 0.6f).Sweep(0.08f, 0.64f, 1245, 415, 0.25f, 0, 1, 0.6f))
            .HeavyImpact(s => s.Beats(0, 0.3f, 0.085f, 1, (at, _) => s.Thump(at, 160 + 90 * s.Chance(), 0.2f).Splat(at, 380, 0.5f))),
        new SpellVoice("foe-roar")
            .Warning(s => s
                .Voice(0, 0.35f, 85, 70, 420, 0.5f, 0.6f)
                .Beats(0, 1.8f, 0.66f, 1, (at, grown) => s.Wind(at, 0.6f, 300 + 300 * grown, 800 + 900 * grown, 0.7f + grown, 3, 0.85f)))
            .Blast(s => s
                .Thump(0, 150, 0.4f, 1.2f).Wind(0, 1.1f, 500, 180, 0.9f, 0.7f, 0.1f)
                .Voice(0, 1.1f, 130, 78, 480, 1, 0.6f).Voice(0, 1, 196, 110, 760, 0.6f, 0.6f).Hall(0.3f)),
        new SpellVoice("foe-feast")
            .Warning(s => s
                .Beats(0, 3.3f, 0.34f, 0.97f, (at, _) => s.Grains(at, 0.11f, 600, 2800, 16, 0.5f, 0.007f)
                    .Voice(at + 0.1f, 0.15f, 105, 88, 330, 0.45f)))
            .Release(s => s.Slide(0, 0.14f, 150, 300, 0.8f, 1.5f).Voice(0.2f, 0.45f, 72, 55, 450, 1, 0.7f)),
    ];
}
