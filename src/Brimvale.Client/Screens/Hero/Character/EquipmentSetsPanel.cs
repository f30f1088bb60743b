namespace BV.UI;

/// <summary>The sets of the active career, each with the pieces that the player has found.</summary>
public sealed class EquipmentSetsPanel : Column
{
    const int ComingSoonSets = 3;

    readonly Column sets = new(Gap.Usual);

    public EquipmentSetsPanel()
    {
        Add(sets.Scrolling());
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshEquipmentSets,
            events.characterLoaded, events.careerChanged, events.equipmentInventoryChanged, events.equipmentSetShardsChanged);
    }

    void RefreshEquipmentSets()
    {
        var owned = BVCharacterController.Instance.EquipmentController;
        sets.DestroyChildren();
        foreach (var (id, states) in owned.GetCareerEquipmentSetsState(BVCharacterController.CurrentCareerType))
        {
            var set = SingletonBVAPI.API.objectMapper.Require<EquipmentSetData>(id);
            var found = states.Select(state => state.ToEquipmentInstance().GetEquipmentType()).ToHashSet();
            sets.Add(new UI_EquipmentSet(set.EquipmentSetBaseRarity.Ramp)).InitEquipmentSet(new(
                set.EquipmentSetName, set.GetSprite(), set.GetEquipmentShard()?.GetSprite(), owned.GetNbShardsOfEquipmentSet(id),
                [.. Enum.GetValues<EquipmentType>().Select(found.Contains)]));
        }
        for (int i = 0; i < ComingSoonSets; i++)
            sets.Add(new Image(Fittings.Socket).Sized(0, UI_EquipmentSet.Height))
                .With(new Label("Coming soon", Texts.Heading.Colored(Theme.Muted)));
    }
}
