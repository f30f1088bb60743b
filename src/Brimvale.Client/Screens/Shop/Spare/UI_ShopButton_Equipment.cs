namespace BV.UI;

/// <summary>A piece of equipment on a shelf. It looks as it does among the player's own.</summary>
public static class UI_ShopButton_Equipment
{
    const float SlotSide = 196;

    /// <summary>Like <see cref="UI_ShopButton.Make"/>. The shop's data knows no such offer.</summary>
    public static Button Make(EquipmentInstance equipmentInstance, int cost, string currencyIcon, Action? clicked)
    {
        var slot = new UI_EquipmentSlot(SlotSide).Fill(equipmentInstance, null);
        var price = new Price(Topbar.FormatCurrency(cost), currencyIcon);
        slot.Touchable = false;
        return Kit.OfferCard(slot, equipmentInstance.GetEquipmentRarity().Ramp, price, clicked: clicked);
    }
}
