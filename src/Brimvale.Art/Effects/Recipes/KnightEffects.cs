using Brimvale.Engine.Particles;
using Brimvale.Engine.Tweens;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Lights;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;
using static Brimvale.Art.Effects.Strokes;
using static Brimvale.Art.Effects.Upheavals;

namespace Brimvale.Art.Effects;

/// <summary>Giant arms of light, broken ground, and the knight's blue and gold.</summary>
public static class KnightEffects
{
    const float HammerLength = 1.6f;

    public static readonly Effect Swing = Slash(Hue.Steel, 1.35f, tilt: -35, degrees: 160);
    public static readonly Effect Glint = Gather(Hue.Steel, 0.3f);

    public static readonly Effect Hammer = Solid(Props.Hammer, SwingHammer);
    public static readonly Effect SmashHit = Blow(Hue.Gold, 0.9f) + Flash(Hue.Gold, 1.2f) + Chips(Signs.Star, Hue.Spark, 0.2f).Burst(6);
    public static readonly Effect SmashDent = Scar(Hue.Spark, 1.4f, seconds: 1.8f)
        + Corona(Stamps.Spike, Hue.Gold, 1, radius: 1.3f, lean: 1);

    public static readonly Effect Dash = (Puffs(Hue.Dust, 0.26f, 2) with { Lift = 0.2f, Life = 0.8f }).Stream(28)
        + (Twinkles(Hue.Knightly, 0.5f) with { Spread = Spread.Body }).Stream(20);
    public static readonly Effect DashWake = Tail(Hue.Knightly, 0.45f, length: 3, ribbons: 3)
        + Loose(Props.Shield, e => new(new(0, 0.25f, 0.8f), new(1.1f * Grown(e)), new(0, e.Heading, 0)));
    public static readonly Effect Bump = Blow(Hue.Steel, 0.95f) + Flash(Hue.Knightly, 1.4f)
        + (Chips(Signs.Star, Hue.Gold, 0.2f, 9) with { Spread = Spread.Ahead }).Burst(6);

    public static readonly Effect Aim = Countdown(Hue.Knightly);
    public static readonly Effect Stomp = Scar(Hue.Spark) + Rubble(10)
        + Eruption(Props.Slabs, 0.65f, share: 0.5f) + Eruption(Props.Slabs, 0.95f, share: 0.95f, delay: 0.1f, seconds: 1.1f)
        + Corona(Stamps.Spike, Hue.Gold, 1.7f, seconds: 0.4f) + Flash(Hue.Gold, 2.2f, lift: 0.3f);

    public static readonly Effect Landing = Sigil(Stamps.Crest, Hue.Knightly, beyond: 0);
    public static readonly Effect TakeOff = Corona(Stamps.Spike, Hue.Steel, 1.2f, radius: 0.9f, lean: 0.15f)
        + (Puffs(Hue.Dust, 0.3f, 3) with { Spread = Spread.Fountain }).Burst(6);
    public static readonly Effect Crater = Scar(Hue.Storm) + Brand(Stamps.Crest, Hue.Knightly) + Rubble(10)
        + Eruption(Props.Slabs, 0.7f, share: 0.6f, seconds: 1.3f) + Corona(Stamps.Spike, Hue.Knightly, 2.6f, seconds: 0.6f, lean: 0.35f)
        + Flash(Hue.Steel, 3, lift: 0.5f) + Embers(Hue.Storm).Burst(14) + Glare(Hue.Steel, 0.6f);

    public static readonly Effect Bladestorm = Edge(Hue.Knightly) + Sigil(Stamps.Spiral, Hue.Knightly, beyond: 0, spin: 9)
        + Whirl(Hue.Knightly, share: 0.95f, lift: 0.8f, speed: 9) + Whirl(Hue.Storm, share: 0.75f, lift: 2, speed: 11)
        + Whirl(Hue.Steel, share: 0.45f, lift: 1.2f, speed: 14)
        + Several(Props.Sword, 4, (e, turn) => Circling(e, e.Age * 9 + turn * MathF.Tau))
        + (Sparks(Hue.Gold, 3) with { Spread = Spread.Wave, Lift = 0.6f }).Stream(24);

    public static readonly Effect LowSweep = Brand(Stamps.Spiral, Hue.Storm, seconds: 0.6f, spin: -5)
        + Sweep(Hue.Knightly) + Sweep(Hue.Storm, share: 0.6f, delay: 0.06f) + (Twinkles(Hue.Storm) with { Spread = Spread.Wave }).Burst(12);
    public static readonly Effect Nip = Sweep(Hue.Storm, 1.1f) + Needles(Hue.Storm, 1, lift: 0.5f);

