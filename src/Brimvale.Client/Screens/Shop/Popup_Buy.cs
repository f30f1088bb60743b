using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>Shows what an offer is, and what it costs. It checks nothing and buys nothing: who opened it gets the offer back.</summary>
public abstract class Popup_Buy : BaseBrimvalePopup
{
    readonly OfferBase currentOffer;
    bool isWanted;

    protected Popup_Buy(OfferBase offer)
    {
        currentOffer = offer;
        var buyButton = new UI_BuyButton(OnButtonClicked);
        buyButton.SetPrice(offer);
        Body = Frame(offer.Presentation?.Title ?? "", wide: true).AddButtons(buyButton).Body;
    }

    /// <summary>Gets the offer once this has closed.</summary>
    public Action<OfferBase>? OnBuyButtonClicked { get; set; }

    protected Column Body { get; }

    public static Popup_Buy For(OfferBase offer) => offer switch
    {
        ChestOffer chest => new Popup_BuyChest(chest),
        Bundle bundle => new Popup_BuyBundleChestOnly(bundle),
        BVCurrencyOffer money => new Popup_BuyCurrency(money),
        _ => new Popup_BuyResource(offer),
    };

    protected override void OnClosed()
    {
        base.OnClosed();
        // Not before: what the purchase opens must not find this one on top of it.
        if (isWanted) OnBuyButtonClicked?.Invoke(currentOffer);
    }

    /// <summary>The thing itself, and beside it the facts and what the shopkeeper says of it.</summary>
    /// <param name="icon">Null: the offer's own.</param>
    protected Row AddShowcase(string? icon = null, params ReadOnlySpan<RectNode> facts)
    {
        var presentation = currentOffer.Presentation;
        RectNode[] words = presentation?.Description is { Length: > 0 } description ? [Kit.Paragraph(description, Texts.Body)] : [];
        return Body.Add(Kit.Showcase(
            icon ?? presentation?.Image?.ResourcesPath ?? "gift", UI_ShopButton.GroundOf(currentOffer), 0, [.. facts, .. words]));
    }

    void OnButtonClicked()
    {
        isWanted = true;
        Close();
    }
}
