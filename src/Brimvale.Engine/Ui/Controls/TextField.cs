using System.Globalization;

namespace Brimvale.Engine.Ui;

/// <summary>
/// One line that the player types. What is typed is shown as text, never as tags. Writing another text notifies, as typing does.
/// </summary>
public partial class TextField : Image, IPressable, IDraggable
{
    const float CaretWidth = 3, BlinkSeconds = 1.1f, PlaceholderOpacity = 0.45f, SelectionOpacity = 0.28f, DoubleClickSeconds = 0.35f;

    readonly RectNode view;
    readonly Label label;
    readonly Image caret, highlight;
    string text = "";
    TextLayout layout;
    float sinceEdit, lastPress = float.NegativeInfinity;

    /// <summary>The selection lies between these two.</summary>
    int caretIndex, anchorIndex;

    public TextField(Picture? picture, TextStyle style, string placeholder = "", float margin = 24) : base(picture)
    {
        view = Add(new RectNode { Clips = true }.Fill(margin, 0, margin, 0));
        Placeholder = view.Add(new Label(placeholder, style, Align.Start) { Opacity = PlaceholderOpacity });
        label = view.Add(new Label("", style, Align.Left).Fitted(Point.Left));
        highlight = label.Add(new Image(Picture.Solid) { Tint = style.Color.WithAlpha(SelectionOpacity) }.Hidden());
        caret = label.Add(
            new Image(Picture.Solid) { Tint = style.Color }.Centered(Point.Left, 0, 0, CaretWidth, style.Size * 1.1f).Hidden());
        layout = TextLayout.Of("", style);
    }

    public event Action<string>? Changed;

    /// <summary>The field lost the keys, by Enter, Escape or a press elsewhere.</summary>
    public event Action<string>? EditEnded;

    /// <summary>Enter was pressed; after <see cref="EditEnded"/>.</summary>
    public event Action<string>? Submitted;

    /// <summary>0: none.</summary>
    public int CharacterLimit { get; set; }
    public bool IsEditing => UiSystem.Current.Focus == this;
    public Label Placeholder { get; }
    public string Selection => text[SelectionStart..SelectionEnd];

    public string Text
    {
        get => text;
        set => Replace(0, text.Length, value);
    }

    int SelectionStart => Math.Min(caretIndex, anchorIndex);
    int SelectionEnd => Math.Max(caretIndex, anchorIndex);

    public void BeginEditing()
    {
        if (IsEditing) return;
        UiSystem.Current.Focus?.EndEditing();
        UiSystem.Current.Focus = this;
        MoveCaret(text.Length);
    }

    public void EndEditing()
    {
        if (!IsEditing) return;
        UiSystem.Current.Focus = null;
        EditEnded?.Invoke(text);
    }

    public void SelectAll()
    {
        MoveCaret(0);
        MoveCaret(text.Length, selecting: true);
    }

    CursorShape IPressable.Cursor => CursorShape.TextBar;

    void IPressable.Press(Vector2 pixel)
    {
        BeginEditing();
        if (Time.RealNow - lastPress < DoubleClickSeconds && IndexAt(pixel) == caretIndex) SelectAll();
        else MoveCaret(IndexAt(pixel), Input.IsHeld(Key.Shift));
        lastPress = Time.RealNow;
    }

    void IPressable.Release(bool tapped) { }
    bool IDraggable.TakesDrag(Vector2 movement) => MathF.Abs(movement.X) > MathF.Abs(movement.Y);
    void IDraggable.BeginDrag() { }
    void IDraggable.Drag(Vector2 pixel, Vector2 movement) => MoveCaret(IndexAt(pixel), selecting: true);
    void IDraggable.EndDrag(Vector2 unitsPerSecond) { }

    protected override void OnActiveChanged()
    {
        if (!ActiveInTree && IsEditing) UiSystem.Current.Focus = null;
    }

    protected override void Step(float realSeconds)
    {
        if (IsEditing && UiSystem.Current.TakesInput) ReadKeys();
        sinceEdit += realSeconds;
        caret.Active = IsEditing && sinceEdit % BlinkSeconds < BlinkSeconds / 2;
        highlight.Active = IsEditing && caretIndex != anchorIndex;
        Placeholder.Active = text.Length == 0;

        // A long text slides so that the caret stays in view.
        float room = view.Size.X - 2 * CaretWidth, x = caret.AnchoredPosition.X, spare = room - layout.Size.X;
        float shift = Math.Clamp(label.AnchoredPosition.X - CaretWidth, -x, MathF.Max(-x, room - x));
        label.AnchoredPosition = new(CaretWidth + (spare >= 0 ? layout.IsRightToLeft ? spare : 0 : Math.Clamp(shift, spare, 0)), 0);
    }

    void Replace(int from, int to, string typed)
    {
        typed = string.Concat(typed.Where(character => !char.IsControl(character)));
        int room = CharacterLimit > 0 ? Math.Max(0, CharacterLimit - (text.Length - (to - from))) : int.MaxValue;
        if (typed.Length > room) typed = typed[..StringInfo.ParseCombiningCharacters(typed).Last(start => start <= room)];

        string before = text;
        text = text[..from] + typed + text[to..];
        label.Text = RichText.Neutralise(text);
        layout = TextLayout.Of(label.Text, label.Style);
        MoveCaret(from + typed.Length);
        if (text != before) Changed?.Invoke(text);
    }

    void MoveCaret(int index, bool selecting = false)
    {
        caretIndex = index;
        anchorIndex = selecting ? anchorIndex : index;
        sinceEdit = 0;
        float x = XOf(caretIndex), anchorX = XOf(anchorIndex);
        caret.AnchoredPosition = new(x, 0);
        highlight.At(Point.Left, MathF.Min(x, anchorX), 0, MathF.Abs(x - anchorX), caret.SizeDelta.Y);
    }

    float XOf(int index) => layout.CaretX(text[..index].EnumerateRunes().Count());

    int IndexAt(Vector2 pixel) =>
        text.EnumerateRunes().Take(layout.CharacterAt(label.ToLocal(pixel).X)).Sum(rune => rune.Utf16SequenceLength);
}
