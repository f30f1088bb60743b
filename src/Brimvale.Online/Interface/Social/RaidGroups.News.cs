using Veltrane.Plugins.RaidGroupNs.Dto;

namespace KYR.Online;

public sealed partial class RaidGroups
{
    bool isInRaid;
    long? closedDuringRaid, missedStart;
    RaidGroupMember? kickedDuringRaid;

    /// <summary>Again at each loading; only the first finds the service.</summary>
    public async Task AsyncInitialize()
    {
        if (OfflineMode || cachedService is not null) return;
        var service = cachedService = await OnlineServices.Get<RaidGroupsService>();
        EngineLog.Info("(svc) RaidGroups Service.Success ! ".InGreen());
        service.RaidGroupAdded += OnRaidGroupAdded;
        service.RaidGroupUpdated += OnRaidGroupUpdated;
        service.RaidGroupRemoved += OnRaidGroupRemoved;
        service.RaidGroupStarted += OnRaidGroupStarted;
        // From here on he sees nothing of the menu; the raid itself may begin ten seconds later.
        Events.MMFound.AddListener(_ => isInRaid = true, this);
        Events.matchMakingStarted.AddListener(_ => missedStart = null, this);
        Events.metagameStarted.AddListener(OnMetagameStarted, this);
        Events.userKickedFromRaidGroup.AddListener(OnUserKicked, this);
        // The server has been pushing since the login.
        foreach (var group in service.RaidGroups) OnRaidGroupAdded(group);
    }

    public override void Stop()
    {
        cachedService = null;
        SingletonBVAPI.UnregisterFromAllEvents(this);
    }

    void OnRaidGroupAdded(RaidGroup raidGroup)
    {
        if (RaidGroupExists(raidGroup.RaidGroupId)) return;
        cachedRaidGroupList.Add(raidGroup);
        EngineLog.Info($"OnRaidGroupAdded.List changed.Members count:{raidGroup.Members.Count}");
        Events.raidGroupAdded.Invoke(raidGroup);
        Events.raidGroupListChanged.Invoke();
    }

    void OnRaidGroupUpdated(RaidGroup updated)
    {
        EngineLog.Info($"OnRaidGroupUpdated.List changed.Members count:{updated.Members.Count}");
        OnRaidGroupAdded(updated);
        var cached = Cached(updated.RaidGroupId)!;
        Tell("UserLeftRaidGroup", Events.userLeftRaidGroup, cached.Members.Except(updated.Members));
        var joined = updated.Members.Except(cached.Members).ToList();
        cached.Members = updated.Members;
        cached.RaidGroupCustom = updated.RaidGroupCustom;
        Tell("UserJoinedRaidGroup", Events.userJoinedRaidGroup, joined);
        Tell("UserKickedFromRaidGroup", Events.userKickedFromRaidGroup, (updated.Details ?? "").Split(' ')
            .Where(word => word.StartsWith(ListOperation.KickedPrefix, StringComparison.Ordinal))
            .Select(word => word[ListOperation.KickedPrefix.Length..]));
        Events.raidGroupUpdated.Invoke(updated);
        Events.raidGroupListChanged.Invoke();

        void Tell(string what, CoreEvent<RaidGroupMember> happened, IEnumerable<string> userIds)
        {
            foreach (var userId in userIds)
            {
                EngineLog.Info($"{what}. UserId:{userId} RaidGroupId:{updated.RaidGroupId}");
                happened.Invoke(new(userId, updated.RaidGroupId));
            }
        }
    }

    void OnRaidGroupRemoved(long raidGroupId)
    {
        EngineLog.Info($"OnRaidGroupRemoved.RaidId:{raidGroupId}");
        if (isInRaid && IsCurrentRaidGroup(raidGroupId))
        {
            // Nobody hears of it there, and in the menu he would wait in vain for their next start.
            closedDuringRaid = raidGroupId;
            return;
        }
        // First, so that listeners can still look it up.
        Events.raidGroupRemoved.Invoke(raidGroupId);
        cachedRaidGroupList.RemoveAll(group => group.RaidGroupId == raidGroupId);
        Events.raidGroupListChanged.Invoke();
    }

    void OnRaidGroupStarted(RaidGroup raidGroup)
    {
        EngineLog.Info($"OnRaidGroupStarted.Members count:{raidGroup.Members.Count}");
        SetOwnFlags(raidGroup, RaidGroupFlags.Started);
        missedStart = raidGroup.RaidGroupId;
        Events.raidGroupStarted.Invoke(raidGroup);
    }

    void OnUserKicked(RaidGroupMember member)
    {
        // When the menu tells it again, the ban has begun already.
        if (member.UserId != Me || member == kickedDuringRaid) return;
        groupsKickedFrom[member.RaidGroupId] = Time.RealNow + (float)Protocol.KickBan.TotalSeconds;
        if (isInRaid) kickedDuringRaid = member;
    }

    void OnMetagameStarted()
    {
        isInRaid = false;
        if (closedDuringRaid is { } closed) OnRaidGroupRemoved(closed);
        closedDuringRaid = null;
        if (kickedDuringRaid is { } kicked) Events.userKickedFromRaidGroup.Invoke(kicked);
        kickedDuringRaid = null;
        if (GetCurrentRaidGroup() is not { } group) return;
        // They have set out while his menu was loading. If the server no longer waits for him, he reads that when he tries to follow.
        if (missedStart == group.RaidGroupId) Events.raidGroupStarted.Invoke(group);
        else SetOwnFlags(group, 0);
    }

    void SetOwnFlags(RaidGroup group, RaidGroupFlags flags)
    {
        if (group.UserId == Me)
        {
            EngineLog.Info($"Setting raid group flags to {flags}");
            Job.Jobifier?.CreateSeqJob(() => ChangeRaidFlags((int)flags));
        }
        if (group.Members.Contains(Me!)) Job.Jobifier?.CreateSeqJob(() => ChangeMemberFlags((int)flags));
    }
}
