/*
 * Supplies ready-made pieces of spell visuals in two kinds. Hit, Dust, FireballTrail and Explosion
 * add particles to an Emitter and are done; the random spread comes from that emitter. Fireball,
 * DangerZone and HealingRing draw straight into an EffectBatch and keep nothing between calls, so
 * the caller passes the running time and calls them again for each frame. Explosion builds on Hit;
 * the others stand alone.
 */
using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Particles;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Effects;

/// <summary>
/// The building blocks every skill is put together from. What lasts is drawn as a function of its time;
/// what flies about is left to the emitter.
/// </summary>
public static class Spells
{
    static readonly Vector3 Fire = Hex(0xFF7A1C), Ember = Hex(0xE0311A), Sun = Hex(0xFFC648), Smoke = Hex(0x4A3A4C), Life = Hex(0x4FE08A);

    /// <summary>The flash of a blow: star, ring, sparks. <paramref name="power"/> 1 = normal, 2 = critical.</summary>
    public static void Hit(Emitter emitter, Vector3 color, float power = 1)
    {
        // The random turn keeps blows in quick succession from showing the same star.
        emitter.Add(new() { Stamp = Stamps.Flare, From = color, To = color, Life = 0.16f, Size = 0.62f * power, Growth = 0.5f, Turn = emitter.Between(0, 1.5f), Heat = 0.7f });
        emitter.Add(new() { Stamp = Stamps.Glow, From = color, To = color, Life = 0.20f, Size = 0.5f * power, Growth = 0.4f, Heat = 0 });
        emitter.Add(new() { Stamp = Stamps.Ring, From = color, To = color, Life = 0.26f, Size = 0.25f * power, Growth = 2.6f, Heat = 0.4f });
        // The count follows power and rounds up: 9 sparks at 1, 18 at 2, and 17 at 1.8, since i
        // runs while it is below 16.2. Their speed doesn't depend on power.
        for (int i = 0; i < 9 * power; i++)
            emitter.Add(new() { Velocity = emitter.Direction(0.4f) * emitter.Between(3, 8.5f), Stamp = Stamps.Streak, From = color.Mix(White, 0.5f), To = color, Life = emitter.Between(0.16f, 0.36f), Size = 0.05f * power, Growth = -0.6f, Gravity = 9, Drag = 3, Stretch = 0.055f, Heat = 0.9f });
        // Shards outlive the flash, at 0.4 to 0.7 seconds against 0.26 for the ring. More power
        // brings more of them, but not bigger ones.
        for (int i = 0; i < 4 * power; i++)
            emitter.Add(new() { Velocity = emitter.Direction(0.6f) * emitter.Between(1.5f, 3.5f), Stamp = Stamps.Shard, From = color.Mix(Smoke, 0.3f), To = Smoke, Life = emitter.Between(0.4f, 0.7f), Size = 0.05f, Gravity = 12, Turn = emitter.Between(0, 6), Spin = 12, Cover = 1, Heat = 0 });
    }

    /// <summary>Dust from a landing, a dash, a heavy step.</summary>
    public static void Dust(Emitter emitter, float radius, int count = 10)
    {
        for (int i = 0; i < count; i++)
        {
            // Even steps with a little disorder. At the default count the step is about 0.63, more
            // than the largest shift of 0.4, so no puff overtakes the next.
            float a = i * MathF.Tau / count + emitter.Between(0, 0.4f);
            // The small Y lifts the puffs off the ground as they run outwards.
            var d = new Vector3(MathF.Cos(a), 0.16f, MathF.Sin(a));
            // Start, speed and size all scale with radius, so a heavy step looks like a small one
            // enlarged. The start at 0.6 of the radius leaves the middle clear.
            emitter.Add(new() { Position = d * radius * 0.6f, Velocity = d * radius * emitter.Between(1.6f, 2.6f), Stamp = Stamps.Puff, From = Hex(0xEBD9B4), To = Hex(0xB99B76), Life = emitter.Between(0.45f, 0.8f), Size = radius * emitter.Between(0.16f, 0.28f), Growth = 0.9f, Drag = 4, Turn = a, Spin = 0.6f, Cover = 0.85f, Heat = 0 });
        }
    }

