using Brimvale.Engine.Particles;
using Brimvale.Engine.Tweens;
using static Brimvale.Art.Effects.States;
using static Brimvale.Art.Effects.Strokes;

namespace Brimvale.Art.Effects;

/// <summary>Building blocks of light, which hide nobody. PERF: they are paid for by the pixel, so the large ones are brief.</summary>
static class Lights
{
    public static Effect Flash(Hue hue, float size, float lift = 0, float seconds = 0.3f) => Moments.For(seconds, (batch, e, t) =>
    {
        var at = e.Position + Up * (lift * e.Scale);
        batch.Billboard(Stamps.Rays, at, size * e.Scale * (0.7f + 0.3f * Ease.OutCubic.Apply(t)),
            hue.Light(1 - t * t), e.Position.X + t * 0.5f);
        batch.Billboard(Stamps.Glow, at, size * e.Scale * 0.6f, hue.Light(1 - t));
    });

    /// <summary>Rays behind something that is held up.</summary>
    public static Effect Halo(Hue hue, float size, float lift, float seconds) => Moments.For(seconds, (batch, e, t) =>
        batch.Billboard(Stamps.Rays, batch.Behind(e.Position + Up * lift, size), size * Ease.OutCubic.Apply(t * 6),
            hue.Light(1 - t * t), t));

    /// <summary>Shafts of light that shoot up round a body, or all over an area, and thin out.</summary>
    public static Effect Shafts(Hue hue, float height, float seconds = 0.8f, int count = 7) => Moments.For(seconds, (batch, e, t) =>
    {
        for (int i = 0; i < count; i++)
        {
            var outwards = Outwards(i * MathF.Tau / count + t);
            float tall = height * (0.55f + 0.45f * Scatter(i)) * Ease.OutCubic.Apply(0.1f + t * 3);
            var ink = hue.Light((1 - t * t) * (1 - 0.65f * batch.Nearness(e.Ground, outwards)));
            batch.Tongue(
                Stamps.Beam, e.Ground + outwards * (e.Reach * 0.7f + 0.3f), (Up + outwards * 0.08f) * tall, 0.26f * (1 - 0.6f * t), ink);
        }
    });

    /// <summary>Two ribbons that wind up round a body.</summary>
    public static Effect Coil(Hue hue, float seconds = 0.8f) => Moments.For(seconds, (batch, e, t) =>
    {
        float head = e.Height * 1.4f * Ease.OutQuad.Apply(0.15f + t), radius = e.Reach + 0.35f;
        for (int i = 0; i < 2; i++)
            batch.Helix(e.Ground + Up * (head * t * 0.8f), e.Ground + Up * head, new(radius, radius * (1 - 0.4f * t)), 0.9f,
                t * 9 + i * MathF.PI, 0.24f, hue.Paint(1 - t * t * t, heat: 0.8f) with { Rim = 0 });
    });

    /// <summary>The whole place darkens while something great is on its way.</summary>
    public static Effect Gloom(Hue hue, float depth) =>
        new()
        {
            Looping = true, Tint = e => (hue.Deep * 0.5f - Vector3.One) * (depth * e.Presence * Ease.OutQuad.Apply(e.Progress * 1.5f)),
        };

    /// <summary>The whole place is lit up once.</summary>
    public static Effect Glare(Hue hue, float strength, float seconds = 0.45f) => new()
    {
        Duration = seconds,
        Tint = e => e.During(seconds) is { } t ? (hue.Deep * 1.3f - new Vector3(0.3f)) * (strength * (1 - t) * (1 - t)) : default,
    };

    /// <summary>A halo that lasts.</summary>
    public static Effect Glory(Hue hue, float size) =>
        InTheAir(
            (batch, e) => batch.Billboard(Stamps.Rays, batch.Behind(e.Position, size), size * Grown(e), hue.Light(0.8f), e.Age * 0.6f));
}
