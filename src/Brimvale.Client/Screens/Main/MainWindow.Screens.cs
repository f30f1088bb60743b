using KYR.Online;

namespace BV.UI;

public enum RewardScreen
{
    ChestOpening, UpgradeSpell, LevelUpGlobal, LevelUpJob, WelcomeReward, DailyReward, UnseenChests, FullChestSlots,
}

public sealed partial class MainWindow
{
    public enum ScreenState { NotDisplayed, Queued, Displayed }

    /// <summary>
    /// The player's group may set out again during any of them, so the warning is first. A chest that the welcome reward has brought is
    /// opened before the daily reward comes.
    /// </summary>
    static readonly RewardScreen[] Round =
    [
        RewardScreen.FullChestSlots, RewardScreen.UnseenChests, RewardScreen.ChestOpening, RewardScreen.UpgradeSpell,
        RewardScreen.LevelUpGlobal, RewardScreen.LevelUpJob, RewardScreen.WelcomeReward, RewardScreen.ChestOpening,
        RewardScreen.DailyReward,
    ];

    readonly ScreenState[] states = new ScreenState[Enum.GetValues<RewardScreen>().Length];
    Routine? showScreensRoutine;

    /// <summary>For each screen, the routine that shows it and ends when the player has seen it. One without is passed over.</summary>
    public Dictionary<RewardScreen, Func<MainWindow, IEnumerator>> Displays { get; } = new()
    {
        [RewardScreen.FullChestSlots] = _ => WarnOfFullChestSlots(),
        [RewardScreen.UnseenChests] = _ => Screen_ChestOpening.OpenAgain(),
        [RewardScreen.ChestOpening] = window => Screen_ChestOpening.Open(window.lastChestOpenRequest!.Value),
        [RewardScreen.UpgradeSpell] = window => new Screen_Upgrade_Spell(window.lastSpellUpgraded!).Show(),
        [RewardScreen.LevelUpGlobal] = _ => ShowGlobalLevelUp(),
        [RewardScreen.LevelUpJob] = window => ShowCareerLevelUp(window.screenLevelUpJobCareerType),
    };

    /// <summary>What the screens are about.</summary>
    public ChestOpening? lastChestOpenRequest { get; private set; }
    public CareerType screenLevelUpJobCareerType { get; private set; }
    public Spell? lastSpellUpgraded { get; private set; }

    public ScreenState StateOf(RewardScreen screen) => states[(int)screen];
    public bool AnyScreenQueued() => states.Contains(ScreenState.Queued);

    /// <summary>Loot waits for this. If its screen has given up already, or there is none, it is granted unseen.</summary>
    bool NoChestIsQueued() => StateOf(RewardScreen.ChestOpening) != ScreenState.Queued;

    /// <summary>A screen shows one chest only, so the next gets its own.</summary>
    void QueueChest(ChestOpening request)
    {
        lastChestOpenRequest = request;
        states[(int)RewardScreen.ChestOpening] = ScreenState.NotDisplayed;
        Queue(RewardScreen.ChestOpening);
    }

    void Queue(RewardScreen screen)
    {
        if (StateOf(screen) != ScreenState.NotDisplayed || !Displays.ContainsKey(screen)) return;
        if (!Round.Contains(screen)) throw new ArgumentException($"{screen} would wait for ever: give it a place in {nameof(Round)}.");
        states[(int)screen] = ScreenState.Queued;
        if (showScreensRoutine is not { IsDone: false }) showScreensRoutine = StartRoutine(ShowScreens());
    }

    /// <summary>
    /// Whoever sets out alone is asked at the gate. A group's start takes its members along at once, so they are asked as soon as they are
    /// back from the last raid. "Ok" frees a slot by itself, since the next start may be seconds away.
    /// </summary>
    static IEnumerator WarnOfFullChestSlots()
    {
        var warning = Popup_PromptMessage.Ask(
            "chest-wood", "Too many chests!",
            "All your chest slots are full! You will not get any chest from your group's next raid.\n\nDo you want to open one now?",
            onOk: () => ChestOpener.RequestInventoryChestOpening(0));
        while (warning.Exists()) yield return null;
    }

    /// <summary>The server's game data names the level at which players are asked for their opinion.</summary>
    static IEnumerator ShowGlobalLevelUp()
    {
        yield return ScreenLevelUp.ShowGlobal();
        LastKnownGlobalLevel.Value = Hero.GlobalLevel;
        var misc = OnlineServicesInterface.Instance.GetMiscGameDatasDictionary();
        if (Hero.GlobalLevel == misc.SafeGetValueAsInt("ShowFeedbackReminderOnGlobalLevelReached"))
            Popup_PromptMessage.Tell("horn", "How do you like it?",
                "You have seen a good part of Brimvale by now. Tell the people who run your server what you enjoy, and what you don't!");
    }

    static IEnumerator ShowCareerLevelUp(CareerType career)
    {
        yield return ScreenLevelUp.ShowCareer(career, LastKnownCareerLevels[(int)career]);
        LastKnownCareerLevels[(int)career].Value = Hero.GetCareerRank(career);
    }

    IEnumerator ShowScreens()
    {
        // What is queued in the same frame comes in the round's order.
        yield return null;
        while (AnyScreenQueued())
        {
            foreach (var screen in Round.Where(screen => StateOf(screen) == ScreenState.Queued))
            {
                states[(int)screen] = ScreenState.Displayed;
                // A routine of its own, so that a faulty screen holds up no other.
                yield return StartRoutine(Displays[screen](this));
                if (StateOf(screen) == ScreenState.Displayed) states[(int)screen] = ScreenState.NotDisplayed;
            }
        }
    }
}
