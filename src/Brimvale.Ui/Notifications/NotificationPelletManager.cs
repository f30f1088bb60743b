using KYR.Online;

namespace BV.UI;

/// <summary>Lights named lists of pellets when something new happens. Arriving on a page puts out the list of its name.</summary>
public sealed class NotificationPelletManager : Singleton<NotificationPelletManager>
{
    public const string NewSpellPelletName = "NewSpell", NewEquipmentPelletName = "NewEquipment", NewRaidPelletName = "NewRaid";
    public const string FriendRequestPelletName = "ReceivedFriendRequest", RaidGroupPelletName = "RaidGroupCreated";
    public const string Page_CharacterPelletName = "Page_Character", Page_FriendsPelletName = "Page_Friends";
    public const string Page_ShopPelletName = "Page_Shop";

    /// <summary>The invitations and groups, by their ids, that the player has looked at. No later menu calls him to them.</summary>
    static readonly HashSet<string> Seen = [];

    readonly Dictionary<string, List<NotificationPellet>> pelletLists = [];
    string currentPage = "";

    static NotificationPelletManager() => FrameLoop.Resetting += Seen.Clear;

    /// <summary>In the current scene, and before its pellets.</summary>
    public static NotificationPelletManager Build() => new Node(nameof(NotificationPelletManager)).Attach<NotificationPelletManager>();

    /// <summary>It is in that list once, until it is destroyed.</summary>
    public void RegisterPellet(NotificationPellet pellet, string listName)
    {
        if (!pellet.Exists() || string.IsNullOrEmpty(listName)) return;
        if (!pelletLists.TryGetValue(listName, out var pellets)) pelletLists[listName] = pellets = [];
        if (pellets.Contains(pellet)) return;
        pellets.Add(pellet);
        pellet.WhenOver(() => UnregisterPellet(pellet, listName));
    }

    public void UnregisterPellet(NotificationPellet pellet, string listName) => pelletLists.GetValueOrDefault(listName)?.Remove(pellet);

    public void ShowPelletList(string listName, bool show)
    {
        if (!show) Seen.UnionWith(WaitingIn(listName));
        pelletLists.GetValueOrDefault(listName)?.ForEach(pellet => pellet.ShowPellet(show));
    }

    public void OnFreeItemAvailableInShop() => ShowPelletList(Page_ShopPelletName, true);

    protected override void OnEnable()
    {
        var events = SingletonBVAPI.Events;
        this.Listen(events.newEquipmentReceived, OnNewEquipmentReceived);
        this.Listen(events.careerLevelChanged, OnCareerLevelChanged);
        this.Listen(events.playerGlobalLevelChanged, () => ShowPelletList(NewRaidPelletName, true));
        this.Listen(events.receivedFriendRequest, () => ShowSocialNews(FriendRequestPelletName));
        this.Listen(events.raidGroupAdded, group =>
        {
            if (group.UserId != OnlineServicesInterface.Instance.GetUserId()) ShowSocialNews(RaidGroupPelletName);
        });
        // Whatever came while the player was in a raid, or not there yet.
        this.Listen(events.metagameStarted, () =>
        {
            if (!Seen.IsSupersetOf(WaitingIn(FriendRequestPelletName))) ShowSocialNews(FriendRequestPelletName);
            if (!OnlineServicesInterface.Instance.RaidGroups.IsInGroup() && !Seen.IsSupersetOf(WaitingIn(RaidGroupPelletName)))
                ShowSocialNews(RaidGroupPelletName);
        });
        this.Listen(events.DailyOffersChanged, () =>
        {
            if (currentPage != Page_ShopPelletName) ShowPelletList(Page_ShopPelletName, true);
        });
        this.Listen(events.uiNavigation, OnUIChangedPage);
    }

    static IEnumerable<string> WaitingIn(string listName) => listName switch
    {
        FriendRequestPelletName => OnlineServicesInterface.Instance.Friends.GetInviteList().Select(inviting => inviting.UserId!),
        RaidGroupPelletName => OnlineServicesInterface.Instance.RaidGroups.GetRaidGroupsList().Select(group => $"{group.RaidGroupId}"),
        _ => [],
    };

    void OnNewEquipmentReceived()
    {
        ShowPelletList(NewEquipmentPelletName, true);
        ShowPelletList(Page_CharacterPelletName, true);
    }

    void OnCareerLevelChanged(CareerType career)
    {
        int rank = BVCharacterController.Hero.GetCareerRank(career);
        if (currentPage == Page_CharacterPelletName || GameParametersScriptable.GetUnlockedSpellsAtRank(career, rank) is []) return;
        ShowPelletList(NewSpellPelletName, true);
        ShowPelletList(Page_CharacterPelletName, true);
    }

    void ShowSocialNews(string listName)
    {
        ShowPelletList(listName, true);
        if (currentPage != Page_FriendsPelletName) ShowPelletList(Page_FriendsPelletName, true);
    }

    /// <param name="pageName">Or that of a panel or pop-up, which leaves the page as it is.</param>
    void OnUIChangedPage(string pageName)
    {
        if (pageName.StartsWith("Page_", StringComparison.Ordinal)) currentPage = pageName;
        ShowPelletList(pageName, false);
        if (pageName != Page_ShopPelletName && OnlineServicesInterface.Instance.Shop.RealShop.IsThereAFreeItemAvailable())
            OnFreeItemAvailableInShop();
    }
}
