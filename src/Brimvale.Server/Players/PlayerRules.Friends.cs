using Veltrane.Plugins.Friends.Dto;

namespace Brimvale.Server.Players;

/// <summary>What a player's row says of another: whether he has invited him, or was refused and may not ask again yet.</summary>
public enum Tie { None, Refused, Invitation, Friend }

/// <summary>One player's side of a friendship.</summary>
/// <param name="OwnName">Null while he has no hero.</param>
/// <param name="HasRoom">His list of friends can take the other.</param>
[GenerateSerializer, Immutable]
public sealed record Standing(string? OwnName, Tie Tie, bool AcceptsInvitations, bool HasRoom);

public sealed partial class PlayerRules
{
    public const int MaxFriends = Friend.MostOfOne, MaxInvitations = 50, MaxRefused = 4 * MaxInvitations;

    /// <summary>Who was refused cannot ask again for so long. He can be asked.</summary>
    public static readonly TimeSpan RefusalHolds = TimeSpan.FromDays(1);

    public bool AcceptsInvitations => !state.RefusesInvitations;

    public bool SwitchAcceptingInvitations() => !(state.RefusesInvitations ^= true);

    public Standing StandingWith(string other) => new(
        state.Profile?.Hero.Name,
        state.Friends.ContainsKey(other) ? Tie.Friend
            : state.Invitations.ContainsKey(other) ? Tie.Invitation
            : HasRefused(other) ? Tie.Refused : Tie.None,
        AcceptsInvitations,
        HasRoomFor(other));

    /// <summary>
    /// An invitation always finds a place. In a full list the first half keep theirs, so that no crowd of strangers can push out a friend's
    /// that was there before them; of the others the oldest gives way, and counts as refused. Or a ring, each asking anew, would push out
    /// every later one at once.
    /// </summary>
    /// <param name="name">Null: the one that he is known by.</param>
    /// <returns>False if he has no room for another friend.</returns>
    public bool SetTie(string other, Tie tie, string? name)
    {
        if (tie == Tie.Friend && !HasRoomFor(other)) return false;
        state.Friends.Remove(other, out var asFriend);
        state.Invitations.Remove(other, out var asInviter);
        name ??= asFriend ?? asInviter ?? "";
        if (tie == Tie.Friend)
        {
            state.Friends[other] = name;
            state.Refused.Remove(other);
        }
        else if (tie == Tie.Invitation)
        {
            if (state.Invitations.Count >= MaxInvitations)
            {
                Refuse(state.Invitations.GetAt(MaxInvitations / 2).Key);
                state.Invitations.RemoveAt(MaxInvitations / 2);
            }
            state.Invitations.Add(other, name);
        }
        else if (tie == Tie.Refused) Refuse(other);
        return true;
    }

    public bool Rename(string friend, string name)
    {
        if (!state.Friends.ContainsKey(friend)) return false;
        state.Friends[friend] = name;
        return true;
    }

    bool HasRoomFor(string friend) => state.Friends.Count < MaxFriends || state.Friends.ContainsKey(friend);

    bool HasRefused(string other) => state.Refused.TryGetValue(other, out var when)
        && (utcNow - Calculator.ConvertToDate(when, DateTimeIntervalType.Seconds)).Duration() < RefusalHolds;

    void Refuse(string inviter)
    {
        state.Refused.Remove(inviter);
        if (state.Refused.Count >= MaxRefused) state.Refused.RemoveAt(0);
        state.Refused.Add(inviter, Now(DateTimeIntervalType.Seconds));
    }
}
