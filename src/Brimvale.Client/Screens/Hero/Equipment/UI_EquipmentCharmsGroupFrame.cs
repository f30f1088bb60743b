namespace BV.UI;

/// <summary>What a piece gives at its present rank and level, without its set's bonuses.</summary>
public sealed class UI_EquipmentCharmsGroupFrame : Column
{
    public UI_EquipmentCharmsGroupFrame() => Spacing = Gap.Tight;

    public UI_EquipmentCharmsGroupFrame Fill(EquipmentInstance equipmentInstance)
    {
        this.DestroyChildren();
        foreach (var charm in equipmentInstance.GetCharmInstancesForCurrentLevel())
            Add(new StatPanel_Charm()).Refresh(charm.GetSprite(), charm.charmData.CharmName, charm.GetSignedValue(), 0, "");
        Active = Children.Count > 0;
        return this;
    }
}
