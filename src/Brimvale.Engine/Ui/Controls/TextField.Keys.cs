using System.Globalization;

namespace Brimvale.Engine.Ui;

public partial class TextField
{
    // The caret steps over what reads as one character, however many codes that takes.
    int Next => caretIndex + StringInfo.GetNextTextElementLength(text, caretIndex);
    int Previous => StringInfo.ParseCombiningCharacters(text).LastOrDefault(start => start < caretIndex);

    bool HasSelection => caretIndex != anchorIndex;

    void ReadKeys()
    {
        if (Input.Text.Length > 0) Type(Input.Text);
        // Some keyboards write letters with Control and Alt together.
        if (Input.IsHeld(Key.Control) && !Input.IsHeld(Key.Alt)) ReadShortcuts();

        if (Input.WasTyped(Key.Backspace)) Replace(HasSelection ? SelectionStart : Previous, SelectionEnd, "");
        if (Input.WasTyped(Key.Delete)) Replace(SelectionStart, HasSelection ? SelectionEnd : Next, "");

        bool selecting = Input.IsHeld(Key.Shift);
        if (Input.WasTyped(Key.Left)) StepCaret(forward: layout.IsRightToLeft, selecting);
        if (Input.WasTyped(Key.Right)) StepCaret(forward: !layout.IsRightToLeft, selecting);
        if (Input.WasPressed(Key.Home)) MoveCaret(0, selecting);
        if (Input.WasPressed(Key.End)) MoveCaret(text.Length, selecting);

        if (Input.WasPressed(Key.Escape) || Input.WasPressed(Key.Enter)) EndEditing();
        if (Input.WasPressed(Key.Enter)) Submitted?.Invoke(text);
    }

    void ReadShortcuts()
    {
        if (Input.WasPressed(Key.A)) SelectAll();
        if (HasSelection && (Input.WasPressed(Key.C) || Input.WasPressed(Key.X))) Platform.Clipboard.Text = Selection;
        if (Input.WasPressed(Key.X)) Type("");
        if (Input.WasTyped(Key.V)) Type(Platform.Clipboard.Text);
    }

    void Type(string typed) => Replace(SelectionStart, SelectionEnd, typed);

    void StepCaret(bool forward, bool selecting)
    {
        if (HasSelection && !selecting) MoveCaret(forward ? SelectionEnd : SelectionStart);
        else MoveCaret(forward ? Next : Previous, selecting);
    }
}
