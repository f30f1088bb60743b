using KYR.Online;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace BV.UI;

/// <summary>
/// The groups that the player may see, his own first, and his wishes about them. What it shows is the server's list: after each wish it
/// looks there again, whatever the answer was. Hidden, it hears nothing, so a group that starts then starts without this player.
/// </summary>
public sealed class FrameRaidGroup : RectNode
{
    const float SecondsBetweenRefreshes = 4, SecondsBetweenLooksAtBans = 10;

    readonly Column groupListContent = new(Gap.Usual);
    readonly CareerFigures figures = new();
    readonly Button createButton;
    readonly RectNode nothing = Kit.Nothing("friends", OwnServer.IsPlayedOn
        ? OwnServer.Solitude
        : "Nobody is gathering a group. Create one, and your friends can join.");
    readonly RectNode bans = new Column(Gap.Usual);
    readonly List<RaidGroupUI> panels = [];

    float lastRefreshTime = float.NegativeInfinity, nextLookAtBans = float.PositiveInfinity;
    bool firstTimeActive = true, friendsHaveChanged;

    public FrameRaidGroup()
    {
        createButton = Kit.Button("Create a group", Theme.Go, CreateNewGroup, icon: "plus", size: ButtonSize.Large);
        this.With(figures, groupListContent.With(createButton, nothing, bans).Scrolling());

        var events = SingletonBVAPI.Events;
        Hear(events.raidGroupStarted, OnRaidGroupStarted);
        Hear(events.userKickedFromRaidGroup, OnPlayerKicked);
        this.Listen(events.raidGroupListChanged, WhileActive(Refresh));
        this.Listen(events.quitRaidCoroutine, WhileActive(OnRaidGroupQuitted));
        Hear(events.raidGroupAdded, _ => Note("OnRaidGroupAdded"));
        Hear(events.raidGroupRemoved, raidGroupId => Note($"OnRaidGroupRemoved=>raidGroupId:{raidGroupId}"));
        Hear(events.raidGroupUpdated, _ => Note("OnRaidGroupUpdated"));
        this.Listen(events.careerChanged, WhileActive(Refresh));
        Online.Friends.RegisterListChangedCallback(OnFriendsListChanged);
        this.WhenOver(() => Online.Friends.UnregisterListChangedCallback(OnFriendsListChanged));
    }

    /// <summary>A panel has been opened or closed by the player.</summary>
    public event Action<RaidGroupUI, bool>? OnGroupExpand;

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    static RaidGroups Groups => Online.RaidGroups;

    public void SetIsActive(bool active)
    {
        Active = active;
        if (!active) return;
        Refresh();
        if (firstTimeActive) ServerRefreshRequest();
        firstTimeActive = false;
    }

    public void RefreshClicked()
    {
        if (Time.RealNow - lastRefreshTime <= SecondsBetweenRefreshes) return;
        lastRefreshTime = Time.RealNow;
        friendsHaveChanged = false;
        ServerRefreshRequest();
    }

    public void JoinGroup(long raidGroupId) =>
        Wish(() => Groups.JoinRaidGroup(raidGroupId), "join group ok", "Join group error", EngineLog.Error);

    public void LeaveGroup() => Wish(Groups.LeaveRaidGroup, "Leaving group ok", "Leave group error", EngineLog.Error);
    public void StartRaid() => Wish(Groups.StartRaidGroup, "Starting the group ok", "Start group error");

    public void KickPlayer(string userID) => Popup_PromptMessage.Ask(
        "boots", "Kick this player?",
        $"<b>{Groups.GetCurrentRaidGroup()?.ExtractRaidMemberCustom(userID)?.ShownName}</b>\n"
            + "Do you really want to kick this player from your group? He won't be able to join back for some time.",
        onOk: () => Wish(() => Groups.KickMember(userID), "Kicking ok", "Kick error"), dangerous: true);

    public void ChooseRaid(RaidGroup raidGroup)
    {
        if (PopupManager.PopWindow<Popup_Worldmap>() is not { } worldMap) return;
        worldMap.Listen(SingletonBVAPI.Events.matchMakingParamsSelected, raid =>
        {
            var chosen = raid with { RaidGroupId = raidGroup.RaidGroupId, InRaidGroup = true };
            Wish(() => Groups.SetRaidInfo(chosen), "Choosing a raid ok", "Choose raid error");
            worldMap.Close();
        });
    }

    internal void AnnounceExpansion(RaidGroupUI panel, bool expanded) => OnGroupExpand?.Invoke(panel, expanded);

    internal Graphic FigureOf(CareerType career) => figures.Of(career);

