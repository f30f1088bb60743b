namespace Brimvale.Engine.Ui;

/// <summary>
/// A text with tags (see <see cref="RichText"/>), painted anew whenever it changes; for numbers that change often there is
/// <see cref="Counter"/>. What is too large for the rectangle is drawn smaller.
/// </summary>
public class Label(string text, TextStyle style, Align align = Align.Center) : Graphic
{
    TextLayout? unbroken, fitted;
    float fittedWidth;
    Picture? partly;
    SpriteSlot slot;

    public string Text { get; set => Change(ref field, value); } = text;
    public TextStyle Style { get; set => Change(ref field, value); } = style;
    public Align Align { get; set => Change(ref field, value); } = align;

    /// <summary>Breaks into lines at the rectangle's width.</summary>
    public bool Wrap { get; set => Change(ref field, value); }

    /// <summary>Where the lines stand in a higher rectangle: 1 at the top, 0 at the bottom.</summary>
    public float VerticalAlign { get; set; } = 0.5f;

    /// <summary>Only so many characters are drawn, each in its final place: for a text that types itself.</summary>
    public int VisibleCharacters
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                partly = null;
            }
        }
    } = int.MaxValue;

    /// <summary>Without the tags.</summary>
    public int CharacterCount => Unbroken.CharacterCount;

    /// <summary>The room that the text needs at the present width.</summary>
    public Vector2 TextSize => LayoutFor(Size.X).Size;

    TextLayout Unbroken => unbroken ??= TextLayout.Of(Text, Style, Align);

    protected override LayoutSize MeasureContent(Axis axis) => axis == Axis.Horizontal
        ? new(0, MathF.Ceiling(Unbroken.Size.X))
        : new(TextSize.Y, TextSize.Y);

    private protected override void Draw(DrawList list, Rect rect)
    {
        if (Text.Length == 0) return;
        var layout = LayoutFor(rect.Width);
        var picture = VisibleCharacters >= layout.CharacterCount ? layout.Picture : partly ??= layout.MakePicture(VisibleCharacters);
        if (slot.Resolve(list, picture, layout.Size) is not { } sprite) return;

        var size = sprite.For.Size;
        size *= Math.Clamp(MathF.Min(rect.Width / size.X, Wrap ? rect.Height / size.Y : 1), 0, 1);
        list.SetColor(Tint);
        list.Add(sprite, list.Cover(sprite, new Rect(rect.Min + (rect.Size - size) * new Vector2(layout.Alignment, VerticalAlign), size)));
    }

    TextLayout LayoutFor(float width)
    {
        width = MathF.Round(width);
        if (fitted is not null && fittedWidth == width) return fitted;
        bool needsWidth = (Wrap && Unbroken.Size.X > width) || Text.Contains("<pos=", StringComparison.Ordinal);
        var layout = needsWidth ? TextLayout.Of(Text, Style, Align, width, Wrap) : Unbroken;
        if (layout != fitted) partly = null;
        fitted = layout;
        fittedWidth = width;
        return layout;
    }

    void Change<T>(ref T stored, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(stored, value))
        {
            stored = value;
            unbroken = null;
            fitted = null;
        }
    }
}
