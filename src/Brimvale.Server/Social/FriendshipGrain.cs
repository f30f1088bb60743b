/*
 * Settles invitations, answers and partings between two players, whose ties are kept in their
 * IPlayerGrain rows. Each call reads how one or both sides stand, decides, and writes through
 * SetTie. Invite and an accepting Answer meet in Befriend, which ties both rows or undoes the
 * first; a refusal and Remove meet in Part, which clears the other's row before the caller's is
 * written. In a row, Tie.Invitation means that the other player has invited its owner.
 */
using Brimvale.Server.Players;
using Veltrane;
using Veltrane.Plugins.Friends.Dto;
using static Veltrane.Plugins.Friends.Dto.FriendsErrorCode;

namespace Brimvale.Server.Social;

/// <summary>
/// Two players, changed by one wish at a time. What stands in both rows is written into the other's first and the caller's last: after a
/// crash between them the call is unanswered, and the caller still has the entry on which to repeat it.
/// </summary>
public interface IFriendshipGrain : IGrainWithStringKey
{
    /// <summary>
    /// Sorted, so that both players come to the same key whichever of them calls: (b, a) and (a, b)
    /// both give a+b.
    /// </summary>
    static string KeyOf(string one, string other) => string.Join('+', new[] { one, other }.Order(StringComparer.Ordinal));

    Task<FriendsErrorCode> Invite(string caller, string other);
    Task Answer(string caller, string other, bool accept);
    Task Remove(string caller, string other);
}

[CollectionAgeLimit(Minutes = 2)]
public sealed class FriendshipGrain : Grain, IFriendshipGrain
{
    public async Task<FriendsErrorCode> Invite(string caller, string other)
    {
        var mine = await Row(caller).StandingWith(other);
        var his = await Row(other).StandingWith(caller);
        if (mine.OwnName is null) throw new ClientException("Create a profile first.");
        if (his.OwnName is null) return FriendDoesNotExist;
        // Friendship counts as settled only if both rows say so. With Friend in his row and still
        // Invitation in mine, as a crash inside Befriend leaves them, the call goes on and
        // befriends again.
        if (his.Tie == Tie.Invitation || (mine.Tie, his.Tie) is (Tie.Friend, Tie.Friend)) return Success;
        var done = mine.Tie == Tie.Invitation ? await Befriend(caller, mine, other, his)
            : his is { AcceptsInvitations: true, Tie: not Tie.Refused } && mine.HasRoom
                && await Row(other).SetTie(caller, Tie.Invitation, mine.OwnName);
        return done ? Success : FriendAcceptFlagError;
    }

    public async Task Answer(string caller, string other, bool accept)
    {
        var mine = await Row(caller).StandingWith(other);
        if (accept && mine.Tie == Tie.Friend) return;
        if (mine.Tie != Tie.Invitation) throw new ClientException("There is no such invitation.");
        // Refused stays in the caller's own row, where a later Invite from the other player finds
        // it and fails.
        if (!accept) await Part(caller, other, Tie.Refused);
        else if (!await Befriend(caller, mine, other, await Row(other).StandingWith(caller)))
            throw new ClientException("One of you has too many friends.");
    }

    public async Task Remove(string caller, string other)
    {
        if ((await Row(caller).StandingWith(other)).Tie == Tie.Friend) await Part(caller, other);
    }

    async Task<bool> Befriend(string caller, Standing mine, string other, Standing his)
    {
        if (!mine.HasRoom || !await Row(other).SetTie(caller, Tie.Friend, mine.OwnName)) return false;
        if (await Row(caller).SetTie(other, Tie.Friend, his.OwnName)) return true;
        // Another friendship has taken the last place meanwhile.
        await Row(other).SetTie(caller, Tie.None);
        return false;
    }

    async Task Part(string caller, string other, Tie left = Tie.None)
    {
        await Row(other).SetTie(caller, Tie.None);
        await Row(caller).SetTie(other, left);
    }

    IPlayerGrain Row(string userId) => GrainFactory.GetGrain<IPlayerGrain>(userId);
}
