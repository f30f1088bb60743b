using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>One offer on a shelf. It only shows it and passes taps on.</summary>
public static class UI_ShopButton
{
    static readonly Ramp Teal = Theme.Materials["teal"], Crimson = Theme.Materials["crimson"], Moss = Theme.Materials["moss"],
        Navy = Theme.Materials["navy"];

    /// <summary>It is named by its short code, since pictures and titles repeat.</summary>
    /// <param name="data">From <see cref="Page_Shop.BuildOfferData"/>.</param>
    public static Button Make(OfferBase offer, Page_Shop.OfferUIData data, bool soldOut = false)
    {
        var title = offer is ChestOffer ? offer.Presentation?.Title ?? "" : "";
        var card = Kit.OfferCard(data.sprite ?? "gift", GroundOf(offer), data.Tag, AmountOf(offer), title, data.onClickAction);
        card.Name = offer.ShortCode ?? "";
        return card.Barred(soldOut ? "Sold out" : data.IsForSale ? null : data.Tag.Text);
    }

    /// <summary>A thing lies on its rarity's ground wherever it is shown, and each currency has one of its own.</summary>
    public static Ramp GroundOf(OfferBase offer) => offer switch
    {
        ResourceOffer lot => OnlineServicesInterface.Instance.GameAssetsService.GetResource(lot.ResourceId)?.Rarity.Ramp ?? Teal,
        ShardOffer shards =>
            SingletonBVAPI.API.objectMapper.SafeGet<EquipmentSetData>(shards.EquipmentSetID)?.EquipmentSetBaseRarity.Ramp ?? Teal,
        BVCurrencyOffer { CurrencyType: BVCurrencyType.Crystal } => Navy,
        BVCurrencyOffer => Moss,
        KeyOffer or Bundle => Crimson,
        _ => Teal,
    };

    /// <summary>Money is counted, things are multiplied, and a chest speaks for itself.</summary>
    public static string AmountOf(OfferBase offer) => offer switch
    {
        ChestOfferBase or Bundle => "",
        BVCurrencyOffer money => Topbar.FormatCurrency(money.Amount),
        _ => $"x{Topbar.FormatCurrency(offer.GetOfferAmount())}",
    };
}
