using Brimvale.Dev.Benches;
using Brimvale.Server.Players;

namespace Brimvale.Dev.Online;

/// <summary>
/// So many strangers invite a player, again and again, that his list is full, and one takes no refusal. A friend's invitation must
/// arrive all the same, and stay.
/// </summary>
static class Pesterer
{
    const int Repeats = 40, Rounds = 3;

    public static async Task Run(ServerProcess server, Aims aims)
    {
        using var victim = await LobbyBot.Enter(server.Url, "Victim", CareerType.Knight);
        using var friend = await LobbyBot.Enter(server.Url, "Friend", CareerType.Cook);
        using var strangers = await Bot.Enter(PlayerRules.MaxInvitations, _ => new Bot(server.Url));
        await InviteAll();
        var invited = await friend.Friends.InviteFriend(victim.Id) == 0;
        if (invited) await LobbyBot.Until(() => victim.EntryOf(friend) is not null);
        for (var round = 0; round < Rounds; round++) await InviteAll();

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
        var fate = !invited ? "is REFUSED" : stays ? "stays" : "is LOST";
        aims.Report($"behind {strangers.Count} strangers' invitations a friend's {fate}; "
            + $"one who is always refused gets through {taken} times of {Repeats}", "stays, and once", stays && taken == 1);

        Task InviteAll() => Task.WhenAll(
            strangers.Select(async stranger => await (await LobbyBot.Of(stranger)).Friends.InviteFriend(victim.Id)));
    }
}
