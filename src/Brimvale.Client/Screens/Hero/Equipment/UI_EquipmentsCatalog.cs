namespace BV.UI;

/// <summary>What the active career owns and does not wear, newest last. A tap opens the piece's pop-up.</summary>
public sealed class UI_EquipmentsCatalog : Column
{
    readonly ItemList available = new("armor", Kit.Columns(5, Side.Usual, Gap.Group));

    public UI_EquipmentsCatalog()
    {
        var events = SingletonBVAPI.Events;
        this.With(available);
        this.Follow(RefreshEquipmentCatalog, events.characterLoaded, events.equipmentInventoryChanged, events.careerChanged);
    }

    public void RefreshEquipmentCatalog() => available.Show(
        BVCharacterController.Instance.EquipmentController.GetUnusedEquipmentsOfCareer(BVCharacterController.CurrentCareerType),
        state => new UI_EquipmentSlot().Fill(state.ToEquipmentInstance()),
        empty: "You are wearing all that you have.");
}
