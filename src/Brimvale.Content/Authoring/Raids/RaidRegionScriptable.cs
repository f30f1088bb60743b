/*
 * Converts an authored raid region into a RaidRegion record. GenerateDataObject copies the ID,
 * name and description, reduces the icon to its picture's name and keeps of each counter only its
 * raidMapID. The background image, the scene names and the counters' view settings stay on the
 * authored side.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

public sealed record RaidCounterViewSettingsScriptable(RaidCounterScriptable raidCounterScriptable)
{
    public bool overrideAssociatedScenes { get; init; }
    public string[] associatedScenes { get; init; } = [];
}

public sealed class RaidRegionScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    /// <summary>
    /// Reads and writes the inherited Identifier, so the two can't differ.
    /// </summary>
    public int raidRegionID { get => Identifier; init => Identifier = value; }
    public required string regionName { get; init; }
    public required Picture regionIcon { get; init; }
    public required string regionDescription { get; init; }
    public required Picture regionBackgroundImage { get; init; }
    public string[] associatedScenes { get; init; } = [];
    public required RaidCounterViewSettingsScriptable[] raidCountersSettings { get; init; }

    /// <summary>
    /// Keeps the order of raidCountersSettings, which thereby becomes the order of
    /// raidCountersDatas.
    /// </summary>
    public IEnumerable<RaidCounterScriptable> Counters() => raidCountersSettings.Select(settings => settings.raidCounterScriptable);

    public string GetRegionIconPath() => regionIcon.Name;

    public override object GenerateDataObject() => new RaidRegion
    {
        raidRegionID = raidRegionID,
        regionName = regionName,
        regionDescription = regionDescription,
        regionIconPath = GetRegionIconPath(),
        raidCountersDatas = [.. Counters().Select(counter => new RaidRegionCounterData { raidCounterID = counter.raidMapID })],
    };
}
