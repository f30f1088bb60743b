using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Tweens;
using static Brimvale.Art.Effects.Strokes;

namespace Brimvale.Art.Effects;

/// <summary>Building blocks that last until they are stopped: on a body, in a hand, in flight.</summary>
static class States
{
    /// <summary>Overshoots a little on the way in.</summary>
    public static float Grown(Emitter e) => e.IsEmitting ? Ease.OutBack.Apply(e.Presence) : e.Presence;

    public static Effect InTheAir(Action<EffectBatch, Emitter> draw) => new() { Looping = true, Draw = draw };

    public static Effect Solid(Model model, Func<Emitter, PropPose> pose, float opacity = 1) =>
        new() { Looping = true, Props = [new(model, pose, opacity)] };

    /// <summary>The same, but faint where it would hide somebody.</summary>
    public static Effect Loose(Model model, Func<Emitter, PropPose> pose) =>
        new() { Looping = true, Props = [new(model, pose, MakesWay: true)] };

    /// <summary>Power is drawn into a point, which swells until the cast is done.</summary>
    public static Effect Gather(Hue hue, float size = 0.3f, Stamp? heart = null) => new Effect { CarriesParticles = true }
        + (Spray.Sparks(hue) with
        {
            Spread = Spread.Inward,
            Offset = 0.5f + size * 1.4f,
            Drag = 0,
            Gravity = 0,
            Size = 0.09f,
            Stretch = 0.07f
        }).Stream(22)
        + InTheAir((batch, e) =>
        {
            float now = size * e.Scale * e.Presence * (0.45f + 0.55f * e.Progress) * (1 + 0.1f * MathF.Sin(e.Age * 28));
            batch.Billboard(hue.Wicked ? Stamps.Glow : Stamps.Rays, e.Position, now * 2.6f, hue.Light(0.85f), e.Age * -2);
            batch.Billboard(heart ?? Stamps.Flare, e.Position, now * 1.2f,
                hue.Paint(heat: 0.9f) with { Rim = 0 }, 0.4f * MathF.Sin(e.Age * 9));
        });

    /// <summary>Signs that circle the emitter, <paramref name="beyond"/> metres outside its reach.</summary>
    public static Effect Orbit(Stamp sign, Hue hue, int count, float size, float beyond = 0.1f, float lift = 0,
        float speed = 4, float spin = 0) => InTheAir((batch, e) =>
    {
        for (int i = 0; i < count; i++)
        {
            float angle = e.Age * speed + i * MathF.Tau / count;
            var at = e.Position + Outwards(angle) * (e.Reach + beyond) + Up * (lift + 0.08f * MathF.Sin(angle * 2 + i));
            batch.Billboard(sign, at, size * Grown(e), hue.Paint(), spin * (e.Age + i));
        }
    });

    /// <summary>A sign that hangs over a head and throbs.</summary>
    public static Effect Badge(Stamp sign, Hue hue, float size, float lift = 0, float shiver = 0) => InTheAir((batch, e) =>
        batch.Billboard(sign, e.Position + Up * lift, size * Grown(e) * (1 + 0.1f * MathF.Sin(e.Age * 9)),
            hue.Paint(), shiver * MathF.Sin(e.Age * 30)));

    /// <summary>A skin of light round a body, from its middle. It is clear where the body is, and bursts at the end.</summary>
    public static Effect Bubble(Hue hue, float strength = 0.9f,
        float room = 0.25f) => Spray.Twinkles(hue, 5).AtTheEnd(6) + InTheAir((batch, e) =>
    {
        float wobble = 0.03f * MathF.Sin(e.Age * 6),
            radius = (e.Height / 2 + room) * (e.IsEmitting ? Grown(e) : 1.25f - 0.25f * e.Presence);
        batch.Billboard(Stamps.Bubble, e.Position, radius * (1 + wobble), hue.Light(strength * e.Presence),
            tall: 1 - 2 * wobble);
    });

    /// <summary>
    /// A solid thing that grows round a body from the ground, <paramref name="wide"/> and <paramref name="high"/> times its size.
    /// </summary>
    public static Effect Encase(Model model, float wide, float high, float opacity = 1, float wobble = 0) => Solid(model, e =>
    {
        float squash = 1 + wobble * MathF.Sin(e.Age * 11) * (1 + 3 * MathF.Exp(-e.Age * 3)), radius = (e.Reach * wide + 0.25f) / squash;
        return new(default, new Vector3(radius, e.Height * high * squash * Grown(e), radius) * (e.IsEmitting ? 1 / e.Scale : 0));
    }, opacity);

    /// <summary>Two blades of wind that chase each other at a share of the reach.</summary>
    public static Effect Whirl(Hue hue, float share, float lift, float speed) => InTheAir((batch, e) =>
    {
        float radius = e.Reach * share * Grown(e), head = e.Age * speed;
        for (int side = -1; side <= 1; side += 2)
        {
            Vector3 ahead = Vector3.UnitZ * (radius * side), aside = new Vector3(side, 0.12f, 0) * radius;
            batch.Crescent(e.Position + Up * lift, ahead, aside, radius * 0.17f, head - 2.3f, head,
                hue.Paint(e.Presence, heat: 0.8f) with { Rim = 0.15f }, sink: 0.15f + 0.17f * radius);
        }
    });

    /// <summary>A tail that points back along the flight, with so many ribbons winding round it.</summary>
    public static Effect Tail(Hue hue, float width, float length = 1.8f, int ribbons = 0) => InTheAir((batch, e) =>
    {
        const float Seconds = 0.22f;
        var half = e.Velocity * (MathF.Min(MathF.Min(e.Age, Seconds), length / (e.Velocity.Length() + 0.01f)) / 2);
        if (!e.IsEmitting || half == default) return;
        float wide = width * e.Scale;
        batch.Streak(Stamps.Streak, e.Position - half * 0.75f, half, wide * 1.8f, hue.Paint(heat: 0.7f) with { Rim = 0.15f });
        for (int i = 0; i < ribbons; i++)
            batch.Helix(e.Position - half * 2.4f, e.Position, new(wide * 1.7f, wide),
                1.3f, i * MathF.Tau / ribbons - e.Age * 22, wide * 0.5f,
                hue.Paint(heat: 0.9f) with { Rim = 0 });
    });

    /// <summary>The head of a missile. Like a thrown thing it is gone the moment it lands.</summary>
    public static Effect Head(Stamp stamp, Hue hue, float size, float spin = 12) => InTheAir((batch, e) =>
    {
        if (!e.IsEmitting) return;
        batch.Billboard(Stamps.Glow, e.Position, size * 2.6f * e.Scale, hue.Light(0.8f));
        batch.Billboard(stamp, e.Position, size * e.Scale, hue.Paint(heat: 0.9f), e.Age * spin);
    });

    /// <summary>So many of a solid thing, each with its share of a round.</summary>
    public static Effect Several(Model model, int count, Func<Emitter, float, PropPose> pose) => new()
    {
        Looping = true, Props = [.. Enumerable.Range(0, count).Select(i => new Prop(model, e => pose(e, i / (float)count)))],
    };

    /// <param name="tumble">Degrees a second of pitch, yaw and roll.</param>
    public static Effect Thrown(Model model, float size, Vector3 tumble) =>
        Loose(model, e => new(default, new(e.IsEmitting ? size * (0.5f + 0.5f * Grown(e)) : 0), tumble * e.Age));
}
