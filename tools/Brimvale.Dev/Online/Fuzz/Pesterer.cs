using Brimvale.Dev.Benches;
using Brimvale.Server.Players;

namespace Brimvale.Dev.Online;

/// <summary>
/// So many strangers invite a player, again and again, that his list is full, and one takes no refusal. A friend's invitation from before
/// them must stay, and a later friend's arrive.
/// </summary>
static class Pesterer
{
    const int Repeats = 40, Rounds = 30;

    public static async Task Run(ServerProcess server, Aims aims)
    {
        using var victim = await LobbyBot.Enter(server.Url, "Victim", CareerType.Knight);
        using var friend = await LobbyBot.Enter(server.Url, "Friend", CareerType.Cook);
        using var latecomer = await LobbyBot.Enter(server.Url, "Latecomer", CareerType.Cook);
        using var strangers = await Bot.Enter(PlayerRules.MaxInvitations, _ => new Bot(server.Url));
        await friend.Friends.InviteFriend(victim.Id);
        for (var round = 0; round < Rounds; round++) await InviteAll();
        var arrives = await latecomer.Friends.InviteFriend(victim.Id) == 0;
        if (arrives) await LobbyBot.Until(() => victim.EntryOf(latecomer) is not null);
        for (var round = 0; round < Rounds; round++) await InviteAll();
        arrives &= victim.EntryOf(latecomer) is not null;

        var pest = await LobbyBot.Enter(server.Url, "Pest", CareerType.Wizard);
        var taken = 0;
        for (var time = 0; time < Repeats; time++)
        {
            if (await pest.Friends.InviteFriend(victim.Id) != 0) continue;
            taken++;
            await victim.Friends.AnswerFriendInvitation(pest.Id, accept: false);
        }
        pest.Dispose();
        var stays = victim.EntryOf(friend) is not null;
        aims.Report($"a friend's invitation {(stays ? "stays" : "is LOST")} before {strangers.Count} strangers', and behind them another's "
            + $"{(arrives ? "arrives" : "is REFUSED")}; one who is always refused gets through {taken} times of {Repeats}",
            "stays, arrives, and once", stays && arrives && taken == 1);

        Task InviteAll() => Task.WhenAll(
            strangers.Select(async stranger => await (await LobbyBot.Of(stranger)).Friends.InviteFriend(victim.Id)));
    }
}
