/*
 * Holds the settings for the phases of a raid around and between its fights. The preparation and
 * exit phases are plain data that RaidArenaScriptable copies into the arena. The teleport phase
 * converts itself, and both kinds of raid instance call it for the pause between waves.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

// Places are listed by role: knight, wizard, cook. Times are milliseconds.

public sealed class PreparationPhaseScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required MyVector3[] heroesWorldPositions { get; init; }
    /// <summary>Euler angles in degrees.</summary>
    public required MyVector3[] heroesWorldOrientations { get; init; }
    /// <summary>
    /// The three camera settings are not part of the generated arena data.
    /// </summary>
    public MyVector3 cameraWorldPosition { get; init; }
    public MyVector3 cameraWorldOrientation { get; init; }
    public int cameraFOV { get; init; } = 65;
    /// <summary>
    /// Goes into the arena's data together with preparationMaxDuration, which stays 0 unless it is
    /// set.
    /// </summary>
    public bool hasTimeLimit { get; init; } = true;
    public int preparationMaxDuration { get; init; }
}

public sealed class MoveOutOfCombatAreaScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public int phaseMaximumDurationInMS { get; init; }
    public int charactersSpeed { get; init; } = 1000;
    public required MyVector3[] heroesWorldPositions { get; init; }
}

public sealed class TeleportCharactersPhaseScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public int delayBeforeTeleport { get; init; } = 2000;
    public int durationBetweenEachCharacterTeleport { get; init; } = 150;
    public int delayBeforeEndOfPhase { get; init; } = 2000;
    /// <summary>
    /// By role, the defaults put the knight at x -300, the wizard in the middle and 50 further
    /// along negative z, and the cook at x 300.
    /// </summary>
    public Vector3i[] teleportLocalDestinations { get; init; } = [new(-300, 0, -1250), new(0, 0, -1300), new(300, 0, -1250)];

    /// <summary>
    /// Raid instances call this only when they have a teleport phase, and otherwise pass on null.
    /// </summary>
    public TeleportCharactersRaidNodeParams GenerateTeleportCharactersRaidNodeParams() => new()
    {
        delayBeforeTeleport = delayBeforeTeleport,
        durationBetweenEachCharacterTeleport = durationBetweenEachCharacterTeleport,
        delayBeforeEndOfPhase = delayBeforeEndOfPhase,
        teleportLocalDestinations = teleportLocalDestinations,
    };
}
