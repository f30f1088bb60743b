using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>What heroes do with blade, feet and flask.</summary>
internal static class HeroSounds
{
    private static readonly float[] Steel = [1, 2.32f, 3.87f, 5.1f];

    public static Sketch Swing(Variation v) => new Sketch(v, 0.4f)
        .Wind(0, 0.25f * v.Pace, 560, 2100, 1, 1.3f, 0.22f)
        .Wind(0.02f, 0.2f * v.Pace, 3000, 1500, 0.3f, 0.9f, 0.25f);

    public static Sketch Hit(Variation v) => new Sketch(v, 0.4f)
        .Slide(0, 0.16f, 260, 75, 0.9f, 5, 1.6f)
        .Wind(0, 0.05f, 1500, 900, 0.8f, 0.8f, 0.02f)
        .Slide(0, 0.06f, 620, 380, 0.5f)
        .Ring(0.002f, 1180, 0.28f, Steel, 0.16f);

    /// <summary>The cook's iron pan.</summary>
    public static Sketch Pan(Variation v) => new Sketch(v, 0.6f)
        .Slide(0, 0.12f, 300, 110, 0.8f, 4, 1.5f)
        .Wind(0, 0.03f, 1300, 900, 0.6f, 0.8f, 0.02f)
        .Ring(0, 392, 0.4f, [1, 1.83f, 2.71f, 3.9f], 0.6f);

    public static Sketch Hurt(Variation v) => new Sketch(v, 0.4f)
        .Slide(0, 0.12f, 190, 80, 0.7f, 4, 1.3f)
        .Voice(0.015f, 0.2f * v.Pace, 250, 165, 620, 0.9f, 0.15f);

    public static Sketch Step(Variation v) => new Sketch(v, 0.2f)
        .Slide(0, 0.06f, 150, 70, 0.8f)
        .Wind(0, 0.07f, 420, 260, 0.5f, 0.8f, 0.1f)
        .Grains(0.005f, 0.07f, 1800, 5200, 9, 0.07f, 0.006f);

    public static Sketch Potion(Variation v) => new Sketch(v, 0.9f)
        .Slide(0, 0.06f, 380, 950, 1.5f, 3, 1.5f)
        .Wind(0, 0.03f, 1600, 1200, 0.6f, 0.8f, 0.05f)
        .Slide(0.14f, 0.08f, 240, 430, 0.6f, 1.5f)
        .Slide(0.25f, 0.08f, 270, 480, 0.6f, 1.5f)
        .Slide(0.36f, 0.09f, 300, 560, 0.6f, 1.5f)
        .Play("kalimba", "D5 A5", 0.46f, 0.07f, 0.5f);
}
