namespace BV.UI;

public sealed partial class NotificationBar
{
    public bool IsDisplayed() => Enabled;

    public void SetNotificationText(string text) => banner.GetBelow<Label>()!.Text = text;
    public void SetNotificationBackgroundColor(Color color) => banner.GetBelow<Button>()!.Picture = Frames.Plaque(Ramp.Around(color));
}
