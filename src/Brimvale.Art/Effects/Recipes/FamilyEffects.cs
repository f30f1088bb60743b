using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Lights;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;
using static Brimvale.Art.Effects.Strokes;
using static Brimvale.Art.Effects.Upheavals;

namespace Brimvale.Art.Effects;

/// <summary>
/// What a family of monsters throws, and calls out of the ground. Whatever its element, it is black at heart and has a red tail.
/// </summary>
public sealed class FamilyEffects
{
    public static readonly FamilyEffects Jungle = new(Hue.Hex, Signs.Skull, Signs.Leaf, Signs.Leaf, Props.Briars, Props.Pineapple);
    public static readonly FamilyEffects Frost = new(Hue.Chill, Signs.Snowflake, Signs.Snowflake, Signs.Note, Props.Icicles, Props.IceLump);
    public static readonly FamilyEffects Ember = new(Hue.Cinder, Stamps.Blaze, Stamps.Shard, Signs.Flame, Props.Obsidian, Props.Coal);

    /// <param name="breath">What its boss's roar is full of.</param>
    FamilyEffects(Hue hue, Stamp head, Stamp bit, Stamp breath, Model spikes, Model lump)
    {
        var bits = Chips(bit, hue, 0.2f) with { Heat = 0.5f, Life = 1 };
        var shed = bits with { Speed = 1, Gravity = 3, Life = 0.5f };
        var fumes = Puffs(hue, 0.28f, 0.6f) with { Heat = 0.8f };
        float spin = head == Signs.Skull ? 0 : 9;

        Dart = shed.Stream(8) + Tail(Hue.Malice, 0.12f) + Head(Stamps.Bang, hue, 0.26f);
        Charge = (fumes with { Size = 0.18f, Gravity = -5 }).Stream(14) + Gather(hue, 0.46f, Stamps.Bang)
            + Orbit(bit, hue, 3, 0.15f, beyond: 0.2f, speed: 7, spin: 6);
        Bolt = (fumes with { Growth = -0.7f, Life = 0.45f }).Stream(40) + shed.Stream(14) + Tail(Hue.Malice, 0.26f)
            + Head(head, hue, 0.5f, spin);
        Impact = (fumes with { Size = 0.2f, Speed = 7, Spread = Spread.Fountain }).Burst(3) + bits.Burst(4)
            + Needles(hue, 1.1f) with { InFront = true };
        Spikes = Scar(hue, 1.2f, seconds: 1.6f) + Eruption(spikes, 0.75f, radius: 1, seconds: 0.8f);
        Dent = Scar(hue, 1.6f) + Eruption(spikes, 0.8f, radius: 1.3f, seconds: 0.8f) + (bits with { Speed = 8 }).Burst(6);
        Crush = Scar(hue, 2.6f) + Eruption(spikes, 0.9f, radius: 1.6f, seconds: 1.2f) + (bits with { Speed = 11 }).Burst(10)
            + Corona(Stamps.Spike, Hue.Malice, 2.2f, radius: 2.5f) + Glare(Hue.Malice, 0.5f);

        Lump = (fumes with { Growth = -0.6f }).Stream(26) + Tail(Hue.Malice, 0.26f) + Thrown(lump, 0.42f, new(500, 0, 300));
        Juggling = Several(lump, 5, Juggled);
        var gust = new Spray(breath, hue, 0.24f, 1.2f, 9) { Lift = 1.8f, Offset = 0.5f, Drag = 2, Stagger = 0.4f, Pops = true };
        Roar = Corona(Stamps.Lick, hue, 1.5f, radius: 4.5f, seconds: 0.8f, lean: 0.7f) + For(0.8f, DrawBellow) + gust.Burst(14)
            + Glare(Hue.Malice, 0.6f, seconds: 0.8f);
    }

    public Effect Dart { get; }
    public Effect Charge { get; }
    public Effect Bolt { get; }
    /// <summary>A bolt or lump bursts on a body, while <see cref="Spikes"/> come up round its feet.</summary>
    public Effect Impact { get; }
    public Effect Spikes { get; }
    /// <summary>What a tank's blow does to the ground; <see cref="Crush"/> is a boss's.</summary>
    public Effect Dent { get; }
    public Effect Crush { get; }
    public Effect Lump { get; }
    public Effect Juggling { get; }
    public Effect Roar { get; }

    /// <summary>Jagged rings that leave the mouth one after another.</summary>
    static void DrawBellow(EffectBatch batch, Emitter e, float t)
    {
        for (int i = 0; i < 3; i++)
            if (t * 1.6f - i * 0.3f is > 0 and < 1 and var way)
                batch.Billboard(Stamps.Needles, batch.Behind(e.Position + Up * (e.Height * 0.75f), 2), 1.8f + 3 * way,
                    Hue.Malice.Paint(1 - way * way), i);
    }

    static PropPose Juggled(Emitter e, float turn)
    {
        var (sin, cos) = MathF.SinCos((e.Age * (0.5f + 0.4f * e.Progress) + turn) * MathF.Tau);
        return new(new(sin * 1.05f, 0.3f + cos * 0.4f, 0), new(0.23f * Grown(e)), new(e.Age * 200, 0, turn * 360));
    }
}
