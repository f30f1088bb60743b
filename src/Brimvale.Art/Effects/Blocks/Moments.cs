using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Tweens;
using static Brimvale.Art.Effects.Strokes;

namespace Brimvale.Art.Effects;

/// <summary>
/// Building blocks that happen once. They are at their largest within two frames and then wear away: that is what gives a blow its snap.
/// </summary>
static class Moments
{
    /// <summary>The jagged star of a blow.</summary>
    public static Effect Bang(Hue hue, float size, float lift = 0) =>
        Still(Stamps.Bang, hue, size * 0.72f, lift, seconds: 0.18f, growth: 0.35f);

    /// <summary>Lines that fly apart.</summary>
    public static Effect Needles(Hue hue, float size, float lift = 0) =>
        Still(Stamps.Needles, hue, size * 0.8f, lift, seconds: 0.3f, growth: 0.8f);

    /// <summary>Three gashes: the mark of every monster's blow.</summary>
    public static Effect Gash(float size, float seconds) => new Effect { InFront = true }
        + (Spray.Sparks(Hue.Malice, 5 + 4 * size) with { Heat = 0.3f }).Burst((int)(7 * size))
        + new Spray(Stamps.Claw, Hue.Malice, size, seconds) { Spin = 0.3f, Growth = 0.2f, Heat = 0.55f }.Burst(1);

    /// <summary>Star, lines and sparks, drawn in front of the body that is struck.</summary>
    public static Effect Blow(Hue hue, float size) => new Effect { InFront = true }
        + Spray.Sparks(hue, 7 + 4 * size).Burst((int)(9 * size)) + Needles(hue, size) + Bang(hue, size * 0.85f);

    /// <summary>One large sign that springs up and floats off.</summary>
    public static Effect Emblem(Stamp sign, Hue hue, float size, float lift, float seconds = 0.8f) => For(seconds, (batch, e, t) =>
        batch.Billboard(sign, e.Position + Up * (lift + 0.3f * Ease.OutCubic.Apply(t)), size * Pop(t), hue.Paint(),
            0.25f * MathF.Sin(t * 16) * (1 - t)));

    /// <summary>The same with a solid thing.</summary>
    public static Effect Show(Model model, float size, float lift, float seconds = 0.8f) => new()
    {
        Duration = seconds,
        Props = [new(model, e => e.During(seconds) is { } t
            ? new(Up * (lift + 0.3f * t), new(size * Pop(t)), new(0, 180 * Ease.OutCubic.Apply(t), 0))
            : default, MakesWay: true)],
    };

    /// <summary>A ball of fire, or of whatever the hue is, that rolls up into smoke, off the body whose fall it would hide.</summary>
    public static Effect Blast(Hue hue, float size, float lift = 0)
    {
        var billows = Spray.Puffs(hue, 0.42f * size, 6 * size) with { Lift = lift, Offset = 0.35f * size, Gravity = -4, Heat = 0.95f };
        var smoke = Spray.Puffs(Hue.Smoke, 0.26f * size, 3.4f * size) with { Spread = Spread.Fountain, Life = 1.1f, Gravity = -3 };
        return (smoke with { Lift = lift + 0.9f * size, Delay = 0.16f, Stagger = 0.2f, Offset = 0.25f * size }).Burst(5)
            + Needles(hue, size * 1.6f, lift) + (billows with { Spread = Spread.Fountain, Life = 0.4f }).Burst(8)
            + (billows with { Speed = size, Life = 0.2f, Size = 0.6f * size, Heat = 1 }).Burst(1)
            + (Spray.Sparks(hue, 8 + 4 * size) with { Lift = lift, Life = 0.7f, Gravity = 9 }).Burst(10)
            + Lights.Flash(hue, 2 * size, lift);
    }

    /// <summary>
    /// A blade's cut across the way the emitter faces. It turns its flat side to the eye, give or take <paramref name="tilt"/> degrees.
    /// </summary>
    public static Effect Slash(
        Hue hue, float radius, float tilt, float degrees = 170, float seconds = 0.3f) => For(seconds, (batch, e, t) =>
    {
        var aside = Vector3.Transform(batch.Across(e.Position, e.Place.Forward), Rotations.Around(e.Place.Forward, tilt));
        float reach = radius * e.Scale, half = float.DegreesToRadians(degrees) / 2;
        float head = float.Lerp(0, half, Ease.OutCubic.Apply(t * 1.6f)), tail = float.Lerp(-half, half * 0.4f, t * t);
        batch.Crescent(e.Position + Up * 0.3f, e.Place.Forward * reach, aside * (aside.Y > 0 ? -reach : reach),
            MathF.Min(reach * 0.4f, 0.9f),
            tail, head, hue.Paint(1 - t * t * t, heat: 0.7f) with { Rim = 0.3f }, sink: 0.15f);
    });

    /// <summary>The same, all the way round and rising like a bowl, out to the reach or to <paramref name="radius"/>.</summary>
    public static Effect Sweep(Hue hue, float? radius = null, float share = 1, float delay = 0) => For(0.5f, (batch, e, t) =>
    {
        float reach = e.Out(radius) * share, head = 2 + 7 * Ease.OutCubic.Apply(t) + share * 9;
        batch.Crescent(e.Position + Up * 0.75f, e.Place.Forward * reach, e.Place.Right * reach + Up * 0.2f, MathF.Min(reach * 0.3f, 0.8f),
            head - 4.5f * (1 - 0.6f * t), head, hue.Paint(1 - t * t * t, heat: 0.8f) with { Rim = 0.2f }, sink: 0.5f);
    }, delay);

    /// <summary>Lightning from overhead, which forks over the ground. It takes a new path every few frames.</summary>
    public static Effect Thunderbolt(Hue hue, float seconds = 0.55f) => For(seconds, (batch, e, t) =>
    {
        const int Forks = 5;
        var sky = e.Overhead;
        var strike = (int)(t * 6) * Forks;
        var life = 1 - t * t * t;
        for (int i = 0; i < Forks; i++)
        {
            var end = e.Ground + Outwards(i * MathF.Tau / Forks + strike) * (e.Reach * (0.6f + 0.4f * Scatter(strike + i)));
            batch.Zap(i % 2 == 0 ? e.Ground + Up * 0.3f : sky, end, 0.055f, Hue.Arcane, strike + i, life);
        }
        batch.Zap(sky, e.Ground, 0.26f * (1 - 0.7f * t), hue, strike, life);
    });

    /// <summary>Drawn for so many seconds, with the share of them that has passed.</summary>
    public static Effect For(float seconds, Action<EffectBatch, Emitter, float> draw, float delay = 0) => new()
    {
        Duration = delay + seconds,
        Draw = (batch, e) =>
        {
            if (e.During(seconds, delay) is { } t) draw(batch, e, t);
        },
    };

    /// <summary>Springs up in the first fifth of its time and shrinks away in the last.</summary>
    static float Pop(float share) => Ease.OutBack.Apply(share * 5) * Ease.OutQuad.Apply((1 - share) * 5);

    static Effect Still(Stamp stamp, Hue hue, float size, float lift, float seconds, float growth) => new()
    {
        Burst = e => e.Add(new()
        {
            Stamp = stamp, Position = Up * lift, From = hue.Bright, To = hue.Deep, Life = seconds, Size = size, Growth = growth,
            Turn = e.Between(0, MathF.Tau), Cover = 1, Heat = hue.Heart(0.8f), Rim = 0.15f,
        }),
    };
}
