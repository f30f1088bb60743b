/*
 * Builds status texts about a piece of equipment and about its table of ranks: a warning behind
 * WarningMarker when something is missing, otherwise an empty text or the count of levels.
 */
namespace Brimvale.Content.Authoring;

public sealed partial class EquipmentScriptable
{
    public EquipmentSetScriptable? GetParentEquipmentSet() => set;

    /// <summary>
    /// Missing ranks are tested before a missing set, so a piece that lacks both shows the first
    /// warning alone.
    /// </summary>
    public string DisplayInfos() =>
        equipmentRanksDatas.Length == 0 ? WarningMarker + "This EquipmentScriptable does not have any Equipment Ranks Datas."
        : set is null ? WarningMarker + "This EquipmentScriptable is not part of any EquipmentSetScriptable!"
        : "";
}

public sealed partial class EquipmentRanksDatasScriptable
{
    public string DisplayInfosMethod() =>
        equipmentRanksDatas.Length == 0
            ? WarningMarker + "You have to define at least one Rank!"
            : $"Total number of levels: {TotalLevels}\n";
}
