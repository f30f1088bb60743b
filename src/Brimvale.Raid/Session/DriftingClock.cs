namespace BV.Gameplay;

/// <summary>
/// Decides when the client's simulation advances. Ticks come in bursts and gaps; this clock follows the newest at a small distance,
/// faster when it has fallen behind, slower when it comes close, so that the views move smoothly.
/// </summary>
public sealed class DriftingClock : KYRMono
{
    enum State { Locked, Unlocked, Running }

    State state;
    int serverTick, clientTick;
    float speed;

    static DriftingClock() => FrameLoop.Resetting += () => cursorTime = 0;

    /// <summary>Seconds since the raid's first tick: what views place things between two ticks with.</summary>
    public static float cursorTime { get; private set; }

    public bool debugLog { get; set; }

    BVAPI api => field ??= SingletonBVAPI.API;

    public int TimeToTick(float time) => (int)(time / api.gameParameters.durationBetweenTicks);

    protected override void OnEnable()
    {
        StopClock();
        var events = api.Events;
        this.Listen(events.startGame, () => state = State.Unlocked);
        this.Listen(events.onServerTickReceived, OnServerTickReceived);
        foreach (var ending in new[] { events.raidFinished, events.raidFailed, events.endGame, events.onClientDisconnected })
            this.Listen(ending, StopClock);
    }

    protected override void Step()
    {
        if (state != State.Running) return;
        var before = speed;
        var gap = serverTick - clientTick;
        speed = SpeedAt(gap, api.gameParameters);
        if (debugLog) LogSpeed(before);

        cursorTime = Moved(cursorTime, Time.Delta * speed, serverTick, api.gameParameters);
        var reached = TimeToTick(cursorTime);
        if (reached > clientTick) Advance(reached);
    }

    /// <summary>Neither a long frame nor a long wait for the second tick may carry the cursor past what has arrived.</summary>
    public static float Moved(float cursor, float by, int serverTick, GameParameters rules)
    {
        var limit = Math.Max(serverTick, 1);
        var tickLength = rules.durationBetweenTicks;
        return (int)((cursor + by) / tickLength) < limit ? cursor + by : MathF.Max(cursor, (limit - 0.5f) * tickLength);
    }

    /// <summary>At a gap of 1 every tick that has arrived is processed, for the world stands one tick ahead of this clock.</summary>
    public static float SpeedAt(int gap, GameParameters rules)
    {
        var (least, most) = (rules.driftingClockMinimumTicks, rules.driftingClockMaximumTicks);
        return gap == 1 ? 0 : gap < least ? MathF.Pow(least / 10f, least - gap) : gap > most ? 1 + MathF.Log10(gap - most + 1) : 1;
    }

    void Advance(int tick)
    {
        try
        {
            api.Events.clientTimeUpdated.Invoke(clientTick = tick);
        }
        catch (Exception broken) when (GameplayClient.Exists)
        {
            // Half a tick is done: this world is no longer the server's.
            GameplayClient.Instance!.Abandon(RaidTrouble.Broken, broken);
        }
    }

    void OnServerTickReceived(ServerTick tick)
    {
        if (state == State.Locked) return;
        state = State.Running;
        serverTick = tick.currentTick;
    }

    void StopClock()
    {
        state = State.Locked;
        serverTick = 0;
        clientTick = 0;
        cursorTime = 0;
        speed = 1;
    }

    void LogSpeed(float before)
    {
        var line = speed switch
        {
            0 => before == 0 ? null : "DriftingClock Time Stopped! (Time Scale 0)".InRed(),
            < 1 => $"DriftingClock Slow Time Scale! ({speed})".InYellow(),
            > 1 => $"DriftingClock Fast Time Scale!({speed})".InCyan(),
            _ => before == 1 ? null : "DriftingClock Time Scale back to normal.".InGreen(),
        };
        if (line is not null) EngineLog.Info(line);
    }
}
