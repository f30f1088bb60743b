using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;

namespace Brimvale.Art.Effects;

/// <summary>Steel, dust and the knight's blue.</summary>
public static class KnightEffects
{
    public static readonly Effect Glint = Gather(Hue.Steel, 0.22f);

    public static readonly Effect SmashSwing = Slash(Hue.Knightly, 2, tilt: -30, degrees: 200, seconds: 0.3f);
    public static readonly Effect SmashHit = Blow(Hue.Spark, 1) + Chips(Signs.Star, Hue.Spark, 0.15f).Burst(4);
    public static readonly Effect SmashDent = Cracks(Hue.Spark, 1.1f, seconds: 0.9f);

    public static readonly Effect Dash = (Puffs(Hue.Dust, 0.3f, 2) with { Lift = 0.2f }).Stream(28)
        + (Twinkles(Hue.Knightly, 0.5f) with { Spread = Spread.Body }).Stream(20);
    public static readonly Effect DashWake = Tail(Hue.Knightly, 0.5f, length: 2.2f);
    public static readonly Effect Bump = Halo(Hue.Knightly, 1.3f) + Blow(Hue.Steel, 0.85f)
        + Emblem(Signs.Shield, Hue.Knightly, 0.4f, lift: 0.7f, seconds: 0.5f);

    public static readonly Effect Aim = Countdown(Hue.Knightly);
    public static readonly Effect Stomp = Quake(Hue.Spark) + Bang(Hue.Spark, 0.8f, lift: 0.2f);
    public static readonly Effect Crater = Quake(Hue.Knightly) + Bang(Hue.Steel, 1.2f, lift: 0.3f)
        + (Sparks(Hue.Steel, 14) with { Spread = Spread.Fountain, Offset = 0.6f }).Burst(10);

    public static readonly Effect Bladestorm = Edge(Hue.Knightly) + Whirl(Hue.Storm, share: 0.95f, lift: 0.45f, speed: 11)
        + Whirl(Hue.Steel, share: 0.55f, lift: 0.85f, speed: 15)
        + (Puffs(Hue.Dust, 0.2f, 0.6f) with { Spread = Spread.Wave, Lift = 0.15f }).Stream(12);

    public static readonly Effect LowSweep = Sweep(Hue.Storm);
    public static readonly Effect Nip = Sweep(Hue.Storm, 1);

    public static readonly Effect Rally = Zone(Hue.Knightly, Signs.Shield) + Shock(Hue.Knightly, wall: 0.8f)
        + (Rising(Stamps.Sparkle, Hue.Knightly) with { Spread = Spread.Area }).Stream(6)
        + Solid(Props.Banner,
            e => new(new(0.75f, 3 * MathF.Max(0, 1 - e.Age * 6), 0.3f), new(Grown(e)), new(0, 14 * MathF.Sin(e.Age * 2), Quiver(e.Age))));

    public static readonly Effect Grip = Shock(Hue.Knightly, seconds: 0.3f) + Chains(Hue.Steel, 7) + Edge(Hue.Knightly);
    public static readonly Effect Squeeze = Shock(Hue.Steel, 2.2f) + Bang(Hue.Steel, 1.3f, lift: 0.8f)
        + Chips(Stamps.Link, Hue.Steel, 0.26f, 8).Burst(10);

    public static readonly Effect Scream = Shock(Hue.Arcane, wall: 1) + Shock(Hue.Shadow, delay: 0.15f)
        + Halo(Hue.Arcane, 1.8f, lift: 1.3f)
        + (Rising(Signs.Ghost, Hue.Arcane, 0.36f) with { Spread = Spread.Wave, Lift = 0.9f, Stagger = 0.15f }).Burst(8);

    public static readonly Effect LastStand = Shock(Hue.Gold, 2) + Pillar(Hue.Gold, 5, 0.7f)
        + Rising(Stamps.Sparkle, Hue.Gold, 0.24f).Burst(8);
    public static readonly Effect Wings = Bubble(Hue.Gold, room: 0.4f) + InTheAir(DrawWings)
        + Chips(Signs.Leaf, Hue.Gold, speed: 4).AtTheEnd(8);

    static float Quiver(float age) => 14 * MathF.Sin(age * 24) * MathF.Exp(-age * 4);

    static void DrawWings(EffectBatch batch, Emitter e)
    {
        var (sin, cos) = MathF.SinCos(0.15f + 0.22f * MathF.Sin(e.Age * 5));
        float size = 0.6f * Grown(e);
        for (int side = -1; side <= 1; side += 2)
        {
            var outwards = batch.Across(e.Position, Vector3.UnitY) * side;
            Vector3 along = (outwards * cos + Vector3.UnitY * sin) * size, up = (Vector3.UnitY * cos - outwards * sin) * size;
            batch.Quad(Signs.Wing, e.Position + Vector3.UnitY * 0.25f + outwards * 0.2f + along + up * 0.35f,
                along, up, Hue.Gold.Paint(heat: 1));
        }
    }
}
