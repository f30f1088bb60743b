namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>
/// One tileable texture for everything: four grey patterns of painted strokes, one in each channel.
/// Colour comes from the vertices; the pattern only makes it lighter and darker.
/// </summary>
static class BrushTexture
{
    public const int Size = 512, DappleSize = Size / 2;

    static readonly Lazy<byte[]> Painted = new(Paint);

    public static byte[] Pixels => Painted.Value;

    /// <summary>The dapples alone, which are soft: half the size is enough.</summary>
    public static byte[] DapplePixels =>
    [
        .. from y in Enumerable.Range(0, DappleSize)
           from x in Enumerable.Range(0, DappleSize)
           select Pixels[(2 * y * Size + 2 * x) * 4 + 3],
    ];

    static byte[] Paint()
    {
        Func<float[]>[] patterns = [Grass, Earth, Stone, Dapples];
        var pixels = new byte[Size * Size * patterns.Length];
        Workers.For(patterns.Length, channel =>
        {
            var pattern = patterns[channel]();
            for (int i = 0; i < pattern.Length; i++) pixels[i * patterns.Length + channel] = Color.ToByte(pattern[i]);
        });
        return pixels;
    }

    static float[] Grass()
    {
        var map = Clouds(1, 4, 0.32f, 0.52f);
        var random = new Random(11);
        for (int i = 0; i < 5200; i++)
        {
            float late = i / 5200f;
            Stroke(map, random, random.NextSingle() * MathF.Tau, 12 + random.NextSingle() * 14, 2.4f,
                0.25f + late * 0.35f + random.NextSingle() * 0.25f, 0.55f);
        }
        return map;
    }

    static float[] Earth()
    {
        var map = Clouds(2, 5, 0.38f, 0.62f);
        var random = new Random(12);
        for (int i = 0; i < 900; i++)
            Stroke(map, random, random.NextSingle() * 0.8f, 20 + random.NextSingle() * 30, 7, 0.35f + random.NextSingle() * 0.3f, 0.25f);
        for (int i = 0; i < 260; i++)
        {
            float x = random.NextSingle() * Size, y = random.NextSingle() * Size, r = 2 + random.NextSingle() * 5;
            Dab(map, x + 1.5f, y + 2f, r * 1.15f, 0.22f, 0.7f);
            Dab(map, x, y, r, 0.62f, 0.9f);
            Dab(map, x - r * 0.3f, y - r * 0.3f, r * 0.5f, 0.85f, 0.7f);
        }
        return map;
    }

    static float[] Stone()
    {
        var map = Clouds(3, 4, 0.40f, 0.60f);
        var random = new Random(13);
        for (int i = 0; i < 1500; i++)
            Stroke(map, random, (random.Next(2) == 0 ? 0.5f : -0.9f) + random.NextSingle() * 0.5f,
                16 + random.NextSingle() * 46, 3 + random.NextSingle() * 7, 0.3f + random.NextSingle() * 0.42f, 0.22f);
        for (int i = 0; i < 220; i++)
            Dab(map, random.NextSingle() * Size, random.NextSingle() * Size, 1 + random.NextSingle() * 2.5f, 0.22f, 0.6f);
        return map;
    }

    static float[] Dapples()
    {
        var map = Clouds(4, 3, 0, 1);
        for (int i = 0; i < map.Length; i++) { float t = Math.Clamp((map[i] - 0.36f) / 0.2f, 0, 1); map[i] = t * t * (3 - 2 * t); }
        return map;
    }

    /// <summary>Tileable value noise with three octaves.</summary>
    static float[] Clouds(int seed, int cells, float low, float high)
    {
        var map = new float[Size * Size];
        float weight = 0.6f;
        for (int octave = 0; octave < 3; octave++, cells *= 2, weight *= 0.5f)
        {
            var random = new Random(seed * 31 + octave);
            var grid = new float[cells * cells];
            for (int i = 0; i < grid.Length; i++) grid[i] = random.NextSingle();
            for (int y = 0; y < Size; y++)
                for (int x = 0; x < Size; x++)
                {
                    float u = x * cells / (float)Size, v = y * cells / (float)Size;
                    int i = (int)u, j = (int)v;
                    float s = u - i, t = v - j;
                    s = s * s * (3 - 2 * s); t = t * t * (3 - 2 * t);
                    float a = grid[j * cells + i], b = grid[j * cells + (i + 1) % cells];
                    float c = grid[(j + 1) % cells * cells + i], d = grid[(j + 1) % cells * cells + (i + 1) % cells];
                    map[y * Size + x] += weight * (a + (b - a) * s + (c - a) * t + (a - b - c + d) * s * t);
                }
        }
        for (int i = 0; i < map.Length; i++) map[i] = low + (high - low) * map[i] / 1.05f;
        return map;
    }

    static void Stroke(float[] map, Random random, float angle, float length, float width, float value, float opacity)
    {
        float x = random.NextSingle() * Size, y = random.NextSingle() * Size, bend = (random.NextSingle() - 0.5f) * 0.08f;
        int steps = Math.Max(2, (int)(length / (width * 0.4f)));
        for (int i = 0; i < steps; i++)
        {
            float t = i / (float)(steps - 1);
            Dab(map, x, y, width * MathF.Sqrt(MathF.Max(0.05f, 1 - t * t)) * 0.6f, value, opacity * 0.6f);
            x += MathF.Cos(angle) * length / steps;
            y += MathF.Sin(angle) * length / steps;
            angle += bend;
        }
    }

    static void Dab(float[] map, float x, float y, float radius, float value, float opacity)
    {
        int r = (int)MathF.Ceiling(radius) + 1;
        for (int j = -r; j <= r; j++)
            for (int i = -r; i <= r; i++)
            {
                float cover = Math.Clamp(radius + 0.5f
                    - new Vector2(MathF.Floor(x) + i - x, MathF.Floor(y) + j - y).Length(), 0, 1) * opacity;
                if (cover <= 0) continue;
                ref float p =
                    ref map[(((int)MathF.Floor(y) + j) % Size + Size) % Size * Size + (((int)MathF.Floor(x) + i) % Size + Size) % Size];
                p += (value - p) * cover;
            }
    }
}
