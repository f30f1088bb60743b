/*
 * Keeps a local map of raid groups in step with the server's pushes and sends the player's group
 * commands. Each push is posted to the main thread, where OnRaidGroupNotification changes the map
 * and raises the matching event. Commands do not touch the map, apart from RequestRefresh, which
 * empties it and lets the pushes fill it again. The set of announced ids outlives that emptying,
 * so that removals are still reported.
 */
using System.Collections.Concurrent;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace KYR.Online;

public sealed class RaidGroupsPlugin() : ServicePlugin<RaidGroupsService>(Routes.RaidGroups.Plugin, scene => new(scene));

/// <summary>
/// The groups that the player may see, as the server pushes them. Events come on the main thread, in the order of the pushes.
/// Calls answer the number of an <see cref="ErrorCode"/>.
/// </summary>
public sealed partial class RaidGroupsService
{
    /// <summary>
    /// Concurrent because callers may read or clear it on their own thread while a notification
    /// changes it on the main one. The announced set is touched only by notifications.
    /// </summary>
    readonly ConcurrentDictionary<long, RaidGroup> idToRaidGroup = new();

    // A refresh empties the map, but listeners must still hear of the end of a group that they were told of.
    readonly HashSet<long> announced = [];
    readonly Scene scene;

    public RaidGroupsService(Scene scene) => (this.scene = scene).AddRoute<RaidGroupUpdate>(
        Routes.RaidGroups.Notification, update => scene.Post(() => OnRaidGroupNotification(update)));

    public event Action<RaidGroup>? RaidGroupAdded, RaidGroupUpdated, RaidGroupStarted;
    public event Action<long>? RaidGroupRemoved;

    /// <summary>
    /// Values is a copy of the collection at the time of the call, but the groups in it are shared:
    /// a later status push changes them in place.
    /// </summary>
    public IEnumerable<RaidGroup> RaidGroups => idToRaidGroup.Values;

    public Task<RaidGroupCreationResult> CreateGroup() => scene.Call(Routes.RaidGroups.CreateRaidGroup).Answer<RaidGroupCreationResult>();
    public Task<int> JoinGroup(long raidGroupId) => scene.Call(Routes.RaidGroups.JoinRaidGroup).With(raidGroupId).Answer<int>();
    public Task<int> LeaveGroup() => scene.Call(Routes.RaidGroups.LeaveRaidGroup).Answer<int>();
    public Task<int> StartGroup() => scene.Call(Routes.RaidGroups.StartRaidGroup).Answer<int>();
    public Task<int> SetRaidInfo(MatchMakingParamsDTO p) => scene.Call(Routes.RaidGroups.SetRaidInfo).With(p).Answer<int>();
    public Task<int> ChangeRaidFlags(int flags) => scene.Call(Routes.RaidGroups.ChangeRaidFlags).With(flags).Answer<int>();
    public Task<int> ChangeMemberFlags(int flags) => scene.Call(Routes.RaidGroups.ChangeMemberFlags).With(flags).Answer<int>();
    public Task<int> KickMember(string userId) => scene.Call(Routes.RaidGroups.KickMember).With(userId).Answer<int>();

    /// <summary>The server adds every group anew.</summary>
    public Task<int> RequestRefresh()
    {
        // Cleared before the call goes out; clearing after the answer could wipe groups that were
        // pushed in the meantime. The map stays empty until those pushes are handled.
        idToRaidGroup.Clear();
        return scene.Call(Routes.RaidGroups.RequestRefresh).Answer<int>();
    }

    void OnRaidGroupNotification(RaidGroupUpdate update)
    {
        var id = update.RaidGroupId;
        var operation = update.Operation;
        var data = update.Data;
        // Builds log text only, such as " MembersCount:2.Member:A.Member:B.", and tolerates null
        // data because this runs before the check below.
        var members = operation == ListOperation.Remove || data is null ? "."
            : $" MembersCount:{data.Members.Count}.{string.Concat(data.Members.Select(member => $"Member:{member}."))}";
        scene.Log(LogLevel.Info, $"OnRaidGroupNotification: Operation:'{operation}' raidGroupId:'{id}'{members}".InGreen());
        switch (operation)
        {
            case ListOperation.Remove:
                idToRaidGroup.TryRemove(id, out _);
                // The announced set decides, not the map. If group 7 is added, a refresh clears
                // the map and then 7 is removed, TryRemove finds nothing, yet listeners still hear
                // of it. A second removal of 7 is logged as unknown.
                if (!announced.Remove(id)) scene.Logger.Log(LogLevel.Error, "raidgroups.remove", $"Unknown raidgroup of id:'{id}'");
                else if (RaidGroupRemoved is { } removed) removed(id);
                else scene.Logger.Log(LogLevel.Error, "OnRaidGroupRemove", "NO CALLBACK");
                break;
            // Must stand before the cases that use the data, which rely on it not being null.
            case ListOperation.Add or ListOperation.Update or ListOperation.Start or ListOperation.UpdateStatus when data is null:
                scene.Logger.Log(LogLevel.Error, "raidgroups", $"No data for raidgroup of id:'{id}'");
                break;
            case ListOperation.Add:
                Keep(id, data, RaidGroupAdded);
                break;
            case ListOperation.Update:
                Keep(id, data, RaidGroupUpdated);
                break;
            case ListOperation.Start:
                Keep(id, data, RaidGroupStarted);
                break;
            // Takes only the status from the push and writes it into the group already held, so
            // listeners get that same object. An unknown id, as may occur just after a refresh,
            // raises no event.
            case ListOperation.UpdateStatus when idToRaidGroup.TryGetValue(id, out var known):
                known.Status = data.Status;
                RaidGroupUpdated?.Invoke(known);
                break;
            case ListOperation.UpdateStatus:
                scene.Logger.Log(LogLevel.Warn, "raidgroups.updatestatus", $"Unknown raidgroup with id:'{id}'");
                break;
            default:
                scene.Logger.Log(LogLevel.Error, "raidgroups", $"Unknown operation: {operation}");
                break;
        }
    }

    /// <summary>
    /// Add, Update and Start all store the group, so an update for an unknown id also adds it.
    /// Storing comes before the event, so a listener that reads RaidGroups finds the new value.
    /// </summary>
    void Keep(long id, RaidGroup group, Action<RaidGroup>? listeners)
    {
        idToRaidGroup[id] = group;
        announced.Add(id);
        listeners?.Invoke(group);
    }
}
