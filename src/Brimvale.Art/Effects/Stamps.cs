using Brimvale.Engine.Particles;

namespace Brimvale.Art.Effects;

/// <summary>The shapes that effects are made of, as hills over x and y from -1 to 1.</summary>
public static class Stamps
{
    public static readonly Stamp Glow = new((x, y) => MathF.Pow(MathF.Max(0, 1 - float.Hypot(x, y)), 1.6f), soft: true);
    public static readonly Stamp Soft =
        new((x, y) => Math.Clamp(1 - float.Hypot(x, y), 0, 1) is var t ? t * t * (3 - 2 * t) : 0, soft: true);
    public static readonly Stamp Beam =
        new((x, y) => Bump(x, 0.95f) * Math.Clamp((1 - y) * 0.9f, 0, 1) * Math.Clamp((y + 1) * 3, 0, 1), soft: true);
    public static readonly Stamp Ring = new((x, y) => Bump(float.Hypot(x, y) - 0.88f, 0.10f));
    public static readonly Stamp Streak =
        new((x, y) => Bump(y, 0.42f * MathF.Sqrt((x + 1) / 2) + 0.01f) * Math.Clamp((1 - MathF.Abs(x)) * 3, 0, 1));
    public static readonly Stamp Shard = new((x, y) => (0.62f - MathF.Max(MathF.Abs(x) * 1.25f + y * 0.5f, -y * 1.1f + x * 0.3f)) * 2.4f);
    public static readonly Stamp Flare = new(FlareHill), Puff = new(PuffHill), Flame = new(FlameHill);
    public static readonly Stamp Rune = new(RuneHill, large: true), Cracks = new(CracksHill, large: true);
    public static readonly Stamp Bang = new(BangHill), Blaze = new(BlazeHill), Bubble = new(BubbleHill, soft: true);
    public static readonly Stamp Dot = new((x, y) => (0.88f - float.Hypot(x, y)) * 1.4f);
    public static readonly Stamp Sparkle = new((x, y) => (0.96f - MathF.Pow(MathF.Abs(x), 0.6f) - MathF.Pow(MathF.Abs(y), 0.6f)) * 2.2f);
    public static readonly Stamp Claw = new(ClawHill), Spiral = new(SpiralHill, large: true), Splat = new(SplatHill, large: true);
    /// <summary>The knight's circle, and the cook's; the wizard's is the <see cref="Rune"/>.</summary>
    public static readonly Stamp Crest = new(CrestHill, large: true), Doily = new(DoilyHill, large: true);
    /// <summary>The monsters' circle.</summary>
    public static readonly Stamp Thorns =
        new(Radial(11, 0.8f, (far, aside) => MathF.Min(far - 0.5f, 1 - far - 0.38f * MathF.Sqrt(aside)) * 7),
            large: true);
    public static readonly Stamp Rays = new(
        Radial(13, 0.6f, (far, aside) => MathF.Max(0, 1 - far) * Math.Clamp((0.6f - aside) * 4, 0, 1) * 1.2f), soft: true, large: true);
    /// <summary>The lines that fly from a blow. The middle is free, so that whoever takes it can be seen.</summary>
    public static readonly Stamp Needles =
        new(Radial(12, 0.62f, (far, aside) => MathF.Min((far - 0.38f) * 7, (1 - far) * 2.6f) - aside * 2.6f), large: true);
    public static readonly Stamp Scorch = new(Radial(19, 0.62f, (far, aside) => (1 - far - 0.3f * aside) * 2.2f), soft: true);

    // For tongues, which stand on their lower edge.
    public static readonly Stamp Spike =
        new((x, y) => MathF.Min((0.96f - y) * 0.3f - MathF.Abs(x), (y + 0.96f) * 1.2f - MathF.Abs(x)) * 2.3f);
    public static readonly Stamp Lick = new(LickHill);
    public static readonly Stamp Splash = new((x, y) => 2.2f * MathF.Max(0.42f - float.Hypot(x * 0.75f, (y - 0.66f) * 1.5f),
        MathF.Min(0.1f + 0.3f * (0.6f - y) * (0.6f - y) - MathF.Abs(x), MathF.Min(0.6f - y, y + 0.96f)) * 0.7f));

