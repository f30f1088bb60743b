using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>Magic. Tones are D, A and E only: they fit the bright music of a raid and the dark one of a boss.</summary>
internal static class SpellSounds
{
    private static readonly float[] Glass = [1, 2.76f, 5.4f];

    public static Sketch Bolt(Variation v) => new Sketch(v, 0.45f)
        .Slide(0, 0.2f, 1750, 440, 0.6f, 4)
        .Slide(0, 0.16f, 880, 294, 0.5f, 4, 1.8f)
        .Wind(0, 0.14f, 3200, 1100, 0.3f, 1, 0.05f)
        .Grains(0.04f, 0.22f, 2400, 5200, 7, 0.1f, 0.03f);

    public static Sketch Fireball(Variation v) => new Sketch(v, 0.8f)
        .Wind(0, 0.55f * v.Pace, 260, 900, 1, 0.9f, 0.18f)
        .Wind(0.02f, 0.4f, 1300, 2200, 0.25f, 0.8f, 0.2f)
        .Slide(0, 0.25f, 130, 85, 0.6f, 2, 1.5f)
        .Grains(0.03f, 0.5f, 900, 3800, 26, 0.2f, 0.007f);

    public static Sketch Explosion(Variation v) => new Sketch(v, 1.6f)
        .Slide(0, 0.65f, 170, 42, 1.5f, 5, 3)
        .Slide(0, 0.3f, 330, 90, 0.7f, 4, 2.5f)
        .Wind(0, 0.06f, 1500, 700, 1, 0.6f, 0.02f)
        .Wind(0.01f, 0.95f * v.Pace, 620, 130, 1.3f, 0.6f, 0.03f)
        .Grains(0.08f, 0.7f, 400, 2600, 30, 0.22f, 0.012f)
        .Hall(0.3f);

    public static Sketch Ice(Variation v) => new Sketch(v, 0.9f)
        .Wind(0, 0.07f, 5200, 3400, 0.5f, 0.9f, 0.05f)
        .Ring(0, 1175, 0.7f, Glass, 0.5f, -0.3f)
        .Ring(0.035f, 1760, 0.6f, Glass, 0.4f, 0.35f)
        .Ring(0.075f, 2637, 0.4f, Glass, 0.22f)
        .Grains(0.01f, 0.3f, 2600, 7000, 22, 0.16f, 0.012f);

    public static Sketch Lightning(Variation v) => new Sketch(v, 1.1f)
        .Wind(0, 0.035f, 2600, 1300, 1.3f, 0.5f, 0.02f)
        .Wind(0.05f, 0.045f, 2100, 1000, 1, 0.5f, 0.02f)
        .Wind(0.11f * v.Pace, 0.07f, 1700, 700, 1, 0.5f, 0.02f)
        .Grains(0, 0.28f, 1200, 6500, 36, 0.25f, 0.004f)
        .Slide(0.01f, 0.4f, 190, 50, 1, 4, 2.5f)
        .Wind(0.06f, 0.8f, 420, 110, 1, 0.7f, 0.05f)
        .Hall(0.2f);

    public static Sketch Tornado(Variation v)
    {
        var sketch = new Sketch(v, 1.9f)
            .Wind(0, 0.25f, 500, 1300, 1, 1.2f, 0.1f)
            .Wind(0, 1.7f, 200, 330, 0.6f, 0.9f, 0.2f);
        // Each turn passes from one side to the other, and the turns grow shorter.
        for (float at = 0.1f, turn = 0.34f, side = 0.7f; at < 1.4f; at += turn * 0.8f, turn *= 0.93f, side = -side)
            sketch.Wind(at, turn, 420, 1500, 1.2f, 3.5f, 0.4f, side);
        return sketch;
    }

    public static Sketch Heal(Variation v) => new Sketch(v, 1.5f)
        .Play("kalimba", "D5", 0, 0, 0.5f)
        .Play("kalimba", "D5 A5 D6 E6", 0, 0.075f, 0.8f, 0.25f, 0.25f)
        .Hum(0, 0.9f, 587.3f, 0.2f, 2, 0.6f, 0.004f, 0.3f)
        .Hum(0.05f, 0.9f, 880, 0.14f, 1, 0.4f, 0.004f, 0.35f)
        .Wind(0, 0.7f, 900, 3000, 0.08f, 1.5f, 0.5f)
        .Hall(0.2f);

    public static Sketch Shield(Variation v) => new Sketch(v, 0.9f)
        .Slide(0, 0.14f, 260, 147, 0.7f, 4, 1.5f)
        .Hum(0, 0.6f, 146.8f, 0.7f, 1, 2.2f, 0.006f, 0.06f)
        .Hum(0, 0.6f, 220, 0.5f, 1, 1.6f, 0.006f, 0.06f)
        .Ring(0, 880, 0.6f, Glass, 0.22f)
        .Hall(0.12f);

    public static Sketch Buff(Variation v) => new Sketch(v, 0.9f)
        .Play("marimba", "D4 A4 D5", 0, 0.065f, 0.9f)
        .Play("bell", "A5", 0.19f, 0, 0.4f)
        .Wind(0, 0.28f, 500, 2400, 0.3f, 1.6f, 0.7f);

    public static Sketch Debuff(Variation v) => new Sketch(v, 0.9f)
        .Hum(0, 0.5f, 220, 0.7f, 1.41f, 2, 0.05f, 0.08f)
        .Slide(0, 0.5f, 440, 147, 0.5f, 1.5f)
        .Wind(0, 0.4f, 1600, 300, 0.3f, 1.4f, 0.1f);

    public static Sketch Stun(Variation v) => new Sketch(v, 1)
        .Ring(0, 640, 0.16f, [1, 1.52f], 0.9f)
        .Hum(0.03f, 0.65f, 587.3f * v.Pitch, 0.5f, 2, 0.5f, 0.09f, 0.05f)
        .Hum(0.03f, 0.65f, 880 * v.Pitch, 0.25f, 2, 0.3f, 0.09f, 0.05f);
}
