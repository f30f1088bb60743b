namespace BV.UI;

/// <summary>A piece of equipment on a shelf. It looks as it does among the player's own. The shop's data knows no such offer.</summary>
public sealed class UI_ShopButton_Equipment(EquipmentInstance equipmentInstance, int cost, string currencyIcon, Action? clicked)
    : UI_ShopButton(
        Slot(equipmentInstance), equipmentInstance.GetEquipmentRarity().Ramp,
        new(Topbar.FormatCurrency(cost), currencyIcon), clicked: clicked)
{
    const float SlotSide = 196;

    static UI_EquipmentSlot Slot(EquipmentInstance equipmentInstance)
    {
        var slot = new UI_EquipmentSlot(SlotSide).Fill(equipmentInstance, null);
        slot.Touchable = false;
        return slot;
    }
}
