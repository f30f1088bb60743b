using KYR.Online;

namespace BV.UI;

/// <summary>The player's own id, by which friends find him. A click copies it.</summary>
public sealed class UserIdButton : Button
{
    readonly Label userIdText = new("", Texts.PaperSmall, Align.Left);

    public UserIdButton() : base(Frames.Field, Popup_Settings.CopyUserIDToClipboard)
    {
        Name = "Copy ID";
        PressedScale = 0.98f;
        this.Sized(0, Side.Small)
            .With(new Row(Gap.Tight) { Padding = new(Gap.Usual, 0) }.With(userIdText.Stretched(), Widgets.Icon("copy", 72)));
    }

    public void Refresh() =>
        userIdText.Text = $"Drovik ID: {RichText.Neutralise(OnlineServicesInterface.Instance.GetUserId() ?? "")}";
}
