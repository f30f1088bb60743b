namespace BV.UI;

public sealed partial class UI_EquipmentSlot
{
    public void SetInteractable(bool interactable) => myButton.Interactable = interactable;
}
