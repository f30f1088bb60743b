/*
 * Builds the looks of the wizard's spells as shared Effect values, from the charge through the
 * flight or the aiming to the hit. Most are plain sums of imported parts; the meteor, the storm
 * cloud and the tornado are drawn by the private methods at the end, which work out each frame
 * from the emitter's age and progress and keep nothing between calls. MeteorAt alone decides where
 * the rock is, and both the rock and its fire ask it, so they can't drift apart. DrawCloud serves
 * the aiming and the strike, which lets one run on into the other.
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

/// <summary>Fire, weather and the wizard's violet. The great spells darken the place before they light it up.</summary>
public static class WizardEffects
{
    /// <summary>
    /// The fall is timed back from the end of the cast, so the rock lands on time whatever the
    /// cast's length. In a cast of 3 seconds it shows after 2.1; a cast shorter than 0.9 seconds
    /// starts with the rock already part of the way down.
    /// </summary>
    const float MeteorFallSeconds = 0.9f, MeteorSize = 0.85f;
    /// <summary>
    /// Where the fall begins, measured from the target, and also the direction in which the fire
    /// trails. MeteorAt scales it by left * (1.5 - 0.5 * left), which is 1 at the start, 0.625 at
    /// half time and drops ever faster towards the end. The floor of 0.06 stops the rock 0.48 above
    /// the target instead of inside the ground.
    /// </summary>
    static readonly Vector3 MeteorSky = new(-3.5f, 8, 4);

    public static readonly Effect Missile = (Twinkles(Hue.Arcane, 0.6f) with { Size = 0.15f }).Stream(22)
        + Tail(Hue.Arcane, 0.13f, ribbons: 2) + Head(Signs.Star, Hue.Arcane, 0.24f);
    public static readonly Effect Circle = Sigil(Stamps.Rune, Hue.Arcane) + Rising(Stamps.Sparkle, Hue.Arcane).Stream(9);
    public static readonly Effect ArcaneCharge = Gather(Hue.Arcane, 0.38f), StormCharge = Gather(Hue.Storm, 0.38f);
    public static readonly Effect FireCharge = (Flames(Hue.Fire, 0.2f, 1) with { Growth = -0.7f }).Stream(20)
        + Gather(Hue.Fire, 0.42f, Stamps.Blaze);

    public static readonly Effect Fireball = (Puffs(Hue.Smoke, 0.16f, 0.6f) with { Delay = 0.1f }).Stream(22)
        + (Puffs(Hue.Fire, 0.4f, 0.8f) with { Growth = -0.7f, Life = 0.3f, Heat = 0.9f }).Stream(60) + Sparks(Hue.Fire, 3).Stream(20)
        + Tail(Hue.Fire, 0.3f, ribbons: 2) + Head(Stamps.Blaze, Hue.Fire, 0.55f);
    public static readonly Effect FireballHit = Blast(Hue.Fire, 1) with { InFront = true };
    public static readonly Effect Singed = Scar(Hue.Fire, 1.2f) + Embers(Hue.Fire).Burst(8);
    public static readonly Effect Burning =
        new Spray(Signs.Flame, Hue.Fire, 0.27f, 0.5f, 1.3f) { Spread = Spread.Body, Heat = 0.8f, Rim = 0, Pops = true }.Stream(9);

    /// <summary>
    /// Here the cloud gathers with the cast: Progress makes it grow, and Presence fades it.
    /// </summary>
    public static readonly Effect StormAim = Countdown(Hue.Storm) + InTheAir((batch, e) => DrawCloud(batch, e, e.Progress, e.Presence))
        + Gloom(Hue.Storm, 0.6f);
    /// <summary>
    /// The cloud takes over fully grown, as StormAim leaves it at the end of its cast. Its strength
    /// 1 - t * t * t holds for long and then goes quickly: at t = 0.5 it is still 0.875.
    /// </summary>
    public static readonly Effect Lightning = Scar(Hue.Storm) + Corona(Stamps.Spike, Hue.Storm, 1.3f, seconds: 0.4f, lean: 0.9f)
        + Thunderbolt(Hue.Storm) + For(1.1f, (batch, e, t) => DrawCloud(batch, e, 1, 1 - t * t * t))
        + Flash(Hue.Storm, 2.6f, lift: 0.4f) + Embers(Hue.Storm).Burst(12) + Glare(Hue.Steel, 1)
        + (Sparks(Hue.Storm, 14) with { Spread = Spread.Fountain, Life = 0.6f }).Burst(12);

    /// <summary>
    /// MeteorAt answers in world space, so ToLocal brings the rock into the effect's own space.
    /// While there is no rock the pose is default, with nothing filled in.
    /// </summary>
    public static readonly Effect MeteorFall = Countdown(Hue.Fire) + Sigil(Stamps.Rune, Hue.Fire, beyond: 0, spin: 0.6f)
        + Embers(Hue.Fire).Stream(16) + InTheAir(DrawMeteorFire) + Gloom(Hue.Fire, 0.6f)
        + Loose(Props.Coal, e => MeteorAt(e) is { } at
            ? new(e.Place.ToLocal(at), new(MeteorSize), new Vector3(200, 0, 130) * e.Age)
            : default);
    public static readonly Effect MeteorBlast = Scar(Hue.Fire, seconds: 3.5f) + Eruption(Props.Slabs, 0.8f, share: 0.7f, seconds: 1.6f)
        + (Puffs(Hue.Fire, 0.75f, 15) with { Spread = Spread.Fountain, Lift = 0.8f, Life = 0.8f, Drag = 5, Heat = 0.9f }).Burst(7)
        + Blast(Hue.Fire, 1.5f, lift: 0.9f) + Corona(Stamps.Lick, Hue.Fire, 1.6f, seconds: 0.7f, lean: 0.4f)
        + (Chips(Stamps.Shard, Hue.Soot, 0.28f, 13) with { Life = 1.2f }).Burst(12) + Embers(Hue.Fire).Burst(24)
        + (Licks(Hue.Fire, 0.32f) with { Speed = 0.2f, Delay = 0.3f, Stagger = 0.9f }).Burst(14)
        + Glare(Hue.Fire, 1.1f, seconds: 0.7f);

    public static readonly Effect Sip = Gather(Hue.Wine, 0.34f, Signs.Heart);
    /// <summary>
    /// with binds tighter than +, so InFront is set on the burst of hearts and not on the needles.
    /// </summary>
    public static readonly Effect Sipped = Needles(Hue.Wine, 0.7f)
        + Chips(Signs.Heart, Hue.Wine, 0.18f, 4).Burst(3) with { InFront = true };

    public static readonly Effect BubbleFlight = Twinkles(Hue.Arcane, 1).Stream(30) + Tail(Hue.Arcane, 0.2f, ribbons: 2)
        + Head(Stamps.Ring, Hue.Arcane, 0.4f);
    public static readonly Effect FusedBubble = Bubble(Hue.Arcane, room: 0.35f)
        + Orbit(Signs.Star, Hue.Gold, 3, 0.13f, beyond: 0.6f, speed: 2.5f, spin: 3)
        + (Sparks(Hue.Spark, 3.5f) with { Lift = 1.15f, Offset = 0, Size = 0.08f }).Stream(22);
    public static readonly Effect BubbleBurst = Brand(Stamps.Rune, Hue.Arcane) + Needles(Hue.Arcane, 2.4f, lift: 0.9f)
        + Corona(Stamps.Splash, Hue.Arcane, 1.7f, lean: 0.7f) + Flash(Hue.Arcane, 3, lift: 0.9f) + Glare(Hue.Arcane, 0.6f)
        + (Chips(Stamps.Shard, Hue.Arcane, 0.26f, 10) with { Lift = 0.9f, Heat = 0.8f, Life = 1 }).Burst(16);

    public static readonly Effect WindAim = Countdown(Hue.Steel) + Whirl(Hue.Steel, share: 0.5f, lift: 0.35f, speed: 9);
    public static readonly Effect Tornado = Edge(Hue.Steel) + Sigil(Stamps.Spiral, Hue.Thunder, beyond: 0, spin: 7) + InTheAir(DrawFunnel)
        + Orbit(Signs.Leaf, Hue.Leaf, 4, 0.18f, beyond: -1.4f, lift: 1.3f, speed: 6, spin: 8)
        + Orbit(Stamps.Shard, Hue.Stone, 5, 0.2f, beyond: -0.9f, lift: 2.7f, speed: 4.5f, spin: 6)
        + (Puffs(Hue.Dust, 0.24f, 3.5f) with { Spread = Spread.Fountain, Offset = 0.6f }).Stream(9) + Gloom(Hue.Storm, 0.35f);

    public static readonly Effect PotatoFlight = (Flames(Hue.Fire, 0.2f, 0.5f) with { Life = 0.3f }).Stream(36)
        + Sparks(Hue.Spark, 3).Stream(20) + Thrown(Props.Potato, 0.38f, new(600, 0, 200));
    /// <summary>
    /// Hop and tilt share the phase Age * 7. The potato is upright whenever it touches down at
    /// 0.25, leans furthest at the top of the hop at 0.5, and leans to the other side on the next
    /// one, about 0.45 seconds later.
    /// </summary>
    public static readonly Effect PotatoOnHead = (Sparks(Hue.Spark, 3.5f) with { Lift = 0.8f, Offset = 0, Size = 0.08f }).Stream(20)
        + (Puffs(Hue.Smoke, 0.13f, 1) with { Spread = Spread.Fountain, Lift = 0.7f }).Stream(5)
        + Solid(Props.Potato, e => new(
            new(0, 0.25f + 0.25f * MathF.Abs(MathF.Sin(e.Age * 7)), 0), new(0.36f * Grown(e)), new(0, 0, 18 * MathF.Sin(e.Age * 7))));
    /// <summary>It rains chips.</summary>
    public static readonly Effect PotatoBlast = Scar(Hue.Fire) + Blast(Hue.Spice, 1.2f, lift: 1.4f)
        + Corona(Stamps.Lick, Hue.Spice, 1.2f) + Glare(Hue.Fire, 0.5f)
        + (Chips(Signs.Chip, Hue.Gold, 0.26f, 10) with { Lift = 1.4f, Life = 1.5f }).Burst(20);

    public static readonly Effect IceBlock = Brand(Signs.Snowflake, Hue.Ice, 1.8f, seconds: 1.5f) + Flash(Hue.Ice, 2.4f, lift: 1)
        + Corona(Stamps.Spike, Hue.Ice, 1.3f, radius: 1.5f, lean: 0.8f) + Encase(Props.Crystals, wide: 1.7f, high: 1.6f, opacity: 0.72f)
        + (Rising(Signs.Snowflake, Hue.Ice) with { Offset = 0.5f, Speed = 0.6f }).Stream(5)
        + (Chips(Stamps.Shard, Hue.Ice, 0.26f) with { Lift = 0.7f, Offset = 0.4f }).AtTheEnd(14);

    public static readonly Effect Vanish = Brand(Stamps.Spiral, Hue.Arcane, 1.2f, spin: 8) + Coil(Hue.Arcane, 0.6f)
        + (Chips(Signs.Star, Hue.Gold) with { Lift = 0.8f }).Burst(6);
    public static readonly Effect Appear = Brand(Stamps.Rune, Hue.Arcane, spin: 2) + Corona(Stamps.Spike, Hue.Arcane, 2, lean: 0.3f)
        + Flash(Hue.Arcane, 3, lift: 0.9f) + (Chips(Signs.Star, Hue.Gold, 0.24f, 10) with { Lift = 0.8f, Life = 1.1f }).Burst(12)
        + Glare(Hue.Arcane, 0.5f);

    public static readonly Effect Contract = Sigil(Stamps.Rune, Hue.Wine, beyond: 0.9f)
        + Show(Props.Scroll, 0.5f, lift: 2.4f, seconds: 1) + Gloom(Hue.Wine, 0.5f);
    public static readonly Effect Signed = Corona(Stamps.Lick, Hue.Wine, 2.2f, radius: 1.1f, seconds: 0.8f, lean: 0.1f)
        + Halo(Hue.Wine, 2.2f, lift: 2.7f, seconds: 0.8f) + Emblem(Signs.Devil, Hue.Wine, 0.8f, lift: 2.6f, seconds: 1.2f);
    public static readonly Effect Pact = Orbit(Signs.Flame, Hue.Wine, 3, 0.22f, beyond: 0.3f, speed: 3);

    /// <summary>Null while it is still out of sight, and once it has landed or the cast is broken.</summary>
    static Vector3? MeteorAt(Emitter e) => e.IsEmitting && (e.Seconds - e.Age) / MeteorFallSeconds is < 1 and var left
        ? e.Position + MeteorSky * MathF.Max(left * (1.5f - 0.5f * left), 0.06f)
        : null;

    /// <summary>
    /// Draws the fire round the falling rock and the tail behind it, seven billboards in all.
    /// </summary>
    static void DrawMeteorFire(EffectBatch batch, Emitter e)
    {
        // No rock, no fire: this covers the time before the fall, after the landing and a broken
        // cast.
        if (MeteorAt(e) is not { } rock) return;
        // Moves the fire away from the eye, 1.9 rock sizes beyond the rock on the same line of
        // sight, so that it frames the rock and doesn't cover it.
        Vector3 at = rock + Vector3.Normalize(rock - batch.Eye) * MeteorSize * 1.9f, back = Vector3.Normalize(MeteorSky);
        // Runs from the tip of the tail to the rock, so the large hot flames are added after the
        // small cool ones.
        for (int i = 6; i >= 0; i--)
        {
            // From 1.6 rock sizes at the rock down to 0.4 at the tip, with a flicker of 10 percent
            // either way.
            float size = MeteorSize * (1.6f - 0.2f * i) * (1 + 0.1f * MathF.Sin(e.Age * 30 + i * 2));
            // The flames stand 0.6 apart along the path, from 0.25 behind the centre for i = 0 to
            // 3.85 for i = 6. Adding i to the turn keeps them from looking like copies.
            batch.Billboard(Stamps.Blaze, at + back * (0.25f + 0.6f * i), size,
                Hue.Fire.Paint(heat: 1 - 0.1f * i) with { Rim = 0 }, e.Age * 6 + i);
        }
    }

    /// <summary>
    /// Draws a turning ring of puffs above the target with a flickering glow beneath. grown, from 0
    /// to 1, gathers the cloud; life, from 0 to 1, is its strength. They are separate so that a
    /// full-grown cloud can fade without shrinking.
    /// </summary>
    static void DrawCloud(EffectBatch batch, Emitter e, float grown, float life)
    {
        const int Puffs = 7;
        // Hung from Overhead, so the cloud clears the target whatever its height.
        var middle = e.Overhead + Up * 0.3f;
        for (int i = 0; i < Puffs; i++)
        {
            // The ring closes from a radius of 1.9 to 1.1 as the cloud grows, while the puffs
            // below swell, so gaps fill from both sides. Scatter depends on i alone and gives each
            // puff the same height in every frame.
            var at = middle + Outwards(i * MathF.Tau / Puffs + e.Age * 0.5f) * (1.9f - 0.8f * grown) + Up * (0.4f * Scatter(i));
            // Uses i * 3 so that a puff's size isn't tied to the height it got from Scatter(i).
            float size = (0.3f + 0.45f * grown) * (0.8f + 0.4f * Scatter(i * 3));
            batch.Billboard(Stamps.Puff, at, size, Hue.Thunder.Paint(life, heat: 0.4f) with { Rim = 0.3f });
        }
        // Multiplied by grown, so a cloud that has just begun gives no light; full grown, it
        // flickers between 0.1 and 0.7 of life.
        batch.Billboard(Stamps.Glow, middle - Up * 0.4f, 1.5f, Hue.Storm.Light(life * grown * (0.4f + 0.3f * MathF.Sin(e.Age * 17))));
    }

    /// <summary>
    /// Stacks eleven rings into a funnel, each made of a broad dark arc and a thin bright one that
    /// turn together.
    /// </summary>
    static void DrawFunnel(EffectBatch batch, Emitter e)
    {
        const int Turns = 11;
        for (int i = 0; i < Turns; i++)
        {
            // up runs from 0 to 10/11. The radius widens from 0.45 at the foot to about 1.97 at
            // the top, before Grown opens the funnel. The foot spins at 15 radians a second and
            // the top at about 9.5, and i * 2.4 spreads the openings of the arcs round the funnel.
            float up = i / (float)Turns, radius = (0.45f + 1.4f * up * up + 0.4f * up) * Grown(e), head = e.Age * (15 - 6 * up) + i * 2.4f;
            // The sideways shift grows with up: the foot stays over the target while the top sways
            // in a circle. Adding up * 4 to its angle bends the column into a twist.
            var center = e.Position + Up * (0.45f + 4.4f * up) + Outwards(e.Age * 4 + up * 4) * (0.35f * up);
            // Thin where the victims are, and a wall of cloud above their heads.
            batch.Crescent(center, Vector3.UnitZ * radius, new Vector3(1, -0.15f, 0) * radius, radius * 0.2f, head + 1, head + 6,
                Hue.Thunder.Paint(e.Presence * MathF.Min(1, up * 2)) with { Rim = 0, Cover = 0.45f }, sink: 0.75f);
            // Tilted the other way from the dark arc, so the two cross. It ends at head, just
            // before the dark one begins at head + 1, and it keeps its full strength down to the
            // foot, where the dark arc fades to nothing.
            batch.Crescent(center, Vector3.UnitZ * radius, new Vector3(1, 0.2f, 0) * radius, radius * 0.12f, head - 3.8f, head,
                (i % 2 == 0 ? Hue.Storm : Hue.Steel).Paint(e.Presence, heat: 0.7f) with { Rim = 0 }, sink: 0.26f);
        }
    }
}
