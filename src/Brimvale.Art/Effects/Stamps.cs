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

    // For bands, along which x runs.
    public static readonly Stamp Line = new((_, y) => Bump(y, 0.85f)), Swoosh = new(SwooshHill);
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

    /// <summary>A cloud whose lobes go all the way up the hill, so that it is still a cloud when little is left of it.</summary>
    static float PuffHill(float x, float y)
    {
        float angle = MathF.Atan2(y, x), lobe = MathF.Abs(MathF.Sin(angle * 2.5f + 0.45f * MathF.Sin(angle * 2)));
        return (1 - float.Hypot(x, y) / (0.66f + 0.22f * MathF.Pow(lobe, 0.7f) + 0.06f * MathF.Cos(angle * 2))) * 1.45f;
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
        float r = float.Hypot(x, y), skin = 0.1f + 0.9f * MathF.Pow(r / 0.93f, 7);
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
