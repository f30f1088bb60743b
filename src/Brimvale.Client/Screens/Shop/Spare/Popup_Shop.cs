namespace BV.UI;

/// <summary>A stall among the pop-ups. Nothing lies on it yet: <see cref="Page_Shop"/> has all that is sold.</summary>
public sealed class Popup_Shop : BaseBrimvalePopup
{
    public Popup_Shop() => Frame("Shop").Body.With(
        Widgets.Icon("shop", Side.Large), Kit.Paragraph("There is nothing for sale here.", Texts.PaperHeading));
}

/// <summary>Room for an offer to paying players. There is none.</summary>
public sealed class PremiumPopup : PopupBaseWindow
{
    public PremiumPopup()
    {
        var frame = new PopupFrame("Premium", Close);
        frame.Body.With(
            Widgets.Icon("crown", Side.Large),
            Kit.Paragraph("There is nothing for sale here.\nAll heroes play the same game.", Texts.PaperHeading));
        myCanvas.With(Widgets.Dimmer(), frame);
    }
}
