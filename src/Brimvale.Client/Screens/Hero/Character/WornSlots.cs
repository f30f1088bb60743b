namespace BV.UI;

/// <summary>What the active career wears, around the hero: three pieces at his left and three at his right, each with its bubble.</summary>
public sealed class WornSlots : Row
{
    const float Apart = 56, Crowded = 34, ShareOfSpareHeight = 0.16f;

    static readonly EquipmentType[] Left = [EquipmentType.HeadGear, EquipmentType.Chest, EquipmentType.Greaves],
        Right = [EquipmentType.Weapon, EquipmentType.Accessory, EquipmentType.Gloves];

    readonly List<(EquipmentType Type, UI_EquipmentSlot Slot, UI_Equipment_MoreInfos Bubble)> places = [];
    readonly Column[] sides;

    /// <param name="change">Shows what else could be worn there.</param>
    public WornSlots(Action<EquipmentType> change)
    {
        Padding = new(Gap.Tight, Gap.Group);
        sides = [Side(Left, Point.Right), Side(Right, Point.Left)];
        this.With(sides[0], new RectNode().Stretched(), sides[1]);
        var events = SingletonBVAPI.Events;
        // Raised before equipmentInstanceWorn: a slot must hold the new piece by then, to let it drop in.
        this.Follow(RefreshWornEquipments, events.characterLoaded, events.careerChanged, events.equipmentInventoryChanged);

        // The bubbles open towards the hero.
        Column Side(EquipmentType[] types, Vector2 inwards)
        {
            var column = new Column(Apart);
            foreach (var type in types)
            {
                var slot = new UI_EquipmentSlot();
                var bubble = new UI_Equipment_MoreInfos(type, () => change(type));
                bubble.ShowArrow(showRightArrow: inwards == Point.Left);
                var way = (bubble.SizeDelta.X / 2 + Gap.Usual) * (inwards == Point.Left ? -1 : 1);
                column.Add(new RectNode().Sized(slot.SizeDelta.X, slot.SizeDelta.Y)).With(
                    slot, bubble.Centered(inwards, way, 0, bubble.SizeDelta.X, bubble.SizeDelta.Y));
                places.Add((type, slot, bubble));
            }
            return column;
        }
    }

    public bool AnyMoreInfosShown => places.Exists(place => place.Bubble.IsShowing());

    /// <summary>They stand closer under the top bar while a panel is up, and further apart in a tall window.</summary>
    public void Spread(bool crowded, float spareHeight)
    {
        foreach (var side in sides) side.Spacing = (crowded ? Crowded : Apart) + ShareOfSpareHeight * spareHeight;
    }

    public void HideAllMoreInfos() => places.ForEach(place => place.Bubble.Show(false));

    void RefreshWornEquipments()
    {
        var owned = BVCharacterController.Instance.EquipmentController;
        var career = BVCharacterController.CurrentCareerType;
        foreach (var (type, slot, bubble) in places)
        {
            if (owned.GetWornEquipmentForCareer(type, career) is { } worn) slot.Fill(worn.ToEquipmentInstance(), () => Toggle(bubble));
            else slot.Clear();
        }
        HideAllMoreInfos();
    }

    void Toggle(UI_Equipment_MoreInfos bubble)
    {
        var show = !bubble.IsShowing();
        HideAllMoreInfos();
        bubble.Show(show);
    }
}
