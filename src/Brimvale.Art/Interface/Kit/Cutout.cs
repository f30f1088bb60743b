using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>Darkens the whole window but for one rectangle.</summary>
public sealed class Cutout : RectNode
{
    /// <summary>Cut with a knife, round at the corners.</summary>
    public static readonly Picture Pane = new("pane", (canvas, size) => Punch(canvas, size, inset: 0, Corner)) { Border = Corner };

    /// <summary>A shining rim round a pane.</summary>
    public static readonly Picture Rim = new("rim", (canvas, size) =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Solid, 9);
        using var paint = new SKPaint { Color = SKColors.White, MaskFilter = blur, IsAntialias = true, IsStroke = true, StrokeWidth = 9 };
        canvas.DrawRoundRect(SKRect.Create(size.Width, size.Height), Corner, Corner, paint);
    })
    { Bleed = 30, Border = Corner, IsFrame = true };

    /// <summary>The light falls off towards the edge.</summary>
    public static readonly Picture Spotlight = new("spotlight", (canvas, size) =>
        Punch(canvas, size, inset: Falloff, corner: 90, Falloff / 3))
    { Border = 160 };

    /// <summary>Likewise, and round.</summary>
    public static readonly Picture RoundSpotlight = new("round spotlight", (canvas, size) =>
        Punch(canvas, size, inset: size.Width / 8, corner: size.Width, size.Width / 20))
    { Stretches = true };

    /// <summary>Dark beside the hole, and light from a quarter of the way to the window's edge.</summary>
    static readonly Picture Upwards = Fading("upwards", SKColors.White.WithAlpha(Far), SKColors.White),
        Downwards = Fading("downwards", SKColors.White, SKColors.White.WithAlpha(Far));

    /// <summary>How far inside its rectangle the light of a <see cref="Spotlight"/> begins.</summary>
    public const float Falloff = 70;

    const float Corner = 40;
    const byte Far = 75;

    readonly Image top = new(Picture.Solid), bottom = new(Picture.Solid), left = new(Picture.Solid), right = new(Picture.Solid);
    readonly Image edge;

    public Cutout(Picture edge) => this.FillWindow().With(this.edge = new(edge), top, bottom, left, right);

    /// <summary>Leaves the larger part of the window, above or below the hole, bright enough to be followed.</summary>
    public bool ShowsFarSide { get; init; }

    /// <summary>In units from the window's lower left corner.</summary>
    public Rect Hole { get; set; }

    public Picture? Edge
    {
        get => edge.Picture;
        set => edge.Picture = value;
    }

    public Color Color
    {
        get => edge.Tint;
        set => top.Tint = bottom.Tint = left.Tint = right.Tint = edge.Tint = value;
    }

    // In every frame, since the window may have changed.
    protected override void Step(float realSeconds)
    {
        var (min, max) = (Vector2.Max(default, Hole.Min), Vector2.Min(Size, Hole.Max));
        edge.At(Point.BottomLeft, Hole.Min.X, Hole.Min.Y, Hole.Width, Hole.Height);
        top.Strip(Point.Top, Size.Y - max.Y);
        bottom.Strip(Point.Bottom, min.Y);
        left.At(Point.BottomLeft, 0, min.Y, min.X, max.Y - min.Y);
        right.At(Point.BottomRight, 0, min.Y, Size.X - max.X, max.Y - min.Y);
        if (!ShowsFarSide) return;
        bool above = Size.Y - max.Y > min.Y;
        top.Picture = above ? Upwards : Picture.Solid;
        bottom.Picture = above ? Picture.Solid : Downwards;
    }

    static Picture Fading(string name, SKColor above, SKColor below) => new(name, (canvas, size) =>
    {
        float near = below == SKColors.White ? 0.75f : 0.25f;
        using var shader = SKShader.CreateLinearGradient(
            default, new(0, size.Height), [above, below], near > 0.5f ? [near, 1] : [0, near], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawPaint(paint);
    })
    { Stretches = true, NativeSize = new(8, 1200) };

    static void Punch(SKCanvas canvas, SKSize size, float inset, float corner, float blur = 0)
    {
        using var hole = Brush.Rounded(SKRect.Create(size.Width, size.Height).Inset(inset), corner);
        using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        using var eraser = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.DstOut, MaskFilter = soft };
        canvas.Clear(SKColors.White);
        canvas.DrawPath(hole, eraser);
    }
}
