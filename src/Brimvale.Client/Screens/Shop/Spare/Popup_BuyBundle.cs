using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>A bundle as the few things that are in it. A tap on its chest shows what that can hold.</summary>
public sealed class Popup_BuyBundle : Popup_Buy
{
    const float PreviewSide = 220;

    public Popup_BuyBundle(Bundle bundle) : base(bundle)
    {
        var previewContainer = new List<RectNode>();
        if (bundle.BVCurrencyAmount is { Amount: > 0 } money)
            previewContainer.Add(Kit.RewardTile(Page_Shop.IconOf(money.BVCurrency), Theme.Night, $"{money.Amount}", PreviewSide));
        if (OnlineServicesInterface.Instance.GameAssetsService.GetChestData(bundle.ChestDataID) is { } chest)
        {
            previewContainer.Add(new Button(Mounts.Tile(Theme.Play), () => PopupManager.PopWindow(() => new Popup_ChestPreview(chest)))
            {
                Name = chest.displayName,
            }.Sized(PreviewSide, PreviewSide).With(new Image(chest.GetSprite()).Fill(20)));
        }
        AddShowcase();
        Body.Add(Kit.LootStrip([.. previewContainer]));
    }

    /// <summary>For the first bundle of the shop.</summary>
    public static void OpenFirst()
    {
        if (OnlineServicesInterface.Instance.Shop.RealShop.GetOffers<Bundle>(OfferFilter.None) is not [var first, ..]) return;
        PopupManager.PopWindow(() => new Popup_BuyBundle(first.Offer))?.OnBuyButtonClicked =
            static offer => PurchaseBehaviour.Instance!.RequestPurchase(offer, showWaitingPopup: true);
    }
}
