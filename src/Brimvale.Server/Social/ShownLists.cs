/*
 * Remembers the friend and group entries of one client, compares the lobby's news with them and
 * pushes what differs. Show records news even before the client is there; ShowAll then sets the
 * client and sends the whole store as additions. Changes and their pushes happen under one lock,
 * so pushes are sent in the order of the changes. Show and ShowAll call methods that take the lock
 * again, which it allows to the thread that holds it.
 */
using KYR.Online;
using Veltrane.Plugins.Friends.Dto;
using Veltrane.Plugins.RaidGroupNs.Dto;
using static Brimvale.Wire.ListOperation;

namespace Brimvale.Server.Social;

/// <summary>One client's lists of friends and groups, as its gateway has shown them. It turns the lobby's news into pushes.</summary>
sealed class ShownLists
{
    readonly Dictionary<string, FriendEntry> friends = [];
    readonly Dictionary<long, GroupEntry> groups = [];
    readonly Lock showing = new();

    /// <summary>Null until the client has entered the scene.</summary>
    SceneMember? client;

    public void ShowAll(SceneMember to)
    {
        lock (showing)
        {
            client = to;
            foreach (var friend in friends.Values) Push(Add, friend);
            ShowGroupsAgain();
        }
    }

    public void ShowGroupsAgain()
    {
        lock (showing)
            foreach (var group in groups.Values) Push(Add, group);
    }

    public void Show(News news)
    {
        lock (showing)
        {
            switch (news)
            {
                case Lists all:
                    // What the full lists lack is taken out first; the rest goes through Show one
                    // by one, where unchanged entries push nothing.
                    foreach (var id in friends.Keys.Except(all.Friends.Select(friend => friend.UserId)).ToList())
                        if (friends.Remove(id, out var former)) Push(Remove, former);
                    foreach (var id in groups.Keys.Except(all.Groups.Select(group => group.Id)).ToList()) Show(new GroupGone(id));
                    foreach (var entry in all.Friends.Concat<News>(all.Groups)) Show(entry);
                    break;
                case FriendEntry friend when friends.GetValueOrDefault(friend.UserId) is var old && old != friend:
                    // An update carries no name to the client's entry, and is for friends, not for invitations.
                    var isPresence = old?.Name == friend.Name && old.Status != Status.Pending && friend.Status != Status.Pending;
                    // A friend who goes offline under the same name is an Update; a first entry, a
                    // new name or an accepted invitation is sent as Add.
                    Push(isPresence ? Update : Add, friends[friend.UserId] = friend);
                    break;
                // ReadsLike compares the members one by one; record equality would compare the
                // arrays by reference, and an equal entry would be pushed again.
                case GroupEntry group when groups.GetValueOrDefault(group.Id) is var old && old?.ReadsLike(group) != true:
                    Push(old is null ? Add : Update, groups[group.Id] = group);
                    break;
                // Pushed without comparison, for the details name who was kicked. It is stored
                // too, so that the same entry coming later pushes nothing.
                case MemberKicked(var group, var userId):
                    Push(Update, groups[group.Id] = group, details: KickedPrefix + userId);
                    break;
                // The store is left alone: the lobby publishes the started entry just before this
                // event.
                case GroupStarted(var group):
                    Push(Start, group);
                    break;
                // The stored entry is sent, because the news has only the id and RecordOf needs a
                // member at index 0. A group that is not in the store is passed over.
                case GroupGone(var id) when groups.Remove(id, out var gone):
                    Push(Remove, gone);
                    break;
            }
        }
    }

    void Push(string operation, FriendEntry friend) => client?.Send(Routes.Friends.Notification, new FriendListUpdateDto
    {
        ItemId = friend.UserId,
        Operation = operation,
        Data = new() { UserId = friend.UserId, Name = friend.Name, Status = friend.Status.Shown, Details = friend.Status.Text },
    });

    void Push(string operation, GroupEntry group, string details = "") => client?.Send(Routes.RaidGroups.Notification,
        new RaidGroupUpdate { RaidGroupId = group.Id, Operation = operation, Data = RecordOf(group, details) });

    static RaidGroup RecordOf(GroupEntry group, string details)
    {
        // The first member is the leader, whose id the record bears. Started outranks full: a
        // group with every career that has set out shows as InRaid.
        var record = new RaidGroup
        {
            UserId = group.Members[0].UserId,
            RaidGroupId = group.Id,
            Details = details,
            Status = group.Started ? RaidGroupStatus.InRaid
                : group.Members.Length == Career.AllTypes.Count ? RaidGroupStatus.Full : RaidGroupStatus.Online,
            RaidGroupCustom =
            {
                MMParams = group.Gate is { } gate ? new(gate.RegionID, gate.CounterID, gate.GateIndex, group.Id, InRaidGroup: true) : new(),
                RaidGroupFlags = FlagsOf(group.Started),
            },
        };
        foreach (var (userId, name, career, rank, started) in group.Members)
            record.AddMember(userId, new() { MemberName = name, Career = career, Rank = rank, Flags = FlagsOf(started) });
        return record;
    }

    static int FlagsOf(bool started) => started ? (int)RaidGroupFlags.Started : 0;
}
