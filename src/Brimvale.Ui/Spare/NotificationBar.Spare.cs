namespace BV.UI;

public sealed partial class NotificationBar
{
    public bool IsDisplayed() => Enabled;
}
