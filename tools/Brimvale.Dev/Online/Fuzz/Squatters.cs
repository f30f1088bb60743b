using Brimvale.Dev.Benches;
using Brimvale.Net.Web;
using Brimvale.Server;

namespace Brimvale.Dev.Online;

/// <summary>
/// Throw-away players of one address try to take every place of a small server, beside one who only collects tokens. Others must still
/// come in, and his neighbours up to their limit.
/// </summary>
/// <param name="address">Not of loopback, which has no limits.</param>
sealed class Squatters(GameServer server, Uri address) : IVandal
{
    public const int Places = 24, PlacesOfAddress = 8, NewPlayersOfAddress = 30;

    const int Others = 12;

    static readonly int Hoard = new ServerSettings().MaxTokensOfAddress;
    static readonly ParallelOptions FewAtOnce = new() { MaxDegreeOfParallelism = PlacesOfAddress };

    int squatters, entered, mostAtOnce, others, keptOut, hoarded;

    public async Task Round()
    {
        await Parallel.ForAsync(0, Hoard, FewAtOnce, async (_, end) =>
        {
            using var answer = await WebAccess.Shared.For(address).PostAsync(
                new Uri(address, $"{Protocol.Account}/{Protocol.Application}/scenes/authenticator/token"), content: null, end);
            if (answer.IsSuccessStatusCode) Interlocked.Increment(ref hoarded);
        });
        var crowd = Enumerable.Range(0, Places).Select(_ => new Bot(address)).ToList();
        var neighbours = Enumerable.Range(0, Others).Select(_ => new Bot(server.Urls[^1])).ToList();
        squatters += crowd.Count;
        others += neighbours.Count;
        var inside = await CountEntering(crowd);
        entered += inside;
        mostAtOnce = Math.Max(mostAtOnce, server.Scenes.Sessions.Count(session => session.Remote.ToString() == address.Host));
        keptOut += neighbours.Count - await CountEntering(neighbours);
        foreach (var bot in crowd.Concat(neighbours)) bot.Dispose();
    }

    public Task Report(Aims aims)
    {
        aims.Report($"{squatters} throw-away players of one address, which left {hoarded} tokens unused: {entered} came in, "
            + $"{mostAtOnce} at once; {keptOut} of {others} others kept out", $"at most {NewPlayersOfAddress}, {PlacesOfAddress} and none",
            entered is > 0 and <= NewPlayersOfAddress && mostAtOnce <= PlacesOfAddress && keptOut == 0);
        return Task.CompletedTask;
    }

    static async Task<int> CountEntering(List<Bot> bots)
    {
        var entering = bots.ConvertAll(bot => (Task)bot.Enter());
        await Task.WhenAll(entering).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        return entering.Count(task => task.IsCompletedSuccessfully);
    }
}
