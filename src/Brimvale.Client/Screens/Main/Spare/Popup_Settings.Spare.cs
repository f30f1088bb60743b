namespace BV.UI;

public sealed partial class Popup_Settings
{
    /// <summary>Another tile, behind the connections.</summary>
    public SettingsStateButton InstantiateSettingsButton(string entitled, string txt, Color buttonColor, Action? OnClickAction)
    {
        var tile = myCanvas.GetBelow<Grid>()!.Add(new SettingsStateButton("gear", entitled));
        tile.SetTextButton(txt);
        tile.SetColorButton(buttonColor);
        tile.GetButton().Clicked += OnClickAction;
        return tile;
    }
}

public sealed partial class SettingsStateButton
{
    public void SetEntitledButton(string txt) => GetBelow<Label>()!.Text = txt;

    /// <summary>It covers the tile.</summary>
    public Button GetButton() => GetBelow<Button>() ?? Add(new Button { IgnoresLayout = true, Moving = this }.Fill());
}
