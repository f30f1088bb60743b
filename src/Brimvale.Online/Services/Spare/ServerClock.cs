namespace KYR.Online;

public sealed class ServerClockPlugin() : ServicePlugin<ServerClock>("veltrane.clock", scene => new(scene));

/// <summary>The server's date: asked for once, and from then on carried forward by the client's synchronised clock.</summary>
public sealed class ServerClock(Scene scene)
{
    readonly IClock serverClock = scene.DependencyResolver.Resolve<IClock>();
    readonly Lock starting = new();
    Task<(long Clock, DateTime Date)>? known;

    public bool IsSynched => known is { IsCompletedSuccessfully: true };

    public DateTime ServerTime => known is { IsCompletedSuccessfully: true, Result: var (clock, date) }
        ? date.AddMilliseconds(serverClock.Clock - clock)
        : throw new InvalidOperationException("unsynched with the server.");

    public Task<DateTime> ServerTimeAsync => SyncServerTime();

    /// <summary>Fails when the server cannot tell. The next request then asks again.</summary>
    public async Task<DateTime> SyncServerTime()
    {
        Task answer;
        lock (starting) answer = known = known is null or { IsCompleted: true, IsCompletedSuccessfully: false } ? Ask() : known;
        await answer.ConfigureAwait(false);
        return ServerTime;
    }

    async Task<(long Clock, DateTime Date)> Ask()
    {
        try
        {
            var reply = await scene.RpcTask("clock.time").ConfigureAwait(false);
            return (reply.ReadObject<long>(), reply.ReadObject<DateTime>());
        }
        catch (Exception failure)
        {
            scene.Logger.Error(failure);
            throw;
        }
    }
}
