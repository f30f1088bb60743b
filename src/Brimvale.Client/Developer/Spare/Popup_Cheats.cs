namespace BV.UI;

/// <summary>A place for cheats among the pop-ups. There are none in it, so it closes as soon as it has opened.</summary>
public sealed class Popup_Cheats : BaseBrimvalePopup
{
    public Popup_Cheats() => Frame("Cheats");

    protected override void OnOpening()
    {
        base.OnOpening();
        Close();
    }
}
