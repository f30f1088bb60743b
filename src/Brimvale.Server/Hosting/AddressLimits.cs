using System.Net;
using System.Threading.RateLimiting;

namespace Brimvale.Server.Hosting;

/// <summary>What one address may have of the things that all share, and what a whole site of them. See <see cref="Origin"/>.</summary>
public sealed class AddressLimits(ServerSettings settings) : IDisposable
{
    internal const int WebConnectionsForEachPlayer = 8;

    /// <summary>In a minute: more than a game needs that is thrown out and comes back again and again.</summary>
    const int LoginsOfPlayer = 30;

    readonly PartitionedRateLimiter<string> ownLogins = OfPlayer(LoginsOfPlayer), firstLogins = OfPlayer(1);

    readonly PartitionedRateLimiter<IPAddress>
        webConnections = Limit(WebConnectionsForEachPlayer * (long)settings.PlayersOfAddress, (origin, most) =>
            RateLimitPartition.GetConcurrencyLimiter(origin, _ => new() { PermitLimit = most })),
        logins = Limit(settings.MaxTokensOfAddress, In(TimeSpan.FromMinutes(1))),
        newPlayers = Limit(settings.MaxNewPlayersOfAddress, In(TimeSpan.FromDays(1)));

    /// <summary>
    /// For a login that is proven. Only a player's first in a minute counts at his address: neither a hoard of tokens nor one pupil's
    /// restlessness keeps his school out.
    /// </summary>
    public bool GrantsLogin(IPAddress address, string userId) => Origin.Of(address) is null
        || (ownLogins.AttemptAcquire(userId).IsAcquired
            && (!firstLogins.AttemptAcquire(userId).IsAcquired || logins.AttemptAcquire(address).IsAcquired));

    public bool GrantsNewPlayer(IPAddress address) => newPlayers.AttemptAcquire(address).IsAcquired;

    public void Dispose()
    {
        ownLogins.Dispose();
        firstLogins.Dispose();
        webConnections.Dispose();
        logins.Dispose();
        newPlayers.Dispose();
    }

    /// <summary>To be disposed when the connection ends.</summary>
    internal RateLimitLease TakeWebConnection(EndPoint? remote) => webConnections.AttemptAcquire(((IPEndPoint)remote!).Address);

    static PartitionedRateLimiter<IPAddress> Limit(long most, Func<IPAddress, int, RateLimitPartition<IPAddress>> limit)
    {
        return PartitionedRateLimiter.CreateChained(ForEach(Origin.Of, most), ForEach(Origin.SiteOf, Origin.HouseholdsOfSite * most));

        PartitionedRateLimiter<IPAddress> ForEach(Func<IPAddress, IPAddress?> homeOf, long permits) =>
            PartitionedRateLimiter.Create<IPAddress, IPAddress>(address => homeOf(address) is { } home
                ? limit(home, (int)Math.Min(permits, int.MaxValue))
                : RateLimitPartition.GetNoLimiter(IPAddress.Loopback));
    }

    static PartitionedRateLimiter<string> OfPlayer(int most) => PartitionedRateLimiter.Create<string, string>(userId =>
        RateLimitPartition.GetFixedWindowLimiter(userId, _ => new() { Window = TimeSpan.FromMinutes(1), PermitLimit = most }));

    static Func<IPAddress, int, RateLimitPartition<IPAddress>> In(TimeSpan window) => (origin, most) =>
        RateLimitPartition.GetFixedWindowLimiter(origin, _ => new() { Window = window, PermitLimit = most });
}
