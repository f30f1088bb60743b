namespace BV.UI;

/// <summary>What the active career wears, in one row.</summary>
public sealed class UI_FrameEquipement : Row
{
    static readonly EquipmentType[] Places =
    [
        EquipmentType.HeadGear, EquipmentType.Gloves, EquipmentType.Chest, EquipmentType.Greaves, EquipmentType.Weapon,
        EquipmentType.Accessory,
    ];

    readonly UI_EquipmentSlot[] slots;

    public UI_FrameEquipement(float slotSide = 132) : base(Gap.Usual)
    {
        var events = SingletonBVAPI.Events;
        this.With(slots = [.. Places.Select(_ => new UI_EquipmentSlot(slotSide))]);
        this.Follow(Refresh, events.characterLoaded, events.equipmentInventoryChanged, events.careerChanged);
    }

    public void Refresh()
    {
        var owned = BVCharacterController.Instance.EquipmentController;
        var career = BVCharacterController.CurrentCareerType;
        foreach (var (place, slot) in Places.Zip(slots))
        {
            if (owned.GetWornEquipmentForCareer(place, career) is { } worn) slot.Fill(worn.ToEquipmentInstance());
            else slot.Clear();
        }
    }
}
