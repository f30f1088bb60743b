using KYR.Online;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace BV.UI;

/// <summary>One raid group: a notice on the wall that opens to its members, and for its leader to the way into the raid.</summary>
public sealed partial class RaidGroupUI : Column
{
    /// <summary>Names, marks and keys change without a word from the group.</summary>
    const float RefreshSeconds = 5;

    readonly FrameRaidGroup parentFrameRaidGroup;
    float nextRefresh;

    public RaidGroupUI(FrameRaidGroup parentFrameRaidGroup)
    {
        this.parentFrameRaidGroup = parentFrameRaidGroup;
        BuildLayout();
        parentFrameRaidGroup.OnGroupExpand += OnGroupExpand;
        this.WhenOver(() => parentFrameRaidGroup.OnGroupExpand -= OnGroupExpand);
    }

    public RaidGroup RaidGroup { get; private set; } = new();
    public bool Expanded { get; private set; }

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    bool IsOwn => RaidGroup.Members.Contains(Online.GetUserId()!);
    bool IsInRaid => Online.RaidGroups.RaidGroupHasFlags(RaidGroup.RaidGroupId, RaidGroupFlags.Started);
    bool IsLed => RaidGroup.UserId == Online.GetUserId();

    public void Build(RaidGroup raidGroup)
    {
        RaidGroup = raidGroup;
        nextRefresh = Time.RealNow + RefreshSeconds;
        var leader = raidGroup.RaidGroupCustom.MemberCustomList.FirstOrDefault()?.ShownName;
        ShowHeader($"{leader}  [{raidGroup.Members.Count}/{Career.AllTypes.Count}]");
        var mayJoin = !Online.RaidGroups.IsInGroup() && !IsInRaid;
        foreach (var career in Career.AllTypes)
        {
            var taken = raidGroup.ExtractRaidMember(career, out var member);
            ShowCareer(career, taken);
            if (taken) slots[(int)career].SetFilled(member);
            else slots[(int)career].SetEmpty(interactable: mayJoin && BVCharacterController.Hero.CurrentActiveCareerType == career);
        }
        hostButtons.Active = IsLed;
        var start = IsLed ? StartNow() : default;
        if (IsLed) ShowStart(start);
        var isAlone = IsOwn && OwnServer.IsPlayedOn && raidGroup.Members.Count < 2;
        chooseRaid.Picture = Frames.Button(ChosenGate() is null && !isAlone ? Theme.Go : Theme.Plain);
        hint.Text = (isAlone ? OwnServer.Solitude : IsOwn ? start.Advice : HowToJoin()) ?? "";
        hint.Active = hint.Text != "";
        chestWarning.Active = IsOwn && BVCharacterController.Hero.Inventory.IsFullOfChests;
        ExpandOrCollapse(Expanded || IsOwn);
    }

    public void ExpandOrCollapse(bool expand)
    {
        Expanded = expand;
        notice.Active = !expand;
        body.Active = expand;
    }

    /// <summary>One foreign group is open at a time; the own one always is.</summary>
    public void ToggleGroupExpansion()
    {
        if (IsOwn) return;
        ExpandOrCollapse(!Expanded);
        parentFrameRaidGroup.AnnounceExpansion(this, Expanded);
    }

    /// <summary>The own slot quits, another one is kicked out.</summary>
    internal void PlayerLeave(RaidGroupSlotUI slot)
    {
        if (slot.RaidMember.UserID == Online.GetUserId()) parentFrameRaidGroup.LeaveGroup();
        else parentFrameRaidGroup.KickPlayer(slot.RaidMember.UserID!);
    }

    internal void JoinClicked() => parentFrameRaidGroup.JoinGroup(RaidGroup.RaidGroupId);

    protected override void Step(float realSeconds)
    {
        // Who is a friend, only the server knows.
        if (Time.RealNow >= nextRefresh && !OnlineConnectionState.HasLastWord) Build(RaidGroup);
    }

    void OnGroupExpand(RaidGroupUI panel, bool expanded)
    {
        if (expanded && panel != this && !IsOwn) ExpandOrCollapse(false);
    }

    void OnStartRaidClicked()
    {
        if (RaidGroup.Members.Count < 2) startPlace.Refuse("A group needs at least two heroes.");
        else parentFrameRaidGroup.StartRaid();
    }

    /// <summary>Of the daily raid it is today's, as on the server, whenever the leader chose it.</summary>
    RaidGate? ChosenGate()
    {
        var raid = RaidGroup.RaidGroupCustom.MMParams;
        var counter = raid.RaidRegionID == 0 ? null : SingletonBVAPI.API.objectMapper.SafeGet<RaidCounter>(raid.RaidCounterID);
        if (counter is null) return null;
        var index = DailyRaid.GetOpenGateIndex(counter, raid.RaidGateID, ServerTime.Now());
        return counter.IsRaidGateIndexValid(index) ? counter.raidGates[index] : null;
    }

    /// <summary>What keeps a player out whose place is free; null: nothing.</summary>
    string? HowToJoin()
    {
        if (RaidGroup.Members.Count == Career.AllTypes.Count) return null;
        if (BVCharacterController.Hero.CurrentActiveCareerType is var own && RaidGroup.ExtractRaidMember(own, out _))
            return $"They have a {own} already. Click your portrait to be somebody else.";
        if (IsInRaid) return "They are in a raid. You can join them when they are back.";
        if (Online.RaidGroups.GetCurrentRaidGroup() is not { } group) return null;
        return group.UserId == Online.GetUserId() ? "Discard your own group to join this one." : "Quit your own group to join this one.";
    }

    Start StartNow()
    {
        if (ChosenGate() is not { } gate) return default(Start) with { Advice = "Choose a raid first. Then you can start." };
        if (RaidGroup.RaidGroupCustom.MemberCustomList.Exists(member => (member.Flags & (int)RaidGroupFlags.Started) != 0))
            return default(Start) with { Advice = "Wait until all of you are back from the raid." };
        if (RaidGroup.Members.Count < 2)
            return new(CanBePressed: true, IsReady: false, Keys: 0, HasKeys: true, "Your friends can join you here.");
        var hasKeys = gate.PlayerHasEnoughKeysToAccessGate();
        return new(CanBePressed: hasKeys, IsReady: hasKeys, gate.requiredKeys, hasKeys,
            hasKeys ? "Ready when you are!" : "You have not enough keys. Let a friend lead!");
    }

    /// <summary>How the start button stands. Pressed without being ready, it tells what is lacking.</summary>
    /// <param name="Advice">There is always some, so that no button moves when the leader can start.</param>
    readonly record struct Start(bool CanBePressed, bool IsReady, int Keys, bool HasKeys, string? Advice = null);
}
