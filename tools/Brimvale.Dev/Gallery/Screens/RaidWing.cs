/*
 * Shows the world map and the raid pop-ups as players in different states see them. Each named
 * player is a recipe: Player gives him a common start on the server and then applies his own
 * changes. Map opens the menu as such a player, turns to a page, waits for the map to come to rest
 * and then runs the exhibit's last step, often a press on a raid by its name. Keys does the same
 * for the pop-up about missing keys.
 */
using Brimvale.Engine.Ui;
using BV.UI;
using KYR;
using KYR.Online;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The world map, and the pop-ups in which a raid is chosen there.</summary>
public sealed class RaidWing : Wing
{
    static readonly FrameAim AtRest = new(16, Still: true);

    /// <summary>
    /// Takes the common start as it is, so there is nothing more to grow.
    /// </summary>
    static readonly NamedPlayer AtLevel5 = Player(_ => Task.CompletedTask);

    /// <summary>
    /// Runs after Player has set the knight to level 2, and so takes him back to 0.
    /// </summary>
    static readonly NamedPlayer Unskilled = Player(async bot =>
        await (await bot.Get<CareerServices>()).SetLevel(CareerType.Knight, 0, NamedPlayer.DeveloperKey));

    static readonly NamedPlayer WithoutKeys = Player(ClearKeys);

    static readonly NamedPlayer WithThreeKeys = Player(async bot =>
    {
        // Cleared first, so that keys held before do not add to those of the product.
        await ClearKeys(bot);
        await (await bot.Get<ShopService>()).AcquireProduct("KEYS_3", null, null);
    });

    /// <summary>He has lasted four waves alone and six with friends today, and has taken his first treat.</summary>
    static readonly NamedPlayer Picnicker = Player(async bot =>
    {
        var rewards = await bot.Get<RewardServices>();
        var gate = Packaged.Of(Packaged.DailyGate);
        // Solo and group scores are kept on separate ladders, so each is set by its own ID.
        await rewards.CheatSetDailyRaidScore(gate.soloRewardLadderID, 4, NamedPlayer.DeveloperKey);
        await rewards.CheatSetDailyRaidScore(gate.groupRewardLadderID, 6, NamedPlayer.DeveloperKey);
        // Index 0 on the solo ladder only; the group ladder stays unclaimed.
        await rewards.ClaimDailyRaidReward(gate.soloRewardLadderID, 0);
    });

    public override IEnumerable<Exhibit> Exhibits =>
    [
        Map("world-map", AtLevel5) with { Aim = AtRest },
        MenuWing.Menu("world-map-opening", AtLevel5, () => Press("Play")) with { Seconds = 0.2f },
        Map("world-map-picnic", AtLevel5, page: 1),
        Map("world-map-shiverpeak", NamedPlayer.Rich, page: 2),
        Map("world-map-emberdeep", NamedPlayer.Rich, page: 3),
        Map("world-map-refusal", AtLevel5, then: () => Press("The Banana Throne")) with { Seconds = 0.6f },
        Map("world-map-level-up", AtLevel5, then: () =>
        {
            // Taken out before the event is raised, so that this display is no longer among the
            // window's when the new level is announced.
            Find.First<MainWindow>()!.Displays.Remove(RewardScreen.LevelUpGlobal);
            // One above the five that the player starts with. The event after it tells the
            // interface, so the level has to be set first.
            BVCharacterController.Hero.GlobalLevel = 6;
            SingletonBVAPI.Events.playerGlobalLevelChanged.Invoke();
        }),
        Map("world-map-group", AtLevel5, then: () => PopupManager.PopWindow<Popup_Worldmap>()),
        Map("raid-counter", AtLevel5, then: () => Press("The Mossy Steps")),
        // Its chest holds more than fits into a row.
        Map("raid-counter-rich", NamedPlayer.Rich, page: 2, then: () => Press("Mitten Pass")),
        Map("raid-counter-group", AtLevel5, then: () =>
        {
            // The raid's button belongs to a pop-up that needs some steps to open, and Press does
            // not wait for it.
            PopupManager.PopWindow<Popup_Worldmap>();
            while (PopupManager.Top is not Popup_Worldmap { IsOpened: true }) Stepping.Skip();
            Press("Snack Thieves");
        }),
        Map("raid-counter-no-keys", WithoutKeys, then: () => Press("The Mossy Steps")),
        Map("raid-counter-locked", Unskilled, then: () => Press("The Mossy Steps")),
        Map("daily-raid", Picnicker, page: 1, then: () => Press("The Bottomless Picnic")),
        Keys("keys", WithThreeKeys),
        Keys("keys-none-left", WithoutKeys),
        Keys("keys-no-offer", WithoutKeys, hasOffers: false),
    ];

    /// <summary>
    /// The order matters: the shared levels are set first and grow comes last, so that a player's
    /// own changes win over the common ones.
    /// </summary>
    static NamedPlayer Player(Func<Bot, Task> grow) => new("Maerwen", CareerType.Knight, async bot =>
    {
        await (await bot.Get<ProfileService>()).AddLevel(4, NamedPlayer.DeveloperKey);
        await (await bot.Get<CareerServices>()).SetLevel(CareerType.Knight, 2, NamedPlayer.DeveloperKey);
        await grow(bot);
    });

    static async Task ClearKeys(Bot bot) => await (await bot.Get<GeneratorsService>()).ClearGenerators(NamedPlayer.DeveloperKey);

    /// <summary>
    /// The page counts from 0, and the turn is not animated. The last step runs only when the map
    /// is idle, since a press during loading could miss its button.
    /// </summary>
    static Exhibit Map(string name, NamedPlayer player, int page = 0, Action? then = null) => MenuWing.Menu(name, player, () =>
    {
        PagesLayout.Instance!.GetPageOfType<Page_Idle>()!.ShowWorldMap();
        Find.First<UI_WorldMap>()!.GetBelow<Pager>()!.GoTo(page, animated: false);
        while (!MapStudio.Instance.IsIdle) Stepping.Skip();
        then?.Invoke();
    });

    /// <summary>
    /// The offers are cleared before the pop-up is opened and initialised, so that it is filled
    /// from the empty list.
    /// </summary>
    static Exhibit Keys(string name, NamedPlayer player, bool hasOffers = true) => MenuWing.Menu(name, player, () =>
    {
        if (!hasOffers) ShopData.GetSafeShopSettings()!.BVC_OfferCatalog!.KeyOffers.Clear();
        PopupManager.PopWindow<Popup_NotEnoughKeys>()!.Initialize();
    });

    /// <summary>
    /// Where several buttons share a name, the last one found is clicked. If there is none, Last
    /// throws at once, so callers must first wait until the button exists.
    /// </summary>
    static void Press(string name) => Find.All<Button>().Last(button => button.Name == name).Click();
}
