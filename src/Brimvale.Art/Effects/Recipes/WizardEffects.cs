using Brimvale.Engine.Particles;
using static Brimvale.Art.Effects.Circles;
using static Brimvale.Art.Effects.Moments;
using static Brimvale.Art.Effects.Spray;
using static Brimvale.Art.Effects.States;

namespace Brimvale.Art.Effects;

/// <summary>Fire, weather and the wizard's violet.</summary>
public static class WizardEffects
{
    const float MeteorFallSeconds = 0.45f, MeteorSize = 0.62f;
    static readonly Vector3 MeteorSky = new(-3.5f, 9, 1.5f);

    public static readonly Effect Missile = (Twinkles(Hue.Arcane, 0.6f) with { Size = 0.13f, Life = 0.35f }).Stream(14)
        + Tail(Hue.Arcane, 0.13f) + Head(Signs.Star, Hue.Arcane, 0.2f);
    public static readonly Effect Circle = Sigil(Hue.Arcane);
    public static readonly Effect ArcaneCharge = Gather(Hue.Arcane), FireCharge = Gather(Hue.Fire, 0.38f), StormCharge = Gather(Hue.Storm);

    public static readonly Effect Fireball = (Flames(Hue.Fire, 0.34f, 0.8f) with { Growth = -0.6f, Life = 0.22f }).Stream(60)
        + Sparks(Hue.Fire, 3).Stream(20)
        + Tail(Hue.Fire, 0.3f) + Head(Stamps.Blaze, Hue.Fire, 0.45f);
    public static readonly Effect FireballHit = Blast(Hue.Fire, 1) with { InFront = true };
    public static readonly Effect Burning =
        new Spray(Signs.Flame, Hue.Fire, 0.27f, 0.5f, 1.3f) { Spread = Spread.Body, Heat = 0.7f, Rim = 0.3f, Pops = true }.Stream(9);

    public static readonly Effect StormAim = Countdown(Hue.Storm);
    public static readonly Effect Lightning = Cracks(Hue.Storm, seconds: 0.9f) + Shock(Hue.Storm, wall: 0.7f)
        + Bang(Hue.Storm, 1.2f, lift: 0.3f)
        + Thunderbolt(Hue.Arcane, 0.1f, seed: 5, seconds: 0.4f) + Thunderbolt(Hue.Storm, 0.3f, seed: 1)
        + (Rising(Signs.Bolt, Hue.Spark, 0.28f) with { Spread = Spread.Wave, Life = 0.55f, Lift = 0.3f, Stagger = 0.1f }).Burst(9);

    public static readonly Effect MeteorFall = Countdown(Hue.Arcane) + InTheAir(DrawMeteorFire)
        + Solid(Props.Coal, e => MeteorAt(e) is { } at ? new(at, new(MeteorSize), new Vector3(300, 0, 200) * e.Age) : default);
    public static readonly Effect MeteorBlast = Quake(Hue.Fire) + Blast(Hue.Fire, 1.8f, lift: 0.6f)
        + (Rising(Signs.Flame, Hue.Fire, 0.36f) with
        {
            Spread = Spread.Area,
            Speed = 0.3f,
            Lift = 0.3f,
            Delay = 0.15f,
            Heat = 0.7f,
            Rim = 0.3f
        }).Burst(9);

    public static readonly Effect Sip = Gather(Hue.Wine, 0.25f);
    public static readonly Effect Sipped = Chips(Signs.Drop, Hue.Wine, speed: 4).Burst(3);

    public static readonly Effect BubbleFlight = Twinkles(Hue.Arcane, 1).Stream(30) + Head(Stamps.Ring, Hue.Arcane, 0.35f);
    public static readonly Effect FusedBubble = Bubble(Hue.Arcane, room: 0.3f)
        + (Sparks(Hue.Spark, 3.5f) with { Lift = 1.15f, Offset = 0, Size = 0.08f }).Stream(22);
    public static readonly Effect BubbleBurst = Shock(Hue.Arcane, wall: 1.1f) + Bang(Hue.Arcane, 1.3f, lift: 0.9f)
        + (Twinkles(Hue.Arcane) with { Spread = Spread.Wave, Lift = 0.6f, Size = 0.32f }).Burst(14);

    public static readonly Effect WindAim = Countdown(Hue.Steel);
    public static readonly Effect Tornado = Edge(Hue.Steel) + InTheAir(DrawFunnel)
        + Orbit(Signs.Leaf, Hue.Leaf, 4, 0.16f, beyond: -1, lift: 1.2f, speed: 5, spin: 8)
        + (Puffs(Hue.Dust, 0.3f, 3.5f) with { Spread = Spread.Fountain, Offset = 0.4f }).Stream(12);

