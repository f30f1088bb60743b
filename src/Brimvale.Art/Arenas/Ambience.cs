using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Effects;
using Brimvale.Engine;
using Brimvale.Engine.Particles;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Arenas;

/// <summary>Specks that fill the air over an arena.</summary>
/// <param name="Rise">In metres a second; below 0 they fall.</param>
/// <param name="Cover">0 for specks of light, 1 for solid ones.</param>
readonly record struct Weather(Vector3 Color, int Count, float Size, float Rise, float Cover = 0);

/// <summary>Life in the air. All of it is a function of time, nothing is stored.</summary>
static class Ambience
{
    static readonly Stamp Curtain = new((_, y) => Math.Min((1 + y) * 6, MathF.Pow((1 - y) * 0.55f, 2)), soft: true);
    static readonly Vector3 FlameHeart = Hex(0xFFD048), FlameBody = Hex(0xFF9A1E), FlameTip = Hex(0xF0481A);
    static readonly Vector3[] PaperColors = [Gold, Knight, Hex(0xFF6FA0), Gold, Hex(0x4FE08A), White, Cook];

    /// <summary>The same number from 0 to 1 for the same arguments.</summary>
    public static float Dice(int index, int purpose) => Fraction(MathF.Sin(index * 12.9898f + purpose * 78.233f) * 437.585f);

    public static float Fraction(float value) => value - MathF.Floor(value);

    /// <summary>A slow breath just under 1, at a moment of its own for every place.</summary>
    public static float Pulse(Vector3 at) => 0.88f + 0.12f * MathF.Sin(Time.Now * 1.8f + at.X + at.Z * 2);

    /// <summary>Falls to 0 close to the eye, where a glow would veil the fight.</summary>
    public static float Clearance(EffectBatch batch, Vector3 at) => Math.Clamp((Vector3.Distance(batch.Eye, at) - 6) / 2.5f, 0, 1);

    public static void Drift(EffectBatch batch, in Weather weather)
    {
        const float Radius = 15, Height = 7, Wander = 0.6f;
        for (int i = 0; i < weather.Count; i++)
        {
            float climb = Fraction(Dice(i, 0) + Time.Now * weather.Rise * (0.7f + 0.6f * Dice(i, 1)) / Height);
            var at = Plan.Polar(i * Plan.GoldenAngle, Radius * MathF.Sqrt((i + 0.5f) / weather.Count), climb * Height)
                + Plan.Polar(Time.Now * 40 + i * 57, Wander);
            float life = Math.Min(1, 6 * Math.Min(climb, 1 - climb))
                * (weather.Cover > 0 ? 0.9f : 0.65f + 0.35f * MathF.Sin(Time.Now * 3 + i));
            batch.Billboard(Stamps.Soft, at with { Z = at.Z * 1.25f - 3 }, weather.Size * (0.6f + 0.8f * Dice(i, 2)),
                new(weather.Color, life, weather.Cover));
        }
    }

    public static void Shaft(EffectBatch batch, Vector3 foot, Vector3 towardsSun, float width, Vector3 color)
    {
        const float HalfLength = 5.5f;
        var middle = foot + towardsSun * HalfLength;
        batch.Quad(Stamps.Beam, middle, batch.Across(middle, towardsSun) * width, -towardsSun * HalfLength,
            new(color, 0.19f * Pulse(foot) * Clearance(batch, middle)));
    }

    public static void Fire(EffectBatch batch, Vector3 at, float size)
    {
        const int Tongues = 5;
        float time = Time.Now + at.X;
        batch.Billboard(Stamps.Glow, at + Vector3.UnitY * size * 0.7f, size * 2.4f,
            new(Hex(0xFF7A20), 0.5f + 0.05f * MathF.Sin(time * 11)));
        // Tongues lick up and are eaten away, one after the other, behind a steady heart.
        for (int i = 0; i < Tongues; i++)
        {
            float age = Fraction(time * 1.5f + i / (float)Tongues), tall = size * (0.5f + 0.45f * age);
            var middle = at + Plan.Polar(i * Plan.GoldenAngle, size * 0.4f * (1 - 0.5f * age), tall * 0.7f + size * 0.75f * age * age);
            batch.Upright(Stamps.Flame, middle, size * 0.7f, tall, new(FlameBody.Mix(FlameTip, age), 1 - age * age, 0.9f, 0));
        }
        float heart = size * (0.55f + 0.07f * MathF.Sin(time * 9));
        batch.Upright(Stamps.Flame, at + Vector3.UnitY * heart * 0.75f, size * 0.75f, heart, new(FlameHeart, 1, 0.9f, 0.5f));
        for (int i = 0; i < 3; i++)
        {
            float age = Fraction(time * 0.7f + i / 3f);
            batch.Billboard(Stamps.Soft, at + Plan.Polar(i * 120 + age * 200, size * 0.45f, size * (1 + 3 * age)),
                0.05f, new(FlameHeart, 1 - age));
        }
    }

