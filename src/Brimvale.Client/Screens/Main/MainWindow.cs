using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>The menu: the pages between their two bars, and the reward screens that come over them, one at a time.</summary>
public sealed partial class MainWindow : PopupBaseWindow
{
    public const string ShopPage = "Page_Shop", FriendsPage = "Page_Friends";

    const int StartPage = 2;
    const float MaintenancePollSeconds = 5;

    static readonly SavedInt LastKnownGlobalLevel = new("MainWindow_lastKnownGlobalLevel", -1);
    static readonly SavedInt[] LastKnownCareerLevels =
        [.. Career.AllTypes.Select(career => new SavedInt($"lastKnownCareerLevel_{career}", -1))];

    /// <summary>Null until the menu has opened: what is loaded is no news.</summary>
    int? knownBossKeys;

    public MainWindow()
    {
        closeOnBackButton = false;
        var showroom = new Showroom();
        var topbar = new Topbar();
        var layout = new PagesLayout(BuildPages(), topbar, showroom);
        showroom.InitShowRoom(listenToMetaGameEvents: true);
        var column = new RectNode().With(layout, topbar, BottomBarSlot.BuildBar(layout));
        // Behind the pages: a ground of their own may have a title there.
        if (OnlineServicesInterface.OfflineMode)
            column.Add(Kit.Chip(Kit.Tag("globe", "Offline", Texts.Label)).Fitted(Point.Top, 0, -Kit.TopBar - Gap.Usual)).SiblingIndex = 0;
        myCanvas.With(showroom.FillWindow(), column);
        layout.InitPagesLayout(StartPage);
        myCanvas.Attach<PurchaseBehaviour>();
        Displays[RewardScreen.WelcomeReward] = _ => Popup_DailyLogin.Display(OfferSpecialOrigin.WELCOME_REWARD);
        Displays[RewardScreen.DailyReward] = _ => Popup_DailyLogin.Display(OfferSpecialOrigin.DAILY_REWARD);
    }

    static BVModels.Character Hero => BVCharacterController.Hero;

    /// <summary>For a new hero: every level that he gains is news.</summary>
    public static void ForgetLevels()
    {
        foreach (var level in LastKnownCareerLevels.Append(LastKnownGlobalLevel)) level.Value = 0;
    }

    protected override void OnEnable()
    {
        var events = SingletonBVAPI.Events;
        this.Listen(events.playerGlobalLevelChanged, () => Queue(RewardScreen.LevelUpGlobal));
        this.Listen(events.careerLevelChanged, career =>
        {
            screenLevelUpJobCareerType = career;
            Queue(RewardScreen.LevelUpJob);
        });
        this.Listen(events.careerChanged, change => screenLevelUpJobCareerType = change.New);
        this.Listen(events.spellRankChanged, change =>
        {
            lastSpellUpgraded = SingletonBVAPI.API.GetMappedObject<Spell>(change.SpellId);
            Queue(RewardScreen.UpgradeSpell);
        });
        this.Listen(events.chestOpeningRequest, QueueChest);
        this.Listen(events.uiSpellClicked, spell =>
        {
            if (!BVCharacterController.Instance.SpellReplaceMode) PopupManager.PopWindow(() => new UI_SpellPopup(spell));
        });
        this.Listen(events.showEquipmentInstancePopup, piece => PopupManager.PopWindow(() => new Popup_Equipment(piece)));
        this.Listen(events.metagameStarted, OnMetaGameStarted);
        this.Listen(events.BossRaidKeysChanged, keys => OnGeneratorTokenChanged(keys.Item1, keys.Item2));
        OnlineHooks.ChestScreenIsDisplayed = NoChestIsQueued;
    }

    protected override void OnDisable() => OnlineHooks.ChestScreenIsDisplayed -= NoChestIsQueued;

    static Page[] BuildPages() =>
    [
        new Page_Shop(),
        new Page_Character(),
        new Page_Idle(),
        new Page_Job(),
        new Page_Craft(),
        new Page_Friends(),
    ];

    void OnMetaGameStarted()
    {
        var online = OnlineServicesInterface.Instance;
        knownBossKeys = online.Generators.GetAccAndCapacity(TokenGeneratorType.BossRaidKey).Accumulator;
        if (online.RaidGroups.IsInGroup() && Hero.Inventory.IsFullOfChests) Queue(RewardScreen.FullChestSlots);
        if (ChestOpener.UnseenLoot.Value.Count > 0) Queue(RewardScreen.UnseenChests);
        CatchUpOnLevels();
        var tracks = online.Shop.DailyLogin;
        if (tracks.GetRewardsAvailaibleToClaim(OfferSpecialOrigin.DAILY_REWARD).Count > 0) Queue(RewardScreen.DailyReward);
        if (tracks.GetRewardsAvailaibleToClaim(OfferSpecialOrigin.WELCOME_REWARD).Count > 0) Queue(RewardScreen.WelcomeReward);
        if (online.GetMiscGameDatasDictionary().MaintenanceNotice is { } notice) StartRoutine(CheckForServerMaintenance(notice));
    }

    /// <summary>
    /// Levels are gained in raids, while there is no menu to hear of it, and the last menu may have closed before it could tell of them.
    /// On a device that is new to the hero they are no news.
    /// </summary>
    static void CatchUpOnLevels()
    {
        if (LastKnownGlobalLevel < 0) LastKnownGlobalLevel.Value = Hero.GlobalLevel;
        foreach (var career in Career.AllTypes)
            if (LastKnownCareerLevels[(int)career] < 0) LastKnownCareerLevels[(int)career].Value = Hero.GetCareerRank(career);
        if (OnlineServicesInterface.OfflineMode) return;
        var events = SingletonBVAPI.Events;
        if (LastKnownGlobalLevel != Hero.GlobalLevel) events.playerGlobalLevelChanged.Invoke();
        foreach (var career in Career.AllTypes)
            if (LastKnownCareerLevels[(int)career] != Hero.GetCareerRank(career)) events.careerLevelChanged.Invoke(career);
    }

    static IEnumerator CheckForServerMaintenance(ServerMaintenanceNotification notice)
    {
        var poll = Wait.Every(MaintenancePollSeconds);
        do yield return poll;
        while (!notice.HasBegun);
        GameLoader.SoftReloadMetaGame();
    }

    void OnGeneratorTokenChanged(int count, int capacity)
    {
        EngineLog.Info($"Boss key changed to: {count}/{capacity}".InBlue());
        if (count > knownBossKeys)
            NotificationManager.SafeQueueNotification(UINotification.Info("key", count - knownBossKeys == 1
                ? "You received a new <color=#00ffffff>Raid Key</color>!"
                : $"You received {count - knownBossKeys} new <color=#00ffffff>Raid Keys</color>!"));
        if (knownBossKeys is not null) knownBossKeys = count;
    }
}
