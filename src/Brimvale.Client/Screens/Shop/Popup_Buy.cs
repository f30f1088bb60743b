using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>Shows what an offer is, and what it costs. It checks nothing and buys nothing: who opened it gets the offer back.</summary>
public sealed class Popup_Buy : BaseBrimvalePopup
{
    readonly OfferBase currentOffer;
    readonly Action<OfferBase> buy;
    bool isWanted;

    public Popup_Buy(OfferBase offer, Action<OfferBase> buy)
    {
        (currentOffer, this.buy) = (offer, buy);
        var (frame, data) = (Frame(offer.Presentation?.Title ?? "", wide: true), Page_Shop.BuildOfferData(offer, null));
        var chest = OnlineServicesInterface.Instance.GameAssetsService.GetChestData(offer switch
        {
            ChestOffer any => Shop.GetAppropriateChestDataId(any),
            Bundle bundle => bundle.ChestDataID,
            _ => ChestOfferBase.NoChest,
        });
        frame.Body.Add(Kit.Showcase(data.sprite ?? "gift", UI_ShopButton.GroundOf(offer), 0, [.. FactsOf(offer, chest)]));
        if (chest is not null)
        {
            ChestContent.AddTo(frame.Body, chest);
            Screen_ChestOpening.Prepare(chest);
        }
        frame.AddButtons(Kit.PriceButton(data.Tag, Theme.Go, OnButtonClicked, ButtonSize.Large));
    }

    protected internal override void OnClosed()
    {
        base.OnClosed();
        // Not before: what the purchase opens must not find this one on top of it.
        if (isWanted) buy(currentOffer);
    }

    void OnButtonClicked()
    {
        isWanted = true;
        Close();
    }

    static IEnumerable<RectNode> FactsOf(OfferBase offer, ChestData? chest)
    {
        if (offer is Bundle { BVCurrencyAmount: { Amount: > 0 } money })
            yield return new StatRow(Page_Shop.IconOf(money.BVCurrency), $"{money.BVCurrency}", $"{money.Amount}");
        if (chest is not null)
            yield return new StatRow("helmet", "Pieces of equipment", ChestContent.DrawCount(chest));
        else
            yield return new Label(UI_ShopButton.AmountOf(offer), Texts.Display);
        if (offer.Presentation?.Description is { Length: > 0 } description) yield return Kit.Paragraph(description, Texts.Body);
    }
}
