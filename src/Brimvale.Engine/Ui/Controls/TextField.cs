using System.Globalization;

namespace Brimvale.Engine.Ui;

/// <summary>
/// One line that the player types. What is typed is shown as text, never as tags. Writing another text notifies, as typing does.
/// </summary>
public class TextField : Image, IPressable
{
    const float CaretWidth = 3, BlinkSeconds = 1.1f, PlaceholderOpacity = .45f;

    readonly RectNode view;
    readonly Label label, placeholder;
    readonly Image caret;
    string text = "";
    TextLayout layout;
    int caretIndex;
    float sinceEdit;

    public TextField(Picture? picture, TextStyle style, string placeholder = "", float margin = 24) : base(picture)
    {
        view = Add(new RectNode { Clips = true }.Fill(margin, 0, margin, 0));
        this.placeholder = view.Add(new Label(placeholder, style, Align.Start) { Opacity = PlaceholderOpacity });
        label = view.Add(new Label("", style, Align.Left).Fitted(Point.Left));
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

    public string Text
    {
        get => text;
        set => Replace(0, text.Length, value);
    }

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

    CursorShape IPressable.Cursor => CursorShape.TextBar;

    void IPressable.Press(Vector2 pixel)
    {
        BeginEditing();
        int characters = layout.CharacterAt(label.ToLocal(pixel).X);
        MoveCaret(text.EnumerateRunes().Take(characters).Sum(rune => rune.Utf16SequenceLength));
    }

    void IPressable.Release(bool tapped) { }

    protected override void OnActiveChanged()
    {
        if (!ActiveInTree && IsEditing) UiSystem.Current.Focus = null;
    }

    protected override void Step(float realSeconds)
    {
        if (IsEditing && UiSystem.Current.TakesInput) ReadKeys();
        sinceEdit += realSeconds;
        caret.Active = IsEditing && sinceEdit % BlinkSeconds < BlinkSeconds / 2;
        placeholder.Active = text.Length == 0;

        // A long text slides so that the caret stays in view.
        float room = view.Size.X - 2 * CaretWidth, x = caret.AnchoredPosition.X, spare = room - layout.Size.X;
        float shift = Math.Clamp(label.AnchoredPosition.X - CaretWidth, -x, MathF.Max(-x, room - x));
        label.AnchoredPosition = new(CaretWidth + (spare >= 0 ? layout.IsRightToLeft ? spare : 0 : Math.Clamp(shift, spare, 0)), 0);
    }

    void ReadKeys()
    {
        if (Input.IsHeld(Key.Control) && Input.WasTyped(Key.V)) Replace(caretIndex, caretIndex, Platform.Clipboard.Text);
        else if (Input.Text.Length > 0) Replace(caretIndex, caretIndex, Input.Text);

        if (Input.WasTyped(Key.Backspace)) Replace(Previous, caretIndex, "");
        if (Input.WasTyped(Key.Delete)) Replace(caretIndex, Next, "");
        if (Input.WasTyped(Key.Left)) MoveCaret(layout.IsRightToLeft ? Next : Previous);
        if (Input.WasTyped(Key.Right)) MoveCaret(layout.IsRightToLeft ? Previous : Next);
        if (Input.WasPressed(Key.Home)) MoveCaret(0);
        if (Input.WasPressed(Key.End)) MoveCaret(text.Length);
        if (Input.WasPressed(Key.Escape) || Input.WasPressed(Key.Enter)) EndEditing();
        if (Input.WasPressed(Key.Enter)) Submitted?.Invoke(text);
    }

    // The caret steps over what reads as one character, however many codes that takes.
    int Next => caretIndex + StringInfo.GetNextTextElementLength(text, caretIndex);
    int Previous => StringInfo.ParseCombiningCharacters(text).LastOrDefault(start => start < caretIndex);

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

    void MoveCaret(int index)
    {
        (caretIndex, sinceEdit) = (index, 0);
        caret.AnchoredPosition = new(layout.CaretX(text[..index].EnumerateRunes().Count()), 0);
    }
}