    // For bands, along which x runs.
    public static readonly Stamp Line = new((_, y) => Bump(y, 0.85f)), Swoosh = new(SwooshHill);
    public static readonly Stamp Haze = new((_, y) => Bump(y, 0.95f) * Bump(y, 0.95f), soft: true);
    /// <summary>Strong at its top and gone at its bottom.</summary>
    public static readonly Stamp Fade = new((_, y) => (y + 1) * (y + 1) / 4 * Math.Clamp((0.97f - y) * 14, 0, 1), soft: true);
    public static readonly Stamp Tooth = new((x, y) => MathF.Min(0.9f - y, (y + 0.9f) * 0.4f - MathF.Abs(x)) * 3);
    public static readonly Stamp Link =
        new((x, y) => (0.25f - MathF.Abs(float.Hypot(MathF.Max(0, MathF.Abs(x) - 0.3f), y) - 0.45f)) * 3.4f);

    /// <summary>A ridge: 1 at distance 0, 0 from <paramref name="width"/> on.</summary>
    public static float Bump(float distance, float width) => MathF.Max(0, 1 - MathF.Abs(distance) / width);

    static float FlareHill(float x, float y)
    {
        float r = float.Hypot(x, y);
        float ray = MathF.Max(Bump(y, 0.03f + 0.16f * (1 - MathF.Abs(x))) * (1 - MathF.Abs(x)),
            Bump(x, 0.03f + 0.16f * (1 - MathF.Abs(y))) * (1 - MathF.Abs(y)));
        float u = (x + y) * 0.7071f, v = (x - y) * 0.7071f;
        float small = MathF.Max(Bump(v, 0.10f) * MathF.Max(0, 0.6f - MathF.Abs(u)), Bump(u, 0.10f) * MathF.Max(0, 0.6f - MathF.Abs(v)));
        return MathF.Max(MathF.Max(ray, small) * 1.15f, 1.2f * MathF.Max(0, 1 - r * 2.6f));
    }

    /// <summary>A heap of balls with its summit up on the left: heat then shades it as a painter would.</summary>
    static float PuffHill(float x, float y)
    {
        ReadOnlySpan<Vector3> balls = [new(0, 0.3f, 0.56f), new(-0.5f, -0.02f, 0.43f), new(0.5f, 0.04f, 0.44f), new(0.26f, -0.4f, 0.42f),
            new(-0.22f, -0.36f, 0.46f)];
        float inside = 0, lit = 0;
        foreach (var ball in balls)
        {
            inside = MathF.Max(inside, 1 - float.Hypot(x - ball.X, y - ball.Y) / ball.Z);
            lit = MathF.Max(lit, 1 - float.Hypot(x - ball.X * 0.8f + 0.08f, y - ball.Y * 0.8f - 0.14f) / (ball.Z * 1.2f));
        }
        return MathF.Min(inside * 4, 0.3f + 0.22f * lit + 0.68f * MathF.Max(0, 1 - float.Hypot(x + 0.14f, y - 0.24f)));
    }

    /// <summary>
    /// Points round a middle, of uneven length; <paramref name="shape"/> gets the way out along one, and the way across it.
    /// </summary>
    static Func<float, float, float> Radial(int count, float shortest, Func<float, float, float> shape) => (x, y) =>
    {
        float turn = (MathF.Atan2(y, x) / MathF.Tau + 0.5f) * count;
        return shape(float.Hypot(x, y) / float.Lerp(0.97f, shortest, Strokes.Scatter((int)turn % count)), MathF.Abs(turn % 1 - 0.5f) * 2);
    };