    /// <summary>A hundred friends change all the time: the server is asked once for many of them.</summary>
    protected override void Step(float realSeconds)
    {
        if (friendsHaveChanged) RefreshClicked();
        if (Time.RealNow >= nextLookAtBans) Refresh();
    }

    void Hear<T>(CoreEvent<T> heard, Action<T> handler) => this.Listen(heard, payload =>
    {
        if (Active) handler(payload);
    });

    Action WhileActive(Action handler) => () =>
    {
        if (Active) handler();
    };

    static bool HasBeenKicked(long groupId) => Groups.MinutesKeptOut(groupId) > 0;

    void OnFriendsListChanged() => friendsHaveChanged = true;
    void ServerRefreshRequest() => Wish(Groups.RequestRefresh, "Refreshing groups ok", "Refresh groups error");

    void Wish(Func<Task<ErrorCode>> wish, string done, string failed, Action<string>? report = null) => SocialWish.Ask(wish, answer =>
    {
        if (answer is { IsSuccessful: true, Result: ErrorCode.Success }) EngineLog.Info(done.InGreen());
        else (report ?? EngineLog.Warning)($"{failed}:{(answer.IsSuccessful ? answer.Result : ErrorCode.Undef)}".InRed());
        Refresh();
    });

    void CreateNewGroup()
    {
        createButton.Dimmed();
        SocialWish.Ask(Groups.CreateRaidGroup, answer =>
        {
            var isMade = answer.IsSuccessful && answer.Result.ErrorCode == (int)ErrorCode.Success;
            if (isMade) EngineLog.Info($"Group Creation: '{answer.Result.RaidGroupId}' -> Success".InGreen());
            else EngineLog.Warning($"Group Creation failed.Error code:'{(ErrorCode)answer.Result.ErrorCode}'".InRed());
            if (!createButton.Exists()) return;
            // The list may follow later, and must not offer a second one until then.
            if (isMade) createButton.Active = false;
            else createButton.Dimmed(false);
        });
    }

    void Refresh()
    {
        if (!this.Exists()) return;
        var listed = Groups.GetRaidGroupsList();
        EngineLog.Info($"RefreshCoroutine.Raidgroups.Count:{listed.Count}");
        var groups = listed.Where(group => !HasBeenKicked(group.RaidGroupId)).ToList();
        foreach (var gone in panels.Where(panel => !groups.Exists(group => group.RaidGroupId == panel.RaidGroup.RaidGroupId)).ToList())
        {
            panels.Remove(gone);
            gone.Destroy();
        }
        foreach (var group in groups)
        {
            var panel = panels.Find(known => known.RaidGroup.RaidGroupId == group.RaidGroupId);
            if (panel is null) panels.Add(panel = groupListContent.Add(new RaidGroupUI(this)));
            panel.Build(group);
        }
        var own = Groups.GetCurrentRaidGroup();
        var me = Online.GetUserId();
        if (own?.UserId == me) panels.Find(panel => panel.RaidGroup == own)?.SiblingIndex = 0;
        createButton.Active = own is null || own.UserId != me;
        createButton.Dimmed(own is not null).SiblingIndex = 0;
        ShowBans([.. listed.Except(groups)]);
        nothing.Active = panels.Count == 0 && !bans.Active;
    }

    /// <summary>Until the player may join them again, such groups are no more than a line of text.</summary>
    void ShowBans(List<RaidGroup> closed)
    {
        nextLookAtBans = closed.Count > 0 ? Time.RealNow + SecondsBetweenLooksAtBans : float.PositiveInfinity;
        bans.Active = closed.Count > 0;
        bans.DestroyChildren();
        foreach (var group in closed)
            bans.Add(Kit.Nothing("boots", $"{group.RaidGroupCustom.MemberCustomList.FirstOrDefault()?.ShownName} has sent you away. "
                + $"You can join that group again in {Groups.MinutesKeptOut(group.RaidGroupId)} min."));
    }

    void OnRaidGroupStarted(RaidGroup raidGroup)
    {
        Note(nameof(OnRaidGroupStarted));
        if (Groups.IsCurrentRaidGroup(raidGroup.RaidGroupId))
            SingletonBVAPI.Events.matchMakingRequested.Invoke(raidGroup.RaidGroupCustom.MMParams);
    }

    void OnRaidGroupQuitted()
    {
        Note(nameof(OnRaidGroupQuitted));
        LeaveGroup();
    }

    static void Note(string happening) => EngineLog.Info($"{nameof(FrameRaidGroup)}.{happening}".InRed());

    void OnPlayerKicked(RaidGroupMember member)
    {
        if (member.UserId == Online.GetUserId()) Refresh();
    }
}
