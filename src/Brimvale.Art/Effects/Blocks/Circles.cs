using Brimvale.Engine;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Tweens;
using static Brimvale.Art.Effects.States;
using static Brimvale.Art.Effects.Strokes;

namespace Brimvale.Art.Effects;

/// <summary>Building blocks that last on the ground. Their outer edge is the true edge of what they stand for.</summary>
static class Circles
{
    /// <summary>A plain edge with a glow inside it. Only danger is loud: the heroes' own circles are hairlines beside it.</summary>
    public static Effect Edge(Hue hue, float beyond = 0) => OnTheGround((batch, e) =>
    {
        float radius = (e.Reach + beyond) * (0.8f + 0.2f * Grown(e));
        float loudness = Loudness(hue), width = (0.09f + 0.012f * radius) * loudness;
        batch.Hoop(Stamps.Fade, e.Ground, radius, MathF.Min(0.7f, radius * 0.6f), hue.Glow(0.4f * loudness * e.Presence));
        batch.Hoop(Stamps.Line, e.Ground, radius + 0.03f, width, hue.Paint(e.Presence, heat: 0.2f) with { Rim = 0.45f * loudness });
    });

    /// <summary>A place to stand in: signs hover along its edge and say what one gets there.</summary>
    public static Effect Zone(Hue hue, Stamp sign) => Edge(hue) + InTheAir((batch, e) =>
    {
        batch.Curtain(e.Ground, e.Reach, 0.55f + 0.1f * MathF.Sin(e.Age * 3), hue.Light(0.3f * e.Presence));
        for (int i = 0, count = (int)(e.Reach * 3); i < count; i++)
        {
            var outwards = Outwards(e.Age * 0.3f + i * MathF.Tau / count);
            batch.Billboard(sign, e.Ground + outwards * e.Reach + Up * (0.35f + 0.08f * MathF.Sin(e.Age * 4 + i * 2)),
                0.26f * Grown(e) * (1 - 0.45f * batch.Nearness(e.Ground, outwards)), hue.Paint());
        }
    });

    /// <summary>Something lands here: the edge stands at once, and a glow spreads to meet it at the moment of the blow.</summary>
    public static Effect Countdown(Hue hue, float beyond = 0) => Edge(hue, beyond) + OnTheGround((batch, e) =>
    {
        float radius = (e.Reach + beyond) * e.Progress;
        batch.Hoop(Stamps.Fade, e.Ground, radius, 1, hue.Glow(0.55f * Loudness(hue) * e.Presence));
    });

    /// <summary>The shape of danger, for those who cannot tell its colour: teeth round a body, or inside an area.</summary>
    public static Effect Teeth(float beyond = 0) => OnTheGround((batch, e) =>
    {
        // By the world's clock, so that the marks of several monsters on one hero fall together into one.
        float radius = e.Reach + beyond, bite = MathF.Abs(MathF.Sin(Time.Now * 6));
        float distance = (beyond > 0 ? radius + 0.3f : radius - 0.26f) - 0.12f * bite;
        var ink = Hue.Danger.Paint(heat: 0.6f * bite * e.Progress);
        int count = 4 + (int)(radius * 2);
        for (int i = 0; i < count; i++)
            batch.Spoke(Stamps.Tooth, e.Ground, Time.Now * 0.5f + i * MathF.Tau / count, distance, 0.21f * Grown(e), ink);
    });

    /// <summary>A turning figure under somebody who is working magic, or where it will strike.</summary>
    public static Effect Sigil(Stamp figure, Hue hue, float beyond = 0.6f, float spin = 1.2f) => OnTheGround((batch, e) =>
    {
        float radius = (e.Reach + beyond) * Grown(e);
        // PERF: under a whole area the glow would cost too many pixels.
        if (beyond > 0) batch.OnGround(Stamps.Soft, e.Ground, radius * 1.2f, hue.Light(0.5f * e.Presence));
        batch.OnGround(figure, e.Ground, radius,
            hue.Paint(e.Presence * (0.5f + 0.5f * Loudness(hue)), heat: 0.45f) with { Rim = 0 }, e.Age * spin);
    });

    /// <summary>Chains from the edge that whip up, lash round the heap in the middle and stay taut.</summary>
    public static Effect Chains(Hue hue, int count) => InTheAir((batch, e) =>
    {
        const float Pitch = 0.36f, Heap = 1;
        float thrown = Ease.OutCubic.Apply(e.Age * 4), slack = 1.6f * MathF.Exp(-e.Age * 4);
        for (int chain = 0; chain < count; chain++)
        {
            var outwards = Outwards((chain + 0.5f) * MathF.Tau / count);
            Vector3 At(float share) => e.Ground + outwards * float.Lerp(e.Reach, Heap, share)
                + Up * (0.1f + share * 0.7f + MathF.Sin(share * MathF.PI) * (slack + 0.04f * MathF.Sin(e.Age * 25 + chain)));
            for (float share = 0, step = Pitch / MathF.Max(Pitch, e.Reach - Heap); share < thrown; share += step)
                batch.Streak(Stamps.Link, At(share), (At(share + step) - At(share)) * 0.68f, 0.17f * e.Presence, hue.Paint());
        }
    });

    /// <summary>A chain that lies round a body's feet.</summary>
    public static Effect Shackle(Hue hue) => OnTheGround((batch, e) =>
    {
        float radius = (e.Reach + 0.25f) * (2 - Grown(e));
        int count = (int)((e.Reach + 0.25f) * 18);
        for (int i = 0; i < count; i++) batch.Spoke(Stamps.Link, e.Ground, i * MathF.Tau / count, radius, 0.24f * e.Presence, hue.Paint());
    });

    /// <summary>Lies over all other marks on the ground, however many there are.</summary>
    public static Effect Foremost(Effect mark) => mark with { DrawOnGround = null, Draw = mark.DrawOnGround + mark.Draw };

    static float Loudness(Hue hue) => hue == Hue.Danger || hue.Wicked ? 1 : 0.5f;

    static Effect OnTheGround(Action<EffectBatch, Emitter> draw) => new() { Looping = true, DrawOnGround = draw };
}
