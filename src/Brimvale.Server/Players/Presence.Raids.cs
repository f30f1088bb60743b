using Brimvale.Server.Raids;
using Brimvale.Server.Social;
using Orleans.Concurrency;

namespace Brimvale.Server.Players;

public partial interface IGateway
{
    /// <summary>Hosts a raid on this silo. From here on the raid answers the players' searches, by one of the next two.</summary>
    [OneWay]
    Task Host(LineUp lineUp);

    Task<IRaidRoom> OpenRoom(Booking booking);

    [OneWay]
    Task Refuse(long session, string reason);
}

sealed partial class Presence
{
    public Task Host(LineUp lineUp)
    {
        // The game data has changed while they waited.
        if (desk.Find(lineUp.Players[0].Seat.Session)?.Rules is { } rules && rules != shelf.Rules)
            foreach (var (_, seat) in lineUp.Players) seat.Gateway.Refuse(seat.Session, Refusals.OtherData).Ignore();
        // Not awaited: a gateway takes its calls one at a time.
        else grains.GetGrain<IRaidGrain>(Guid.NewGuid().ToString("N")).Begin(lineUp).Ignore();
        return Task.CompletedTask;
    }

    public Task<IRaidRoom> OpenRoom(Booking booking) =>
        Task.FromResult(new RaidRoom(booking, host, grains, rooms, lifetime.ApplicationStopping).Open());

    public Task Refuse(long session, string reason)
    {
        host.FindSession(session)?.RefuseSearch(reason);
        return Task.CompletedTask;
    }
}
