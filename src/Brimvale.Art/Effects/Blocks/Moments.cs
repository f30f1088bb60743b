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
        Still(Stamps.Bang, hue, size * 0.72f, lift, seconds: 0.14f, growth: 0.35f, cover: 1);

    /// <summary>A ring that faces the eye and flies apart.</summary>
    public static Effect Halo(Hue hue, float size, float lift = 0) =>
        Still(Stamps.Ring, hue, size * 0.4f, lift, seconds: 0.15f, growth: 1, cover: 0.6f);

    /// <summary>Star and sparks, drawn in front of the body that is struck.</summary>
    public static Effect Blow(Hue hue, float size) => new Effect { InFront = true }
        + Spray.Sparks(hue, 7 + 4 * size).Burst((int)(9 * size)) + Bang(hue, size);

    /// <summary>One large sign that springs up and floats off.</summary>
    public static Effect Emblem(Stamp sign, Hue hue, float size, float lift, float seconds = 0.8f) => new()
    {
        Duration = seconds,
        Draw = (batch, e) =>
        {
            if (e.During(seconds) is not { } t) return;
            batch.Billboard(sign, e.Position + Up * (lift + 0.3f * Ease.OutCubic.Apply(t)), size * Pop(t),
                hue.Paint(), 0.25f * MathF.Sin(t * 16) * (1 - t));
        },
    };

    /// <summary>The same with a solid thing.</summary>
    public static Effect Show(Model model, float size, float lift, float seconds = 0.8f) => new()
    {
        Duration = seconds,
        Props = [new(model, e => e.During(seconds) is { } t
            ? new(Up * (lift + 0.3f * t), new(size * Pop(t)), new(0, 180 * Ease.OutCubic.Apply(t), 0))
            : default)],
    };

    /// <summary>A ring that races over the ground and dies at the reach, or at <paramref name="radius"/>.</summary>
    public static Effect Shock(Hue hue, float? radius = null, float delay = 0, float seconds = 0.45f, float wall = 0) => new()
    {
        Duration = delay + seconds,
        DrawOnGround = (batch, e) =>
        {
            if (e.During(seconds, delay) is not { } t) return;
            float end = radius * e.Scale ?? e.Reach, now = end * float.Lerp(0.25f, 1, Ease.OutCubic.Apply(t * 1.3f));
            batch.Hoop(Stamps.Fade, e.Ground, now, MathF.Min(1, end * 0.5f), hue.Glow(0.6f * (1 - t)));
            batch.Hoop(Stamps.Line, e.Ground, now + 0.05f, (0.1f + 0.045f * end) * (1 - 0.75f * t),
                hue.Paint(1 - t * t * t, heat: 0.6f) with { Rim = 0 });
            if (wall > 0) batch.Curtain(e.Ground, now, wall * (1 - t), hue.Glow(0.45f * (1 - t)));
        },
    };

    /// <summary>The ground breaks, glows for a moment and closes again.</summary>
    public static Effect Cracks(Hue glow, float? radius = null, float seconds = 1.4f) => new()
    {
        Duration = seconds,
        DrawOnGround = (batch, e) =>
        {
            if (e.During(seconds) is not { } t) return;
            var color = Vector3.Lerp(glow.Bright, Hue.Smoke.Deep * 0.5f, Ease.OutQuad.Apply(t * 2.2f));
            float size = (radius ?? e.Reach * 0.8f) * float.Lerp(0.6f, 1, Ease.OutCubic.Apply(t * 10));
            batch.OnGround(Stamps.Cracks, e.Ground, size, new(color, 1 - t * t * t, 1, 0, 0.8f), e.Position.X * 5);
        },
    };

    /// <summary>Something heavy has come down: cracks, a ring, dust and stones out to the reach.</summary>
    public static Effect Quake(Hue hue) => Cracks(hue) + Shock(hue, wall: 0.5f)
        + (Spray.Puffs(Hue.Dust, 0.38f, 1) with { Spread = Spread.Wave, Lift = 0.2f, Life = 0.5f }).Burst(16)
        + (Spray.Chips(Stamps.Shard, Hue.Stone, 0.22f, 7) with { Spread = Spread.Area, Lift = 0.1f }).Burst(10);

    /// <summary>A ball of fire, or of whatever the hue is, that leaves smoke.</summary>
    public static Effect Blast(Hue hue, float size, float lift = 0) =>
        (Spray.Puffs(Hue.Smoke, 0.2f * size, 4 * size) with
        {
            Spread = Spread.Fountain,
            Lift = lift + 0.3f * size,
            Delay = 0.12f,
            Offset = 0.3f * size
        }).Burst(5)
        + Bang(hue, size * 1.25f, lift)
        + (Spray.Flames(hue, 0.4f * size, 4.4f * size) with { Stamp = Stamps.Puff, Lift = lift, Offset = 0.2f * size }).Burst(9)
        + (Spray.Sparks(hue, 8 + 4 * size) with { Lift = lift }).Burst(10);

    /// <summary>A column of light round a body that shoots up and thins out.</summary>
    public static Effect Pillar(Hue hue, float height, float seconds = 0.6f) => new()
    {
        Duration = seconds,
        Draw = (batch, e) =>
        {
            if (e.During(seconds) is not { } t) return;
            float tall = height * Ease.OutCubic.Apply(0.1f + t * 2.5f), radius = (e.Reach + 0.25f) * (1 - 0.5f * t * t);
            batch.Curtain(e.Ground, radius, tall, hue.Glow(0.3f * (1 - t * t)) with { Color = hue.Bright });
            batch.Hoop(Stamps.Line, e.Ground + Up * (height * 0.7f * Ease.OutQuad.Apply(t)), radius + 0.15f, 0.08f,
                hue.Paint(1 - t * t, heat: 0.6f) with { Rim = 0 });
        },
    };

    /// <summary>
    /// A blade's cut across the way the emitter faces. It turns its flat side to the eye, give or take <paramref name="tilt"/> degrees.
    /// </summary>
    public static Effect Slash(Hue hue, float radius, float tilt, float degrees = 170, float seconds = 0.24f) =>
        Blade(hue, degrees, seconds, (batch, e) =>
        {
            var aside = Vector3.Transform(batch.Across(e.Position, e.Place.Forward), Rotations.Around(e.Place.Forward, tilt));
            return aside * (radius * e.Scale * (aside.Y > 0 ? -1 : 1));
        });

    /// <summary>The same, level and all the way round, out to the reach or to <paramref name="radius"/>.</summary>
    public static Effect Sweep(Hue hue, float? radius = null) =>
        Blade(hue, degrees: 420, seconds: 0.36f, (_, e) => e.Place.Right * (radius * e.Scale ?? e.Reach));

    /// <summary>Lightning from the sky. It strikes along a new path every few frames.</summary>
    public static Effect Thunderbolt(Hue hue, float width, int seed, float seconds = 0.32f) => new()
    {
        Duration = seconds,
        Draw = (batch, e) =>
        {
            const float Sky = 10;
            if (e.During(seconds) is not { } t) return;
            Span<Vector3> path = stackalloc Vector3[11];
            for (int i = 0; i < path.Length; i++)
            {
                int number = (seed + (int)(t * 3)) * 31 + i * i;
                path[i] = e.Ground + Up * (Sky * i / path.Length)
                    + Outwards(i * 2.9f + Scatter(number) * 2) * (i == 0 ? 0 : 0.25f + 0.45f * Scatter(number * 7));
            }
            batch.Ribbon(Stamps.Line, path, width * (1 - 0.6f * t), hue.Paint(1 - t * t * t, heat: 1));
        },
    };

    /// <summary>Springs up in the first fifth of its time and shrinks away in the last.</summary>
    static float Pop(float share) => Ease.OutBack.Apply(share * 5) * Ease.OutQuad.Apply((1 - share) * 5);

    static Effect Blade(Hue hue, float degrees, float seconds, Func<EffectBatch, Emitter, Vector3> asideOf) => new()
    {
        Duration = seconds,
        Draw = (batch, e) =>
        {
            if (e.During(seconds) is not { } t) return;
            var aside = asideOf(batch, e);
            float radius = aside.Length(), half = float.DegreesToRadians(degrees) / 2;
            float head = float.Lerp(0, half, Ease.OutCubic.Apply(t * 1.6f)), tail = float.Lerp(-half, half * 0.4f, t * t);
            batch.Crescent(e.Position + Up * 0.3f, e.Place.Forward * radius, aside, MathF.Min(radius * 0.4f, 0.9f),
                tail, head, hue.Paint(1 - t * t * t, heat: 0.7f));
        },
    };

    static Effect Still(Stamp stamp, Hue hue, float size, float lift, float seconds, float growth, float cover) => new()
    {
        Burst = e => e.Add(new()
        {
            Stamp = stamp, Position = Up * lift, From = hue.Bright, To = hue.Deep, Life = seconds, Size = size, Growth = growth,
            Turn = e.Between(0, MathF.Tau), Cover = cover, Heat = 0.65f, Rim = cover < 1 ? 0 : 0.4f,
        }),
    };
}
