/*
 * Converts the two kinds of raid script, fixed and endless, into their data. Both consist of parts
 * that pair an arena with waves of monsters, each named by ID, and both share the optional
 * teleport phase of the base class. The endless kind adds difficulty multipliers and a limit on
 * waves. Each conversion first reports a missing teleport phase where one is needed, then produces
 * its data all the same.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>The script of a raid: which waves come in which arenas.</summary>
public abstract class RaidInstanceScriptable(string name, string file) : ScriptableGameData(name, file)
{
    /// <summary>What happens between two waves of one arena.</summary>
    public TeleportCharactersPhaseScriptable? teleportCharactersPhaseScriptable { get; init; }

    /// <summary>
    /// Written beside the ID in a gate's data, so it has to match the kind of data that the
    /// subclass generates.
    /// </summary>
    public abstract string TypeName { get; }
}

/// <summary>Only the first of the arenas is used.</summary>
public sealed record FixedRaidInstancePartScriptable(RaidArenaScriptable[] raidArenas, MonstersPatternScriptable[] monstersPatterns);

public sealed class FixedRaidInstanceScriptable(string name, [CallerFilePath] string file = "") : RaidInstanceScriptable(name, file)
{
    public int fixedRaidInstanceID { get => Identifier; init => Identifier = value; }
    /// <summary>
    /// The order is kept in the data, and so is the order of the waves within each part.
    /// </summary>
    public required FixedRaidInstancePartScriptable[] raidParts { get; init; }

    public override string TypeName => ARaidInstance.FixedRaidInstanceTypeName;

    public override object GenerateDataObject() => GenerateFixedRaidInstanceData();

    /// <summary>
    /// Each part needs at least one arena, since the first is taken by index and an empty array
    /// throws. The waves may be any number, as they are only turned into a list of IDs.
    /// </summary>
    public FixedRaidInstanceData GenerateFixedRaidInstanceData()
    {
        // The phase runs between two waves of the same arena, so only a part with several waves
        // needs it. Parts with 1, 1 and 1 waves pass without one; parts with 1 and 2 waves are
        // reported. After the report the parameters are null, which the null-forgiving mark below
        // lets through.
        if (teleportCharactersPhaseScriptable is null && raidParts.Any(part => part.monstersPatterns.Length > 1))
            Report($"FixedRaidInstance '{name}' has multiple raid waves but teleportCharactersPhaseScriptable is null.", "give it one.");
        return new()
        {
            fixedRaidInstanceDataID = fixedRaidInstanceID,
            teleportCharactersRaidNodeParams = teleportCharactersPhaseScriptable?.GenerateTeleportCharactersRaidNodeParams()!,
            fixedRaidInstanceParts = [.. raidParts.Select(part => new FixedRaidInstancePart
            {
                raidArenaDataID = part.raidArenas[0].raidArenaID,
                monstersPatternIDs = part.monstersPatterns.Identifiers(),
            })],
        };
    }
}

/// <summary>
/// Takes a single arena, where a fixed part takes an array and uses its first.
/// </summary>
public sealed record EndlessRaidInstancePartScriptable(RaidArenaScriptable raidArena, MonstersPatternScriptable[] monstersPatterns);

public sealed class EndlessRaidInstanceScriptable(string name, [CallerFilePath] string file = "") : RaidInstanceScriptable(name, file)
{
    public int endlessRaidInstanceID { get => Identifier; init => Identifier = value; }
    /// <summary>
    /// A multiplier of one is the neutral default. The three multipliers are copied into the data
    /// as they are, and no level is worked out here.
    /// </summary>
    public Rational loopDifficultyMultiplier { get; init; } = Rational.one;
    public Rational raidPartDifficultyMultiplier { get; init; } = Rational.one;
    /// <summary>What exceeds 1 is the number of levels that monsters gain with each wave.</summary>
    public Rational waveDifficultyMultiplier { get; init; } = Rational.one;
    public int maximumWaves { get; init; } = 500;
    public required EndlessRaidInstancePartScriptable[] raidParts { get; init; }

    public override string TypeName => ARaidInstance.EndlessRaidInstanceTypeName;

    public override object GenerateDataObject() => GenerateEndlessRaidInstanceData();

    public EndlessRaidInstanceData GenerateEndlessRaidInstanceData()
    {
        // Stricter than the fixed raid: the phase is asked for even if each part has a single
        // wave. Here too the conversion goes on with null parameters.
        if (teleportCharactersPhaseScriptable is null)
            Report($"EndlessRaidInstance '{name}' has its teleportCharactersPhaseScriptable set to null.", "give it one.");
        return new()
        {
            endlessRaidInstanceDataID = endlessRaidInstanceID,
            teleportCharactersRaidNodeParams = teleportCharactersPhaseScriptable?.GenerateTeleportCharactersRaidNodeParams()!,
            endlessRaidInstanceParts = [.. raidParts.Select(part => new EndlessRaidInstancePart
            {
                raidArenaDataID = part.raidArena.raidArenaID,
                monstersPatternIDs = part.monstersPatterns.Identifiers(),
            })],
            loopDifficultyMultiplier = loopDifficultyMultiplier,
            raidPartDifficultyMultiplier = raidPartDifficultyMultiplier,
            waveDifficultyMultiplier = waveDifficultyMultiplier,
            maximumWaves = maximumWaves,
        };
    }
}
