using System.Numerics;
using BV.Gameplay;

namespace Brimvale.Content.Game;

/// <summary>A place in the arena, in engine units, with Euler angles in degrees.</summary>
public readonly record struct Spot(Vector3 Position, Vector3 Angles = default);

public readonly record struct CameraSpot(Vector3 Position, Vector3 Angles, int FieldOfView);

/// <summary>
/// The plan that all arenas share, drawn in docs/roster.md. Heroes come from -z; lists are by role: knight, wizard, cook.
/// </summary>
public static class GroundPlan
{
    /// <summary>Of the combat area, in game units.</summary>
    public const int Radius = 700;
    /// <summary>The walk from the camp to the start places, in milliseconds.</summary>
    public const int TravelDuration = 3500;

    public static readonly IReadOnlyList<Spot> Camp = [At(0, -15.4f), At(1.4f, -16.2f), At(-1.4f, -16.2f)];
    public static readonly IReadOnlyList<Spot> Start = [At(0, -3), At(1.7f, -4.2f), At(-1.7f, -4.2f)];
    public static readonly IReadOnlyList<Spot> Exit = [At(0, 13), At(1.2f, 12), At(-1.2f, 12)];
    public static readonly IReadOnlyList<Spot> Podium = [At(0, 1.4f, 180), At(-1.65f, 2, 168), At(1.65f, 2, 192)];

    public static readonly CameraSpot CampCamera = new(new(0, 3.3f, -25.6f), new(15, 0, 0), 50);
    public static readonly CameraSpot StartCamera = new(new(0, 4.8f, -15), new(17, 0, 0), 42);
    public static readonly CameraSpot PodiumCamera = new(new(0, 2.6f, -8.4f), new(9.5f, 0, 0), 52);

    static readonly Vector3i[] StartPoints = PointsOf(Start);

    static readonly CombatAreaScriptable Area = AreaFrom("circle", Start), MirroredArea = AreaFrom("mirrored circle", Mirrored(Start));
    static readonly MoveOutOfCombatAreaScriptable
        Leaving = LeavingFor("exit", Exit), MirroredLeaving = LeavingFor("mirrored exit", Mirrored(Exit));

    internal static readonly TeleportCharactersPhaseScriptable BetweenWaves = new("between waves")
    {
        delayBeforeTeleport = 900, delayBeforeEndOfPhase = 1200, teleportLocalDestinations = StartPoints,
    };

    /// <param name="patience">How long the camp waits for everybody to be ready, in milliseconds; null for ever.</param>
    /// <param name="mirrored">Wizard and cook stand on each other's side, as the views have it in the tutorial.</param>
    internal static RaidArenaScriptable Arena(
        string name, string? scenery = null, int? patience = 20_000, bool mirrored = false) => new(name)
        {
            associatedScenes = [scenery ?? name],
            preparationDataScriptable = new($"{name} camp")
            {
                heroesWorldPositions = [.. (mirrored ? Mirrored(Camp) : Camp).Select(spot => Stored(spot.Position))],
                heroesWorldOrientations = [.. Camp.Select(spot => Stored(spot.Angles))],
                cameraWorldPosition = Stored(CampCamera.Position),
                cameraWorldOrientation = Stored(CampCamera.Angles),
                cameraFOV = CampCamera.FieldOfView,
                hasTimeLimit = patience is not null,
                preparationMaxDuration = patience ?? 0,
            },
            preparationToCombatPhaseDuration = TravelDuration,
            combatAreaScriptable = mirrored ? MirroredArea : Area,
            delayBeforeEndOfCombat = 1200,
            moveOutOfCombatreaScriptable = mirrored ? MirroredLeaving : Leaving,
        };

    /// <summary>Where the monsters of a wave stand: brawlers in front, those who throw things at the back.</summary>
    internal static IEnumerable<Vector3i> Formation(Foe[] wave) => wave.Select((foe, at) =>
    {
        var stance = foe.Kind.Role.Stance;
        var inRow = wave.Count(other => other.Kind.Role.Stance == stance);
        var before = wave.Take(at).Count(other => other.Kind.Role.Stance == stance);
        // A boss's court stands before him and leaves the middle free. From behind him it would draw the knight past, and he would fight
        // with his back to the players.
        if (stance != Stance.Towering && wave.Any(other => other.Kind.Role == Role.Boss))
            return new Vector3i((before % 2 == 0 ? -1 : 1) * (240 + before / 2 * 110), 0, stance == Stance.Close ? 60 : 200);

        var (depth, spacing) = stance == Stance.Close ? (130, 200) : stance == Stance.Towering ? (520, 300) : (480, 320);
        return new Vector3i((2 * before - inRow + 1) * spacing / 2, 0, depth);
    });

    static IReadOnlyList<Spot> Mirrored(IReadOnlyList<Spot> spots) => [spots[0], spots[2], spots[1]];

    static Vector3i[] PointsOf(IReadOnlyList<Spot> spots) =>
        [.. spots.Select(spot => new Vector3i(GameUnits(spot.Position.X), 0, GameUnits(spot.Position.Z)))];

    static CombatAreaScriptable AreaFrom(string name, IReadOnlyList<Spot> start) =>
        new(name) { radius = Radius, heroesStartPoints = PointsOf(start) };

    static MoveOutOfCombatAreaScriptable LeavingFor(string name, IReadOnlyList<Spot> exit) => new(name)
    {
        phaseMaximumDurationInMS = 3000, charactersSpeed = 450, heroesWorldPositions = [.. exit.Select(spot => Stored(spot.Position))],
    };

    static Spot At(float x, float z, float yaw = 0) => new(new(x, 0, z), new(0, yaw, 0));

    static int GameUnits(float length) => (int)MathF.Round(length * GameParameters.worldUnitConversion);

    static MyVector3 Stored(Vector3 vector) => new(vector.X, vector.Y, vector.Z);
}
