using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Lights;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;
using static Brimvale.Art.Effects.Upheavals;

namespace Brimvale.Art.Effects;

/// <summary>What happens to anybody. These play all the time, so they are small and soon over.</summary>
public static class CommonEffects
{
    public static readonly Effect Hit = Blow(Hue.Spark, 0.6f), HitOnHero = Gash(0.45f, seconds: 0.26f);
    public static readonly Effect CriticalHit = Flash(Hue.Gold, 1.2f) + Blow(Hue.Fire, 0.9f) + Chips(Signs.Star, Hue.Spark, 0.2f).Burst(4);
    public static readonly Effect Heal = Rising(Signs.Cross, Hue.Life, 0.14f).Burst(2);
    public static readonly Effect Aggro = Emblem(Signs.Alarm, Hue.Danger, 0.3f, lift: 0.35f, seconds: 0.7f);

    public static readonly Effect Buff = Rising(Signs.Up, Hue.Gold, 0.12f).Stream(1.2f) with { CarriesParticles = true };
    public static readonly Effect Debuff =
        (Rising(Signs.Down, Hue.Shadow, 0.12f) with { Speed = -1, Lift = 0.6f }).Stream(1.8f) with { CarriesParticles = true };
    public static readonly Effect Stun = Orbit(Signs.Star, Hue.Spark, 3, 0.15f, beyond: 0, lift: 0.1f, speed: 5.5f, spin: 3);
    public static readonly Effect Root = Shackle(Hue.Iron);
    public static readonly Effect Slow = Orbit(Signs.Snail, Hue.Storm, 1, 0.2f, beyond: 0.25f, lift: 0.26f, speed: 0.9f);
    public static readonly Effect Fear = Badge(Signs.Ghost, Hue.Arcane, 0.3f, shiver: 0.18f);
    public static readonly Effect Provoke = Badge(Signs.Anger, Hue.Fire, 0.21f);
    public static readonly Effect DamageImmune = Edge(Hue.Gold, beyond: 0.65f)
        + Orbit(Signs.Shield, Hue.Gold, 3, 0.22f, beyond: 0.7f, speed: 2.2f);
    public static readonly Effect Shield = Bubble(Hue.Steel, strength: 0.3f, room: 0.18f);

    /// <summary>Nothing hides the fall: dust flies when the body comes down, and its ghost rises once it lies.</summary>
    public static readonly Effect Death = Chips(Signs.Star, Hue.Spark).Burst(5)
        + (Puffs(Hue.Dust, 0.15f, 0.3f) with { Spread = Spread.Wave, Lift = 0.08f, Life = 0.45f, Delay = 0.48f }).Burst(9)
        + (Rising(Signs.Ghost, Hue.Steam, 0.42f) with
        {
            Spread = Spread.Fountain,
            Lift = 1.1f,
            Life = 1.4f,
            Speed = 3.2f,
            Delay = 0.5f,
        }).Burst(1);
    public static readonly Effect Resurrect = Brand(Stamps.Crest, Hue.Gold, 1.6f) + Shafts(Hue.Gold, 5.5f, 1.1f) + Coil(Hue.Gold, 1)
        + Rising(Stamps.Sparkle, Hue.Gold, 0.24f).Burst(10) + Emblem(Signs.Heart, Hue.Rose, 0.35f, lift: 2, seconds: 1.1f);
    public static readonly Effect BeamUp = Shafts(Hue.Steel, 5, 0.45f)
        + (Sparks(Hue.Steel, 10) with { Spread = Spread.Body, Gravity = 0 }).Burst(7);
    public static readonly Effect BeamDown = Brand(Stamps.Spiral, Hue.Steel, 1, seconds: 0.5f, spin: 6) + Shafts(Hue.Steel, 3, 0.4f)
        + Rising(Stamps.Sparkle, Hue.Steel).Burst(4);
    /// <summary>Left behind by somebody who is suddenly elsewhere, and pointing there.</summary>
    public static readonly Effect Whisk = (Puffs(Hue.Dust, 0.26f, 5) with { Spread = Spread.Ahead, Lift = 0.3f, Life = 0.45f }).Burst(5)
        + (Sparks(Hue.Steam, 20) with { Spread = Spread.Ahead, Lift = 0.8f, Gravity = 0 }).Burst(4);
    public static readonly Effect Spawn = Brand(Stamps.Thorns, Hue.Curse, 1.2f, spin: 3)
        + Corona(Stamps.Lick, Hue.Curse, 1.9f, radius: 0.8f, seconds: 0.7f, lean: 0.1f);

    public static readonly Effect PotionHeal = Draught(Hue.Life, Signs.Cross), PotionMana = Draught(Hue.Mana, Signs.Drop);
    public static readonly Effect PotionPower = Draught(Hue.Spice, Signs.Bolt), PotionResistance = Draught(Hue.Iron, Signs.Shield);
    public static readonly Effect PotionShield = Draught(Hue.Gold, Signs.Shield);
    public static readonly Effect Fizz =
        new Spray(Stamps.Ring, Hue.Steel, 0.09f, 0.6f, 1.4f) { Spread = Spread.Fountain, Offset = 0.25f, Pops = true }.Stream(10);

    static Effect Draught(Hue hue, Stamp sign) =>
        Coil(hue) + Shafts(hue, 2.6f, count: 5) + Rising(Stamps.Sparkle, hue).Burst(6)
        + Emblem(sign, hue, 0.32f, lift: 2.1f, seconds: 1);
}
