using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Lights;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;
using static Brimvale.Art.Effects.Strokes;
using static Brimvale.Art.Effects.Upheavals;

namespace Brimvale.Art.Effects;

/// <summary>Food that flies and splashes, lace, steam, and the green of healing.</summary>
public static class CookEffects
{
    const int Petals = 10;

    static readonly Effect Steam = (Puffs(Hue.Steam, 0.13f, 0.5f) with { Life = 0.4f, Heat = 0 }).Stream(16);

    public static readonly Effect Morsel = (Twinkles(Hue.Life, 0.5f) with { Size = 0.13f }).Stream(16) + Tail(Hue.Life, 0.1f)
        + Head(Signs.Cross, Hue.Life, 0.19f, spin: 0);
    public static readonly Effect Sizzle = (Puffs(Hue.Steam, 0.13f, 2.4f) with { Spread = Spread.Fountain, Lift = 0.3f }).Stream(7)
        + new Spray(Signs.Flame, Hue.Spice, 0.26f, 0.4f, 1.6f) { Spread = Spread.Fountain, Heat = 0.8f, Rim = 0, Pops = true }.Stream(14)
        + (Chips(Signs.Leaf, Hue.Leaf, 0.11f, 4.5f) with { Life = 0.55f }).Stream(9);
    public static readonly Effect Circle = Sigil(Stamps.Doily, Hue.Life) + Rising(Stamps.Sparkle, Hue.Life).Stream(7);

    public static readonly Effect Soup = Steam + Chips(Signs.Drop, Hue.Spice, 0.12f, 1.5f).Stream(18)
        + Thrown(Props.Bowl, 0.44f, new(0, 500, 0));
    public static readonly Effect Nourish = Brand(Stamps.Doily, Hue.Life, 1.2f) + Coil(Hue.Life) + Shafts(Hue.Life, 2.6f, count: 5)
        + Rising(Signs.Cross, Hue.Life, 0.22f).Burst(4);
    public static readonly Effect Scald = (Puffs(Hue.Steam, 0.22f, 4) with { Spread = Spread.Fountain, Life = 0.9f }).Burst(4)
        + Blow(Hue.Spice, 0.8f) + Chips(Signs.Drop, Hue.Spice, 0.16f).Burst(8);
    public static readonly Effect Spilt = Spill(Hue.Spice);

    public static readonly Effect Roast = Steam + Twinkles(Hue.Gold, 1).Stream(24) + Glory(Hue.Gold, 1.1f)
        + Thrown(Props.Roast, 0.55f, new(0, 400, 0));
    public static readonly Effect Feast = Brand(Stamps.Doily, Hue.Life, 2, seconds: 1.5f, spin: 1) + Shafts(Hue.Life, 5, count: 4)
        + Coil(Hue.Gold, 1) + Halo(Hue.Gold, 1.5f, lift: 3.2f, seconds: 1.1f) + Show(Props.Roast, 0.62f, lift: 3, seconds: 1.3f)
        + (Rising(Signs.Cross, Hue.Life, 0.24f) with { Offset = 0.4f, Life = 1.2f }).Burst(7) + Confetti(2.5f) + Glare(Hue.Gold, 0.35f);

    public static readonly Effect Sow = For(1.1f, DrawBlossom)
        + (Chips(Signs.Leaf, Hue.Leaf, 0.18f, 5) with { Offset = 0.4f, Gravity = 8 }).Burst(7);
    public static readonly Effect Garden = Orbit(Signs.Leaf, Hue.Life, 3, 0.16f, beyond: 0.3f, lift: 0.45f, speed: -1.6f, spin: 2)
        + Orbit(Signs.Flower, Hue.Rose, 3, 0.19f, beyond: 0.3f, lift: 0.85f, speed: 2, spin: 1.5f);
    public static readonly Effect Harvest = Nourish + For(1.1f, DrawBlossom) + Flash(Hue.Rose, 2.2f, lift: 1)
        + (Chips(Signs.Flower, Hue.Rose, 0.26f, 8) with { Lift = 0.8f, Gravity = 9, Life = 1.3f }).Burst(12);

    public static readonly Effect Pancake = Tail(Hue.Gold, 0.12f) + Thrown(Props.Pancake, 0.45f, new(1000, 0, 0));
    public static readonly Effect Buttered = Show(Props.Pancake, 0.5f, lift: 0.25f, seconds: 0.5f) + Flash(Hue.Life, 1.2f)
        + Chips(Signs.Drop, Hue.Gold, 0.13f, 4).Burst(5);
    public static readonly Effect Slap = Blow(Hue.Gold, 0.75f) + Chips(Signs.Drop, Hue.Copper, 0.14f).Burst(6);

