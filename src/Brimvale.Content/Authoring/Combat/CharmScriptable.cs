/*
 * Turns a charm into its CharmData record, and pairs a charm with a curve of values by level. The
 * pair refers to the charm by identifier alone, so name, icon and attribute stay in the charm's
 * own record. Equipment pieces build their native charms from such pairs.
 */
using BV.Gameplay;
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>A statistic that equipment can raise.</summary>
public sealed class CharmScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    /// <summary>
    /// Left unset, it is derived from the type and the asset's name, so renaming the asset changes
    /// it.
    /// </summary>
    public int charmID { get => Identifier; init => Identifier = value; }
    public required string charmName { get; init; }
    public required Picture charmIcon { get; init; }
    public string attributeName { get; init; } = GPAttributeFactory.Power;

    public override object GenerateDataObject() => GenerateCharmData();

    public CharmData GenerateCharmData() =>
        new() { CharmDataID = charmID, CharmName = charmName, IconPath = charmIcon.Name, AttributeName = attributeName };
}

public sealed record CharmValuesDataScriptable(CharmScriptable charmScriptable, AnimationCurveDataScriptable charmValueWithLevelCurve)
{
    public CharmValuesData GenerateCharmValuesData() =>
        new() { charmDataID = charmScriptable.charmID, charmValueWithLevelCurve = charmValueWithLevelCurve.ToIntegerAnimationCurve() };
}
