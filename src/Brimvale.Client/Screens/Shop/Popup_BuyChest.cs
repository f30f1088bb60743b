using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>A chest, and everything that may be in it at the player's level.</summary>
public class Popup_BuyChest : Popup_Buy
{
    public Popup_BuyChest(ChestOffer offer) : base(offer) =>
        FillChest(Shop.GetAppropriateChestDataId(offer));

    protected Popup_BuyChest(OfferBase offer) : base(offer) { }

    protected void FillChest(int chestDataId, params ReadOnlySpan<RectNode> besides)
    {
        if (OnlineServicesInterface.Instance.GameAssetsService.GetChestData(chestDataId) is not { } chest)
        {
            AddShowcase(facts: besides);
            return;
        }
        AddShowcase(facts: [.. besides, new StatRow("helmet", "Pieces of equipment", PossibleLoot.DrawCount(chest))]);
        PossibleLoot.AddTo(Body, chest);
        Screen_ChestOpening.Prepare(chest);
    }
}

/// <summary>A bundle as the chest that it holds, and the money beside it.</summary>
public sealed class Popup_BuyBundleChestOnly : Popup_BuyChest
{
    public Popup_BuyBundleChestOnly(Bundle bundle) : base(bundle)
    {
        RectNode[] money = bundle.BVCurrencyAmount is { Amount: > 0 } extra
            ? [new StatRow(Page_Shop.IconOf(extra.BVCurrency), $"{extra.BVCurrency}", Counter.Grouped(extra.Amount))]
            : [];
        FillChest(bundle.ChestDataID, money);
    }
}
