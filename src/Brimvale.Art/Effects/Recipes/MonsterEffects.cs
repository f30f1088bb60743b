using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;

namespace Brimvale.Art.Effects;

/// <summary>
/// What all monsters share. Red with teeth lies under whoever is about to be hurt, and red gathers where it will come from;
/// their healing is a sour yellow-green, never the heroes' mint.
/// </summary>
public static class MonsterEffects
{
    const float MarkRoom = 0.35f;

    public static readonly Effect Swipe = Slash(Hue.Dust, 1.1f, tilt: -25, degrees: 140, seconds: 0.18f);
    public static readonly Effect Morsel = Tail(Hue.Sickly, 0.1f) + Head(Signs.Cross, Hue.Sickly, 0.16f);

    public static readonly Effect Marked = Foremost(Countdown(Hue.Danger, MarkRoom) + Teeth(MarkRoom));
    public static readonly Effect WindUp = Gather(Hue.Danger, 0.3f), GreatWindUp = Gather(Hue.Danger, 0.42f);
    /// <summary>Under a monster whose cast will hurt everybody: the one to interrupt.</summary>
    public static readonly Effect Menace = Sigil(Hue.Danger, beyond: 0.6f)
        + (Sparks(Hue.Danger, 6) with { Spread = Spread.Body, Offset = 0.4f, Gravity = 0, Drag = 0, Heat = 0.4f }).Stream(14);

    public static readonly Effect Slice = Slash(Hue.Danger, 1.4f, tilt: -25);
    public static readonly Effect Chop = Slash(Hue.Danger, 1.6f, tilt: 30, seconds: 0.3f);
    public static readonly Effect Wound = Blow(Hue.Danger, 0.8f);
    public static readonly Effect Dent = Cracks(Hue.Danger, 1.2f, seconds: 1) + Shock(Hue.Dust, 1.5f);
    public static readonly Effect Bonk = Halo(Hue.Spark, 1) + Blow(Hue.Spark, 0.7f) + Chips(Signs.Star, Hue.Spark, 0.22f, 5).Burst(6);
    public static readonly Effect Crush = Cracks(Hue.Danger, 2) + Shock(Hue.Danger, 2.2f, wall: 0.7f) + Bang(Hue.Danger, 1.4f, lift: 0.8f)
        + (Puffs(Hue.Dust, 0.36f, 7) with { Spread = Spread.Fountain, Offset = 0.8f }).Burst(8)
        + Chips(Stamps.Shard, Hue.Stone, 0.24f, 8).Burst(9);

    public static readonly Effect Tantrum = Foremost(Edge(Hue.Danger) + Teeth()) + Whirl(Hue.Danger, share: 0.42f, lift: 0.3f, speed: 15);

    public static readonly Effect Hex = Gather(Hue.Shadow);
    public static readonly Effect HexFlight = Puffs(Hue.Shadow, 0.2f, 0.5f).Stream(40) + Tail(Hue.Danger, 0.18f)
        + Head(Stamps.Puff, Hue.Shadow, 0.28f);
    public static readonly Effect Cage = Shock(Hue.Shadow, 1.2f) + Encase(Props.Cage, wide: 1.1f, high: 0.75f)
        + (Puffs(Hue.Shadow, 0.16f, 0.8f) with { Spread = Spread.Area, Lift = 0.1f }).Stream(6)
        + Chips(Stamps.Shard, Hue.Shadow, 0.22f).AtTheEnd(8);

    public static readonly Effect Mending = Sigil(Hue.Sickly, beyond: 0.7f) + Rising(Signs.Cross, Hue.Sickly, 0.2f).Stream(6);
    public static readonly Effect MendingCharge = Gather(Hue.Sickly, 0.35f);
    public static readonly Effect MendingFlight = Tail(Hue.Sickly, 0.2f) + Head(Signs.Cross, Hue.Sickly, 0.3f);
    public static readonly Effect Mended = Pillar(Hue.Sickly, 3, 0.7f) + Rising(Signs.Cross, Hue.Sickly, 0.2f).Burst(5);
    public static readonly Effect MendingWave = Shock(Hue.Sickly, 6, seconds: 0.7f, wall: 0.6f);
    public static readonly Effect Heal = Rising(Signs.Cross, Hue.Sickly).Burst(3);

    public static readonly Effect Roar = Shock(Hue.Danger, 6, seconds: 0.6f, wall: 1) + Shock(Hue.Danger, 4, delay: 0.2f, seconds: 0.6f)
        + Halo(Hue.Danger, 2, lift: 1.7f) + (Sparks(Hue.Steam, 16) with { Lift = 1.7f, Offset = 0.8f }).Burst(16);
    public static readonly Effect Snack = new Effect { InFront = true }
        + (Chips(Stamps.Shard, Hue.Copper, 0.15f, 4) with { Lift = -0.6f, Offset = 0.3f }).Stream(12)
        + Solid(Props.Roast, e => new(
            new(0, 0.4f, 0), new(Grown(e) * (0.6f - 0.06f * MathF.Floor(e.Progress * 6))), new(0, e.Age * 60, 8 * MathF.Sin(e.Age * 12))));
}