    /// <summary>One puff of the trail that stays behind, now and then with smoke or a spark.</summary>
    public static void FireballTrail(Emitter emitter)
    {
        // Shared by all that this call adds, so smoke and spark come out of the puff itself.
        var p = emitter.Direction() * 0.10f;
        emitter.Add(new() { Position = p, Velocity = emitter.Direction() * 0.5f, Stamp = Stamps.Puff, From = Sun, To = Ember, Life = emitter.Between(0.22f, 0.42f), Size = emitter.Between(0.16f, 0.27f), Growth = -0.45f, Turn = emitter.Between(0, 6), Spin = 3, Cover = 0.55f, Heat = 0.9f });
        // Smoke and spark are rolled for separately, so one call adds between one and three
        // particles. How dense the trail gets depends on how often the caller calls.
        if (emitter.Between(0, 1) < 0.30f) emitter.Add(new() { Position = p, Velocity = new(0, 0.5f, 0), Stamp = Stamps.Puff, From = Smoke.Mix(Ember, 0.35f), To = Smoke, Life = emitter.Between(0.5f, 0.8f), Size = 0.16f, Growth = 0.8f, Turn = emitter.Between(0, 6), Cover = 0.7f });
        if (emitter.Between(0, 1) < 0.35f) emitter.Add(new() { Position = p, Velocity = emitter.Direction() * 2.2f, Stamp = Stamps.Streak, From = Sun, To = Fire, Life = 0.5f, Size = 0.025f, Gravity = 3, Stretch = 0.05f, Heat = 0.8f });
    }

    /// <summary>
    /// Draws the ball for one moment. back points against the flight and should have length 1,
    /// since the tail's spacing is multiplied by it.
    /// </summary>
    public static void Fireball(EffectBatch batch, Vector3 at, Vector3 back, float time, float size)
    {
        batch.Billboard(Stamps.Glow, at, 1.2f * size, new(Fire, 0.65f, 0, 0.1f));
        // The tail goes from far to near, so that the head and its bright core come after it. For
        // size 1, the puff at i = 3 sits 0.6 back with a radius of 0.21, the one at i = 1 only 0.2
        // back with 0.31.
        for (int i = 3; i >= 1; i--)
            batch.Billboard(Stamps.Puff, at + back * (0.20f * i * size), (0.36f - 0.05f * i) * size * (1 + 0.1f * MathF.Sin(time * 21 + i * 2)), new(i == 3 ? Ember : Fire, 0.95f, 0.7f, 0.8f), time * (4 + i) + i);
        batch.Billboard(Stamps.Puff, at, 0.34f * size, new(Fire, 1, 0.8f, 1), time * 5);
        batch.Billboard(Stamps.Glow, at, 0.36f * size, new(Sun, 1, 0, 1));
        // The light on the floor keeps a fixed height of 0.1, however high the ball flies.
        batch.OnGround(Stamps.Glow, new(at.X, 0.1f, at.Z), 1.4f * size, new(Fire, 0.34f, 0, 0));
    }

    /// <summary>
    /// A strong Hit with a cloud of fire on top. size scales the cloud's reach and its puffs, but
    /// there are always 16 of them.
    /// </summary>
    public static void Explosion(Emitter emitter, float size = 1)
    {
        Hit(emitter, Sun, 1.8f * size);
        for (int i = 0; i < 16; i++)
            emitter.Add(new() { Position = emitter.Direction() * 0.2f * size, Velocity = emitter.Direction(0.5f) * emitter.Between(1.5f, 4) * size, Stamp = Stamps.Puff, From = i % 3 == 0 ? Sun : Fire, To = i % 2 == 0 ? Smoke : Ember, Life = emitter.Between(0.35f, 0.75f), Size = emitter.Between(0.25f, 0.45f) * size, Growth = 0.7f, Drag = 4, Turn = emitter.Between(0, 6), Spin = 2, Cover = 0.8f, Heat = 0.9f });
    }

