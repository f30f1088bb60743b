namespace BV.UI;

/// <summary>A place for cheats among the pop-ups. There are none in it, so it closes as soon as it opens.</summary>
public sealed class Popup_Cheats : BaseBrimvalePopup
{
    public Popup_Cheats() => Frame("Cheats");

    protected override bool ClosesWhileOpening => true;

    protected override void OnOpening()
    {
        base.OnOpening();
        Close();
    }
}
