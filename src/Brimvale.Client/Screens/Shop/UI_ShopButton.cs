using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>One thing on a shelf. It only shows it and passes taps on.</summary>
public abstract class UI_ShopButton(RectNode thing, Ramp ground, Price price, string amount = "", string title = "", Action? clicked = null)
    : OfferCard(thing, ground, price, amount, title, clicked)
{
    static readonly Ramp Teal = Theme.Materials["teal"], Crimson = Theme.Materials["crimson"], Moss = Theme.Materials["moss"],
        Navy = Theme.Materials["navy"];

    /// <summary>It is named by its short code, since pictures and titles repeat.</summary>
    protected UI_ShopButton(OfferBase offer, Page_Shop.OfferUIData data, string amount = "", string title = "") : this(
        Widgets.Icon(data.sprite ?? "gift", title == "" ? 204 : 176), GroundOf(offer), data.Tag, amount, title, data.onClickAction) =>
        Name = offer.ShortCode ?? "";

    /// <param name="data">From <see cref="Page_Shop.BuildOfferData"/>.</param>
    public static UI_ShopButton Make(OfferBase offer, Page_Shop.OfferUIData data, bool soldOut = false) => (offer switch
    {
        ChestOffer chest => (UI_ShopButton)new UI_ShopButton_Chest(chest, data),
        BVCurrencyOffer money => new UI_ShopButton_Currency(money, data),
        KeyOffer keys => new UI_ShopButton_Key(keys, data),
        _ => new UI_ShopButton_Resource(offer, data),
    }).Barred(soldOut ? "Sold out" : data.IsForSale ? null : data.Tag.Text);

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
}

public sealed class UI_ShopButton_Chest(ChestOffer offer, Page_Shop.OfferUIData data)
    : UI_ShopButton(offer, data, title: offer.Presentation?.Title ?? "");

public sealed class UI_ShopButton_Currency(BVCurrencyOffer offer, Page_Shop.OfferUIData data)
    : UI_ShopButton(offer, data, Topbar.FormatCurrency(offer.Amount));

public sealed class UI_ShopButton_Key(KeyOffer offer, Page_Shop.OfferUIData data)
    : UI_ShopButton(offer, data, $"x{Topbar.FormatCurrency(offer.Amount)}");

/// <summary>Resources, or the shards of a set.</summary>
public sealed class UI_ShopButton_Resource(OfferBase offer, Page_Shop.OfferUIData data)
    : UI_ShopButton(offer, data, $"x{Topbar.FormatCurrency(offer.GetOfferAmount())}");
