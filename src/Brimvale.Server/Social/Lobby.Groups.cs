/*
 * Keeps the lobby's raid groups: making, joining, leaving, kicking, choosing a gate and clearing
 * the started flags. The public methods look up their caller through Newcomer, AsMember or
 * AsLeader, which turn away those who may not act; they then change the Group and its guests, and
 * tell the audience. Leaving, being kicked and going offline all run through LeaveGroup. A group
 * in musters is setting out, and until that is over JoinGroup and ChooseGate refuse to change it.
 */
using Brimvale.Server.Raids;
using static Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;
using ErrorCode = Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;

namespace Brimvale.Server.Social;

public sealed partial class Lobby
{
    sealed class Group(Guest leader)
    {
        // Random, so that a client cannot take a later lobby's group for one that it remembers.
        public readonly long Id = SecureRandom.Source.NextInt64(1, long.MaxValue);
        public readonly List<Guest> Members = [leader];
        /// <summary>
        /// User id to the clock's timestamp at the kick. JoinGroup turns him away until
        /// Protocol.KickBan has passed; the entry itself stays as long as the group.
        /// </summary>
        public readonly Dictionary<string, long> KickedAt = [];
        public GateChoice? Gate;
        public bool Started;

        public Guest Leader => leader;

        public GroupEntry Entry() => new(
            Id, [.. Members.Select(one => new MemberEntry(one.Id, one.Card.Name!, one.Card.Career, one.Card.Rank, one.Started))], Gate,
            Started);
    }

    public (ErrorCode Code, long GroupId) CreateGroup(string userId)
    {
        if (Newcomer(userId, out var refusal) is not { } leader) return (refusal, 0);
        Publish(leader.Group = new(leader));
        return (Success, leader.Group.Id);
    }

    public ErrorCode JoinGroup(string userId, long groupId)
    {
        if (Newcomer(userId, out var refusal) is not { } guest) return refusal;
        // Only the groups of his friends are searched, so a stranger's group gets the same answer
        // as an id that does not exist.
        if (FriendsOf(guest).Select(friend => friend.Group).FirstOrDefault(group => group?.Id == groupId) is not { } group)
            return RaidGroupNotFound;
        var banned = group.KickedAt.TryGetValue(userId, out var kickedAt) && clock.GetElapsedTime(kickedAt) < Protocol.KickBan;
        if (banned || group.Started || musters.ContainsKey(group) || guest.IsAway) return RaidGroupNotFound_Locked;
        // Full means that his career is taken, even if the group has places left for others.
        if (group.Members.Exists(member => member.Card.Career == guest.Card.Career)) return RaidGroupFull;

        (guest.Group = group).Members.Add(guest);
        Publish(group);
        return Success;
    }

    public ErrorCode LeaveGroup(string userId) => AsMember(userId, (guest, _) => LeaveGroup(guest));

    public ErrorCode Kick(string userId, string? memberId) => AsLeader(userId, group =>
    {
        if (group.Members.Find(member => member.Id == memberId && member != group.Leader) is not { } kicked) return MemberNotFound;
        group.KickedAt[kicked.Id] = clock.GetTimestamp();
        LeaveGroup(kicked, isKicked: true);
        return Success;
    });

    public ErrorCode ChooseGate(string userId, GateChoice gate) => AsLeader(userId, group =>
    {
        // SetOut lines the team up for group.Gate, so the gate must stand still from the start
        // until then.
        if (musters.ContainsKey(group)) return RaidGroupNotFound_Locked;
        group.Gate = gate;
        Publish(group);
        return Success;
    });

    /// <summary>
    /// A client may only clear a flag. Its wish to set one is passed over: it also comes from a member who has missed the start, and
    /// would lock the leader's button.
    /// </summary>
    public ErrorCode FlagGroup(string userId, bool started) => AsLeader(userId, group =>
    {
        group.Started &= started;
        Publish(group);
        return Success;
    });

    /// <inheritdoc cref="FlagGroup"/>
    public ErrorCode FlagMember(string userId, bool started) => AsMember(userId, (guest, group) =>
    {
        guest.Started &= started;
        Publish(group);
    });

    void LeaveGroup(Guest guest, bool isKicked = false)
    {
        if (guest.Group is not { } group) return;
        // Taken before anybody is removed: afterwards the leaver, and friends whom only he brought
        // in, would be missing and would keep a group that they may no longer see.
        var audience = Audience(group);
        var closes = guest == group.Leader;
        // Clients never learn of a new leader, so the group ends with its first.
        List<Guest> leaving = closes ? [.. group.Members] : [guest];
        foreach (var member in leaving)
        {
            // While the group sets out, a member's search belongs to it and ends with his
            // membership. At other times he searches by himself, and that search goes on.
            if (musters.ContainsKey(group)) EndSearch(member, Refusals.NoLongerInGroup);
            member.Group = null;
            member.Started = false;
            group.Members.Remove(member);
        }
        if (closes) musters.Remove(group);

        var entry = group.Entry();
        foreach (var viewer in audience)
        {
            // Also to him who leaves: the removal of a group that still lists him would read as its closing.
            if (!closes) Tell(viewer, isKicked ? new MemberKicked(entry, guest.Id) : entry);
            // For example, B leaves A's group: C, a friend of B alone, gets GroupGone, while a
            // friend of A keeps the group. After a closing no member is left, so the whole
            // audience gets it.
            if (!IsListed(group, viewer)) Tell(viewer, new GroupGone(group.Id));
        }
    }

    void Publish(Group group)
    {
        var entry = group.Entry();
        foreach (var viewer in Audience(group)) Tell(viewer, entry);
    }

    /// <summary>
    /// Union drops duplicates, so a member who is also another member's friend is told once.
    /// </summary>
    List<Guest> Audience(Group group) => [.. group.Members.Union(group.Members.SelectMany(FriendsOf))];

    static bool IsListed(Group group, Guest to) => group.Members.Exists(member => member == to || AreFriends(member, to));

    /// <returns>Null unless he has a hero and no group.</returns>
    Guest? Newcomer(string userId, out ErrorCode refusal)
    {
        var guest = guests.GetValueOrDefault(userId);
        refusal = guest?.Card.Name is null ? UserIdNotFound
            : guest.Group is null ? Success
            : guest.Group.Leader == guest ? UserAlreadyInAGroupAsLeader : UserAlreadyInAGroupAsAMember;
        return refusal == Success ? guest : null;
    }

    ErrorCode AsMember(string userId, Action<Guest, Group> act)
    {
        if (guests.GetValueOrDefault(userId) is not { Group: { } group } guest) return RaidGroupNotFound;
        act(guest, group);
        return Success;
    }

    ErrorCode AsLeader(string userId, Func<Group, ErrorCode> act) =>
        guests.GetValueOrDefault(userId)?.Group is not { } group ? RaidGroupNotFound
        : group.Leader.Id == userId ? act(group) : LeaderOnlyOperation;
}
