using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Tweens;
using static Brimvale.Art.Effects.Strokes;

namespace Brimvale.Art.Effects;

/// <summary>
/// What a blow does to the ground, out to the reach or to a radius. The eye is low, so they stand up; the marks that they leave lie for a
/// while, so that the fight has a past.
/// </summary>
static class Upheavals
{
    /// <summary>A crown of tongues that races outwards. It is low on the near side, where it would hide those within.</summary>
    public static Effect Corona(Stamp tongue, Hue hue, float height, float? radius = null, float seconds = 0.55f, float lean = 0.5f) =>
        Moments.For(seconds, (batch, e, t) =>
        {
            float end = e.Out(radius), now = end * float.Lerp(0.3f, 0.95f, Ease.OutCubic.Apply(t * 1.2f));
            float tall = height * e.Scale * Ease.OutCubic.Apply(0.2f + t * 4), width = height * e.Scale * 0.32f;
            for (int i = 0, count = 6 + (int)(end * 5); i < count; i++)
            {
                var outwards = Outwards((i + 0.4f * Scatter(i * 3)) * MathF.Tau / count);
                float share = (0.5f + 0.5f * Scatter(i)) * (1 - 0.55f * batch.Nearness(e.Ground, outwards));
                var reach = (Up + outwards * (lean * (0.5f + Scatter(i * 7)))) * (tall * share);
                batch.Tongue(tongue, e.Ground + outwards * now, reach, width * (0.4f + share),
                    hue.Paint(1 - t * t, heat: 0.8f) with { Rim = 0.15f });
            }
        });

    /// <summary>Something solid bursts from the ground, stands a moment and sinks back.</summary>
    public static Effect Eruption(Model model, float height, float? radius = null, float share = 1, float delay = 0, float seconds = 1)
    {
        return new() { Duration = delay + seconds, Props = [new(model, Pose)] };

        PropPose Pose(Emitter e)
        {
            if (e.During(seconds, delay) is not { } t) return default;
            float wide = e.Out(radius) * share / e.Scale, sunk = Ease.InQuad.Apply((t - 0.6f) / 0.4f);
            return new(Up * (-height * sunk), new(wide, height * Ease.OutBack.Apply(0.1f + t * seconds * 8), wide), new(0, share * 500, 0));
        }
    }

    /// <summary>A figure of light on the ground that flares up and burns down.</summary>
    public static Effect Brand(Stamp stamp, Hue hue, float? radius = null, float seconds = 0.9f, float spin = 0) =>
        Mark(seconds, (batch, e, t) =>
        {
            float now = e.Out(radius) * float.Lerp(0.5f, 1, Ease.OutCubic.Apply(t * seconds * 6));
            batch.OnGround(Stamps.Soft, e.Ground, now * 1.15f, hue.Light(0.6f * (1 - t) * (1 - t)));
            batch.OnGround(stamp, e.Ground, now, hue.Paint(1 - t * t * t) with { Rim = 0.15f }, e.Position.X * 5 + spin * e.Age);
        });

    /// <summary>The ground is blackened and broken; the cracks glow, and cool.</summary>
    public static Effect Scar(Hue glow, float? radius = null, float seconds = 2.4f) => Mark(seconds, (batch, e, t) =>
    {
        float size = e.Out(radius) * float.Lerp(0.55f, 0.9f, Ease.OutCubic.Apply(t * seconds * 8)), cold = Ease.InOutQuad.Apply(t * 1.5f);
        batch.OnGround(Stamps.Scorch, e.Ground, size, new(Hue.Soot.Deep, 0.7f * (1 - t * t), 1), e.Position.Z * 5);
        batch.OnGround(Stamps.Cracks, e.Ground, size,
            new(Vector3.Lerp(glow.Bright, Hue.Soot.Deep, cold), 1 - t * t * t, 1, 0.7f * (1 - cold)),
            e.Position.X * 5);
    });

    /// <summary>Stones fly, and dust rolls out low.</summary>
    public static Effect Rubble(int amount) =>
        (Spray.Puffs(Hue.Dust, 0.3f, 0.8f) with { Spread = Spread.Wave, Lift = 0.15f, Life = 0.7f }).Burst(amount)
        + (Spray.Chips(Stamps.Shard, Hue.Stone, 0.24f, 9) with { Spread = Spread.Area, Lift = 0.1f, Life = 1.1f }).Burst(amount);

    static Effect Mark(float seconds, Action<EffectBatch, Emitter, float> draw) =>
        new() { Duration = seconds, DrawOnGround = Moments.For(seconds, draw).Draw };
}
