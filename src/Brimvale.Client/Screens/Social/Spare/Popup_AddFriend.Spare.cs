namespace BV.UI;

public sealed partial class Popup_AddFriend
{
    public void ShowCancelButton(bool show) => cancelButton.Active = show;
    public void ClearOkButton() => okButton.RemoveAllListeners();
    public void ClearCancelButton() => cancelButton.RemoveAllListeners();

    public void SetCloseOnCancelClicked(bool close)
    {
        cancelButton.Clicked -= Close;
        if (close) cancelButton.Clicked += Close;
    }
}
