using Brimvale.Client.Developer;
using Brimvale.Client.Startup;

namespace Brimvale.Client.Tests.Startup;

public sealed class DeveloperMenuTests : IDisposable
{
    static (Type? Type, int First, int Second) probed;

    readonly HeadlessRun run = new(540, 960);

    static BrimvaleCheatManager Menu => BrimvaleCheatManager.Instance;

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("--developer", true)]
    [InlineData("--verbose", false)]
    public void It_opens_only_for_a_game_that_was_started_for_developers(string option, bool opens)
    {
        // A player may call himself what he likes.
        PlayerData.CurrentProfileName = "Qvx7pLr92K";
        Assert.True(Options.TryParse([option], out var options, out _));
        options.Apply();
        Build();
        // As a new hero does.
        BVCharacterController.WipeAllPlayerPrefs();

        Press(Key.F1);
        Assert.Equal(opens, Menu.Show);
        run.Drag(new(500, 30), new(20, 940));
        Assert.False(Menu.Show);
        run.Drag(new(500, 30), new(20, 940));
        Assert.Equal(opens, Menu.Show);
        run.Drag(new(20, 940), new(500, 30));
        Assert.Equal(opens, Menu.Show);
    }

    [Fact]
    public void It_stops_the_game_and_asks_for_what_a_cheat_needs()
    {
        DeveloperMode.Enter();
        Build();
        var below = 0;
        new Canvas().Add(new Button(Picture.Solid, () => below++).FillWindow());
        Time.Scale = 2;
        Press(Key.F7);
        Assert.Equal(0, Time.Scale);
        run.Tap(new(400, 400));
        Assert.Equal(0, below);

        Tap("Time");
        Tap(TimeScale.ShowTimeScale());
        Assert.Equal((false, 2), (Menu.Show, Time.Scale));
        foreach (var (typed, scale) in new[] { ("abc", 2f), ("2.5", 2.5f) })
        {
            Find.First<TextField>()!.SelectAll();
            Input.Feed.Type(typed);
            run.Step();
            Press(Key.Enter);
            Assert.Equal(scale, Time.Scale);
        }
        Assert.Contains("SetTimeScale(2.5)", CheatMessages.Current);

        Press(Key.F1);
        Tap(TimeScale.ShowTimeScale());
        Press(Key.Escape);
        Assert.Null(Find.First<TextField>());
        BaseCheatManager.RepeatLastCheat();
        Assert.Equal(2.5f, Time.Scale);
        run.Tap(new(400, 400));
        Assert.Equal(1, below);

        Press(Key.F1);
        Tap("Pause Time");
        Press(Key.F1);
        Assert.Equal((false, 0), (Menu.Show, Time.Scale));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_dialog_that_asks_for_a_text_has_the_keys_to_itself_and_leaves_them_as_they_were(bool keysActive)
    {
        DeveloperMode.Enter();
        Build();
        PopupManager.Build();
        PopupManager.BuildMainCanvas();
        BaseCheatManager.keysActive = keysActive;
        var dialog = PopupManager.PopWindow<TMPInputDialog>()!;
        run.Run(1);
        Press(Key.F1);
        Assert.False(Menu.Show);
        dialog.Close();
        run.Run(1);
        Press(Key.F1);
        Assert.Equal(keysActive, Menu.Show);
    }

    [Fact]
    public void A_cheat_is_asked_for_each_parameter_in_turn()
    {
        DeveloperMode.Enter();
        Build();
        Press(Key.F1);
        Tap("InGame");
        Tap("Probe");
        Tap("Select type for menu");
        Tap("B");
        Tap(nameof(BrimvaleCheatManager));
        foreach (var number in new[] { "4", "5" })
        {
            Input.Feed.Type(number);
            run.Step(2);
            Press(Key.Enter);
        }
        Assert.Equal((typeof(BrimvaleCheatManager), 4, 5), probed);

        probed = default;
        BaseCheatManager.RepeatLastCheat();
        Assert.Equal(5, probed.Second);
    }

    [CheatFunction(CheatCategory.InGame, autoClose: true)]
    internal static void Probe(CallBuilder.TypeFilter<BaseCheatManager> menu, int first, int second) => probed = (menu.type, first, second);

    void Build()
    {
        GameSetup.DefineSettings();
        DeveloperMode.BuildMenu();
        run.Step(2);
    }

    void Press(Key key)
    {
        Input.Feed.Tap(key);
        run.Step(3);
    }

    void Tap(string button)
    {
        run.Tap(Find.All<Button>().First(each => each.Name == button).ScreenRect.Center);
        run.Step();
    }
}

public sealed class ServerCheatTests
{
    [Fact]
    public void A_cheat_is_done_by_the_games_own_server_and_seen_in_the_menu()
    {
        using var game = new RunningGame(() =>
        {
            DeveloperMode.Enter();
            Install.OpenMenuAs(NamedPlayer.New);
        });
        var gold = RunningGame.Hero!.Inventory.SoftCurrency;
        Input.Feed.Tap(Key.F1);
        game.Tap("Data", "Add Soft Currency");
        Input.Feed.Type("500");
        game.Tap("Enter amount");
        game.Until(() => !GameStart.MetaGameLoaded && RunningGame.Hero?.Inventory.SoftCurrency == gold + 500);
        // Too late for the profile that has just been loaded.
        BaseCheatManager.RepeatLastCheat();
        game.Until(() => RunningGame.IsInMenu && RunningGame.Hero!.Inventory.SoftCurrency == gold + 1000);
        Assert.Empty(game.Errors);
    }
}