    public static readonly Effect PotatoFlight = (Flames(Hue.Fire, 0.2f, 0.5f) with { Life = 0.3f }).Stream(36)
        + Sparks(Hue.Spark, 3).Stream(20) + Thrown(Props.Potato, 0.3f, new(600, 0, 200));
    public static readonly Effect PotatoOnHead = (Sparks(Hue.Spark, 3.5f) with { Lift = 0.8f, Offset = 0, Size = 0.08f }).Stream(20)
        + (Puffs(Hue.Smoke, 0.13f, 1) with { Spread = Spread.Fountain, Lift = 0.7f }).Stream(5)
        + Solid(Props.Potato, e => new(
            new(0, 0.25f + 0.25f * MathF.Abs(MathF.Sin(e.Age * 7)), 0), new(0.3f * Grown(e)), new(0, 0, 18 * MathF.Sin(e.Age * 7))));
    public static readonly Effect PotatoBlast = Shock(Hue.Fire, wall: 0.6f) + Blast(Hue.Fire, 1.3f, lift: 1)
        + Chips(Stamps.Dot, Hue.Gold, speed: 9).Burst(10);

    public static readonly Effect IceBlock = Shock(Hue.Ice, 1.6f) + Encase(Props.Crystals, wide: 1.7f, high: 1.6f, opacity: 0.72f)
        + (Rising(Signs.Snowflake, Hue.Ice) with { Offset = 0.5f, Speed = 0.6f }).Stream(5)
        + (Chips(Stamps.Shard, Hue.Ice, 0.26f) with { Lift = 0.7f, Offset = 0.4f }).AtTheEnd(14);

    public static readonly Effect Vanish = CommonEffects.Poof(Hue.Arcane) + (Chips(Signs.Star, Hue.Gold) with { Lift = 0.8f }).Burst(6);
    public static readonly Effect Appear = Shock(Hue.Arcane, wall: 0.8f) + Bang(Hue.Arcane, 1.1f, lift: 0.8f)
        + (Puffs(Hue.Arcane, 0.28f) with { Spread = Spread.Wave, Lift = 0.2f }).Burst(12)
        + (Chips(Signs.Star, Hue.Gold, 0.2f, 8) with { Lift = 0.8f }).Burst(8);

    public static readonly Effect Contract = Sigil(Hue.Wine, beyond: 0.9f) + Show(Props.Scroll, 0.42f, lift: 2.4f, seconds: 1);
    public static readonly Effect Signed = Shock(Hue.Wine, 1.5f) + Pillar(Hue.Wine, 2.5f) + Rising(Signs.Flame, Hue.Wine, 0.26f).Burst(6);
    public static readonly Effect Embers = Orbit(Signs.Flame, Hue.Wine, 3, 0.22f, beyond: 0.3f, speed: 3);

    /// <summary>From the point of impact; null while it is still out of sight, and once it has landed or the cast is broken.</summary>
    static Vector3? MeteorAt(Emitter e) => e.IsEmitting && (e.Seconds - e.Age) / MeteorFallSeconds is < 1 and var left
        ? MeteorSky * MathF.Max(left, 0.04f)
        : null;

    static void DrawMeteorFire(EffectBatch batch, Emitter e)
    {
        if (MeteorAt(e) is not { } local) return;
        Vector3 at = e.Place.ToWorld(local), back = Vector3.Normalize(at - e.Position),
            behind = Vector3.Normalize(at - batch.Eye) * MeteorSize * 1.7f;
        for (int i = 4; i >= 0; i--)
        {
            float size = MeteorSize * (1.4f - 0.25f * i) * (1 + 0.1f * MathF.Sin(e.Age * 30 + i * 2));
            batch.Billboard(Stamps.Blaze, at + behind + back * (0.25f + 0.5f * i), size,
                Hue.Fire.Paint(heat: 0.9f) with { Rim = 0 }, e.Age * 6 + i);
        }
    }

    static void DrawFunnel(EffectBatch batch, Emitter e)
    {
        const int Turns = 10;
        for (int i = 0; i < Turns; i++)
        {
            float up = i / (float)Turns, radius = (0.5f + 1.5f * up * up + 0.3f * up) * Grown(e), head = e.Age * (15 - 6 * up) + i * 2.4f;
            var center = e.Position + Vector3.UnitY * (0.25f + 3.8f * up) + Strokes.Outwards(e.Age * 4 + up * 4) * (0.3f * up);
            var ink = (i % 2 == 0 ? Hue.Steam : Hue.Steel).Paint(e.Presence) with { Rim = 0.35f };
            batch.Crescent(center, Vector3.UnitZ * radius, new Vector3(1, 0.12f, 0) * radius, 0.13f + radius * 0.1f, head - 3.8f,
                head, ink, sink: 0.35f);
        }
    }
}
