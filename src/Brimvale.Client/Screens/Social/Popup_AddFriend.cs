namespace BV.UI;

/// <summary>Asks for another player's id. Whoever opens it says what "Ok" does.</summary>
public sealed partial class Popup_AddFriend : BaseBrimvalePopup
{
    const int LongestId = 128;

    public Popup_AddFriend()
    {
        cancelButton = Kit.Button("Cancel", Theme.Plain, Close);
        Frame("Add a friend", cross: false, wide: true).AddButtons(cancelButton, okButton).Body.With(
            Widgets.Icon("add-friend", Side.Usual),
            Kit.Paragraph("Ask your friend for the Drovik ID on his friends page, and enter it here.", Texts.PaperBody),
            FriendIdInputField);
    }

    public TextField FriendIdInputField { get; } = Widgets.TextField("Drovik ID", LongestId).Sized(840, 104);

    public Button okButton { get; } = Kit.Button("Ok", Theme.Go);
    public Button cancelButton { get; }

    public void Initialize(Action onOkClicked)
    {
        okButton.RemoveAllListeners();
        okButton.Clicked += onOkClicked;
    }
}
