using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>The everyday noises that sounds are put together from. Times are seconds from the sound's start.</summary>
static class Noises
{
    // The overtones of what is struck.
    public static readonly float[] Steel = [1, 2.32f, 3.87f, 5.1f], Iron = [1, 1.83f, 2.71f, 3.9f], Coins = [1, 1.47f, 2.09f, 2.56f];
    public static readonly float[] Wood = [1, 1.52f, 2.4f], Glass = [1, 2.76f, 5.4f];

    /// <summary>Something soft and heavy. It is overdriven, so that a laptop's speakers have something of it too.</summary>
    public static Sketch Thump(this Sketch sketch, float at, float hz, float length = 0.16f, float level = 0.9f) => sketch
        .Slide(at, length, hz, hz * 0.32f, level, 4.5f, 2)
        .Wind(at, 0.045f, hz * 6, hz * 3.5f, level * 0.8f, 0.8f, 0.02f);

    /// <summary>One stroke of it. Small speakers have only the second layer.</summary>
    public static Sketch Heartbeat(this Sketch sketch, float at, float hz, float level) => sketch
        .Thump(at, hz, 0.13f, level)
        .Slide(at, 0.13f, hz * 3, hz * 2, level * 0.8f, 3, 1.5f);

    public static Sketch Whoosh(this Sketch sketch, float at, float length, float fromHz, float toHz, float level = 1, float pan = 0) =>
        sketch.Wind(at, length, fromHz, toHz, level, 1.6f, 0.35f, pan);

    /// <summary>A blast and its rubble; size 1 is a meteor's.</summary>
    public static Sketch Boom(this Sketch sketch, float at, float size) => sketch
        .Slide(at, 0.65f * size, 230 - 60 * size, 42, 1.4f, 5, 3)
        .Slide(at, 0.3f * size, 330, 90, 0.7f, 4, 2.5f)
        .Wind(at, 0.06f, 1500, 700, 1, 0.6f, 0.02f)
        .Wind(at + 0.01f, 0.95f * size, 620, 130, 1.3f, 0.6f, 0.03f)
        .Grains(at + 0.08f, 0.7f * size, 400, 2600, (int)(30 * size), 0.22f);

    public static Sketch Flames(this Sketch sketch, float at, float length, float peak = 0.2f, float level = 1) => sketch
        .Wind(at, length, 260, 900, level, 0.9f, peak)
        .Wind(at, length * 0.8f, 1300, 2200, 0.25f * level, 0.8f, peak)
        .Grains(at + length * peak / 2, length * (1 - peak / 2), 900, 3800, (int)(45 * length), 0.2f * level, 0.007f);

    public static Sketch Sizzle(this Sketch sketch, float at, float length, float level = 0.4f) => sketch
        .Wind(at, length, 4200, 5600, 0.35f * level, 0.9f, 0.3f)
        .Grains(at, length, 2200, 6500, (int)(70 * length), 0.5f * level, 0.004f);

    public static Sketch Splat(this Sketch sketch, float at, float hz, float level = 1) => sketch
        .Wind(at, 0.12f, hz * 3, hz, level, 2, 0.04f)
        .Slide(at, 0.08f, hz * 0.7f, hz * 0.3f, 0.6f * level)
        .Bubbles(at + 0.04f, 0.16f, hz, 3, 0.25f * level);

    public static Sketch Pop(this Sketch sketch, float at, float hz, float level = 0.8f) =>
        sketch.Slide(at, 0.06f, hz, hz * 2.4f, level, 3, 1.4f);

    public static Sketch Bubbles(this Sketch sketch, float at, float length, float hz, int count, float level = 0.5f)
    {
        for (var i = 0; i < count; i++)
        {
            var own = hz * (0.7f + 0.8f * sketch.Chance());
            sketch.Slide(at + length * (i + sketch.Chance()) / count, 0.07f, own, own * 1.8f, level, 1.5f, pan: sketch.Chance() - 0.5f);
        }
        return sketch;
    }

    public static Sketch Sparkle(this Sketch sketch, float at, float length, float level = 0.15f) =>
        sketch.Grains(at, length, 2600, 6000, (int)(24 * length), level, 0.07f);

    public static Sketch Shatter(this Sketch sketch, float at, float hz, float level = 1) => sketch
        .Wind(at, 0.07f, 5200, 3400, 0.5f * level, 0.9f, 0.05f)
        .Ring(at, hz, 0.45f, Glass, 0.5f * level, -0.3f)
        .Ring(at + 0.035f, hz * 1.5f, 0.4f, Glass, 0.35f * level, 0.35f)
        .Grains(at + 0.01f, 0.3f, 2600, 7000, 22, 0.18f * level);

    /// <summary>The same again and again until a time. The beat gets its time, and how far it has come, from 0 to 1.</summary>
    /// <param name="haste">Each gap is the one before times this.</param>
    public static Sketch Beats(this Sketch sketch, float from, float until, float gap, float haste, Action<float, float> beat)
    {
        const float ShortestGap = 0.05f;
        for (var at = from; at < until; at += gap, gap = MathF.Max(ShortestGap, gap * haste)) beat(at, (at - from) / (until - from));
        return sketch;
    }

    /// <summary>Something that spins, and passes from one side to the other.</summary>
    public static Sketch Spin(this Sketch sketch, float from, float until, float turn, float hz) =>
        sketch.Beats(from, until, turn, 0.97f,
            (at, _) => sketch.Wind(at, turn * 1.2f, hz, hz * 3.4f, 1.2f, 3, 0.4f, 0.6f * MathF.Cos(at * 9)));
}
