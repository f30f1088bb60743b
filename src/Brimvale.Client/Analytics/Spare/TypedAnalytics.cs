using KYR.Online.DAT;

namespace Kyr.Analytics.Test;

/// <summary>The base of records that have a type of their own for each event. The members' names are those in the message.</summary>
public abstract class AnalyticEventBase
{
    public string? user_id;
    public long event_timestamp = -1;
    public int game_version = -1, battery_lvl = -1, fps, active_session_time, cumulated_session_time;
    public string? event_id;
}

/// <summary>The flush time is in seconds, the time-out in milliseconds.</summary>
/// <param name="FakeFlush">Nothing leaves the device, and every batch succeeds.</param>
public readonly record struct EventSenderConfig(
    int MaxEventInOneMessage, int MaxTimeBeforeFlush, int MaxEventInQueue, int UploadTimeout, bool FakeFlush)
{
    public static EventSenderConfig Default() => new(40, 30, 100, 10000, false);
}

/// <summary>Stamps typed records and sends them as <see cref="EventSender"/> does the game's flat ones.</summary>
public sealed class EventSender<T>(
    IObjectStore store, FPSComputing fPSComputing, ActiveSessionTime activeSessionTime, string playerId, EventSenderConfig config)
    where T : AnalyticEventBase
{
    readonly EventQueue<T> queue = new(config.FakeFlush ? new Nowhere() : store, playerId, new(
        config.MaxEventInOneMessage, config.MaxTimeBeforeFlush, config.MaxEventInQueue, config.UploadTimeout));

    public void PushNewEvent(T evt)
    {
        evt.event_id = $"{Guid.NewGuid()}";
        evt.event_timestamp = TimeStampFactory.ComputeTimeStamp();
        evt.fps = fPSComputing.CurrentFps;
        evt.active_session_time = activeSessionTime.GetActiveTime();
        evt.cumulated_session_time = activeSessionTime.GetAccumulatedTime();
        queue.Add(evt);
    }

    /// <summary>Once a frame.</summary>
    public void Update() => queue.Update();

    public void FlushNextPacketAsap() => queue.FlushAsap();

    sealed class Nowhere : IObjectStore
    {
        public string Host => "nowhere";
        public Task<bool> Put(string key, ReadOnlyMemory<byte> content, CancellationToken cancellation) => Task.FromResult(true);
    }
}
