using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;

namespace Brimvale.Art.Effects;

/// <summary>Food that flies, steam, and the green of healing.</summary>
public static class CookEffects
{
    static readonly Effect Steam = Puffs(Hue.Steam, 0.16f, 0.5f).Stream(26);

    public static readonly Effect Morsel = Tail(Hue.Life, 0.1f) + Head(Signs.Cross, Hue.Life, 0.16f);
    public static readonly Effect Sizzle = (Puffs(Hue.Steam, 0.11f, 1.8f) with { Spread = Spread.Fountain }).Stream(9)
        + (Sparks(Hue.Spice, 4) with { Spread = Spread.Fountain, Size = 0.08f, Offset = 0 }).Stream(14);
    public static readonly Effect Circle = Sigil(Hue.Life);

    public static readonly Effect Soup = Steam + Chips(Signs.Drop, Hue.Spice, 0.1f, 1.5f).Stream(14)
        + Thrown(Props.Bowl, 0.36f, new(0, 500, 0));
    public static readonly Effect Nourish = Shock(Hue.Life, 1.1f) + Pillar(Hue.Life, 2, 0.5f)
        + Rising(Signs.Cross, Hue.Life, 0.22f).Burst(4);
    public static readonly Effect Scald = Puffs(Hue.Steam, 0.22f, 3).Burst(5) + Blow(Hue.Spice, 0.7f)
        + Chips(Signs.Drop, Hue.Spice, 0.14f).Burst(7);

    public static readonly Effect Roast = Steam + Twinkles(Hue.Gold, 1).Stream(20) + Thrown(Props.Roast, 0.46f, new(0, 400, 0));
    public static readonly Effect Feast = Shock(Hue.Life, 1.7f) + Pillar(Hue.Life, 3.2f, 0.8f) + Show(Props.Roast, 0.5f, lift: 2.1f)
        + (Rising(Signs.Cross, Hue.Life, 0.24f) with { Offset = 0.3f, Life = 1.1f }).Burst(7);

    public static readonly Effect Sow = Shock(Hue.Leaf, 1)
        + (Chips(Signs.Leaf, Hue.Leaf, 0.18f, 5) with { Offset = 0.4f, Gravity = 8 }).Burst(7);
    public static readonly Effect Garden = Orbit(Signs.Leaf, Hue.Life, 3, 0.16f, beyond: 0.3f, lift: 0.45f, speed: -1.6f, spin: 2)
        + Orbit(Signs.Flower, Hue.Rose, 3, 0.19f, beyond: 0.3f, lift: 0.85f, speed: 2, spin: 1.5f);
    public static readonly Effect Harvest = Nourish
        + (Chips(Signs.Flower, Hue.Rose, 0.24f) with { Lift = 0.8f, Gravity = 9, Life = 1 }).Burst(9);

    public static readonly Effect Pancake = Tail(Hue.Gold, 0.12f) + Thrown(Props.Pancake, 0.36f, new(1000, 0, 0));
    public static readonly Effect Buttered = Chips(Stamps.Dot, Hue.Gold, 0.1f, 4).Burst(5);
    public static readonly Effect Slap = Blow(Hue.Gold, 0.6f) + Chips(Stamps.Dot, Hue.Copper, 0.11f).Burst(5);

    public static readonly Effect LidFlight = Tail(Hue.Copper, 0.2f) + Thrown(Props.Lid, 0.45f, new(0, 900, 0));
    public static readonly Effect LidOn = Shock(Hue.Copper, 1.3f) + Pillar(Hue.Copper, 2, 0.7f)
        + Show(Props.Lid, 0.48f, lift: 1.85f, seconds: 0.9f)
        + (Twinkles(Hue.Gold, 4) with { Lift = 1.9f }).Burst(6);

    public static readonly Effect JellyFlight = Chips(Stamps.Dot, Hue.Rose, 0.1f, 1).Stream(24)
        + Thrown(Props.JellyMould, 0.36f, new(0, 300, 60));
    public static readonly Effect Jelly = Shock(Hue.Rose, 1.4f)
        + Encase(Props.JellyMould, wide: 1.3f, high: 1.15f, opacity: 0.38f, wobble: 0.04f)
        + Solid(Props.Cherry,
            e => new(new(0, e.Height / e.Scale * (1.15f + 0.05f * MathF.Sin(e.Age * 11)) * Grown(e), 0), new(0.16f * Grown(e))))
        + (Chips(Stamps.Dot, Hue.Rose, 0.15f) with { Lift = 0.6f, Offset = 0.4f, Heat = 0.6f }).AtTheEnd(12);

    public static readonly Effect Pepper = Zone(Hue.Spice, Signs.Chilli) + Shock(Hue.Spice, wall: 0.7f)
        + (Puffs(Hue.Spice, 0.26f) with { Spread = Spread.Wave, Lift = 0.2f }).Burst(14)
        + (Rising(Signs.Flame, Hue.Spice, 0.2f) with { Spread = Spread.Area, Lift = 0.15f, Speed = 1, Rim = 0.3f }).Stream(12);

    public static readonly Effect Sprint = (Puffs(Hue.Steam, 0.36f, 1.2f) with { Lift = 0.35f, Life = 0.8f }).Stream(28)
        + Rising(Signs.Cross, Hue.Life).Stream(10)
        + Solid(Props.Lid, e => new(new(0, e.Height + 0.3f + 0.06f * MathF.Sin(e.Age * 25), 0), new(0.45f * Grown(e))));

    public static readonly Effect Love = Sigil(Hue.Rose) + Rising(Signs.Heart, Hue.Rose).Stream(9);
    public static readonly Effect HeartFlight = (Rising(Signs.Heart, Hue.Rose, 0.14f) with { Spread = Spread.Ball, Life = 0.5f }).Stream(26)
        + Head(Signs.Heart, Hue.Rose, 0.4f);
    public static readonly Effect Loved = Shock(Hue.Rose, 1.2f) + Rising(Signs.Heart, Hue.Rose, 0.22f).Burst(6)
        + Emblem(Signs.Heart, Hue.Rose, 0.4f, lift: 2);
}
