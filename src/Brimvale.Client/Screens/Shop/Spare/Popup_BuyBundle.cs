using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>A bundle as the few things that are in it. A tap on its chest shows what that can hold.</summary>
public sealed class Popup_BuyBundle(Bundle bundle, Action<OfferBase> buy) : Popup_Buy(bundle, buy, AddPreviews)
{
    const float PreviewSide = 220;

    /// <summary>For the first bundle of the shop.</summary>
    public static void OpenFirst()
    {
        if (OnlineServicesInterface.Instance.Shop.RealShop.GetOffers<Bundle>(OfferFilter.None) is not [var first, ..]) return;
        PopupManager.PopWindow(() =>
            new Popup_BuyBundle(first.Offer, static offer => PurchaseBehaviour.Instance!.RequestPurchase(offer, showWaitingPopup: true)));
    }

    static void AddPreviews(Column body, OfferBase offer)
    {
        var bundle = (Bundle)offer;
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
        body.With(Showcase(offer), Kit.LootStrip([.. previewContainer]));
    }
}