    /// <summary>A tall flame between two low ones.</summary>
    static float LickHill(float x, float y)
    {
        float Lower(float aside, float share) => (y + 1) / share - 1 is < 1 and var up ? FlameHill((x - aside) * 1.2f, up) * share : 0;
        return MathF.Min(1, MathF.Max(FlameHill(x * 0.72f, y), MathF.Max(Lower(-0.5f, 0.62f), Lower(0.5f, 0.72f)) * 1.2f)) * 0.9f;
    }

    static float SplatHill(float x, float y)
    {
        float sum = 0.2f / (x * x + y * y + 0.01f);
        for (int i = 0; i < 22; i++)
        {
            var drop = Strokes.Outwards(i / 2 * 2.4f) * (0.45f + 0.2f * Strokes.Scatter(i / 2) + 0.2f * (i % 2));
            sum += (i % 2 == 0 ? 0.006f : 0.003f) / (float.Hypot(x - drop.X, y - drop.Z) is var away ? away * away + 1e-4f : 1);
        }
        return (1 - 1.05f / sum) * 1.3f;
    }

    static float ClawHill(float x, float y)
    {
        float deepest = 0;
        for (int gash = -1; gash <= 1; gash++)
        {
            float left = 1 - y * y / (gash == 0 ? 0.92f : 0.6f);
            if (left > 0) deepest = MathF.Max(deepest, Bump(x - gash * 0.4f + 0.3f * y * y - 0.1f, 0.19f * left) * MathF.Sqrt(left));
        }
        return deepest;
    }

    static float CrestHill(float x, float y)
    {
        float r = float.Hypot(x, y), turn = MathF.Atan2(y, x) / MathF.Tau * 8 + 8.5f, across = MathF.Abs(turn % 1 - 0.5f) * r;
        float point = (((int)turn % 2 == 0 ? 0.86f : 0.62f) - r) * 0.3f - across * 0.8f;
        return MathF.Max(Bump(r - 0.92f, 0.06f), MathF.Min(point * 14, (r - 0.3f) * 14));
    }

    static float DoilyHill(float x, float y)
    {
        float r = float.Hypot(x, y), across = MathF.IEEERemainder(MathF.Atan2(y, x), MathF.Tau / 12) * r;
        float scallop = r > 0.74f ? Bump(float.Hypot(across, r - 0.74f) - 0.18f, 0.045f) : 0;
        return MathF.Max(MathF.Max(scallop, Bump(r - 0.68f, 0.035f)), Bump(float.Hypot(across * 1.6f, r - 0.48f), 0.13f) * 1.5f);
    }

    static float SpiralHill(float x, float y)
    {
        float r = float.Hypot(x, y), turn = (MathF.Atan2(y, x) / MathF.Tau + 1) * 3 + r * 2.4f;
        return Bump(turn % 1 - 0.5f, 0.17f * MathF.Sin(MathF.Min(r * 1.04f, 1) * MathF.PI) + 0.001f);
    }

