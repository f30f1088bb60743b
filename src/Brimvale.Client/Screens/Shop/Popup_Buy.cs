using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>Shows what an offer is, and what it costs. It checks nothing and buys nothing: who opened it gets the offer back.</summary>
public class Popup_Buy : BaseBrimvalePopup
{
    readonly OfferBase currentOffer;
    readonly Action<OfferBase> buy;
    bool isWanted;

    public Popup_Buy(OfferBase offer, Action<OfferBase> buy) : this(offer, buy, AddOffer) { }

    /// <param name="addOffer">Shows it in the pop-up's body.</param>
    protected Popup_Buy(OfferBase offer, Action<OfferBase> buy, Action<Column, OfferBase> addOffer)
    {
        currentOffer = offer;
        this.buy = buy;
        var frame = Frame(offer.Presentation?.Title ?? "", wide: true);
        var data = Page_Shop.BuildOfferData(offer, null);
        addOffer(frame.Body, offer);
        frame.AddButtons(Kit.PriceButton(data.Tag, Theme.Go, OnButtonClicked, ButtonSize.Large).Dimmed(!data.IsForSale));
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        // Not before: what the purchase opens must not find this one on top of it.
        if (isWanted) buy(currentOffer);
    }

    protected static Row Showcase(OfferBase offer, params ReadOnlySpan<RectNode> facts) =>
        Kit.Showcase(offer.Presentation?.Image?.ResourcesPath ?? "gift", UI_ShopButton.GroundOf(offer), 0, facts);

    void OnButtonClicked()
    {
        isWanted = true;
        Close();
    }

    static void AddOffer(Column body, OfferBase offer)
    {
        var chest = OnlineServicesInterface.Instance.GameAssetsService.GetChestData(offer switch
        {
            ChestOffer any => Shop.GetAppropriateChestDataId(any),
            Bundle bundle => bundle.ChestDataID,
            _ => ChestOfferBase.NoChest,
        });
        body.Add(Showcase(offer, [.. FactsOf(offer, chest)]));
        if (chest is null) return;
        PossibleLoot.AddTo(body, chest);
        Screen_ChestOpening.Prepare(chest);
    }

    static IEnumerable<RectNode> FactsOf(OfferBase offer, ChestData? chest)
    {
        if (offer is Bundle { BVCurrencyAmount: { Amount: > 0 } money })
            yield return new StatRow(Page_Shop.IconOf(money.BVCurrency), $"{money.BVCurrency}", $"{money.Amount}");
        if (chest is not null)
            yield return new StatRow("helmet", "Pieces of equipment", PossibleLoot.DrawCount(chest));
        else
            yield return new Label(UI_ShopButton.AmountOf(offer), Texts.Display);
        if (offer.Presentation?.Description is { Length: > 0 } description) yield return Kit.Paragraph(description, Texts.Body);
    }
}
