using System.Net;
using System.Threading.RateLimiting;

namespace Brimvale.Server.Hosting;

/// <summary>What one address may have of the things that all share. See <see cref="Origin"/>.</summary>
sealed class AddressLimits(ServerSettings settings) : IDisposable
{
    public const int WebConnectionsForEachPlayer = 8;

    readonly PartitionedRateLimiter<IPAddress>
        webConnections = ForEach(origin => RateLimitPartition.GetConcurrencyLimiter(origin, _ => new()
        {
            PermitLimit = (int)Math.Min(WebConnectionsForEachPlayer * (long)settings.PlayersOfAddress, int.MaxValue),
        })),
        tokens = ForEach(origin => In(TimeSpan.FromMinutes(1), settings.MaxTokensOfAddress, origin)),
        newPlayers = ForEach(origin => In(TimeSpan.FromDays(1), settings.MaxNewPlayersOfAddress, origin));

    /// <summary>To be disposed when the connection ends.</summary>
    public RateLimitLease TakeWebConnection(EndPoint? remote) => webConnections.AttemptAcquire(((IPEndPoint)remote!).Address);

    public bool GrantsToken(IPAddress address) => tokens.AttemptAcquire(address).IsAcquired;

    public bool GrantsNewPlayer(IPAddress address) => newPlayers.AttemptAcquire(address).IsAcquired;

    public void Dispose()
    {
        webConnections.Dispose();
        tokens.Dispose();
        newPlayers.Dispose();
    }

    static PartitionedRateLimiter<IPAddress> ForEach(Func<IPAddress, RateLimitPartition<IPAddress>> limit) =>
        PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
            Origin.Of(address) is { } origin ? limit(origin) : RateLimitPartition.GetNoLimiter(IPAddress.Loopback));

    static RateLimitPartition<IPAddress> In(TimeSpan window, int most, IPAddress origin) =>
        RateLimitPartition.GetFixedWindowLimiter(origin, _ => new() { Window = window, PermitLimit = most });
}
