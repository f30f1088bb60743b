using System.Diagnostics;

namespace Veltrane;

/// <summary>The server's time for scenes and services, in milliseconds.</summary>
public sealed class IClock(Client client)
{
    public long Clock => client.Clock;
}

public sealed partial class Client
{
    readonly Stopwatch _watch;
    IDisposable? pinging;
    long _offset;

    /// <summary>The server's time in milliseconds, as the last answered ping had it.</summary>
    public long Clock => _watch.ElapsedMilliseconds + Volatile.Read(ref _offset);

    public long LastPing { get; private set; }

    public void StartSyncClock()
    {
        lock (connectionChange)
        {
            if (_serverConnection is { } connection)
                pinging ??= _config.Scheduler.SchedulePeriodic(_config.PingInterval, () => _ = Ping(connection));
        }
    }

    void StopSyncClock() => Interlocked.Exchange(ref pinging, null)?.Dispose();

    async Task Ping(IConnection connection)
    {
        var stage = "";
        try
        {
            var timeStart = _watch.ElapsedMilliseconds;
            var answer = SendSystemRequest(connection, SystemRequestIDTypes.ID_PING, frame => frame.WriteInt64(timeStart),
                PacketPriority.IMMEDIATE_PRIORITY);
            stage = "Exception while ping process :";
            var reply = await answer.ConfigureAwait(false);
            var roundTrip = _watch.ElapsedMilliseconds - timeStart;
            var serverTime = (reply?.Stream ?? Stream.Null).ReadInt64();
            LastPing = roundTrip;
            Volatile.Write(ref _offset, serverTime - timeStart - roundTrip / 2);
        }
        catch (Exception failure) when (failure is IOException or TimeoutException or ClientException or InvalidOperationException)
        {
            Logger.Log(LogLevel.Error, "ping", $"failed to ping server. {stage}{failure.Message}");
        }
    }
}