    static float FlameHill(float x, float y)
    {
        float h = (y + 1) / 2, w = 0.62f * MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(h, 0.55f)))) * (1 - 0.35f * h);
        return Bump(x - 0.16f * MathF.Sin(h * 5), w + 0.001f) * (1.25f - 0.6f * h);
    }

    static float RuneHill(float x, float y)
    {
        float r = float.Hypot(x, y), a = MathF.Atan2(y, x);
        float m = MathF.Max(Bump(r - 0.93f, 0.055f), Bump(r - 0.75f, 0.03f));
        // two squares make an eight-pointed star
        for (int k = 0; k < 2; k++)
        {
            float b = a + k * MathF.PI / 4, u = r * MathF.Cos(b), v = r * MathF.Sin(b);
            m = MathF.Max(m, Bump(MathF.Max(MathF.Abs(u), MathF.Abs(v)) - 0.53f, 0.03f));
        }
        // signs between the rings: strokes that differ from sector to sector
        float sector = (a + MathF.PI) / MathF.Tau * 16;
        int s = (int)sector;
        float sx = (sector - s - 0.5f) * 0.33f, sy = r - 0.85f;
        float sign = (s * 7 % 5) switch
        {
            0 => MathF.Max(Bump(sx, 0.016f) * (MathF.Abs(sy) < 0.055f ? 1 : 0), Bump(sy - 0.03f, 0.014f) * (MathF.Abs(sx) < 0.05f ? 1 : 0)),
            1 => Bump(MathF.Sqrt(sx * sx + sy * sy) - 0.035f, 0.014f),
            2 => MathF.Max(Bump(sx + sy, 0.016f), Bump(sx - sy, 0.016f)) * (MathF.Abs(sy) < 0.045f ? 1 : 0),
            3 => Bump(MathF.Abs(sx) + sy, 0.018f) * (MathF.Abs(sy) < 0.055f ? 1 : 0),
            _ => MathF.Max(Bump(sx - 0.025f, 0.014f), Bump(sx + 0.025f, 0.014f)) * (MathF.Abs(sy) < 0.05f ? 1 : 0),
        };
        return MathF.Max(m, sign);
    }

    static float SwooshHill(float x, float y)
    {
        // The outer edge is the blade's path and stays clean; the inner one swells towards the head.
        float along = (x + 1) / 2, thickness = 1.7f * along * MathF.Sqrt(Math.Clamp((0.98f - along) * 7, 0, 1));
        return MathF.Min((0.9f - y) * 5, (y - 0.9f + thickness) * 0.85f);
    }

    static float BubbleHill(float x, float y)
    {
        float r = float.Hypot(x, y), skin = MathF.Pow(r / 0.93f, 12);
        float glint = Math.Clamp((1 - float.Hypot((r - 0.7f) / 0.07f, (MathF.Atan2(y, x) - 2.25f) / 0.36f)) * 5, 0, 1);
        return MathF.Max(MathF.Min(skin, (0.96f - r) * 40), glint);
    }

    static float BangHill(float x, float y)
    {
        const int Spikes = 9;
        float turn = (MathF.Atan2(y, x) / MathF.Tau + 0.5f) * Spikes, length = 0.3f + 0.13f * ((int)turn * 5 % 3);
        float spike = 1 - MathF.Abs(turn % 1 - 0.5f) * 2;
        return (1 - float.Hypot(x, y) / (0.4f + length * spike * spike)) * 1.5f;
    }

    /// <summary>A ball with tongues that all lick the same way round.</summary>
    static float BlazeHill(float x, float y)
    {
        float r = float.Hypot(x, y), turn = (MathF.Atan2(y, x) / MathF.Tau + 1) * 5 + r * 1.3f, tongue = 1 - MathF.Abs(turn % 1 - 0.5f) * 2;
        return (1 - r / (0.62f + 0.33f * tongue * tongue)) * 1.25f;
    }

    static float CracksHill(float x, float y)
    {
        const int Cracks = 9;
        float r = float.Hypot(x, y), angle = MathF.Atan2(y, x), deepest = Bump(r - 0.2f - 0.03f * Zigzag(angle * 1.273f), 0.035f);
        for (int i = 0; i < Cracks; i++)
        {
            float left = 1 - r / (0.68f + 0.1f * (i * 7 % 4));
            float aside = MathF.IEEERemainder(angle - i * MathF.Tau / Cracks, MathF.Tau) * r
                + 0.045f * Zigzag(r * (3.3f + i % 3) + i * 0.37f);
            if (left > 0 && r > 0.19f) deepest = MathF.Max(deepest, Bump(aside, 0.008f + 0.05f * left) * (0.35f + left));
        }
        return deepest;

        static float Zigzag(float t) => MathF.Abs(t - MathF.Floor(t) - 0.5f) * 4 - 1;
    }
}
