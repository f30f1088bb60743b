using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>Three new players, one of each career. As a group they raid with nobody else. For servers in developer mode.</summary>
sealed class Party(Bot[] members, Relay?[] relays) : IDisposable
{
    const int Attempts = 100;

    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(200);

    /// <summary>By career; the knight leads.</summary>
    public IReadOnlyList<Bot> Members => members;

    /// <param name="lineOf">What becomes of that player's datagrams; null: he talks to the server directly.</param>
    public static async Task<Party> Enter(Uri server, int gamePort, Func<CareerType, Relay.Weather?> lineOf)
    {
        var relays = Career.AllTypes.Select(career => lineOf(career) is { } weather ? new Relay(gamePort, weather) : null).ToArray();
        var members = Array.ConvertAll(relays, relay => new Bot(server, adjust: relay is null ? null : config => config.AddPlugin(relay)));
        await Task.WhenAll(members.Zip(Career.AllTypes, (bot, career) => bot.Enter($"{career}", career)));
        return new(members, relays);
    }

    /// <summary>Starts their group: each must search now.</summary>
    public async Task StartGroup(RaidChoice gate)
    {
        var leader = await LobbyBot.Of(members[0]);
        if (leader.Group is null) await leader.Lead(await Task.WhenAll(members.Skip(1).Select(LobbyBot.Of)));
        foreach (var bot in members) await (await bot.Get<RaidGroupsService>()).ChangeMemberFlags(0);
        await leader.Groups.ChangeRaidFlags(0);
        await (await members[0].Get<GeneratorsService>()).GiveMaxTokens(secretKey: null);
        // The lobby hears of their last raid's end a moment after the players.
        await Insist(() => leader.Groups.SetRaidInfo(gate.AsRequest));
        await Insist(leader.Groups.StartGroup);
    }

    public void Dispose()
    {
        foreach (var part in members.Concat<IDisposable?>(relays)) part?.Dispose();
    }

    static async Task Insist(Func<Task<int>> call)
    {
        for (var attempt = 1; await call() is var code and not 0; attempt++)
            await (attempt < Attempts ? Task.Delay(Pause) : throw new InvalidOperationException($"The lobby refuses: {code}."));
    }
}
