namespace BV.Gameplay;

public readonly record struct RaidChoice(int Seed, int RegionID, int CounterID, int GateIndex);

public enum RaidResult { Unfinished, Victory, Defeat }

/// <summary>How a raid stands. The score is that of its instance: in an endless raid, the waves fought.</summary>
public readonly record struct RaidOutcome(RaidResult Result, int Ticks, int Score)
{
    public static RaidOutcome Of(GameScheduler world) => new(
        world.RaidFailed ? RaidResult.Defeat : world.RaidFinished ? RaidResult.Victory : RaidResult.Unfinished,
        world.CurrentTick,
        world.RaidInstance?.GetCurrentScore() ?? 0);
}

/// <summary>
/// A raid without window or network, stepped by hand: a server with full authority in a context of its own.
/// Roles that <c>heroes</c> leave empty go to the AI; a given hero stands idle unless its extra data is <see cref="Recruiter.PlayedByAI"/>.
/// Nothing is built before the first step, so listeners on the <see cref="Context"/> miss nothing.
/// </summary>
public sealed class HeadlessRaid
{
    const int LongestRaidSeconds = 2 * 60 * 60;

    public HeadlessRaid(GameParameters parameters, ObjectMapper catalogue, RaidChoice choice, params IEnumerable<TeamMate> heroes)
    {
        Context = new BVAPI(parameters, catalogue);
        Server = Context.CreateObject<GameplayServer>();
        Server.ResetServer(choice.Seed, choice.RegionID, choice.CounterID, choice.GateIndex);
        foreach (var hero in heroes) Server.ForceAddClient(hero);
    }

    public BVAPI Context { get; }
    public GameplayServer Server { get; }
    public RaidOutcome Outcome => RaidOutcome.Of(Context.gameScheduler);

    /// <summary>One fixed step. false: the raid is over.</summary>
    public bool Step()
    {
        Server.StartGame();
        Context.StepObjects();
        return Server.state != GameplayServer.ServerState.Finished;
    }

    /// <summary>Plays to the end, or until a raid that neither side can win has lasted so many seconds.</summary>
    public RaidOutcome Play(int secondsAtMost = LongestRaidSeconds)
    {
        var lastTick = secondsAtMost * Context.gameParameters.ticksPerSecond;
        while (Step() && Context.gameScheduler.CurrentTick < lastTick) { }
        return Outcome;
    }
}
