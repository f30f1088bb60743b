namespace BV.UI;

/// <summary>Shields the screen while an answer is pending. Whoever waits closes it, or else its life time does.</summary>
public class Popup_WaitingMessage : BaseBrimvalePopup
{
    readonly Label titleText, messageText = Kit.Paragraph("", Texts.Body);
    float maxLifeTime, timer;

    public Popup_WaitingMessage()
    {
        closeOnBackButton = false;
        titleText = Mount(Kit.Waiting("")).With(messageText).GetBelow<Label>()!;
    }

    protected override bool ClosesWhileOpening => true;

    /// <inheritdoc cref="Initialize"/>
    public static Popup_WaitingMessage? Show(string title, string message, float maxLifeTime)
    {
        var waiting = PopupManager.PopWindow<Popup_WaitingMessage>();
        waiting?.Initialize(title, message, maxLifeTime);
        return waiting;
    }

    /// <param name="maxLifeTime">Seconds; 0: it stays until it is closed.</param>
    public virtual void Initialize(string title, string message, float maxLifeTime)
    {
        this.maxLifeTime = maxLifeTime;
        timer = 0;
        SetTitleAndMessage(title, message);
    }

    public void SetTitle(string text)
    {
        titleText.Text = text;
        titleText.Active = text != "";
    }

    public void SetMessage(string text)
    {
        messageText.Text = text;
        messageText.Active = text != "";
    }

    public void SetTitleAndMessage(string title, string message)
    {
        SetTitle(title);
        SetMessage(message);
    }

    // An answer often comes at once, and two more sounds would only blur those of the button and of what was bought.
    protected override void PlayOnOpenedSFX() { }
    protected override void PlayOnClosedSFX() { }

    protected override void Step()
    {
        if (maxLifeTime > 0 && (timer += Time.Delta) > maxLifeTime) Close();
    }
}
