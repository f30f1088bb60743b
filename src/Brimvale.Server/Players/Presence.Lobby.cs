using Brimvale.Server.Social;
using Orleans.Concurrency;

namespace Brimvale.Server.Players;

public partial interface IGateway
{
    [OneWay]
    Task CardChanged(long session);

    /// <param name="line">See <see cref="ILobbyGrain.Beat"/>.</param>
    Task Hear(Guid line, [Immutable] Letter[] letters);
}

sealed partial class Presence
{
    public Task CardChanged(long session)
    {
        desk.Find(session)?.Report().Ignore();
        return Task.CompletedTask;
    }

    public Task Hear(Guid line, Letter[] letters)
    {
        desk.Hear(line, letters);
        return Task.CompletedTask;
    }
}
