using BV.UI;

namespace KYR;

/// <summary>A dialog with any choices. Its texts are keys of <see cref="Localization"/>, and a choice does not close it.</summary>
public class BasePopupDialog : PopupBaseWindow
{
    public const string no = "No", yes = "Yes", ok = "Ok", cancel = "Cancel";

    readonly Button blockerImage = Widgets.Dimmer();
    readonly Label message = Kit.Paragraph("", Texts.PaperBody);
    Action<int>? onClick;

    public BasePopupDialog()
    {
        Frame = myCanvas.With(blockerImage).Add(new PopupFrame("", Dismiss));
        Frame.Body.Add(message);
        blockerImage.Interactable = false;
        myCanvas.Attach(new WindowAnimator(PopupMotion.Opening, PopupMotion.Closing, value => PopupMotion.Show(value, myCanvas, Frame)));
    }

    public Button[] buttons { get; private set; } = [];

    protected PopupFrame Frame { get; }

    /// <param name="onCloseAction">Runs once it has closed, by whatever means.</param>
    public static void ShowInfo(string title, string message, Action? onCloseAction = null)
    {
        if (PopupManager.PopWindow<BasePopupDialog>() is not { } dialog) return;
        dialog.Init(_ => dialog.Close(), title, message, ok);
        dialog.Node.WhenOver(() => onCloseAction?.Invoke());
    }

    /// <param name="onClick">Gets the index of the choice, or -1 for the cross.</param>
    /// <param name="choices">"Yes" and "Ok" are green.</param>
    public virtual void Init(Action<int> onClick, string title, string message, params string[] choices)
    {
        ArgumentOutOfRangeException.ThrowIfZero(choices.Length);
        this.onClick = onClick;
        Node.Name = title;
        Frame.Title = Localization.Localize(title);
        SetText(this.message, message);
        this.message.Active = message != "";
        buttons = [.. choices.Select((choice, i) =>
            Kit.Button(Localization.Localize(choice), choice is yes or ok ? Theme.Go : Theme.Plain, () => this.onClick?.Invoke(i)))];
        Frame.ClearButtons().AddButtons(buttons);
    }

    public virtual void SetText(Node o, string text) => o.GetBelow<Label>(includeInactive: true)?.Text = Localization.Localize(text);

    public void SetButtonsInteractable(bool interactable, params ReadOnlySpan<int> buttonIndices)
    {
        foreach (int index in buttonIndices) buttons[index].Dimmed(!interactable);
    }

    public void SetBlockerInteractable(bool interactable) => blockerImage.Touchable = interactable;

    protected internal override void OnClosing()
    {
        onClick = null;
        base.OnClosing();
    }

    void Dismiss()
    {
        onClick?.Invoke(-1);
        Close();
    }
}

public sealed class TMPPopupDialog : BasePopupDialog
{
    public override void SetText(Node o, string text)
    {
        EngineLog.Warning(nameof(TMPPopupDialog));
        base.SetText(o, text);
    }
}
