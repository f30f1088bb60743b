using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>Buttons and signals: wood and small bells on notes of D major, in tune with the menu's music.</summary>
internal static class MenuSounds
{
    private static readonly float[] Wood = [1, 1.52f, 2.4f];

    public static Sketch Button(Variation v) => new Sketch(v, 0.2f)
        .Ring(0, 587, 0.1f, Wood, 0.8f)
        .Slide(0, 0.03f, 260, 180, 0.5f);

    public static Sketch Swipe(Variation v) => new Sketch(v, 0.3f)
        .Wind(0, 0.19f * v.Pace, 900, 2600, 1, 1, 0.35f);

    public static Sketch Open(Variation v) => new Sketch(v, 0.6f)
        .Play("marimba", "A4 D5", 0, 0.06f, 0.9f)
        .Wind(0, 0.16f, 700, 1900, 0.25f, 1.2f, 0.5f);

    public static Sketch Close(Variation v) => new Sketch(v, 0.6f)
        .Play("marimba", "D5 A4", 0, 0.06f, 0.9f)
        .Wind(0, 0.14f, 1700, 600, 0.22f, 1.2f, 0.2f);

    public static Sketch Error(Variation v) => new Sketch(v, 0.5f)
        .Play("marimba", "F4 D4", 0, 0.1f, 0.9f)
        .Slide(0, 0.07f, 180, 130, 0.6f)
        .Slide(0.1f, 0.09f, 160, 105, 0.6f);

    public static Sketch Ready(Variation v) => new Sketch(v, 1.1f)
        .Play("kalimba", "D4 A4 D5", 0, 0.05f, 0.9f, 0.4f)
        .Play("bell", "A5", 0.1f, 0, 0.5f)
        .Hall(0.12f);

    public static Sketch Tick(Variation v) => new Sketch(v, 0.4f)
        .Ring(0, 880, 0.1f, Wood, 0.7f)
        .Play("marimba", "A4", 0, 0, 0.6f);

    public static Sketch Go(Variation v) => new Sketch(v, 1.4f)
        .Play("brass", "D4 A4 D5", 0, 0.003f, 0.6f, 0.4f)
        .Play("bell", "D6", 0, 0, 0.5f)
        .Slide(0, 0.25f, 190, 70, 0.9f, 4, 1.8f)
        .Wind(0, 0.3f, 1200, 3400, 0.3f, 0.8f, 0.1f)
        .Hall(0.18f);
}