    /// <summary>Puffs that rise, swell and thin out: smoke, steam, spray.</summary>
    public static void Plume(EffectBatch batch, Vector3 at, float size, Vector3 color, float height)
    {
        const int Puffs = 5;
        for (int i = 0; i < Puffs; i++)
        {
            float age = Fraction(Time.Now * 0.25f + i / (float)Puffs + at.X),
                life = Math.Min(age * 6, 1 - age) * 0.7f * Clearance(batch, at);
            batch.Billboard(Stamps.Soft, at + Plan.Polar(i * Plan.GoldenAngle, size * 0.6f * age, height * age), size * (0.6f + age),
                new(color, life, 1));
        }
    }

    /// <summary>A butterfly or a bird on its round.</summary>
    public static void Flier(EffectBatch batch, Vector3 around, float radius, float span, Vector3 color)
    {
        const float Speed = 1.1f;
        float time = Time.Now + around.X * 7, bearing = float.RadiansToDegrees(time * (Speed + span * 2) / radius),
            beat = time * 2.2f / span;
        var at = around + Plan.Polar(bearing, radius, 0.25f * MathF.Sin(time * 2.3f));
        for (int side = -1; side <= 1; side += 2)
        {
            var wing = Vector3.Normalize(Plan.Polar(bearing, side, 0.4f + 0.9f * MathF.Sin(beat))) * span;
            batch.Quad(Stamps.Flame, at + wing * 0.85f, Plan.Polar(bearing + 90, span * 1.1f), wing, new(color, 1, 1, 0));
        }
    }

    /// <summary>One curtain of the northern lights, right round the horizon.</summary>
    public static void Aurora(EffectBatch batch, float radius, float foot, Vector3 color)
    {
        const int Folds = 120;
        EffectBatch.Edge before = default;
        for (int i = 0; i <= Folds; i++)
        {
            float angle = i * MathF.Tau / Folds, time = Time.Now * 0.25f + radius;
            float hem = foot * (1 + 0.4f * MathF.Sin(angle * 5 + time) + 0.14f * MathF.Sin(angle * 13 - time * 1.7f));
            float light = 0.55f + 0.3f * MathF.Sin(angle * 4 - time) + 0.15f * MathF.Sin(angle * 47 + time * 5);
            float bearing = float.RadiansToDegrees(angle);
            var edge = new EffectBatch.Edge(
                Plan.Polar(bearing + 3, radius, hem + radius * 0.2f), Plan.Polar(bearing, radius, hem), 0.5f, new(color, light));
            if (i > 0) batch.Section(Curtain, before, edge);
            before = edge;
        }
    }

    public static void Sunburst(EffectBatch batch, Vector3 at, float radius, Vector3 color)
    {
        const int Rays = 12;
        for (int i = 0; i < Rays; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Rays + Time.Now * 0.15f);
            Vector3 along = new Vector3(sin, cos, 0) * radius, across = new Vector3(cos, -sin, 0) * radius * 0.13f;
            batch.Section(Stamp.Solid, new(at, at, 0, new(color, 0.38f)), new(at + along + across, at + along - across, 1, new(color, 0)));
        }
    }

    public static void Confetti(EffectBatch batch, Vector3 around, float radius)
    {
        const int Count = 150;
        const float Height = 5.5f, Size = 0.04f;
        for (int i = 0; i < Count; i++)
        {
            float left = 1 - Fraction(Dice(i, 0) + Time.Now * (0.13f + 0.08f * Dice(i, 1))), tumble = Time.Now * (3 + 4 * Dice(i, 2)) + i;
            var at = around + Plan.Polar(i * Plan.GoldenAngle, radius * MathF.Sqrt(Dice(i, 3)), left * Height)
                + Plan.Polar(tumble * 30, 0.15);
            batch.Billboard(Stamp.Solid, at, Size,
                new(PaperColors[i % PaperColors.Length], Math.Min(1, 20 * left * (1 - left)), 1), tumble * 0.4f, MathF.Sin(tumble) * 0.7f);
        }
    }

    /// <summary>Long banks of cloud low over the horizon, lit from below.</summary>
    public static void CloudBanks(EffectBatch batch, Vector3 shade, Vector3 lining)
    {
        const int Count = 22;
        const float Distance = 115;
        for (int i = 0; i < Count; i++)
        {
            var at = Plan.Polar(i * Plan.GoldenAngle + Time.Now * 0.15f, Distance, 10 + 30 * Dice(i, 0));
            var length = 18 + 16 * Dice(i, 1);
            batch.Billboard(Stamps.Puff, at - Vector3.UnitY * 0.7f, length, new(lining, 0.8f, 1, 0), tall: 0.11f);
            batch.Billboard(Stamps.Puff, at, length * 0.95f, new(shade, 0.8f, 1, 0), tall: 0.11f);
        }
    }

    public static void Stars(EffectBatch batch)
    {
        const int Count = 260;
        const float Distance = 110, Highest = 60;
        for (int i = 0; i < Count; i++)
        {
            var ink = new Ink(Hex(0xDDEEFF), 0.7f + 0.3f * MathF.Sin(Time.Now * 2 + i));
            batch.Billboard(Stamps.Soft,
                Plan.Polar(i * Plan.GoldenAngle, Distance, 8 + Highest * Dice(i, 0)), 0.25f + 0.3f * Dice(i, 1), ink);
        }
    }
}
