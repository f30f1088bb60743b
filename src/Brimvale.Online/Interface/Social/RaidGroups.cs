using System.Runtime.CompilerServices;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace KYR.Online;

/// <summary>
/// The groups that the player may see, and his wishes about them. The server decides: a wish answers its code, and the list changes only
/// with its pushes. Offline every wish succeeds, and nothing happens.
/// </summary>
public sealed partial class RaidGroups(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    readonly List<RaidGroup> cachedRaidGroupList = [];

    /// <summary>With the time from which the server lets the player in again.</summary>
    readonly Dictionary<long, float> groupsKickedFrom = [];

    RaidGroupsService? cachedService;
    long? groupLeftByWish;

    static CoreEventHolder Events => SingletonBVAPI.Events;
    static string? Me => OnlineServicesInterface.Instance.GetUserId();

    RaidGroupsService Service => cachedService ?? throw new OnlineException("The raid groups' service was not reached.");

    /// <summary>In the order in which they became known. A group stays the same object while it is listed.</summary>
    public IReadOnlyList<RaidGroup> GetRaidGroupsList() => cachedService is null ? [] : cachedRaidGroupList;

    public RaidGroup? GetRaidGroupById(long raidGroupId) => GetRaidGroupsList().FirstOrDefault(group => group.RaidGroupId == raidGroupId);
    public RaidGroup? FindRaidGroupContainingUser(string? userId) =>
        GetRaidGroupsList().FirstOrDefault(group => group.Members.Contains(userId!));
    public RaidGroup? GetCurrentRaidGroup() => FindRaidGroupContainingUser(Me);
    public bool IsCurrentRaidGroup(long raidGroupId) => GetCurrentRaidGroup()?.RaidGroupId == raidGroupId;
    public bool IsInGroup() => GetCurrentRaidGroup() is not null;

    /// <summary>Rounded up; 0: nothing keeps him from joining it.</summary>
    public int MinutesKeptOut(long raidGroupId) =>
        Math.Max(0, (int)MathF.Ceiling((groupsKickedFrom.GetValueOrDefault(raidGroupId) - Time.RealNow) / 60));

    /// <summary>So its end is no news to him.</summary>
    public bool WasLeftByPlayer(long raidGroupId) => groupLeftByWish == raidGroupId;

    public bool RaidGroupExists(long raidGroupId) => Cached(raidGroupId) is not null;

    public bool RaidGroupHasFlags(long raidGroupId, RaidGroupFlags flags) =>
        (GetRaidGroupById(raidGroupId)?.RaidGroupCustom.RaidGroupFlags & (int)flags) > 0;

    public async Task<RaidGroupCreationResult> CreateRaidGroup()
    {
        if (OfflineMode) return default;
        var result = await Ask(service => service.CreateGroup(), failed: new((int)ErrorCode.Undef, 0));
        if (result.ErrorCode == (int)ErrorCode.Success) Events.raidGroupCreated.Invoke();
        return result;
    }

    public async Task<ErrorCode> JoinRaidGroup(long raidGroupId)
    {
        var code = await Wish(service => service.JoinGroup(raidGroupId));
        if (code == ErrorCode.Success && !OfflineMode) Events.raidGroupJoined.Invoke();
        return code;
    }

    public Task<ErrorCode> SetRaidInfo(MatchMakingParamsDTO p) => Wish(service => service.SetRaidInfo(p));
    public Task<ErrorCode> ChangeRaidFlags(int flags) => Wish(service => service.ChangeRaidFlags(flags));
    public Task<ErrorCode> ChangeMemberFlags(int flags) => Wish(service => service.ChangeMemberFlags(flags));

    public Task<ErrorCode> LeaveRaidGroup()
    {
        groupLeftByWish = GetCurrentRaidGroup()?.RaidGroupId;
        return Wish(service => service.LeaveGroup());
    }

    public Task<ErrorCode> StartRaidGroup() => Wish(service => service.StartGroup());
    public Task<ErrorCode> KickMember(string userId) => Wish(service => service.KickMember(userId));
    public Task<ErrorCode> RequestRefresh() => Wish(service => service.RequestRefresh());

    RaidGroup? Cached(long raidGroupId) => cachedRaidGroupList.Find(group => group.RaidGroupId == raidGroupId);

    async Task<ErrorCode> Wish(Func<RaidGroupsService, Task<int>> call, [CallerMemberName] string operation = "") =>
        OfflineMode ? ErrorCode.Success : (ErrorCode)await Ask(call, failed: (int)ErrorCode.Undef, operation);

    async Task<T> Ask<T>(Func<RaidGroupsService, Task<T>> call, T failed, [CallerMemberName] string operation = "")
    {
        try
        {
            return await call(Service);
        }
        catch (Exception failure)
        {
            EngineLog.Error($"RaidGroup.{operation} -> failure.Ex:({failure})");
            return failed;
        }
    }
}
