namespace BV.UI;

public partial class Popup_PromptMessage
{
    public void SetTitle(string text) => frame.Title = text;
    public void SetMessage(string text) => messageText.Text = text;
    public void ClearCancelButton() => cancelButton.RemoveAllListeners();
}
