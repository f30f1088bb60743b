using System.Text;
using KYR.Online.DAT;

namespace Kyr.Analytics.Test;

public interface IEventSender<in T> where T : AnalyticEventBase
{
    void PushNewEvent(T evt);

    /// <summary>Once a frame.</summary>
    void Update();
}

/// <summary>Makes a program's own records.</summary>
public interface IEventFactory;

public abstract class EventFactoryBase : IEventFactory;

/// <summary>Where a program's records go, and as whose.</summary>
public sealed record Config(string bucketName, string playerId)
{
    /// <summary>A message with this word in it is written to the log, too.</summary>
    public const string LogFilter = "session_start";
}

/// <summary>Where a program begins with records of its own. It keeps neither.</summary>
public sealed class Analytics
{
    public Analytics(IEventFactory factory, Config config) { }
}

public sealed class AnalyticsConfig
{
    public Kyr.Analytics.EventSenderConfig EventSenderConfig = new(40, 20, 40, 10000);
}

/// <summary>What the records say of the machine.</summary>
public sealed class AnalyticsSystem
{
    public int battery_lvl { get; private set; } = Battery.None;

    public void Update() => battery_lvl = Battery.Percent;
}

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
    : IEventSender<T> where T : AnalyticEventBase
{
    readonly AnalyticsSystem system = new();

    readonly EventQueue<T> queue = new(new Logged(config.FakeFlush ? null : store), playerId, new(
        config.MaxEventInOneMessage, config.MaxTimeBeforeFlush, config.MaxEventInQueue, config.UploadTimeout));

    public bool debugOn { get; set; }

    public void PushNewEvent(T evt)
    {
        if (debugOn) EngineLog.Info($"DataAnalytics.New event stacked: {evt.GetType().Name}");
        evt.event_id = $"{Guid.NewGuid()}";
        evt.event_timestamp = TimeStampFactory.ComputeTimeStamp();
        evt.fps = fPSComputing.CurrentFps;
        system.Update();
        evt.battery_lvl = system.battery_lvl;
        evt.active_session_time = activeSessionTime.GetActiveTime();
        evt.cumulated_session_time = activeSessionTime.GetAccumulatedTime();
        queue.Add(evt);
    }

    public void Update() => queue.Update();

    public void FlushNextPacketAsap() => queue.FlushAsap();

    /// <param name="store">Null: the message goes no further than the log.</param>
    sealed class Logged(IObjectStore? store) : IObjectStore
    {
        public string Host => store?.Host ?? "nowhere";

        public Task<bool> Put(string key, ReadOnlyMemory<byte> content, CancellationToken cancellation)
        {
            var message = Encoding.UTF8.GetString(content.Span);
            if (message.Contains(Config.LogFilter, StringComparison.Ordinal)) EngineLog.Info(message.InBold());
            return store?.Put(key, content, cancellation) ?? Task.FromResult(true);
        }
    }
}
