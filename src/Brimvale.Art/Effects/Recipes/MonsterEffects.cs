/*
 * Builds the looks of monster attacks, casts, cures and deaths as shared Effect values, each made
 * once when the type is initialised. An imported helper makes each part, Stream or Burst turns a
 * spray into something that can be added, and + joins the parts into one effect. Where a
 * ready-made part is not enough, a callback does the work: Snack poses its roast with a lambda,
 * and Menace hands DrawPyre to InTheAir. Both read their time and size from the emitter they are
 * given and keep no state of their own.
 */
using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Lights;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;
using static Brimvale.Art.Effects.Strokes;
using static Brimvale.Art.Effects.Upheavals;

namespace Brimvale.Art.Effects;

/// <summary>
/// What all monsters share. Red with teeth lies under whoever is about to be hurt, and red gathers where it will come from;
/// their healing is a sour yellow-green, never the heroes' mint.
/// </summary>
public static class MonsterEffects
{
    /// <summary>
    /// Goes to both Countdown and Teeth in Marked, so that the two are built with the same value;
    /// change it here and not in one of the calls.
    /// </summary>
    const float MarkRoom = 0.35f;

    public static readonly Effect Swipe = Slash(Hue.Malice, 1.1f, tilt: -30, degrees: 140, seconds: 0.22f);
    public static readonly Effect Morsel = Tail(Hue.Sickly, 0.1f) + Head(Signs.Cross, Hue.Sickly, 0.19f, spin: 0);

    public static readonly Effect Marked = Foremost(Countdown(Hue.Danger, MarkRoom) + Teeth(MarkRoom));
    public static readonly Effect WindUp = Gather(Hue.Malice, 0.36f, Stamps.Bang);
    /// <summary>
    /// The with has to come before Stream, since Growth and Life are set on the spray of flames and
    /// not on the finished stream.
    /// </summary>
    public static readonly Effect GreatWindUp = (Flames(Hue.Malice, 0.3f, 1.5f) with { Growth = -0.7f, Life = 0.55f }).Stream(22)
        + Gather(Hue.Malice, 0.45f, Stamps.Bang);
    /// <summary>Under a monster whose cast will hurt everybody: the one to interrupt.</summary>
    public static readonly Effect Menace = Sigil(Stamps.Thorns, Hue.Malice, beyond: 0.9f) + InTheAir(DrawPyre) + Gloom(Hue.Malice, 0.35f);

    public static readonly Effect Slice = Slash(Hue.Malice, 1.6f, tilt: -35, seconds: 0.36f);
    public static readonly Effect Chop = Slash(Hue.Malice, 1.7f, tilt: 50, seconds: 0.4f);
    public static readonly Effect Wound = Gash(0.8f, seconds: 0.42f);
    public static readonly Effect Bonk = Blow(Hue.Malice, 1) + Chips(Signs.Star, Hue.Spark, 0.24f, 6).Burst(7);

    public static readonly Effect Tantrum = Foremost(Edge(Hue.Danger) + Teeth())
        + Whirl(Hue.Malice, share: 0.5f, lift: 0.55f, speed: 14)
        + (Puffs(Hue.Dust, 0.2f, 0.8f) with { Spread = Spread.Wave, Lift = 0.15f }).Stream(10);

    public static readonly Effect Hex = Gather(Hue.Curse, 0.4f, Stamps.Blaze);
    public static readonly Effect HexFlight = Chips(Stamps.Link, Hue.Curse, 0.2f, 1).Stream(40) + Tail(Hue.Malice, 0.18f)
        + Head(Stamps.Blaze, Hue.Curse, 0.36f);
    public static readonly Effect Cage = Sigil(Stamps.Thorns, Hue.Curse) + Corona(Stamps.Lick, Hue.Curse, 1.6f, radius: 1.1f, lean: 0.1f)
        + Encase(Props.Cage, wide: 1.2f, high: 1.05f) + Chips(Stamps.Shard, Hue.Curse, 0.22f).AtTheEnd(8);

