using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>Gold or crystal.</summary>
public sealed class Popup_BuyCurrency : Popup_Buy
{
    public Popup_BuyCurrency(BVCurrencyOffer offer) : base(offer) =>
        AddShowcase(facts: new Label(Topbar.FormatCurrency(offer.Amount), Texts.Display));
}

/// <summary>Resources, keys or shards. What is precious glows.</summary>
public sealed class Popup_BuyResource : Popup_Buy
{
    public Popup_BuyResource(OfferBase offer) : base(offer)
    {
        var quantityText = new Label($"x{Topbar.FormatCurrency(offer.GetOfferAmount())}", Texts.Display);
        switch (offer)
        {
            case ResourceOffer lot: FillResource(lot, quantityText); break;
            case ShardOffer shards: FillShards(shards, quantityText); break;
            default: FillKey(quantityText); break;
        }
    }

    void FillResource(ResourceOffer offer, Label quantityText)
    {
        var showcase = AddShowcase(facts: quantityText);
        if (OnlineServicesInterface.Instance.GameAssetsService.GetResource(offer.ResourceId)?.Rarity == ResourceRarity.Glorious)
            AddShines(showcase, ResourceRarity.Glorious.Ramp);
    }

    void FillKey(Label quantityText) => AddShowcase(facts: quantityText);

    void FillShards(ShardOffer offer, Label quantityText)
    {
        var shard = SingletonBVAPI.API.objectMapper.SafeGet<EquipmentShard>(offer.EquipmentShardID);
        AddShines(AddShowcase(shard?.ShardIconPath, quantityText), UI_ShopButton.GroundOf(offer));
    }

    /// <summary>Behind the thing a glow that swells, and before it specks of light.</summary>
    static void AddShines(Row showcase, Ramp color)
    {
        var glow = new Glow(Mounts.Glow) { Additive = true, Tint = color.Light, glowIntensity = 0.9f, IgnoresLayout = true };
        showcase.Add(glow.Centered(Point.Left, 220, 0, 470, 400)).SiblingIndex = 1;
        glow.SetGlow(true);
        showcase.Add(new Motes(18, Color.White) { IgnoresLayout = true }.At(Point.BottomLeft, 40, 20, 360, 380));
    }
}
