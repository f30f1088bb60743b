using Brimvale.Server.Raids;
using static Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;
using ErrorCode = Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;

namespace Brimvale.Server.Social;

public sealed partial class Lobby
{
    /// <summary>How long a group that has started waits for its members' searches.</summary>
    public static readonly TimeSpan MusterWait = TimeSpan.FromSeconds(5);

    /// <summary>Who can be matched with each other.</summary>
    /// <param name="Rules">Names the game data that they play by: raids on different data drift apart.</param>
    readonly record struct Line(GateChoice Gate, string Rules);

    sealed record Search(Line Line, long Since);

    /// <summary>Those who search by themselves, oldest first.</summary>
    readonly Dictionary<Line, List<Guest>> queues = [];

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
        StopSearch(guest);
        var muster = guest.Group is { } group && musters.ContainsKey(group) ? group : null;
        if (guest.Card.Name is null) return Refusals.NoHero;
        if (withGroup && muster is null) return Refusals.TooLate;

        // Nobody else's line has changed: thousands who search all over the world must not hold each other up.
        var line = new Line(gate, rules);
        guest.Search = new(line, clock.GetTimestamp());
        if (muster is not null)
        {
            SetOutIfReady(muster);
            return null;
        }
        if (!queues.TryGetValue(line, out var queue)) queues[line] = queue = [];
        queue.Add(guest);
        Match(queue);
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
        foreach (var group in musters.Keys) SetOutIfReady(group);
        foreach (var queue in queues.Values) Match(queue);
    }

    void Match(List<Guest> queue)
    {
        while (queue.DistinctBy(guest => guest.Card.Career).Take(Career.AllTypes.Count).ToList() is [var oldest, ..] team
            && NeedNotWait(team))
            LineUp(team, oldest.Search!.Line.Gate, isGroup: false);
    }

    bool NeedNotWait(List<Guest> team) => team.Count == Career.AllTypes.Count
        || clock.GetElapsedTime(team[0].Search!.Since) >= matchWait
        || free.Count == team.Count(free.Contains);

    void SetOutIfReady(Group group)
    {
        if (group.Members.TrueForAll(member => member.Search is not null) || clock.GetElapsedTime(musters[group]) >= MusterWait)
            SetOut(group);
    }

    void SetOut(Group group)
    {
        musters.Remove(group);
        var rules = group.Leader.Search?.Line.Rules;
        var team = group.Members.FindAll(member => rules is not null && member.Search?.Line.Rules == rules);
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
        if (StopSearch(guest)) Tell(guest, new SearchEnded(refusal));
    }

    /// <returns>False: he had none.</returns>
    bool StopSearch(Guest guest)
    {
        if (guest.Search is not { Line: var line }) return false;
        guest.Search = null;
        if (queues.TryGetValue(line, out var queue) && queue.Remove(guest) && queue.Count == 0) queues.Remove(line);
        return true;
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