    public static readonly Effect LidFlight = Tail(Hue.Copper, 0.2f, ribbons: 2) + Thrown(Props.Lid, 0.55f, new(0, 900, 0));
    public static readonly Effect LidOn = Brand(Stamps.Doily, Hue.Copper, 1.3f) + Coil(Hue.Copper) + Needles(Hue.Gold, 1.1f, lift: 2)
        + Halo(Hue.Gold, 1.8f, lift: 2, seconds: 0.6f) + Show(Props.Lid, 0.8f, lift: 1.8f, seconds: 1.1f)
        + (Twinkles(Hue.Gold, 5) with { Lift = 1.9f }).Burst(8);

    public static readonly Effect JellyFlight = Chips(Stamps.Dot, Hue.Rose, 0.1f, 1).Stream(24)
        + Thrown(Props.JellyMould, 0.45f, new(0, 300, 60));
    public static readonly Effect Jelly = Spill(Hue.Rose)
        + Encase(Props.JellyMould, wide: 1.3f, high: 1.15f, opacity: 0.38f, wobble: 0.04f)
        + Solid(Props.Cherry,
            e => new(new(0, e.Height / e.Scale * (1.15f + 0.05f * MathF.Sin(e.Age * 11)) * Grown(e), 0), new(0.16f * Grown(e))))
        + (Chips(Stamps.Dot, Hue.Rose, 0.15f) with { Lift = 0.6f, Offset = 0.4f, Heat = 0.6f }).AtTheEnd(12);

    public static readonly Effect Pepper = Zone(Hue.Spice, Signs.Chilli) + Corona(Stamps.Lick, Hue.Spice, 1.5f, seconds: 0.8f, lean: 0.2f)
        + Licks(Hue.Spice, 0.18f).Stream(10)
        + (Chips(Stamps.Dot, Hue.Soot, 0.06f, 5) with { Spread = Spread.Ball, Lift = 3, Gravity = 7, Life = 1, Stagger = 1.3f }).Burst(60)
        + Halo(Hue.Spice, 2.2f, lift: 3.6f, seconds: 0.8f) + Show(Props.PepperMill, 0.8f, lift: 3.5f, seconds: 1.8f)
        + Glare(Hue.Spice, 0.35f);

    public static readonly Effect Sprint = (Puffs(Hue.Steam, 0.3f, 1.2f) with { Lift = 0.3f, Life = 0.8f }).Stream(24)
        + Rising(Signs.Cross, Hue.Life).Stream(10) + (Chips(Signs.Drop, Hue.Spice) with { Lift = 2.2f, Speed = 3 }).Stream(16)
        + Several(Props.Bowl, 4, (e, share) => new(
            new(0.4f * share * share * MathF.Sin(e.Age * 9), e.Height + 0.45f + share * 1.1f, -0.5f * share * share),
            new(0.38f * Grown(e))));

    public static readonly Effect Love = Sigil(Stamps.Doily, Hue.Rose) + Rising(Signs.Heart, Hue.Rose).Stream(9);
    public static readonly Effect Devotion = Halo(Hue.Rose, 3, lift: 2.6f, seconds: 0.8f)
        + Emblem(Signs.Heart, Hue.Rose, 1, lift: 2.5f, seconds: 1) + Glare(Hue.Rose, 0.5f);
    public static readonly Effect HeartFlight = (Rising(Signs.Heart, Hue.Rose, 0.14f) with { Spread = Spread.Ball, Life = 0.5f }).Stream(26)
        + Tail(Hue.Rose, 0.18f, ribbons: 2) + Head(Signs.Heart, Hue.Rose, 0.42f, spin: 0);
    public static readonly Effect Loved = Brand(Stamps.Doily, Hue.Rose, 1.3f) + Coil(Hue.Rose) + Shafts(Hue.Rose, 3.5f, count: 5)
        + Rising(Signs.Heart, Hue.Rose, 0.24f).Burst(6);

    static Effect Spill(Hue hue) => Brand(Stamps.Splat, hue, 1.5f, seconds: 2) + Corona(Stamps.Splash, hue, 1.3f, radius: 1.1f);

    static Effect Confetti(float lift) => ((Hue[])[Hue.Rose, Hue.Gold, Hue.Storm])
        .Select(hue => (Chips(Signs.Chip, hue, 0.11f, 7) with { Lift = lift, Gravity = 6, Drag = 2.5f, Life = 1.6f }).Burst(8))
        .Aggregate((some, more) => some + more);

    /// <summary>A bud round the body, which opens until its petals lie on the ground.</summary>
    static void DrawBlossom(EffectBatch batch, Emitter e, float t)
    {
        var (sin, cos) = MathF.SinCos(0.2f + 1.1f * MathF.Sqrt(t));
        for (int i = 0; i < Petals; i++)
        {
            var outwards = Outwards(i * MathF.Tau / Petals + t);
            batch.Tongue(
                Signs.Leaf, e.Ground + outwards * e.Reach * 0.7f, (outwards * sin + Up * cos) * (1.4f * MathF.Min(1, t * 8)), 0.55f,
                (i % 2 == 0 ? Hue.Rose : Hue.Life).Paint(1 - t * t * t));
        }
    }
}
