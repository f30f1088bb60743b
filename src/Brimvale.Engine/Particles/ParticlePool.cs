/*
 * Moves and draws short-lived sprites held in one array that is allocated once. Add fills the next
 * slot, Update ages and moves what lives there, and Draw shows it as a streak or a billboard. A
 * slot is spent once Age reaches Life, so nothing is ever removed, and untouched slots, with both
 * at 0, are skipped too.
 */
using System.Numerics;

namespace Brimvale.Engine.Particles;

public struct Particle
{
    public Vector3 Position, Velocity, From, To;
    public float Age, Life, Size, Growth, Turn, Spin, Gravity, Drag, Cover, Heat;
    /// <summary>Above 0: drawn as a streak along its flight, this many seconds long.</summary>
    public float Stretch;
    public Sprite Sprite;
}

/// <summary>Fixed pool: no garbage, and when it is full the oldest give way.</summary>
public sealed class ParticlePool(int capacity = 1024)
{
    readonly Particle[] pool = new Particle[capacity];
    readonly Random random = new(4);
    int next;

    /// <summary>
    /// Slots are taken in turn, even if this one still lives and others are spent: with 1024, the
    /// 1025th particle overwrites the first.
    /// </summary>
    public void Add(in Particle particle) => pool[next++ % pool.Length] = particle;

    public float Between(float a, float b) => a + (b - a) * random.NextSingle();

    public Vector3 Direction(float up = 0)
    {
        float z = Between(-1, 1), a = Between(0, MathF.Tau), r = MathF.Sqrt(1 - z * z);
        // With z = -0.6, y is -0.6 at up = 0, 0 at 0.5 and 0.6 at 1; such blending can shorten the
        // vector, so it is normalized.
        return Vector3.Normalize(new Vector3(r * MathF.Cos(a), MathF.Abs(z) * up + z * (1 - up), r * MathF.Sin(a)));
    }

    public void Update(float seconds)
    {
        foreach (ref var p in pool.AsSpan())
        {
            if (p.Age >= p.Life) continue;
            p.Age += seconds;
            // The limit of 0 keeps strong drag in a long frame from reversing the flight.
            p.Velocity *= MathF.Max(0, 1 - p.Drag * seconds);
            p.Velocity.Y -= p.Gravity * seconds;
            p.Position += p.Velocity * seconds;
            if (p.Gravity > 0 && p.Position.Y < 0.07f) { p.Position.Y = 0.07f; p.Velocity = new(p.Velocity.X * 0.5f, -p.Velocity.Y * 0.4f, p.Velocity.Z * 0.5f); }
            p.Turn += p.Spin * seconds;
        }
    }

    public void Draw(EffectBatch batch)
    {
        foreach (ref var p in pool.AsSpan())
        {
            if (p.Age >= p.Life) continue;
            float t = p.Age / p.Life;
            var ink = new Ink(Vector3.Lerp(p.From, p.To, t), 1 - t * t, p.Cover, p.Heat);
            float size = p.Size * (1 + p.Growth * t);
            if (p.Stretch > 0) batch.Streak(p.Sprite, p.Position, p.Velocity * p.Stretch, size, ink);
            else batch.Billboard(p.Sprite, p.Position, size, ink, p.Turn);
        }
    }
}
