using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Strokes;

namespace Brimvale.Art.Effects;

/// <summary>Where a spray's particles start, and which way they go.</summary>
enum Spread
{
    /// <summary>From the emitter to all sides.</summary>
    Ball,
    Fountain,
    /// <summary>The way the emitter faces.</summary>
    Ahead,
    /// <summary>From all sides into the emitter.</summary>
    Inward,
    /// <summary>Along the ground from the middle, slowing to a halt at the emitter's reach.</summary>
    Wave,
    /// <summary>Upwards from anywhere within the reach.</summary>
    Area,
    /// <summary>Upwards from the skin of the body whose feet the emitter is at.</summary>
    Body,
}

/// <summary>One kind of particle. Sizes, lives and speeds are the largest; each particle gets somewhat less.</summary>
sealed record Spray(Stamp Stamp, Hue Hue, float Size, float Life, float Speed = 0)
{
    const float WaveDrag = 6;

    public Spread Spread { get; init; }
    /// <summary>How far from the emitter they start.</summary>
    public float Offset { get; init; }
    public float Lift { get; init; }
    public float Growth { get; init; }
    public float Gravity { get; init; }
    public float Drag { get; init; }
    /// <summary>The fastest turning; without any, they stand upright.</summary>
    public float Spin { get; init; }
    public float Stretch { get; init; }
    public float Heat { get; init; } = 0.6f;
    public float Rim { get; init; } = 0.7f;
    public bool Pops { get; init; }
    public float Delay { get; init; }
    /// <summary>A burst's particles start one after another over so many seconds.</summary>
    public float Stagger { get; init; }

    public static Spray Sparks(Hue hue, float speed = 9) =>
        new(Stamps.Streak, hue, 0.13f, 0.36f, speed)
        {
            Offset = 0.2f, Drag = 4, Gravity = 5, Stretch = 0.05f, Growth = -0.4f, Heat = 0.9f, Rim = 0.3f,
        };

    public static Spray Puffs(Hue hue, float size, float speed = 2) =>
        new(Stamps.Puff, hue, size, 0.6f, speed) { Growth = 0.5f, Drag = 4, Gravity = -1.2f, Spin = 0.2f, Heat = 0.42f, Rim = 0.1f };

    public static Spray Flames(Hue hue, float size, float speed = 2) =>
        Puffs(hue, size, speed) with { Stamp = Stamps.Blaze, Life = 0.42f, Gravity = -4, Spin = 4, Heat = 0.85f, Rim = 0 };

    public static Spray Chips(Stamp stamp, Hue hue, float size = 0.15f, float speed = 6.5f) =>
        new(stamp, hue, size, 0.75f, speed) { Spread = Spread.Fountain, Gravity = 16, Spin = 10, Heat = 0.25f, Pops = true };

    public static Spray Twinkles(Hue hue, float speed = 3) =>
        new(Stamps.Sparkle, hue, 0.2f, 0.6f, speed) { Drag = 3, Heat = 0.9f, Rim = 0.3f, Pops = true };

    /// <summary>Sparks that hang in the air long after a fire.</summary>
    public static Spray Embers(Hue hue) => new(Stamps.Dot, hue, 0.06f, 1.5f, 2.2f)
    {
        Spread = Spread.Area, Lift = 0.3f, Drag = 1, Stagger = 0.6f, Heat = 0.9f, Rim = 0, Pops = true,
    };

    /// <summary>Small fires, here and there on the ground.</summary>
    public static Spray Licks(Hue hue, float size) =>
        Rising(Signs.Flame, hue, size) with { Spread = Spread.Area, Lift = size, Speed = 1, Heat = 0.8f, Rim = 0 };

    /// <summary>Signs that float up a body.</summary>
    public static Spray Rising(Stamp sign, Hue hue, float size = 0.17f) =>
        new(sign, hue, size, 0.85f, 1.5f) { Spread = Spread.Body, Drag = 0.8f, Stagger = 0.3f, Heat = 0.45f, Pops = true };

    public Effect Burst(int count) => new() { Burst = emitter => Emit(emitter, count) };

    public Effect AtTheEnd(int count) => new() { Ending = emitter => Emit(emitter, count) };

    public Effect Stream(float rate) => new() { Looping = true, Flows = [new(rate, emitter => Add(emitter, emitter.Between(0, 1), 0))] };

    void Emit(Emitter emitter, int count)
    {
        // Evenly round the circle: chance alone leaves gaps and clumps.
        float first = emitter.Between(0, 1);
        for (int i = 0; i < count; i++) Add(emitter, first + (i + emitter.Between(0, 0.6f)) / count, Delay + Stagger * Scatter(i));
    }

    void Add(Emitter emitter, float turn, float delay)
    {
        var flat = Outwards(turn * MathF.Tau);
        var any = emitter.Direction();
        var reach = emitter.Reach / emitter.Scale;
        float life = Life * emitter.Between(0.7f, 1), speed = Speed * emitter.Between(0.55f, 1);
        var (start, velocity) = Spread switch
        {
            Spread.Fountain => (flat * Offset, Vector3.Normalize(flat * emitter.Between(0.25f, 0.8f) + Up) * speed),
            Spread.Ahead => (any * Offset, Vector3.Normalize(Vector3.UnitZ + any * 0.8f) * speed),
            Spread.Inward => (any * Offset, any * (-Offset / life)),
            Spread.Wave => (flat * reach * 0.3f, flat * (reach * WaveDrag * emitter.Between(0.66f, 0.8f)) + Up * speed),
            Spread.Area => (flat * reach * MathF.Sqrt(emitter.Between(0.02f, 0.85f)), Up * speed),
            Spread.Body => (flat * (reach + Offset) + Up * (emitter.Height / emitter.Scale * emitter.Between(0.1f, 0.7f)), Up * speed),
            _ => (any * Offset, any * speed),
        };
        emitter.Add(new()
        {
            Stamp = Stamp, Position = start + Up * Lift, Velocity = velocity, From = Hue.Bright, To = Hue.Deep, Age = -delay, Life = life,
            Size = Size * emitter.Between(0.7f, 1), Growth = Growth, Gravity = Gravity, Drag = Spread == Spread.Wave ? WaveDrag : Drag,
            Turn = Spin * emitter.Between(-3, 3), Spin = Spin * emitter.Between(-1, 1), Stretch = Stretch, Cover = 1,
            Heat = Hue.Heart(Heat), Rim = Rim, Pops = Pops,
        });
    }
}
