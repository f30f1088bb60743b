namespace BV.UI;

/// <summary>A question, or news that must be read. Whatever closes it, but its "Ok", counts as cancelling.</summary>
public partial class Popup_PromptMessage : BaseBrimvalePopup
{
    readonly PopupFrame frame;
    readonly Label messageText = Kit.Paragraph("", Texts.PaperBody);
    Action? onCancel;
    bool okClicked;

    public Popup_PromptMessage() : this("notice") { }

    /// <param name="dangerous">Its deed removes something: the button is red, and Enter does not press it.</param>
    public Popup_PromptMessage(string icon, bool dangerous = false)
    {
        cancelButton = Kit.Button("Cancel", Theme.Plain);
        okButton = Kit.Button("Ok", dangerous ? Theme.Danger : Theme.Go);
        frame = Frame("", cross: false).AddButtons(cancelButton, okButton);
        frame.Body.With(Widgets.Icon(icon, Side.Usual), messageText);
    }

    public Button okButton { get; }
    public Button cancelButton { get; }

    /// <summary>Opens one with both buttons.</summary>
    public static Popup_PromptMessage? Ask(
        string icon, string title, string message, Action onOk, Action? onCancel = null, bool dangerous = false)
    {
        var prompt = PopupManager.PopWindow(() => new Popup_PromptMessage(icon, dangerous));
        prompt?.Initialize(title, message, onOk, onCancel);
        return prompt;
    }

    /// <summary>Opens one with "Ok" alone.</summary>
    /// <param name="then">Runs however it is closed.</param>
    public static Popup_PromptMessage? Tell(string icon, string title, string message, Action? then = null)
    {
        var prompt = Ask(icon, title, message, () => then?.Invoke(), then);
        prompt?.ShowCancelButton(false);
        return prompt;
    }

    public virtual void Initialize(string title, string message, Action? OnOkClicked, Action? OnCancelClicked)
    {
        SetTitleAndMessage(title, message);
        Initialize(OnOkClicked, OnCancelClicked);
    }

    /// <summary>The actions of an earlier question are forgotten.</summary>
    public virtual void Initialize(Action? OnOkClicked, Action? OnCancelClicked)
    {
        okClicked = false;
        onCancel = OnCancelClicked;
        ClearOkButton();
        okButton.Clicked += () =>
        {
            okClicked = true;
            EngineLog.Guard(OnOkClicked);
            Close();
        };
        SetCloseOnCancelClicked(true);
    }

    public void SetCloseOnCancelClicked(bool close)
    {
        cancelButton.Clicked -= Close;
        if (close) cancelButton.Clicked += Close;
    }

    public void SetTitleAndMessage(string title, string message)
    {
        frame.Title = title;
        messageText.Text = message;
    }

    public void ShowCancelButton(bool show) => cancelButton.Active = show;
    public void ClearOkButton() => okButton.RemoveAllListeners();

    protected internal override void OnClosing()
    {
        base.OnClosing();
        if (!okClicked) onCancel?.Invoke();
    }
}
