using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

// What the page, its pop-ups and other screens show of an offer.
public sealed partial class Page_Shop
{
    /// <param name="price">Empty: it is free. Null: it is not for sale, as anything for real money where there is no store.</param>
    /// <param name="sprite">An icon's name.</param>
    /// <param name="currencySprite">Null for what is free or costs real money.</param>
    /// <param name="periodicOfferState">Null unless the offer comes back some time after it was taken.</param>
    public readonly record struct OfferUIData(
        string? price, string? sprite, string? currencySprite, Action? onClickAction, PeriodicOfferState? periodicOfferState)
    {
        public bool IsForSale => price is not null;

        /// <summary>For the kit's cards and buttons.</summary>
        public Price Tag => price switch { null => new("Not for sale"), "" => Price.Free, _ => new(price, currencySprite) };
    }

    public static OfferUIData BuildOfferData(OfferBase offer, Action? OnClick)
    {
        if (offer.ProductPayment is not { } payment)
        {
            EngineLog.Error("Can't build offer data: ProductPayment is null !");
            return default;
        }
        var (price, currency) = payment switch
        {
            { ProductPaymentType: ProductPaymentType.RealMoney } => (Shop.GetPriceString(offer.GetStoreSpecificID()), null),
            { ProductPaymentType: ProductPaymentType.BVCurrency, BVCurrencyAmount: { Amount: > 0 } cost } =>
                (Counter.Grouped(cost.Amount), IconOf(cost.BVCurrency)),
            _ => ("", null),
        };
        PeriodicOfferState? cooldown = null;
        if (RealShop.IsPeriodic(offer))
        {
            var isAvailable = OnlineServicesInterface.Instance.Shop.RealShop.IsPeriodicAvailableByNow(offer, out var remaining);
            cooldown = new(isAvailable, remaining);
        }
        return new(price, offer.Presentation?.Image?.ResourcesPath, currency, OnClick, cooldown);
    }

    internal static string IconOf(BVCurrencyType currency) => currency == BVCurrencyType.Gold ? "coin" : "crystal";
}
