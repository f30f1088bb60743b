using System.Runtime.InteropServices;

namespace Brimvale.Engine.Ui;

/// <summary>A place on the screen (pixels, origin at the bottom left) and the place of the texture shown there.</summary>
readonly record struct Corner(Vector2 Pixel, Vector2 Texel);

/// <summary>
/// Four corners in order round the shape. The colour is premultiplied, so light that only adds is alpha 0 and needs no batch of its own.
/// </summary>
/// <param name="Edition">Tells the contents of a texture that is drawn again and again apart.</param>
readonly record struct Quad(uint Texture, Rect Clip, Vector4 Color, Corner A, Corner B, Corner C, Corner D, int Edition = 0);

/// <summary>What one frame of the interface draws, in order. Writing it needs no window.</summary>
sealed class DrawList(Atlas atlas)
{
    readonly List<Quad> quads = [];
    Vector4 color;

    public Atlas Atlas => atlas;
    public ReadOnlySpan<Quad> Quads => CollectionsMarshal.AsSpan(quads);

    /// <summary>Nodes only order their pictures; what they draw is thrown away.</summary>
    public bool IsRehearsal { get; init; }

    /// <summary>Counts the sprites that were wanted and not painted yet.</summary>
    public int Missing { get; set; }

    /// <summary>From the units of the node being drawn to pixels.</summary>
    public Matrix3x2 Matrix { get; set; }
    public float Opacity { get; set; }

    /// <summary>How much finer than the window's pixels it is painted.</summary>
    public float Detail { get; set; } = 1;
    public Rect Clip { get; set; }

    public void Truncate(int count) => quads.RemoveRange(count, quads.Count - count);

    public void SetColor(Color tint, bool additive = false)
    {
        float alpha = Math.Clamp(tint.a * Opacity, 0, 1);
        color = Vector4.Clamp(new(tint.r * alpha, tint.g * alpha, tint.b * alpha, additive ? 0 : alpha), Vector4.Zero, Vector4.One);
    }

    /// <summary>Moves a local point onto whole pixels, so that a picture shown at its own size is not blurred.</summary>
    public Vector2 Snap(Vector2 local)
    {
        var matrix = Matrix;
        float scale = atlas.Scale * Detail;
        // What turns or grows would tremble from pixel to pixel.
        if (matrix.M12 != 0 || MathF.Abs(matrix.M11 - scale) > 1e-4f || MathF.Abs(matrix.M22 - scale) > 1e-4f) return local;
        return (Vector2.Round(Vector2.Transform(local, matrix)) - matrix.Translation) / scale;
    }

    /// <summary>Where a whole sprite, bleed included, lies when its picture's rectangle is to cover <paramref name="area"/>.</summary>
    public Rect Cover(Sprite sprite, Rect area)
    {
        var stretch = area.Size / Vector2.Max(sprite.For.Size, new(0.001f));
        var bleed = sprite.For.Picture.Bleed * stretch;
        var size = new Vector2(sprite.Width, sprite.Height) / sprite.For.Scale * stretch;
        var topLeft = Snap(new(area.Min.X - bleed.X, area.Max.Y + bleed.Y));
        return new(topLeft with { Y = topLeft.Y - size.Y }, size);
    }

    public void Add(Sprite sprite, Rect target) => Add(sprite, target, new Rect(0, 0, 1, 1));

    /// <param name="part">Of the sprite, in shares of its size, y upwards.</param>
    public void Add(Sprite sprite, Rect target, Rect part) => Add(Show(sprite), target, Texel(sprite, part.Min), Texel(sprite, part.Max));

    public void Add(uint texture, Rect target, Vector2 texelMin, Vector2 texelMax, int edition = 0)
    {
        if (Matrix.M12 == 0 && !target.Transform(Matrix).Overlaps(Clip)) return;
        quads.Add(new(texture, Clip, color, CornerAt(Point.BottomLeft), CornerAt(Point.BottomRight),
            CornerAt(Point.TopRight), CornerAt(Point.TopLeft), edition));

        Corner CornerAt(Vector2 share) => new(Vector2.Transform(target.At(share), Matrix), texelMin + (texelMax - texelMin) * share);
    }

    /// <summary>The slice of a sprite between two angles, in turns clockwise from the top.</summary>
    public void AddPie(Sprite sprite, Rect target, float from, float to)
    {
        const int Steps = 8; // The corners of the square lie on whole eighths of a turn.
        for (float at = from, next; at < to - 1e-5f; at = next)
        {
            next = MathF.Min(to, (MathF.Floor(at * Steps + 1e-4f) + 1) / Steps);
            var middle = CornerAt(Point.Center);
            quads.Add(new(Show(sprite), Clip, color, middle, CornerAt(Rim(next)), CornerAt(Rim(at)), middle));
        }

        Corner CornerAt(Vector2 share) => new(Vector2.Transform(target.At(share), Matrix), Texel(sprite, share));

        static Vector2 Rim(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return Point.Center + new Vector2(sin, cos) * (0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
        }
    }

    uint Show(Sprite sprite)
    {
        sprite.Page!.LastShown = atlas.Frame;
        return sprite.Page.Texture;
    }

    static Vector2 Texel(Sprite sprite, Vector2 share) =>
        new((sprite.Place.X + share.X * sprite.Width) / sprite.Page!.Width,
            (sprite.Place.Y + (1 - share.Y) * sprite.Height) / sprite.Page.Height);
}
