using System.Collections;
using System.Numerics;
using Brimvale.Art.Interface;
using BV.UI;

namespace Brimvale.Client.Tests.Startup;

public sealed class MainWindowTests
{
    static CoreEventHolder Events => SingletonBVAPI.Events;
    static MainWindow Window => Find.First<MainWindow>()!;
    static PagesLayout Pages => PagesLayout.Instance!;

    [Fact]
    public void Swipes_and_slots_turn_the_pages_announce_each_once_and_reset_the_one_that_is_left()
    {
        using var game = new RunningGame(NamedPlayer.New);
        List<string> announced = [];
        Window.Listen(Events.uiNavigation, announced.Add);
        var chests = Find.All<RectNode>(includeInactive: true).Single(node => node.Name == "Chest panel");

        Swipe(by: -60, frames: 30);
        Assert.Equal("Page_Home", Pages.GetCurrentPage().Name);
        game.Tap("Chests");
        game.Tap("BottomBar_Slot_Home");
        Assert.False(chests.Active);
        Swipe(by: 250, frames: 4);
        game.Tap("BottomBar_Slot_Home");
        game.Pass(1);
        game.Tap("Chests");
        Assert.True(chests.Active);
        game.Tap("BottomBar_Slot_Shop");
        game.Pass(1);

        Assert.False(chests.Active);
        Assert.Equal(["Page_Character", "Page_Home", "Page_Shop"], announced);
        Assert.Empty(game.Errors);

        void Swipe(float by, int frames)
        {
            game.Run.Drag(new Vector2(360, 700), new(360 + by, 700), frames);
            game.Pass(1);
        }
    }

    [Fact]
    public void Escape_closes_the_chest_panel_and_never_opens_it()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var chests = Find.All<RectNode>(includeInactive: true).Single(node => node.Name == "Chest panel");
        game.Tap("Chests");
        Assert.True(chests.Active);
        for (var stroke = 0; stroke < 2; stroke++)
        {
            game.Escape();
            Assert.False(chests.Active);
        }
    }

    [Fact]
    public void Reward_screens_come_one_at_a_time_in_their_order_also_for_levels_gained_while_the_menu_was_away()
    {
        using var game = new RunningGame(NamedPlayer.New with { HasRewardsWaiting = true });
        List<RewardScreen> shown = [];
        var seen = int.MaxValue;
        foreach (var screen in Enum.GetValues<RewardScreen>()) Window.Displays[screen] = _ => Display(screen);
        game.Until(() => PopupManager.Top is Popup_DailyLogin { IsOpened: true });
        PopupManager.Top!.Close();
        game.Pass(1);
        Assert.Equal([RewardScreen.DailyReward], shown);
        shown.Clear();
        seen = 0;
        RunningGame.Hero!.GlobalLevel++;

        Events.metagameStarted.Invoke();
        Events.chestOpeningRequest.Invoke(default);
        game.Pass(1);
        Assert.Equal([RewardScreen.ChestOpening], shown);
        seen = 2;
        game.Pass(1);
        Events.chestOpeningRequest.Invoke(default);
        seen = int.MaxValue;
        game.Pass(1);
        Assert.Equal(
            [RewardScreen.ChestOpening, RewardScreen.LevelUpGlobal, RewardScreen.WelcomeReward, RewardScreen.ChestOpening,
                RewardScreen.DailyReward],
            shown);

        IEnumerator Display(RewardScreen screen)
        {
            shown.Add(screen);
            while (seen < shown.Count) yield return null;
        }
    }

    [Fact]
    public void The_loot_of_each_chest_waits_for_a_screen_of_its_own()
    {
        using var game = new RunningGame(NamedPlayer.ChestsFull);
        var screens = 0;
        var closed = 0;
        List<int> heardBy = [];
        Window.Listen(Events.chestContentReceived, () => heardBy.Add(screens));
        Window.Displays[RewardScreen.ChestOpening] = _ => Display();

        OnlineRun.Do(() => Events.inventoryChestOpeningRequest.Invoke(0));
        OnlineRun.Do(() => Events.inventoryChestOpeningRequest.Invoke(1));
        game.Until(() => heardBy.Count > 0);
        game.Pass(3);
        Assert.Equal([1], heardBy);
        closed = 1;
        game.Until(() => heardBy.Count > 1);

        Assert.Equal([1, 2], heardBy);

        IEnumerator Display()
        {
            screens++;
            while (closed < screens) yield return null;
        }
    }

    [Fact]
    public void With_full_chest_slots_a_raid_chosen_on_the_map_starts_only_after_an_ok()
    {
        using var game = new RunningGame(NamedPlayer.ChestsFull);
        var requests = 0;
        Window.Listen(Events.matchMakingRequested, () => requests++);
        Events.matchMakingParamsSelected.Invoke(default);
        Assert.Same(Window, PopupManager.Top);

        Pages.GetPageOfType<Page_Idle>()!.ShowWorldMap();
        foreach (var (answer, expected) in new[] { ("Cancel", 0), ("Ok", 1) })
        {
            Events.matchMakingParamsSelected.Invoke(default);
            Events.matchMakingParamsSelected.Invoke(default);
            game.Tap(answer);
            game.Pass(0.5f);
            Assert.Equal(expected, requests);
        }
    }

    [Theory]
    [InlineData(0, "0s")]
    [InlineData(45, "45s")]
    [InlineData(60, "2m")]
    [InlineData(3599, "60m")]
    [InlineData(3600, "1h")]
    [InlineData(8100, "2h15")]
    public void The_time_to_the_next_key_is_short(int seconds, string text)
    {
        using var run = new HeadlessRun();
        var counter = new Counter(Texts.Small);
        Topbar.WriteNextKey(counter, TimeSpan.FromSeconds(seconds));
        Assert.Equal(text, counter.Text.ToString());
    }
}
