/*
 * Converts the global and career experience tables into one PlayerLevels object.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>Experience is never reset: the threshold counts everything since level 0.</summary>
public sealed record PlayerLevelScriptable(int level, int requiredXPforNextLevel);

public sealed class PlayerLevelsScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required PlayerLevelScriptable[] globalLevels { get; init; }
    public required PlayerLevelScriptable[] careerLevels { get; init; }

    /// <summary>
    /// The maximum is the number of entries: three of them give thresholds for levels 0, 1 and 2,
    /// and a maximum of 3.
    /// </summary>
    public PlayerLevels GeneratePlayerLevels() => new()
    {
        globalLevels = Convert(globalLevels),
        careerLevels = Convert(careerLevels),
        globalLevelMax = globalLevels.Length,
        careerLevelMax = careerLevels.Length,
    };

    /// <summary>
    /// The position in the array becomes the level, and the entry's own level is not read. An entry
    /// written as level 5 in third place comes out as level 2, so the order matters.
    /// </summary>
    static PlayerLevel[] Convert(PlayerLevelScriptable[] levels) =>
        [.. levels.Select((entry, level) => new PlayerLevel { level = level, requiredXPforNextLevel = entry.requiredXPforNextLevel })];
}
