using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>Monsters in three sizes: the larger, the lower, longer and rougher.</summary>
internal static class MonsterSounds
{
    public static Sketch SmallHit(Variation v) => new Sketch(v, 0.3f)
        .Slide(0, 0.07f, 420, 200, 0.6f)
        .Voice(0.008f, 0.12f * v.Pace, 560, 700, 1150, 0.7f, 0.08f);

    public static Sketch MiddleHit(Variation v) => new Sketch(v, 0.35f)
        .Slide(0, 0.1f, 280, 120, 0.8f, 4, 1.4f)
        .Voice(0.01f, 0.17f * v.Pace, 330, 250, 760, 0.8f, 0.2f);

    public static Sketch LargeHit(Variation v) => new Sketch(v, 0.5f)
        .Slide(0, 0.2f, 170, 60, 1, 4, 2)
        .Voice(0.015f, 0.3f * v.Pace, 125, 95, 430, 1, 0.4f);

    public static Sketch SmallDeath(Variation v) => new Sketch(v, 0.6f)
        .Voice(0, 0.24f * v.Pace, 780, 330, 1150, 0.7f, 0.08f)
        .Slide(0.2f, 0.07f, 300, 760, 0.7f)
        .Wind(0.2f, 0.2f, 1500, 600, 0.6f, 0.8f, 0.05f);

    public static Sketch MiddleDeath(Variation v) => new Sketch(v, 0.8f)
        .Voice(0, 0.38f * v.Pace, 380, 150, 760, 0.9f, 0.25f)
        .Slide(0.3f, 0.12f, 230, 90, 0.9f, 4, 1.5f)
        .Wind(0.3f, 0.3f, 1100, 350, 0.7f, 0.8f, 0.05f);

    public static Sketch LargeDeath(Variation v) => new Sketch(v, 1.5f)
        .Voice(0, 0.75f * v.Pace, 150, 60, 430, 1, 0.5f)
        .Slide(0.62f, 0.4f, 130, 42, 1, 4, 2.2f)
        .Wind(0.62f, 0.5f, 700, 160, 0.9f, 0.7f, 0.04f)
        .Grains(0.66f, 0.4f, 500, 2400, 16, 0.16f)
        .Hall(0.18f);
}
