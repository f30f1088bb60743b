using System.Text.Json;
using Kyr.Analytics;

namespace KYR.Online.DAT;

/// <summary>Makes, stamps and sends the records. A system, since what waits here outlives every restart of the game.</summary>
public sealed partial class EventSender : FrameSystem
{
    const int MostSecondsAtTheEnd = 1, MostEvents = 1000;

    EventQueue<DTEvent>? queue;
    FPSComputing fPSComputing = new();

    /// <summary>Since the launch; restarts do not count.</summary>
    public bool SessionStartSent { get; set; }

    /// <summary>The hero may have come or gone: a new one is needed then.</summary>
    public DTEventFactory? Factory { get; set; }

    public void Init(FPSComputing fPSComputing, string playerId)
    {
        this.fPSComputing = fPSComputing;
        queue ??= new(Platform.AnalyticsStore!, playerId, ReadConfig());
    }

    /// <returns>For the caller to fill at once. Null: there is nothing to record it with, such as the hero.</returns>
    public DTEvent? PushNewEvent(DAT_EventType eventType)
    {
        Tell(eventType);
        if (Factory?.CreateEvent(eventType) is not { } made) return null;
        made.event_id = $"{Guid.NewGuid()}";
        made.event_timestamp = TimeStampFactory.ComputeTimeStamp();
        if (UserDataController.Instance is { SessionTime: var played })
        {
            made.active_session_time = played.GetActiveTime();
            made.cumulated_session_time = played.GetAccumulatedTime();
        }
        made.fps = fPSComputing.CurrentFps;
        made.battery_lvl = Battery.Percent;
        queue!.Add(made);
        if (eventType == DAT_EventType.error) queue.FlushAsap();
        return made;
    }

    partial void Tell(DAT_EventType eventType);

    protected override void Animate() => queue?.Update();
    protected override void Shutdown() => queue?.Finish(TimeSpan.FromSeconds(MostSecondsAtTheEnd));

    /// <summary>The server may tune it, within reason.</summary>
    static EventSenderConfig ReadConfig()
    {
        var config = new EventSenderConfig(40, 30, 100, 10000);
        var tuned = SingletonBVAPI.API.miscGameDatasDictionary.SafeGetValue("DTEventSenderParams");
        try
        {
            if (!string.IsNullOrWhiteSpace(tuned)) config = GameJson.Read<EventSenderConfig>(tuned);
        }
        catch (JsonException)
        {
            // Then the sender's own values hold.
        }
        return new(
            Math.Clamp(config.MaxEventInOneMsg, 1, MostEvents), Math.Clamp(config.MaxTimeBeforeFlush, 1, 3600),
            Math.Clamp(config.MaxEventInQueue, 1, MostEvents), Math.Clamp(config.UploadTimeOut, 100, 60_000));
    }
}
