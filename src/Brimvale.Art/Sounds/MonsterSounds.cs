using static Brimvale.Art.Sounds.Noises;

namespace Brimvale.Art.Sounds;

static class MonsterSounds
{
    public static readonly MonsterVoice[] All =
    [
        // A giggle, a fork, and a bag of snacks.
        new("goblin", new(Hz: 520, Mouth: 1150, Rough: 0.1f, Syllable: 0.1f, Bend: 1.2f), [1.2f, 1.1f, 1, 1.3f],
            s => s.Whoosh(0, 0.14f, 1100, 2800, 0.7f), (s, at) => s.Grains(at, 0.14f, 1800, 4500, 12, 0.25f, 0.005f),
            s => s.Thump(0, 290, 0.1f, 0.4f).Ring(0, 1480, 0.2f, Steel, 0.5f)),
        // A belch from inside a pot.
        new("fat-goblin", new(135, 480, 0.4f, 0.24f, 0.8f), [1, 0.85f],
            s => s.Whoosh(0, 0.28f, 260, 800), (s, at) => s.Ring(at, 262, 0.3f, Iron, 0.45f)),
        // Chatter behind a wooden mask, and a rattle.
        new("shaman", new(290, 640, 0.15f, 0.11f, 0.9f), [1, 1, 1.5f, 1, 0.75f],
            s => s.Grains(0, 0.2f, 2500, 5500, 26, 0.3f, 0.004f),
            (s, at) => s.Ring(at, 540, 0.1f, Wood, 0.6f).Ring(at + 0.06f, 700, 0.08f, Wood, 0.3f)),
        // An old tree that hums.
        new("druid", new(105, 330, 0.2f, 0.32f, 1.1f), [1, 1.33f],
            s => s.Wind(0, 0.35f, 2200, 3600, 0.2f, 1, 0.4f),
            (s, at) => s.Voice(at, 0.2f, 45, 80, 900, 0.4f).Ring(at, 210, 0.1f, Wood, 0.5f)),
        // Hoots, and fists on a chest.
        new("jungle-king", new(120, 400, 0.35f, 0.22f, 1.45f), [1, 1, 1.2f, 1.5f, 1.9f],
            s => s.Whoosh(0, 0.28f, 170, 620, 1.2f),
            (s, at) => s.Thump(at, 150, 0.14f, 0.6f).Thump(at + 0.11f, 175, 0.14f, 0.5f),
            s => s.Slide(0, 0.16f, 480, 190, 0.7f, 3, 1.8f).Thump(0.02f, 170, 0.25f, 0.7f), boss: true),

        // A honk and a wet fish.
        new("penguin", new(410, 1450, 0.25f, 0.12f, 0.85f), [1, 1, 1.26f],
            s => s.Whoosh(0, 0.13f, 800, 1900, 0.6f).Splat(0.1f, 800, 0.4f), (s, at) => s.Pop(at, 900, 0.35f),
            s => s.Thump(0, 260, 0.09f, 0.4f).Splat(0, 740)),
        // A bark and an anchor's chain.
        new("walrus", new(165, 560, 0.5f, 0.19f, 0.65f), [1.1f, 1.1f, 0.9f],
            s => s.Whoosh(0, 0.28f, 220, 700).Grains(0, 0.25f, 1000, 2400, 7, 0.2f, 0.05f),
            (s, at) => s.Hum(at, 0.25f, 110, 0.5f, 1, 2, 0.2f, 0.05f),
            s => s.Thump(0, 200, 0.12f, 0.4f).Ring(0, 660, 0.25f, Iron, 0.7f)),
        // A grumble, and snow underfoot.
        new("snowman", new(190, 380, 0.3f, 0.17f, 0.88f), [1, 0.9f, 0.75f],
            s => s.Wind(0, 0.3f, 1300, 2400, 0.5f, 6, 0.3f), (s, at) => s.Grains(at, 0.16f, 700, 2600, 36, 0.3f, 0.004f)),
        // Hoo-hoo, and feathers.
        new("owl", new(440, 430, 0.01f, 0.2f, 0.93f), [1.12f, 1, 1],
            s => s.Whoosh(0, 0.18f, 700, 1200, 0.5f).Ring(0.05f, 1760, 0.2f, Glass, 0.08f),
            (s, at) => s.Beats(at, at + 0.22f, 0.06f, 1, (flap, _) => s.Wind(flap, 0.06f, 1100, 700, 0.6f))),
        // A soprano, hung with icicles.
        new("yeti-queen", new(294, 820, 0.08f, 0.3f, 1.02f), [1, 1.19f, 1.5f, 2],
            s => s.Whoosh(0, 0.28f, 200, 750, 1.2f), (s, at) => s.Thump(at, 140, 0.2f, 0.6f).Shatter(at, 1397, 0.35f),
            s => s.Wind(0, 0.1f, 2400, 1000, 1.2f, 1.2f, 0.03f).Thump(0.02f, 190, 0.2f, 0.7f), boss: true),

        // A cackle and sparks.
        new("imp", new(700, 1700, 0.3f, 0.075f, 0.8f), [1.3f, 1.2f, 1.1f, 1, 0.9f, 1.3f],
            s => s.Flames(0, 0.2f, level: 0.6f), (s, at) => s.Sizzle(at, 0.2f, 0.5f),
            s => s.Thump(0, 310, 0.08f, 0.4f).Ring(0, 1100, 0.2f, Coins, 0.6f)),
        // Stone on stone.
        new("golem", new(62, 300, 0.8f, 0.34f, 0.9f), [1, 1.2f],
            s => s.Whoosh(0, 0.28f, 180, 520, 1.2f), (s, at) => s.Grains(at, 0.28f, 250, 1300, 20, 0.55f, 0.02f),
            s => s.Thump(0, 180, 0.14f, 0.5f).Grains(0, 0.16f, 350, 1600, 16, 0.8f, 0.02f)),
        // A hiss, and a pair of goggles.
        new("salamander", new(340, 2000, 0.7f, 0.18f, 1.3f), [1, 1.4f],
            s => s.Pop(0, 260, 0.5f).Flames(0.02f, 0.3f, level: 0.7f),
            (s, at) => s.Ring(at, 1900, 0.08f, Glass, 0.25f).Wind(at, 0.22f, 5000, 3600, 0.25f)),
        // Snuffles and an oil can.
        new("mole", new(620, 760, 0.12f, 0.085f, 1.35f), [1, 0.8f, 1.2f],
            s => s.Bubbles(0.04f, 0.2f, 380, 3),
            (s, at) => s.Ring(at, 980, 0.12f, Iron, 0.3f).Wind(at + 0.08f, 0.07f, 1500, 2300, 0.4f, 3)),
        // A laugh from a furnace with an iron door.
        new("oven-lord", new(82, 360, 0.55f, 0.28f, 0.82f), [1.4f, 1.25f, 1.1f, 0.9f],
            s => s.Flames(0, 0.45f), (s, at) => s.Ring(at, 156, 0.55f, Steel, 0.6f).Wind(at + 0.05f, 0.35f, 4200, 3000, 0.2f),
            s => s.Ring(0, 294, 0.35f, Steel, 0.7f).Thump(0.02f, 180, 0.2f, 0.7f), boss: true),
    ];
}
