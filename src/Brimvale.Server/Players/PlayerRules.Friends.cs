namespace Brimvale.Server.Players;

/// <summary>What a player's row says of another: an invitation is one that he has received.</summary>
public enum Tie { None, Invitation, Friend }

/// <summary>One player's side of a friendship.</summary>
/// <param name="OwnName">Null while he has no hero.</param>
/// <param name="HasRoom">His list of friends can take the other.</param>
[GenerateSerializer, Immutable]
public sealed record Standing(string? OwnName, Tie Tie, bool AcceptsInvitations, bool HasRoom);

public sealed partial class PlayerRules
{
    public const int MaxFriends = 100, MaxInvitations = 50;

    public bool AcceptsInvitations => !state.RefusesInvitations;

    public bool SwitchAcceptingInvitations() => !(state.RefusesInvitations ^= true);

    public Standing StandingWith(string other) => new(
        state.Profile?.Hero.Name,
        state.Friends.ContainsKey(other) ? Tie.Friend : state.Invitations.ContainsKey(other) ? Tie.Invitation : Tie.None,
        AcceptsInvitations,
        HasRoom(state.Friends, MaxFriends, other));

    /// <param name="name">Null: the one that he is known by.</param>
    /// <returns>False if that list is full.</returns>
    public bool SetTie(string other, Tie tie, string? name)
    {
        var (list, places) = tie == Tie.Friend ? (state.Friends, MaxFriends) : (state.Invitations, MaxInvitations);
        if (tie != Tie.None && !HasRoom(list, places, other)) return false;
        state.Friends.Remove(other, out var asFriend);
        state.Invitations.Remove(other, out var asInviter);
        if (tie != Tie.None) list[other] = name ?? asFriend ?? asInviter ?? "";
        return true;
    }

    static bool HasRoom(Dictionary<string, string> list, int places, string other) => list.Count < places || list.ContainsKey(other);
}
