using System.Diagnostics;
using Veltrane.Plugins.Friends.Dto;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace Brimvale.Harness;

/// <summary>A <see cref="Harness.Bot"/> among people: its friends and groups. After a lost connection make a new one.</summary>
public sealed record LobbyBot(Bot Bot, FriendsService Friends, RaidGroupsService Groups) : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1), Pause = TimeSpan.FromMilliseconds(5);

    public string Id => Bot.Login.UserId!;

    /// <summary>The one that lists it as a member.</summary>
    public RaidGroup? Group => Groups.RaidGroups.FirstOrDefault(group => group.Members.Contains(Id));

    /// <summary>A new player.</summary>
    public static async Task<LobbyBot> Enter(Uri server, string name, CareerType career)
    {
        var bot = new Bot(server);
        await bot.Enter(name, career);
        return await Of(bot);
    }

    public static async Task<LobbyBot> Of(Bot bot) => new(bot, await bot.Get<FriendsService>(), await bot.Get<RaidGroupsService>());

    /// <summary>Pushes come in their own time.</summary>
    public static async Task Until(Func<bool> condition)
    {
        for (var since = Stopwatch.GetTimestamp(); !condition(); await Task.Delay(Pause))
            if (Stopwatch.GetElapsedTime(since) > Patience) throw new TimeoutException("The push that was waited for did not come.");
    }

    /// <summary>Null: he is neither a friend nor has he invited this one.</summary>
    public Friend? EntryOf(LobbyBot other) => Friends.Friends.FirstOrDefault(friend => friend.UserId == other.Id);

    public async Task Befriend(LobbyBot other)
    {
        await Friends.InviteFriend(other.Id);
        await other.Friends.AnswerFriendInvitation(Id, accept: true);
        await Until(() => EntryOf(other)?.Status == FriendStatus.Online && other.EntryOf(this)?.Status == FriendStatus.Online);
    }

    /// <summary>Makes them its friends and its group.</summary>
    public async Task Lead(params LobbyBot[] members)
    {
        var id = (await Groups.CreateGroup()).RaidGroupId;
        foreach (var member in members)
        {
            await Befriend(member);
            await member.Groups.JoinGroup(id);
        }
        await Until(() => members.Append(this).All(one => one.Group?.Members.Count == members.Length + 1));
    }

    public void Dispose() => Bot.Dispose();
}
