namespace BV.UI;

public sealed partial class Page_Craft
{
    public void GoToPotionsPanel() => tabs.Current = 1;
}
