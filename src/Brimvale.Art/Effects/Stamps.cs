using Brimvale.Engine.Particles;

namespace Brimvale.Art.Effects;

/// <summary>The shapes that effects are made of, as hills over x and y from -1 to 1.</summary>
public static class Stamps
{
    public static readonly Stamp Glow = new((x, y) => MathF.Pow(MathF.Max(0, 1 - float.Hypot(x, y)), 1.6f), soft: true);
    public static readonly Stamp Soft = new((x, y) => Math.Clamp(1 - float.Hypot(x, y), 0, 1) is var t ? t * t * (3 - 2 * t) : 0, soft: true);
    public static readonly Stamp Beam = new((x, y) => Bump(x, 0.95f) * Math.Clamp((1 - y) * 0.9f, 0, 1) * Math.Clamp((y + 1) * 3, 0, 1), soft: true);
    public static readonly Stamp Ring = new((x, y) => Bump(float.Hypot(x, y) - 0.88f, 0.10f));
    public static readonly Stamp Streak = new((x, y) => Bump(y, 0.42f * MathF.Sqrt((x + 1) / 2) + 0.01f) * Math.Clamp((1 - MathF.Abs(x)) * 3, 0, 1));
    public static readonly Stamp Shard = new((x, y) => (0.62f - MathF.Max(MathF.Abs(x) * 1.25f + y * 0.5f, -y * 1.1f + x * 0.3f)) * 2.4f);
    public static readonly Stamp Cross = new((x, y) => 0.42f - 3.2f * MathF.Min(Bar(x, y), Bar(y, x)));
    public static readonly Stamp Flare = new(FlareHill), Puff = new(PuffHill), Flame = new(FlameHill);
    public static readonly Stamp Rune = new(RuneHill, large: true), Danger = new(DangerHill, large: true);

    /// <summary>A ridge: 1 at distance 0, 0 from <paramref name="width"/> on.</summary>
    public static float Bump(float distance, float width) => MathF.Max(0, 1 - MathF.Abs(distance) / width);

    static float Bar(float across, float along) => MathF.Max(MathF.Abs(across) - 0.24f, MathF.Abs(along) - 0.74f);

    static float FlareHill(float x, float y)
    {
        float r = float.Hypot(x, y);
        float ray = MathF.Max(Bump(y, 0.03f + 0.16f * (1 - MathF.Abs(x))) * (1 - MathF.Abs(x)), Bump(x, 0.03f + 0.16f * (1 - MathF.Abs(y))) * (1 - MathF.Abs(y)));
        float u = (x + y) * 0.7071f, v = (x - y) * 0.7071f;
        float small = MathF.Max(Bump(v, 0.10f) * MathF.Max(0, 0.6f - MathF.Abs(u)), Bump(u, 0.10f) * MathF.Max(0, 0.6f - MathF.Abs(v)));
        return MathF.Max(MathF.Max(ray, small) * 1.15f, 1.2f * MathF.Max(0, 1 - r * 2.6f));
    }

    static float PuffHill(float x, float y)
    {
        float r = float.Hypot(x, y);
        float best = 1 - r / 0.80f;
        for (int i = 0; i < 6; i++)
        {
            float b = i * 1.047f + 0.3f, d = 0.42f + 0.06f * (i % 2);
            best = MathF.Max(best, 1 - MathF.Sqrt(MathF.Pow(x - d * MathF.Cos(b), 2) + MathF.Pow(y - d * MathF.Sin(b), 2)) / (0.44f + 0.05f * (i % 3)));
        }
        // lobes make the rim, one smooth hill the inside: else every lobe gets its own white heart
        return MathF.Min(best * 1.9f, 1.12f - 0.95f * r);
    }

    static float FlameHill(float x, float y)
    {
        float h = (y + 1) / 2, w = 0.62f * MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(h, 0.55f)))) * (1 - 0.35f * h);
        return Bump(x - 0.16f * MathF.Sin(h * 5), w + 0.001f) * (1.25f - 0.6f * h);
    }

    static float RuneHill(float x, float y)
    {
        float r = float.Hypot(x, y), a = MathF.Atan2(y, x);
        float m = MathF.Max(Bump(r - 0.94f, 0.030f), Bump(r - 0.76f, 0.016f));
        m = MathF.Max(m, Bump(r - 0.30f, 0.018f));
        // two squares make an eight-pointed star
        for (int k = 0; k < 2; k++)
        {
            float b = a + k * MathF.PI / 4, u = r * MathF.Cos(b), v = r * MathF.Sin(b);
            m = MathF.Max(m, Bump(MathF.Max(MathF.Abs(u), MathF.Abs(v)) - 0.53f, 0.016f));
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
        m = MathF.Max(m, sign);
        return MathF.Max(m, r < 0.95f ? 0.16f + 0.12f * r : 0);
    }

    static float DangerHill(float x, float y)
    {
        float r = float.Hypot(x, y), a = MathF.Atan2(y, x);
        float m = MathF.Max(Bump(r - 0.93f, 0.05f) * 1.3f, Bump(r - 0.84f, 0.012f));
        // claws that point inwards
        float sector = (a + MathF.PI) / MathF.Tau * 12, f = MathF.Abs(sector - MathF.Floor(sector) - 0.5f) * 2;
        if (r < 0.82f && r > 0.55f && f < (r - 0.55f) / 0.27f * 0.62f) m = MathF.Max(m, 0.85f);
        return MathF.Max(m, r < 0.93f ? 0.20f + 0.22f * r * r : 0);
    }
}
