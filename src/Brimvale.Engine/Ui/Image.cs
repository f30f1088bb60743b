namespace Brimvale.Engine.Ui;

public enum FillMode
{
    /// <summary>From the left. A picture with borders gets shorter, so that a bar keeps its round end; any other is cut.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Radial,

    /// <summary>Counter-clockwise from the top: as the amount falls the edge runs like a clock's hand, as in a cool-down.</summary>
    RadialBack,
}

/// <summary>Shows a picture: painted for the node's size, or stretched between its borders if it has some.</summary>
public partial class Image(Picture? picture = null) : Graphic
{
    SpriteSlot slot;

    /// <summary>Null: nothing is drawn.</summary>
    public Picture? Picture { get; set; } = picture;

    /// <summary>Shown in place of <see cref="Picture"/> while it is set.</summary>
    public Picture? Override { get; set; }
    public bool Grey { get; set; }

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive { get; set; }

    /// <summary>Keeps the proportions of the picture's native size, in the middle of the rectangle.</summary>
    public bool KeepsAspect { get; set; }

    public FillMode FillMode { get; set; }
    public float FillAmount { get; set => field = value > 0 ? MathF.Min(1, value) : 0; } = 1;

    Picture? Shown => Override ?? Picture;

    protected override LayoutSize MeasureContent(Axis axis) => new(0, Shown is { Border: 0 } whole ? whole.NativeSize[(int)axis] : 0);

    private protected override void Draw(DrawList list, Rect rect)
    {
        if (Shown is not { } picture || rect.Width <= 0 || rect.Height <= 0) return;
        if (KeepsAspect)
        {
            var size = picture.NativeSize * MathF.Min(rect.Width / picture.NativeSize.X, rect.Height / picture.NativeSize.Y);
            rect = new(rect.Center - size / 2, size);
        }
        var paintedSize = picture.Border > 0 ? new(2 * picture.Border + picture.Core)
            : picture.Stretches ? picture.NativeSize : Vector2.Round(rect.Size);
        if (slot.Resolve(list, picture, paintedSize, Grey) is not { } sprite || FillAmount == 0 || Tint.a <= 0) return;

        list.SetColor(Tint, Additive);
        if (sprite.For.Picture.Border > 0) DrawSliced(list, sprite, rect);
        else if (picture is { Stretches: true, Bleed: 0 } && FillAmount == 1) DrawStretched(list, sprite, rect);
        else DrawWhole(list, sprite, list.Cover(sprite, rect));
    }

    Vector2 FilledShare => FillMode == FillMode.Vertical ? new(1, FillAmount) : new(FillAmount, 1);

    void DrawWhole(DrawList list, Sprite sprite, Rect target)
    {
        if (FillAmount < 1 && FillMode == FillMode.Radial) list.AddPie(sprite, target, 0, FillAmount);
        else if (FillAmount < 1 && FillMode == FillMode.RadialBack) list.AddPie(sprite, target, 1 - FillAmount, 1);
        else list.Add(sprite, target with { Size = target.Size * FilledShare }, new Rect(Vector2.Zero, FilledShare));
    }

    /// <summary>To the very pixel, so that it neither overlaps its neighbours nor leaves a line between them.</summary>
    static void DrawStretched(DrawList list, Sprite sprite, Rect rect)
    {
        var edge = new Vector2(0.5f / sprite.Width, 0.5f / sprite.Height);
        list.Add(sprite, Rect.Between(list.Snap(rect.Min), list.Snap(rect.Max)), Rect.Between(edge, Vector2.One - edge));
    }

    void DrawSliced(DrawList list, Sprite sprite, Rect rect)
    {
        var picture = sprite.For.Picture;
        var outer = (rect with { Size = rect.Size * FilledShare }).Grow(picture.Bleed);
        float border = picture.Border + picture.Bleed, share = border * sprite.For.Scale / sprite.Width;
        float edge = 0.5f / sprite.Width; // From the middle of the outermost pixels: a flat colour must not fade at its rim.

        // The borders shrink together when the node is too small for them.
        var inset = Vector2.Min(new(border), outer.Size / 2);
        ReadOnlySpan<Vector2> cuts =
            [list.Snap(outer.Min), list.Snap(outer.Min + inset), list.Snap(outer.Max - inset), list.Snap(outer.Max)];
        ReadOnlySpan<float> shares = [edge, share, 1 - share, 1 - edge];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var target = new Rect(cuts[column].X, cuts[row].Y, cuts[column + 1].X - cuts[column].X, cuts[row + 1].Y - cuts[row].Y);
                if (target.Width > 0 && target.Height > 0 && !(picture.IsFrame && row == 1 && column == 1))
                    list.Add(sprite, target, Rect.Between(new(shares[column], shares[row]), new(shares[column + 1], shares[row + 1])));
            }
        }
    }
}