    public static readonly Effect Rally = Zone(Hue.Knightly, Signs.Shield) + Brand(Stamps.Crest, Hue.Gold, seconds: 1.4f)
        + Shafts(Hue.Knightly, 5, seconds: 1.1f, count: 12) + Halo(Hue.Gold, 2.2f, lift: 2.6f, seconds: 0.7f)
        + (Rising(Stamps.Sparkle, Hue.Knightly) with { Spread = Spread.Area }).Stream(8)
        + Solid(Props.Banner, e => new(
            new(0.9f, 3 * MathF.Max(0, 1 - e.Age * 6), 0.5f), new(1.15f * Grown(e)), new(0, 14 * MathF.Sin(e.Age * 2), Quiver(e.Age))));

    public static readonly Effect Grip = Brand(Stamps.Spiral, Hue.Knightly, spin: 6) + Edge(Hue.Knightly) + Chains(Hue.Steel, 6)
        + Several(Props.Sword, 6, (e, turn) => new(
            Outwards((turn + 1 / 12f) * MathF.Tau) * e.Reach + Up * (0.4f + 3 * MathF.Max(0, 1 - e.Age * 8)),
            new(0.7f * Grown(e)), new(90, 30, 0)));
    public static readonly Effect Squeeze = Needles(Hue.Steel, 2.2f, lift: 0.9f) + Bang(Hue.Steel, 1.2f, lift: 0.9f)
        + Flash(Hue.Knightly, 3, lift: 0.9f) + (Chips(Stamps.Link, Hue.Steel, 0.26f, 9) with { Lift = 0.8f, Life = 1.1f }).Burst(14);

    public static readonly Effect Inhale = Gather(Hue.Arcane, 0.4f) + Gloom(Hue.Arcane, 0.5f);
    public static readonly Effect Scream = Corona(Stamps.Lick, Hue.Arcane, 1.5f, seconds: 0.7f, lean: 0.9f)
        + Halo(Hue.Arcane, 3, lift: 2.6f, seconds: 0.7f) + Emblem(Signs.Ghost, Hue.Steam, 1.15f, lift: 2.7f, seconds: 1)
        + (Rising(Signs.Ghost, Hue.Arcane, 0.36f) with { Spread = Spread.Wave, Lift = 0.9f, Stagger = 0.15f, Life = 1.1f }).Burst(8)
        + Glare(Hue.Arcane, 0.6f, seconds: 0.8f);

    public static readonly Effect LastStand = Brand(Stamps.Crest, Hue.Gold, 2.2f, seconds: 1.4f) + Shafts(Hue.Gold, 7, seconds: 1.2f)
        + Flash(Hue.Gold, 3.2f, lift: 1.1f, seconds: 0.6f) + Rising(Stamps.Sparkle, Hue.Gold, 0.24f).Burst(10) + Glare(Hue.Gold, 0.7f);
    public static readonly Effect Wings = Glory(Hue.Gold, 1.7f) + InTheAir(DrawWings) + Chips(Signs.Leaf, Hue.Gold, speed: 4).AtTheEnd(8);

    /// <summary>Drawn back for most of the cast, and down on the victim's head at its very end. It swings across the picture.</summary>
    static PropPose SwingHammer(Emitter e)
    {
        float roll = float.Lerp(30 - 38 * Ease.OutQuad.Apply(e.Progress), 88, Ease.InQuad.Apply((e.Progress - 0.68f) / 0.3f));
        var hand = e.Position + new Vector3(HammerLength * e.Scale, MathF.Min(e.Height, 2.4f) + 0.45f, 0);
        // It rests on its mark for a moment.
        float size = e.IsEmitting ? Grown(e) : MathF.Min(1, 2 * e.Presence);
        return new(e.Place.ToLocal(hand), new(HammerLength * size), new(0, 0, roll));
    }

    static PropPose Circling(Emitter e, float angle) => new(
        e.Place.ToLocal(e.Position + Outwards(angle) * (e.Reach * 0.72f * Grown(e)) + Up * (0.8f + 0.3f * MathF.Sin(angle))),
        new(0.95f * Grown(e)), new(0, float.RadiansToDegrees(angle) + 25, 0));

    static float Quiver(float age) => 14 * MathF.Sin(age * 24) * MathF.Exp(-age * 4);

    static void DrawWings(EffectBatch batch, Emitter e)
    {
        var (sin, cos) = MathF.SinCos(0.15f + 0.22f * MathF.Sin(e.Age * 5));
        float size = 0.8f * Grown(e);
        for (int side = -1; side <= 1; side += 2)
        {
            var outwards = batch.Across(e.Position, Vector3.UnitY) * side;
            Vector3 along = (outwards * cos + Vector3.UnitY * sin) * size, up = (Vector3.UnitY * cos - outwards * sin) * size;
            batch.Quad(Signs.Wing, e.Position + Vector3.UnitY * 0.25f + outwards * 0.2f + along + up * 0.35f,
                along, up, Hue.Gold.Paint(heat: 1));
        }
    }
}
