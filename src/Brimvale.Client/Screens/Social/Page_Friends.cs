using KYR.Online;
using Veltrane.Plugins.Friends.Dto;

namespace BV.UI;

/// <summary>The tavern: the raid groups and, behind the other tab, the friends. Its banners lead back here from any page.</summary>
public sealed class Page_Friends : Page
{
    /// <summary>One for each tab.</summary>
    static readonly string[] PelletLists =
        [NotificationPelletManager.RaidGroupPelletName, NotificationPelletManager.FriendRequestPelletName];

    readonly FrameRaidGroup frameRaidGroup = new();
    readonly FrameFriends frameFriends = new();
    readonly TabBar tabs = new();

    public Page_Friends() : base(MainWindow.FriendsPage, "Friends", "friends")
    {
        var refresh = Kit.IconButton("refresh", Theme.Plain, Refresh, size: ButtonSize.Small);
        var tavern = Kit.Page().With(tabs, frameRaidGroup.Stretched(), frameFriends.Stretched());
        var closed = Kit.Nothing("friends", "The tavern is closed.\nWithout a server nobody can come.").Fill(Gap.Margin);
        tavern.Active = !OnlineServicesInterface.OfflineMode;
        closed.Active = OnlineServicesInterface.OfflineMode;
        this.With(
            new Image(Fittings.Wall(Theme.Materials["leather"])).FillSides(), new Image(Fittings.Vignette).FillSides(), tavern, closed);
        tabs.AddTab("swords", "Raid Groups").Add(new NotificationPellet(PelletLists[0]));
        tabs.AddTab("friends", "Friends").Add(new NotificationPellet(PelletLists[1]));
        tabs.Add(refresh);
        tabs.Changed += _ => ShowChosenPanel();
        ShowChosenPanel();

        var events = SingletonBVAPI.Events;
        this.Listen(events.careerChanged, GoToRaidGroupPanel);
        this.Listen(events.uiNavigation, _ => PutOutWhatIsSeen());
        this.Listen(events.raidGroupAdded, _ => PutOutWhatIsSeen());
        this.Listen(events.receivedFriendRequest, OnReceivedFriendRequest);
        this.Listen(events.userJoinedRaidGroup, OnUserJoinedRaidGroup);
        this.Listen(events.raidGroupStarted, group =>
        {
            // Only the panel of the groups follows a start.
            if (!frameRaidGroup.Active && Online.RaidGroups.IsCurrentRaidGroup(group.RaidGroupId))
                Announce("swords", "Your group went into a raid while you were looking at your friends.", "Warning", 5, GoToRaidGroupPanel);
        });
        this.Listen(events.userKickedFromRaidGroup, OnUserKickedFromRaidGroup);
        this.Listen(events.userLeftRaidGroup, OnUserLeftRaidGroup);
        // It is still in the list while this is told.
        this.Listen(events.raidGroupRemoved, raidGroupId =>
        {
            if (Online.RaidGroups.IsCurrentRaidGroup(raidGroupId))
                TellThatTheGroupIsClosed(Online.RaidGroups.WasLeftByPlayer(raidGroupId) ? "Info" : "Warning");
        });
    }

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    public override void ResetPage() => GoToRaidGroupPanel();

    public void GoToRaidGroupPanel() => tabs.Current = 0;
    public void GoToFriendsPanel() => tabs.Current = 1;

    void ShowChosenPanel()
    {
        frameRaidGroup.SetIsActive(tabs.Current == 0);
        frameFriends.SetIsActive(tabs.Current == 1);
        PutOutWhatIsSeen();
    }

    void PutOutWhatIsSeen()
    {
        if (PagesLayout.Instance?.GetCurrentPage() == this)
            NotificationPelletManager.Instance?.ShowPelletList(PelletLists[tabs.Current], false);
    }

    void Refresh()
    {
        if (frameRaidGroup.Active) frameRaidGroup.RefreshClicked();
        else frameFriends.Refresh();
    }

    void OnReceivedFriendRequest(Friend friend)
    {
        PutOutWhatIsSeen();
        if (friend.Status == FriendStatus.Pending)
            Announce("friends", "You received a new <color=#00ffffff>Friend Invite</color>!", "Info", 5, GoToFriendsPanel);
    }

    void OnUserJoinedRaidGroup(RaidGroupMember joined)
    {
        if (joined.UserId == Online.GetUserId() || !Online.RaidGroups.IsCurrentRaidGroup(joined.RaidGroupId)) return;
        if (Online.RaidGroups.GetRaidGroupById(joined.RaidGroupId) is not { } group)
            EngineLog.Error($"User '{joined.UserId}' joined unknown raid group '{joined.RaidGroupId}'.");
        else if (group.ExtractRaidMemberCustom(joined.UserId) is not { } member)
            EngineLog.Error($"User '{joined.UserId}' RaidMemberCustom not found in raid group '{joined.RaidGroupId}'.");
        else
            Announce("swords", $"<color=#00ffffff>{member.ShownName}</color> joined your raid group!", "Info", 3, GoToRaidGroupPanel);
    }

    void OnUserKickedFromRaidGroup(RaidGroupMember member)
    {
        if (member.UserId == Online.GetUserId())
            TellThatTheGroupIsClosed("Warning", " But only to you: its leader has sent you away.");
    }

    /// <summary>The group still lists him while this is told.</summary>
    void OnUserLeftRaidGroup(RaidGroupMember left)
    {
        if (left.UserId == Online.GetUserId() || !Online.RaidGroups.IsCurrentRaidGroup(left.RaidGroupId)) return;
        if (Online.RaidGroups.GetRaidGroupById(left.RaidGroupId)?.ExtractRaidMemberCustom(left.UserId) is { } member)
            Announce("swords", $"<color=#00ffffff>{member.ShownName}</color> is no longer in your raid group.", "Info", 3,
                GoToRaidGroupPanel);
    }

    void TellThatTheGroupIsClosed(string type, string remark = "") =>
        Announce("swords", $"Your raid group was closed!{remark}", type, 3, GoToRaidGroupPanel);

    void Announce(string icon, string text, string type, float seconds, Action showPanel) =>
        NotificationManager.SafeQueueNotification(new()
        {
            icon = icon, text = text, notificationTypeName = type, displayDuration = seconds,
            OnClickedAction = _ =>
            {
                PagesLayout.Instance?.ShowPage(Name);
                showPanel();
            },
        });
}