    public static readonly Effect Mending = Sigil(Stamps.Thorns, Hue.Sickly, beyond: 0.7f)
        + Rising(Signs.Cross, Hue.Sickly, 0.22f).Stream(6)
        + (Rising(Stamps.Ring, Hue.Sickly, 0.14f) with { Offset = 0.4f }).Stream(8);
    public static readonly Effect MendingCharge = Gather(Hue.Sickly, 0.4f, Signs.Cross);
    public static readonly Effect MendingFlight = Chips(Signs.Drop, Hue.Sickly, 0.13f, 1).Stream(24) + Tail(Hue.Sickly, 0.2f)
        + Head(Signs.Cross, Hue.Sickly, 0.34f, spin: 0);
    public static readonly Effect Mended = Brand(Stamps.Splat, Hue.Sickly, 1.2f) + Shafts(Hue.Sickly, 3.5f)
        + Rising(Signs.Cross, Hue.Sickly, 0.24f).Burst(5);
    public static readonly Effect MendingWave = Corona(Stamps.Lick, Hue.Sickly, 1.4f, radius: 3.5f, seconds: 0.8f)
        + Emblem(Signs.Cross, Hue.Sickly, 0.6f, lift: 2.6f);
    public static readonly Effect Heal = Rising(Signs.Cross, Hue.Sickly).Burst(3);

    /// <summary>
    /// The roast shrinks in steps: Floor(Progress * 6) rises by one with each sixth of the time and
    /// takes another 0.06 off 0.6. Half way through it is 3, which gives 0.42; at the very end it
    /// is 6, which gives 0.24. Grown scales that once more, while the roast turns steadily about Y
    /// and rocks by 8 either way about Z.
    /// </summary>
    public static readonly Effect Snack = new Effect { InFront = true }
        + (Chips(Stamps.Shard, Hue.Copper, 0.15f, 4) with { Lift = -0.6f, Offset = 0.3f }).Stream(12)
        + Solid(Props.Roast, e => new(
            new(0, 0.4f, 0), new(Grown(e) * (0.6f - 0.06f * MathF.Floor(e.Progress * 6))), new(0, e.Age * 60, 8 * MathF.Sin(e.Age * 12))));

    /// <summary>A boss's last blow, the ground under him as he lands, and what is left when he is gone.</summary>
    public static readonly Effect Felled = Needles(Hue.Gold, 1.3f, lift: 1.3f) + Halo(Hue.Gold, 5, lift: 2.6f, seconds: 1.2f)
        + (Chips(Signs.Star, Hue.Spark, 0.2f, 7) with { Lift = 1.8f, Life = 1.1f }).Burst(10) + Glare(Hue.Gold, 0.9f, seconds: 0.7f);
    public static readonly Effect Thud = Scar(Hue.Stone, seconds: 3) + Eruption(Props.Slabs, 0.55f, seconds: 2.4f) + Rubble(14)
        + (Puffs(Hue.Dust, 0.42f, 2.5f) with { Spread = Spread.Wave, Lift = 0.2f, Life = 1.2f }).Burst(14)
        + Corona(Stamps.Spike, Hue.Dust, 1.5f, seconds: 0.45f, lean: 1.2f);
    public static readonly Effect Vanquished = Shafts(Hue.Gold, 7, seconds: 1.3f, count: 10) + Embers(Hue.Gold).Burst(30)
        + (Puffs(Hue.Steam, 0.5f, 3) with { Spread = Spread.Area, Lift = 0.6f, Life = 0.8f, Stagger = 0.2f }).Burst(12)
        + (Chips(Signs.Star, Hue.Gold, 0.24f, 11) with { Life = 1.4f, Stagger = 0.3f }).Burst(18)
        + Emblem(Signs.Ghost, Hue.Steam, 0.9f, lift: 2.4f, seconds: 1.4f);

    /// <summary>Black flames round a body, which climb as its cast goes on.</summary>
    static void DrawPyre(EffectBatch batch, Emitter e)
    {
        // A wider body gets more flames, so the ring doesn't thin out: a Reach of 1 gives 13, and
        // a Reach of 0 still gives 6.
        for (int i = 0, count = 6 + (int)(e.Reach * 7); i < count; i++)
        {
            // Even steps round the full circle, with the whole ring turning by 1.2 radians a
            // second.
            var outwards = Outwards(i * MathF.Tau / count + e.Age * 1.2f);
            // Progress lifts the base from 0.3 to 0.8 of the body's height. The sine then flickers
            // between 0.6 and 1 of that, with i * 2.4 keeping neighbours out of step, and a
            // Nearness of 1 leaves only 30 percent.
            float tall = e.Height * (0.3f + 0.5f * e.Progress) * (0.8f + 0.2f * MathF.Sin(e.Age * 13 + i * 2.4f))
                * (1 - 0.7f * batch.Nearness(e.Ground, outwards));
            // The width follows the height, so a flame that is cut short also gets slimmer, down
            // to 0.15. Presence fades the whole ring together.
            batch.Tongue(Stamps.Lick, e.Ground + outwards * (e.Reach + 0.4f), Up * tall, 0.15f + 0.16f * tall,
                Hue.Malice.Paint(e.Presence, 0.6f));
        }
    }
}
