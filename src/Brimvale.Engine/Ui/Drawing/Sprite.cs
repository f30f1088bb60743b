using SkiaSharp;

namespace Brimvale.Engine.Ui;

/// <summary>A picture painted for one size: a rectangle of pixels on a page of the atlas.</summary>
sealed class Sprite(Sprite.Order order)
{
    /// <summary>Clear pixels around each sprite, so that smoothing never reads a neighbour.</summary>
    public const int Gutter = 1;

    static readonly SKColorFilter Desaturate = SKColorFilter.CreateColorMatrix(
        [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0]);

    /// <param name="Size">Of the rectangle, in units, without the bleed.</param>
    /// <param name="Scale">Pixels per unit.</param>
    public readonly record struct Order(Picture Picture, Vector2 Size, float Scale, bool Grey);

    public Order For => order;
    public int Width { get; } = PixelsFor(order.Size.X, order);
    public int Height { get; } = PixelsFor(order.Size.Y, order);

    /// <summary>Null until it is painted, and again once its page was given to others.</summary>
    public AtlasPage? Page { get; set; }
    public (int X, int Y) Place { get; set; }
    public bool IsBeingPainted { get; set; } = true;

    /// <summary>The pixels with their gutter. For worker threads.</summary>
    public SKBitmap Paint()
    {
        var bitmap = new SKBitmap(new SKImageInfo(Width + 2 * Gutter, Height + 2 * Gutter, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Translate(Gutter, Gutter);
        canvas.ClipRect(SKRect.Create(Width, Height));
        using var grey = order.Grey ? new SKPaint { ColorFilter = Desaturate } : null;
        if (grey is not null) canvas.SaveLayer(grey);
        canvas.Scale(order.Scale);
        canvas.Translate(order.Picture.Bleed, order.Picture.Bleed);
        try
        {
            order.Picture.Paint(canvas, new SKSize(order.Size.X, order.Size.Y));
        }
        catch (Exception error)
        {
            CoreDebug.LogError($"The picture '{order.Picture}' could not be painted: {error}");
        }
        canvas.RestoreToCount(1);
        return bitmap;
    }

    static int PixelsFor(float units, Order order) =>
        Math.Max(1, (int)MathF.Ceiling((units + 2 * order.Picture.Bleed) * order.Scale - 0.01f));
}

/// <summary>The sprite that a node shows. While a new one is being painted the last one stays, so that nothing flickers.</summary>
struct SpriteSlot
{
    Sprite? wanted, shown;

    public Sprite? Resolve(DrawList list, Picture picture, Vector2 size, bool grey = false)
    {
        if (wanted?.Page is not null) shown = wanted;

        // A picture that grows in every frame orders its next size only when the last order is done.
        bool busy = wanted is { IsBeingPainted: true } && wanted.For.Picture == picture;
        if (!busy) wanted = list.Atlas.Order(picture, size, grey, urgent: !list.IsRehearsal, list.Detail);
        if (wanted!.Page is not null) shown = wanted;
        else list.Missing++;
        return shown?.Page is not null ? shown : null;
    }
}