    /// <summary>Warning of an area spell: the rim stands at once, the red grows until it strikes at <paramref name="charge"/> = 1.</summary>
    public static void DangerZone(EffectBatch batch, Vector3 at, float radius, float charge, float time)
    {
        // The beat quickens from 6 to 16 as the charge fills, which tells of the strike before the
        // red reaches the rim.
        float pulse = 0.5f + 0.5f * MathF.Sin(time * (6 + 10 * charge));
        batch.OnGround(Stamps.Danger, at, radius, new(Hex(0xFF2414), 0.74f + 0.06f * pulse, 0.55f, 0.30f * pulse), time * 0.25f);
        // The root makes the red area, not its radius, grow evenly: a quarter of the charge
        // already covers half the radius. charge must not be negative. The 0.004 keeps the two
        // ground pictures from lying in the same plane.
        batch.OnGround(Stamps.Soft, at + new Vector3(0, 0.004f, 0), radius * 1.05f * MathF.Sqrt(charge), new(Hex(0xFF4A14), 0.75f, 0.45f, 0));
    }

    /// <summary>Circle of healing: turning signs, a low curtain of light, rising crosses.</summary>
    public static void HealingRing(EffectBatch batch, Vector3 at, float radius, float time, float strength = 1)
    {
        batch.OnGround(Stamps.Soft, at, radius * 1.25f, new(Life, 0.24f * strength, 0.3f, 0));
        batch.OnGround(Stamps.Rune, at + new Vector3(0, 0.004f, 0), radius, new(Life, 0.80f * strength, 0.35f, 0.25f), time * 0.5f);
        // The curtain is made of this many flat pieces, set just inside the rim.
        const int Sides = 28;
        for (int i = 0; i < Sides; i++)
        {
            float a = i * MathF.Tau / Sides, b = (i + 1) * MathF.Tau / Sides, m = (a + b) / 2;
            // Two waves running in opposite directions. Their 5 and 9 are whole numbers, so the
            // height is the same at both ends of the circle and the curtain closes without a step.
            float height = 0.24f + 0.16f * MathF.Sin(m * 5 + time * 4) + 0.10f * MathF.Sin(m * 9 - time * 6);
            Vector3 p = at + new Vector3(MathF.Cos(a), 0, MathF.Sin(a)) * radius * 0.95f, q = at + new Vector3(MathF.Cos(b), 0, MathF.Sin(b)) * radius * 0.95f;
            // Each piece is a tenth longer than its side of the ring, which covers the gaps at the
            // corners.
            batch.Quad(Stamps.Beam, (p + q) / 2 + new Vector3(0, height, 0), (q - p) * 1.1f, new(0, height, 0), new(Life, 0.42f * strength, 0, 0));
        }
        for (int i = 0; i < 9; i++)
        {
            // t is how far a cross has risen, and Floor counts its rounds, turning it by 1.3 to a
            // new place each time. For i = 2 at time 1 the sum is 1.304: round 1, t = 0.304. The
            // factors 0.377 and 0.618 spread the starting times and distances.
            float t = (time * 0.55f + i * 0.377f) % 1, a = i * 2.4f + MathF.Floor(time * 0.55f + i * 0.377f) * 1.3f, r = radius * (0.3f + 0.6f * (i * 0.618f % 1));
            // The strength is zero at t = 0 and t = 1, so the jump from the top of one round to
            // the foot of the next isn't seen.
            batch.Billboard(Stamps.Cross, at + new Vector3(MathF.Cos(a) * r, 0.2f + 1.5f * t, MathF.Sin(a) * r), 0.085f, new(Life, MathF.Sin(t * MathF.PI) * strength, 0.6f, 0.35f));
        }
    }
}
