using System.Numerics;
using Raylib_cs;

namespace Brimvale.Engine.Particles;

public enum Sprite { Glow, Flare, Streak, Ring, Puff, Flame, Cross, Shard, Beam, Soft, Rune = 32, Danger = 33 }

/// <summary>
/// All effect shapes in one texture, as height fields for the eroding shader. Two big ground circles above,
/// small sprites below. Painted by formulas on (x, y) in -1..1.
/// </summary>
public static class EffectAtlas
{
    const int Big = 512, Cell = 128, Width = 1024, Height = 1024;

    public static (Vector2 Min, Vector2 Max) Place(Sprite sprite)
    {
        int i = (int)sprite;
        var (x, y, size) = i >= 32 ? ((i - 32) * Big, 0, Big) : (i % 8 * Cell, Big + i / 8 * Cell, Cell);
        return (new((x + 1.5f) / Width, (y + 1.5f) / Height), new((x + size - 1.5f) / Width, (y + size - 1.5f) / Height));
    }

    public static unsafe Texture2D Load()
    {
        var pixels = new byte[Width * Height];
        Parallel.ForEach(Enum.GetValues<Sprite>(), sprite =>
        {
            var (min, max) = Place(sprite);
            int x0 = (int)(min.X * Width), y0 = (int)(min.Y * Height), size = (int)sprite >= 32 ? Big : Cell;
            for (int j = 0; j < size; j++)
                for (int i = 0; i < size; i++)
                {
                    // four samples a pixel: the rims are sharp
                    float sum = 0;
                    for (int k = 0; k < 4; k++)
                        sum += Math.Clamp(Hill(sprite, (i + 0.25f + 0.5f * (k & 1)) * 2 / size - 1, 1 - (j + 0.25f + 0.5f * (k >> 1)) * 2 / size), 0, 1);
                    pixels[(y0 + j) * Width + x0 + i] = (byte)(sum * 63.75f);
                }
        });
        fixed (byte* p = pixels)
        {
            var texture = Raylib.LoadTextureFromImage(new Image { Data = p, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedGrayscale });
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            return texture;
        }
    }

    static float Bump(float distance, float width) => MathF.Max(0, 1 - MathF.Abs(distance) / width);

    static float Hill(Sprite sprite, float x, float y)
    {
        float r = MathF.Sqrt(x * x + y * y), a = MathF.Atan2(y, x);
        switch (sprite)
        {
            case Sprite.Glow: return MathF.Pow(MathF.Max(0, 1 - r), 1.6f);
            case Sprite.Soft: { float t = Math.Clamp(1 - r, 0, 1); return t * t * (3 - 2 * t); }
            case Sprite.Flare:
            {
                float ray = MathF.Max(Bump(y, 0.03f + 0.16f * (1 - MathF.Abs(x))) * (1 - MathF.Abs(x)), Bump(x, 0.03f + 0.16f * (1 - MathF.Abs(y))) * (1 - MathF.Abs(y)));
                float u = (x + y) * 0.7071f, v = (x - y) * 0.7071f;
                float small = MathF.Max(Bump(v, 0.10f) * MathF.Max(0, 0.6f - MathF.Abs(u)), Bump(u, 0.10f) * MathF.Max(0, 0.6f - MathF.Abs(v)));
                return MathF.Max(MathF.Max(ray, small) * 1.15f, 1.2f * MathF.Max(0, 1 - r * 2.6f));
            }
            case Sprite.Streak: return Bump(y, 0.42f * MathF.Sqrt(Math.Clamp((x + 1) * 0.5f, 0, 1)) + 0.01f) * Math.Clamp((1 - MathF.Abs(x)) * 3, 0, 1);
            case Sprite.Ring: return Bump(r - 0.88f, 0.10f);
            case Sprite.Puff:
            {
                float best = 1 - r / 0.80f;
                for (int i = 0; i < 6; i++)
                {
                    float b = i * 1.047f + 0.3f, d = 0.42f + 0.06f * (i % 2);
                    best = MathF.Max(best, 1 - MathF.Sqrt(MathF.Pow(x - d * MathF.Cos(b), 2) + MathF.Pow(y - d * MathF.Sin(b), 2)) / (0.44f + 0.05f * (i % 3)));
                }
                // lobes make the rim, one smooth hill the inside: else every lobe gets its own white heart
                return MathF.Min(best * 1.9f, 1.12f - 0.95f * r);
            }
            case Sprite.Flame:
            {
                float h = (y + 1) / 2, w = 0.62f * MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(h, 0.55f)))) * (1 - 0.35f * h);
                return Bump(x - 0.16f * MathF.Sin(h * 5), w + 0.001f) * (1.25f - 0.6f * h);
            }
            case Sprite.Cross: { float d = MathF.Min(MathF.Max(MathF.Abs(x) - 0.24f, MathF.Abs(y) - 0.74f), MathF.Max(MathF.Abs(y) - 0.24f, MathF.Abs(x) - 0.74f)); return Math.Clamp(0.42f - d * 3.2f, 0, 1); }
            case Sprite.Shard: return Math.Clamp((0.62f - MathF.Max(MathF.Abs(x) * 1.25f + y * 0.5f, -y * 1.1f + x * 0.3f)) * 2.4f, 0, 1);
            case Sprite.Beam: return Bump(x, 0.95f) * Math.Clamp((1 - y) * 0.9f, 0, 1) * Math.Clamp((y + 1) * 3, 0, 1);
            case Sprite.Rune:
            {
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
            case Sprite.Danger:
            {
                float m = MathF.Max(Bump(r - 0.93f, 0.05f) * 1.3f, Bump(r - 0.84f, 0.012f));
                // claws that point inwards
                float sector = (a + MathF.PI) / MathF.Tau * 12, f = MathF.Abs(sector - MathF.Floor(sector) - 0.5f) * 2;
                if (r < 0.82f && r > 0.55f && f < (r - 0.55f) / 0.27f * 0.62f) m = MathF.Max(m, 0.85f);
                return MathF.Max(m, r < 0.93f ? 0.20f + 0.22f * r * r : 0);
            }
        }
        return 0;
    }
}
