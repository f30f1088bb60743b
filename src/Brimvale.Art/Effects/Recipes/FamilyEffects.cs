using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;

namespace Brimvale.Art.Effects;

/// <summary>What a family of monsters throws. Whatever its element, it has a red tail: that tells it from the wizard's.</summary>
public sealed class FamilyEffects
{
    public static readonly FamilyEffects Jungle = new(Hue.Fire, Stamps.Blaze, Chips(Signs.Leaf, Hue.Leaf, 0.18f), Props.Coconut);
    public static readonly FamilyEffects Frost = new(Hue.Ice, Signs.Snowflake, Chips(Signs.Snowflake, Hue.Ice, 0.18f), Props.IceLump);
    public static readonly FamilyEffects Ember = new(Hue.Fire, Stamps.Bang, Chips(Stamps.Shard, Hue.Spark, 0.18f), Props.Coal);

    FamilyEffects(Hue hue, Stamp head, Spray bits, Model lump)
    {
        var shed = bits with { Speed = 1, Gravity = 3, Life = 0.5f };
        Dart = shed.Stream(8) + Tail(Hue.Danger, 0.11f) + Head(head, hue, 0.19f);
        Charge = Gather(hue, 0.42f) + Orbit(bits.Stamp, bits.Hue, 3, 0.15f, beyond: 0.1f, speed: 7, spin: 6);
        Bolt = (Flames(hue, 0.24f, 0.6f) with { Growth = -0.6f, Life = 0.3f }).Stream(36) + shed.Stream(20)
            + Tail(Hue.Danger, 0.3f) + Head(head, hue, 0.4f);
        Impact = (Flames(hue, 0.36f, 4.5f) with { Stamp = Stamps.Puff, Life = 0.35f }).Burst(6) + bits.Burst(7) + Blow(hue, 0.7f);
        Lump = shed.Stream(14) + Tail(Hue.Danger, 0.24f) + Thrown(lump, 0.4f, new(500, 0, 300));
        Juggling = Enumerable.Range(0, 3).Select(i => Solid(lump, e => Juggled(e, i / 3f))).Aggregate((a, b) => a + b);
    }

    public Effect Dart { get; }
    public Effect Charge { get; }
    public Effect Bolt { get; }
    public Effect Impact { get; }
    public Effect Lump { get; }
    public Effect Juggling { get; }

    static PropPose Juggled(Emitter e, float turn)
    {
        var (sin, cos) = MathF.SinCos((e.Age * (0.5f + 0.4f * e.Progress) + turn) * MathF.Tau);
        return new(new(sin * 0.8f, 0.45f + cos * 0.3f, 0), new(0.25f * Grown(e)), new(e.Age * 200, 0, turn * 360));
    }
}
