using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

public static class ShopUtils
{
    /// <summary>For an offer that is paid in gold or crystal.</summary>
    public static bool CanAfford(OfferBase offer)
    {
        var price = offer.ProductPayment!.BVCurrencyAmount!;
        var purse = BVCharacterController.Hero.Inventory;
        return (price.BVCurrency == BVCurrencyType.Crystal ? purse.HardCurrency : purse.SoftCurrency) >= price.Amount;
    }

    /// <summary>Not where it costs real money and there is no store.</summary>
    public static bool Sells(BVCurrencyType currency) =>
        (OnlineServicesInterface.Instance.Shop.RealShop.GetOffers<BVCurrencyOffer>(OfferFilter.Permanent) ?? [])
            .Exists(pack => pack.Offer.CurrencyType == currency && Page_Shop.BuildOfferData(pack.Offer, null).IsForSale);

    /// <summary>Shows the player where gold and crystal are sold, wherever in the menu he is.</summary>
    public static void RedirectToHardCurrencySection()
    {
        PagesLayout.Instance?.ShowPage(MainWindow.ShopPage);
        PagesLayout.Instance?.GetPageOfType<Page_Shop>()?.GoToHardCurrencySection();
    }
}
