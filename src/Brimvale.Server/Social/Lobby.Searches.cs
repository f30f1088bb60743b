using Brimvale.Server.Raids;
using static Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;
using ErrorCode = Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;

namespace Brimvale.Server.Social;

public sealed partial class Lobby
{
    /// <summary>How long a group that has started waits for its members' searches.</summary>
    public static readonly TimeSpan MusterWait = TimeSpan.FromSeconds(5);

    /// <param name="Rules">Names the game data that he plays by: raids on different data drift apart.</param>
    sealed record Search(GateChoice Gate, string Rules, long Since);

    /// <summary>Those who search by themselves, oldest first.</summary>
    readonly List<Guest> queue = [];

    /// <summary>The groups that are setting out, and since when.</summary>
    readonly Dictionary<Group, long> musters = [];

    public ErrorCode StartGroup(string userId) => AsLeader(userId, group =>
    {
        if (group.Gate is null) return RaidGroupNotFound;
        if (group.Members.Count < 2) return MemberNotFound;
        if (musters.ContainsKey(group) || group.Members.Exists(member => member.IsAway)) return RaidGroupNotFound_Locked;

        foreach (var member in group.Members)
        {
            EndSearch(member, Refusals.GroupSetsOut);
            member.Started = true;
        }
        group.Started = true;
        musters[group] = clock.GetTimestamp();
        Publish(group);
        foreach (var member in group.Members) Tell(member, new GroupStarted(group.Entry()));
        return Success;
    });

    /// <summary>A new search replaces his old one.</summary>
    /// <param name="withGroup">He follows his group's start, and does not mean to pay for a raid of his own.</param>
    /// <returns>Why he cannot search; null if he does.</returns>
    public string? FindRaid(string userId, GateChoice gate, bool withGroup, string rules)
    {
        if (!guests.TryGetValue(userId, out var guest)) return Refusals.Interrupted;
        queue.Remove(guest);
        guest.Search = null;
        var mustering = guest.Group is { } group && musters.ContainsKey(group);
        if (guest.Card.Name is null) return Refusals.NoHero;
        if (withGroup && !mustering) return Refusals.TooLate;

        guest.Search = new(gate, rules, clock.GetTimestamp());
        if (!mustering) queue.Add(guest);
        Match();
        return null;
    }

    /// <returns>False: he has none, perhaps because his raid is already being made.</returns>
    public bool CancelSearch(string userId)
    {
        if (!guests.TryGetValue(userId, out var guest) || guest.Search is null) return false;
        EndSearch(guest, Refusals.CalledOff);
        return true;
    }

    /// <summary>Starts whatever is complete or has waited long enough. Call it a few times a second.</summary>
    public void Match()
    {
        foreach (var (group, since) in musters)
            if (group.Members.TrueForAll(member => member.Search is not null) || clock.GetElapsedTime(since) >= MusterWait) SetOut(group);

        foreach (var line in queue.GroupBy(guest => (guest.Search!.Gate, guest.Search.Rules)).ToList())
        {
            while (line.Where(guest => guest.Search is not null).DistinctBy(guest => guest.Card.Career).ToList() is [_, ..] team
                && NeedNotWait(team))
                LineUp(team, line.Key.Gate, isGroup: false);
        }
    }

    bool NeedNotWait(List<Guest> team) => team.Count == Career.AllTypes.Count
        || clock.GetElapsedTime(team[0].Search!.Since) >= matchWait
        || guests.Values.All(guest => guest.Card is { InRaid: true } or { Name: null } || team.Contains(guest));

    void SetOut(Group group)
    {
        musters.Remove(group);
        var rules = group.Leader.Search?.Rules;
        var team = group.Members.FindAll(member => rules is not null && member.Search?.Rules == rules);
        foreach (var member in group.Members.Except(team))
        {
            EndSearch(member, rules is null ? Refusals.NoLeader : Refusals.OtherData);
            member.Started = false;
        }
        group.Started &= team.Count > 0;
        Publish(group);
        if (team.Count > 0) LineUp(team, group.Gate!, isGroup: true);
    }

    void LineUp(List<Guest> team, GateChoice gate, bool isGroup)
    {
        foreach (var guest in team) EndSearch(guest, refusal: null);
        host(new(gate, isGroup, [.. team.Select(guest => new Raider(guest.Id, guest.Seat))]));
    }

    void EndSearch(Guest guest, string? refusal)
    {
        if (guest.Search is null) return;
        guest.Search = null;
        queue.Remove(guest);
        Tell(guest, new SearchEnded(refusal));
    }
}

/// <summary>Why a search ends without a raid, in the words that the player reads.</summary>
public static class Refusals
{
    public const string NoHero = "You need a hero to go on a raid.";
    public const string Interrupted = "The search was interrupted. Please try again.";
    public const string CalledOff = "You have called off the search.";
    public const string GroupSetsOut = "Your group is setting out.";
    public const string TooLate = "Your group has set out without you.";
    public const string NoLeader = "Your group's leader did not set out.";
    public const string NoLongerInGroup = "You are no longer in that group.";
    public const string OtherData = "The rules here have changed. Your game takes them up now.";
}
