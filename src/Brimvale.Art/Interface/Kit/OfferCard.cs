/*
 * Builds an offer as a single button: the card takes the click, and the price tag on it is only
 * for show.
 */
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>One thing for sale. The whole card is the button, its price included.</summary>
public class OfferCard : Button
{
    const float Width = 316, Height = 344;

    public OfferCard(RectNode thing, Ramp color, Price price, string amount = "", string title = "", Action? clicked = null)
        : base(Fittings.Card(color), clicked)
    {
        // Prices compare by value, so any "Free" without a currency gets the Play colour.
        var tag = Kit.PriceButton(price, price == Price.Free ? Theme.Play : Theme.Plain)
            .Strip(Point.Bottom, Widgets.TouchSize, Gap.Tight, margin: Gap.Tight);
        tag.Touchable = false;
        // A price button otherwise fits its width to its face; here the strip sets it.
        tag.Fit = Fit.None;
        Name = title == "" ? thing.Name : title;
        // With a title the thing hangs 30 units lower, to leave it room.
        this.Sized(Width, Height).With(
            thing.Centered(Point.Top, 0, title == "" ? -120 : -150, thing.SizeDelta.X, thing.SizeDelta.Y),
            new Label(title, Texts.Heading).Strip(Point.Top, 50, -14, 20),
            new Label(amount, Texts.Title, Align.Right).Strip(Point.Bottom, 68, 104, Gap.Usual),
            tag);
    }
}
