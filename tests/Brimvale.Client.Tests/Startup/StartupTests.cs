using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Brimvale.Art.Interface;
using Brimvale.Client.Onboarding;
using Brimvale.Client.Startup;
using Brimvale.Net.Login;
using Brimvale.Online;
using Brimvale.Server;
using BV.UI;
using KYR.Online;
using Microsoft.Extensions.Time.Testing;

namespace Brimvale.Client.Tests.Startup;

/// <summary>The whole game from its first scene on, by taps.</summary>
public sealed class StartupTests : IDisposable
{
    readonly Scratch scratch = new();

    static ConnectionPanel Panel => OnlineConnectionState.Instance?.Panel ?? ConnectionPanel.None;

    public void Dispose() => scratch.Dispose();

    [Fact]
    public void A_newcomer_consents_once_gets_a_hero_and_keeps_him_through_a_soft_and_a_hard_restart()
    {
        using var game = new RunningGame(() => Install.Launch(scratch["home"], server: null));
        game.Pass(5);
        Assert.Equal(0, Brimvale.Online.RunState.GameLoadCpt);
        OnBoardingPhases.SetPlayerOnBoardingPhase(OnBoardingPhases.OnBoardingPhase_ProfileCreation);
        game.Tap("Accept");
        game.MakeHero("Rowan");
        var name = RunningGame.Hero!.Name;
        var context = SingletonBVAPI.API;
        var window = Find.First<MainWindow>();
        for (var track = 0; track < 2; track++)
        {
            game.Tap("Day 1");
            game.Until(() => PopupManager.Top is not Popup_DailyLogin);
        }

        List<string> heard = [];
        var events = context.Events;
        SingletonBVAPI.Instance!.Listen(events.metagameAboutToStart, () => heard.Add("about"));
        SingletonBVAPI.Instance!.Listen(events.cleanPreload, () => heard.Add("clean"));
        SingletonBVAPI.Instance!.Listen(events.metagameStarted, () => heard.Add("started"));
        GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        Assert.Equal(["about", "clean", "started"], heard);
        Assert.Same(context, SingletonBVAPI.API);
        Assert.NotSame(window, Find.First<MainWindow>());

        DropConnections(Stepping.Await(() => LocalServer.Start()));
        game.Until(() => Panel == ConnectionPanel.ConnectionLost);
        game.Tap("Try again");
        game.UntilMenuIsNew();
        Assert.NotSame(context, SingletonBVAPI.API);
        Assert.Equal(name, RunningGame.Hero.Name);
        Assert.Equal(["Start"], Scenes.Loaded.Select(scene => scene.Name));
        game.Tap("Settings");
        game.Until(() => PopupManager.Top is Popup_Settings { IsOpened: true });
        // The loss may have met the play time on its way to the server. It is sent again.
        Assert.DoesNotContain(game.Errors, error => !error.Contains("Upload SetUserData failed"));
    }

    [Fact]
    public void A_machine_so_slow_that_loading_takes_a_minute_loads_everything_once()
    {
        using var game = new RunningGame(NamedPlayer.New);
        game.Run.FrameSeconds = 1.4f;
        var began = Time.RealNow;
        GameLoader.HardRestartToPreLoad();
        game.UntilMenuIsNew();

        Assert.True(Time.RealNow - began > 2 * GameLoadingJob.MinDurationBetweenInits);
        List<LoadingTimeBegin> steps = [];
        LoadingTimeManager.Instance!.GetBeginList(steps, lastIdKnown: -1);
        var names = steps.ConvertAll(step => step.Name);
        Assert.Contains("LoadingCusto", names);
        Assert.Equal(names.Distinct(), names);
    }

    [Theory]
    [InlineData("absent", ConnectionPanel.InitFailed)]
    [InlineData("silent", ConnectionPanel.InitFailed)]
    [InlineData("newer", ConnectionPanel.OutdatedClient)]
    public async Task A_server_that_will_not_do_ends_in_a_panel_again_and_again(string kind, ConnectionPanel panel)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        await using var server = kind == "newer" ? await Serve(OnlineConstantValues.GameVersionNumber + 1) : null;
        var address = server?.Url ?? new Uri($"http://{listener.LocalEndpoint}/");
        if (kind == "absent") listener.Stop();
        using var game = Launch(address);
        if (server is null) GameLoadingJob.Patience = TimeSpan.FromMilliseconds(200);

        game.Until(() => Panel == panel);
        game.Tap("Try again");
        Assert.Equal(ConnectionPanel.None, Panel);
        game.Until(() => Panel == panel);
        game.Tap("Quit");
        Assert.True(FrameLoop.QuitRequested);
    }

    [Fact]
    public async Task The_address_of_a_server_that_does_not_answer_is_shown_and_can_be_corrected()
    {
        const string Wrong = "http://127.0.0.1:1/";
        await using var server = await Serve();
        using var game = Launch(new(Wrong));

        game.Until(() => Panel == ConnectionPanel.InitFailed);
        var address = Find.First<TextField>()!;
        Assert.Equal(Wrong, address.Text);
        address.Text = "http://127";
        game.Tap("Try again");
        Assert.Equal(ConnectionPanel.InitFailed, Panel);
        address.Text = $"{server.Url}";
        game.Tap("Try again");
        game.Until(() => OnBoardingManager.Exists);
    }

    [Fact]
    public async Task Maintenance_can_be_sat_out_and_a_notice_that_cannot_be_read_is_none()
    {
        scratch.SetMisc(ServerNotices.MaintenanceKey, """{"maintenanceDate":"13/01/2020 23:00:00"}""");
        await using var server = await Serve();
        using var game = Launch(server.Url);
        game.Until(() => Panel == ConnectionPanel.Maintenance);

        scratch.SetMisc(ServerNotices.MaintenanceKey, """{"maintenanceDate":"soon""");
        scratch.SetMisc("Notification_v1", "[");
        game.Tap("Try again");
        game.Until(() => OnBoardingManager.Exists);
    }

    [Fact]
    public async Task New_prices_cost_the_player_one_tap_in_the_menu_and_none_behind_the_curtain()
    {
        await using var server = await Serve();
        await NamedPlayer.New.Make(server.Url, Veltrane.DeviceIdentifierLogin.IdentityIn(scratch["home"]));
        using var game = Launch(server.Url);
        game.Until(() => RunningGame.IsInMenu);
        var bag = RunningGame.Hero!.Inventory;
        var (sold, held, gold) = (bag.Resources[0].resourceID, bag.Resources[0].amount, bag.SoftCurrency);

        RaisePrices();
        SingletonBVAPI.Events.sellResourceRequest.Invoke(new(sold, 1));
        game.Until(() => Panel == ConnectionPanel.ConnectionLost);
        Assert.Contains(Find.All<Label>(), label => label.Text == "New prices and rules");
        game.Tap("Go on");
        game.UntilMenuIsNew();
        bag = RunningGame.Hero.Inventory;
        Assert.Equal((held, gold), (bag.SafeGetResourceAmount(sold), bag.SoftCurrency));
        SingletonBVAPI.Events.sellResourceRequest.Invoke(new(sold, 1));
        game.Until(() => bag.SoftCurrency == gold + PriceOf(sold) && !BVCharacterController.Instance.IsBusy);

        var context = SingletonBVAPI.API;
        RaisePrices();
        GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        Assert.NotSame(context, SingletonBVAPI.API);
        Assert.Equal((ConnectionPanel.None, PriceOf(sold)),
            (Panel, OnlineServicesInterface.Instance.GameAssetsService.GetResource(sold)!.SellValue));

        int PriceOf(int resource) => GameJson.Read<AllResources>(File.ReadAllText(Prices)).GetResourceByID(resource)!.SellValue;

        // A host edits his files, and somebody logs in.
        void RaisePrices()
        {
            var all = GameJson.Read<AllResources>(File.ReadAllText(Prices));
            foreach (var resource in all.Values) resource.SellValue *= 2;
            File.WriteAllText(Prices, GameJson.Write(all));
            Stepping.Await(async () =>
            {
                using var bot = new Bot(server.Url);
                await bot.Enter();
                return await (await bot.Get<GameAssetsServices>()).GetMetafilesFromDB("gamedata", []);
            });
        }
    }

    [Fact]
    public async Task A_connection_that_is_lost_at_any_step_of_the_loading_costs_one_tap_and_no_hero()
    {
        await using var server = await Serve();
        await NamedPlayer.New.Make(server.Url, Veltrane.DeviceIdentifierLogin.IdentityIn(scratch["home"]));
        using var game = Launch(server.Url);
        var steps = 0;
        var lostAt = 0;
        Action<float, string>? show = null;
        while (!RunningGame.IsInMenu)
        {
            game.Until(() => OnlineServicesInterface.Exists && Panel == ConnectionPanel.None && !GameLoadingJob.IsRunning || steps > 0);
            steps = 0;
            show = LoadingScreen.SafeSetProgress;
            lostAt++;
            game.Until(() =>
            {
                Brimvale.Online.OnlineHooks.LoadingProgressed = (progress, label) =>
                {
                    show(progress, label);
                    if (progress < 0.9f && ++steps == lostAt) DropConnections(server);
                };
                return RunningGame.IsInMenu || Panel != ConnectionPanel.None;
            });
            if (steps >= lostAt) game.Tap("Try again");
        }
        Assert.True(lostAt > 5);
        Assert.Equal(NamedPlayer.New.Name, RunningGame.Hero!.Name);
    }

    [Fact]
    public void A_damaged_store_is_set_aside_as_it_is_and_the_player_is_told()
    {
        Directory.CreateDirectory(scratch["home"]);
        const string Remains = "What was once a store, and is long enough to be mistaken for one by whoever reads only its length.";
        File.WriteAllText(Path.Combine(scratch["home"], ServerSettings.StoreFile), Remains);
        using var game = Launch(server: null);

        game.Until(() => PopupManager.Top is Popup_PromptMessage);
        Assert.Equal(Remains, File.ReadAllText(Assert.Single(Directory.GetFiles(scratch["home"], "*.damaged-*"))));
        Assert.Contains(Find.All<Label>(), label => label.Text == "Saves damaged");
    }

    [Fact]
    public async Task Saves_that_a_server_on_this_machine_has_open_are_left_to_it_until_it_ends()
    {
        ServerSettings host = new() { WebPort = 0, GamePort = 0, Store = Path.Combine(scratch["home"], ServerSettings.StoreFile) };
        var server = await GameServer.Start(host);
        using var game = Launch(server: null);

        game.Until(() => Panel == ConnectionPanel.InitFailed);
        Assert.Equal(DisconnectionMessage.SavesInUse, OnlineConnectionState.Instance!.Cause?.Message);
        Stepping.Await(async () =>
        {
            await server.DisposeAsync();
            return true;
        });
        game.Tap("Try again");
        game.Until(() => OnBoardingManager.Exists);
    }

    [Fact]
    public void A_damaged_identity_ends_in_a_panel_that_leads_on_once_it_is_gone()
    {
        var file = Path.Combine(Directory.CreateDirectory(scratch["home"]).FullName, "identity.pem");
        File.WriteAllText(file, "junk");
        using var game = Launch(server: null);

        game.Until(() => Panel == ConnectionPanel.InitFailed);
        Assert.Equal(DisconnectionMessage.NoIdentity, OnlineConnectionState.Instance!.Cause?.Message);
        File.Delete(file);
        game.Tap("Try again");
        game.Until(() => OnBoardingManager.Exists);
    }

    [Fact]
    public void A_system_that_refuses_the_key_is_named_and_the_identity_stays()
    {
        var file = Path.Combine(Directory.CreateDirectory(scratch["home"]).FullName, "identity.pem");
        InstallIdentity.LoadOrCreate(file).Dispose();
        var sound = File.ReadAllText(file);
        var usual = InstallIdentity.KeyMaker;
        InstallIdentity.KeyMaker = () => throw new CryptographicException("Not supported.");
        try
        {
            using var game = Launch(server: null);
            game.Until(() => Panel == ConnectionPanel.InitFailed);
            Assert.Equal(DisconnectionMessage.NoKeys, OnlineConnectionState.Instance!.Cause?.Message);
            Assert.Equal(sound, File.ReadAllText(file));
            InstallIdentity.KeyMaker = usual;
            game.Tap("Try again");
            game.Until(() => OnBoardingManager.Exists);
        }
        finally
        {
            InstallIdentity.KeyMaker = usual;
        }
    }

    [Fact]
    public void A_hard_restart_out_of_a_raid_reaches_the_menu()
    {
        using var game = new RunningGame(NamedPlayer.New);
        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        game.Until(() => GameSchedulerView.Exists && LoadingScreen.Instance!.IsHidden);

        OnlineConnectionState.Instance!.HardRestart();
        game.Until(() => RunningGame.IsInMenu);
        Assert.Equal(["Start"], Scenes.Loaded.Select(scene => scene.Name));
    }

    [Fact]
    public void A_long_pause_leaves_the_question_of_consent_standing()
    {
        using var game = new RunningGame(() => Install.Launch(scratch["home"], server: null));
        game.Until(() => PopupManager.Top is Popup_PrivacyPolicy);
        PauseForADay();
        game.Pass(8);

        game.Tap("Accept");
        game.Until(() => OnBoardingManager.Exists);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cover_after_a_long_pause_lifts_unless_something_has_begun_to_load_behind_it(bool loads)
    {
        using var game = new RunningGame(NamedPlayer.New);
        PauseForADay();
        game.Pass(1);
        Assert.True(LoadingScreen.Instance!.IsShown);
        if (loads) LoadingScreen.SafeSetProgress(0.2f, "A match");
        game.Pass(8);
        Assert.Equal(loads, LoadingScreen.Instance.IsShown);
    }

    [Fact]
    public void The_splash_screen_draws_no_curtain_before_a_tutorial_that_has_begun()
    {
        using var run = new HeadlessRun();
        var splash = GameSetup.DefineSettings().splashScreenSceneName;
        Scenes.Define(nameof(LoadingScreen), () => LoadingScreen.Build());
        Scenes.Define(splash, () => SplashScreen.Build([nameof(LoadingScreen)]));
        Scenes.LoadNow(splash, SceneMode.Alone);
        Brimvale.Online.RunState.CurrentlyInOnBoarding = true;
        run.Run(3);
        Assert.Equal((true, null), (LoadingScreen.Instance!.IsHidden, Find.First<SplashScreen>()));
    }

    [Fact]
    public void A_friends_server_is_asked_for_found_in_whatever_was_copied_and_remembered()
    {
        using var run = new HeadlessRun();
        const string Address = "https://1c12363d34937e6e7073081c7efb18b1@192.168.1.20:8081/";
        var screen = FriendsServer.Ask();
        foreach (var wrong in (string[])["the one in the kitchen", "https://1c12363d34937e", Address[..^12]])
        {
            Join(wrong);
            Assert.True(screen.Exists());
            Assert.Contains(Find.All<Label>(), label => label.ActiveInTree && label.Text.Contains("Paste all of"));
        }
        Join($"Try this: ./play --server {Address} ");
        Assert.Equal((false, Address), (screen.Exists(), Assert.Single(OnlineConstantValues.ServerEndpoints)));
        FriendsServer.Ask();
        Assert.Equal(Address, Find.First<TextField>()!.Text);

        foreach (var whole in (string[])[Address.Replace("192.168.1.20", "vale.example"), "https://vale.example/", "https://vale:8081/"])
            Assert.Equal(whole, FriendsServer.AddressIn(whole));
        const string Old = "https://2c12363d34937e6e7073081c7efb18b1@192.168.1.7:8081/";
        string[] muddles = [$"{Address}{Address}", $"{Old}{Address}", Old.Insert(50, Address), $"{Address}, hurry!", $"{Address}\n{Old}"];
        Assert.All(muddles, muddled => Assert.Equal(Address, FriendsServer.AddressIn(muddled)));

        void Join(string copied)
        {
            // A panel takes no click while it opens.
            run.Run(1);
            Platform.Clipboard.Text = copied;
            Input.Feed.Press(Key.Control);
            Input.Feed.Tap(Key.V);
            run.Step(2);
            Input.Feed.Release(Key.Control);
            Assert.Equal(copied, Find.First<TextField>()!.Text);
            Find.First<PopupFrame>()!.GreenButton!.Click();
            run.Step();
        }
    }

    [Fact]
    public void The_spare_panel_comes_once_and_runs_the_newest_action()
    {
        using var game = new RunningGame(NamedPlayer.New);
        List<string> run = [];
        PreloadOnlineConnectionError.Instance.ForceRetryLogin(() => run.Add("old"));
        PreloadOnlineConnectionError.Instance.ForceRetryLogin(() => run.Add("new"));
        game.Tap("Try again");
        game.Pass(0.1f);
        Assert.Equal(["new"], run);
        Assert.Empty(Find.All<PopupFrame>());
    }

    [Fact]
    public void A_folder_serves_one_game_at_a_time_and_keeps_each_servers_hero_apart()
    {
        using var run = new HeadlessRun();
        Platform.DataFolder = scratch["home"];
        var level = new SavedInt("level");
        Play([], () =>
        {
            level.Value = 7;
            GameLoader.gdprSigned = true;
            using var second = new DataFolder();
            Assert.False(second.TryOpen());
            // Or another user of the machine could hold it.
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(scratch["home"], "in-use")));
        });
        Play(["https://friend.example/"], () =>
        {
            Assert.Equal((0, true), (level.Value, GameLoader.gdprSigned));
            level.Value = 2;
            Preferences.ForgetHero();
            Assert.Equal((0, true), (level.Value, GameLoader.gdprSigned));
        });
        Play([], () => Assert.Equal(7, level.Value));

        static void Play(List<string> server, Action play)
        {
            using var folder = new DataFolder();
            Assert.True(folder.TryOpen());
            // A player may change an address by mistake, and back.
            foreach (var chosen in (List<string>[])[server, ["https://wrong.example/"], server])
            {
                OnlineConstantValues.ServerEndpoints = chosen;
                folder.OpenHero();
            }
            play();
        }
    }

    [Theory]
    [InlineData("--server https://a/#b=c --verbose", "https://a/#b=c")]
    [InlineData("--server=https://a/#b=c", "https://a/#b=c")]
    [InlineData("--server", null)]
    [InlineData("--server a --offline", null)]
    [InlineData("--join --offline", null)]
    [InlineData("--ofline", null)]
    public void Options_are_understood_or_refused(string line, string? server) =>
        Assert.Equal(server, Options.TryParse(line.Split(' '), out var options, out _) ? options.Server ?? "" : null);

    [Fact]
    public void An_error_is_announced_on_the_main_thread_and_one_that_its_listener_logs_is_not()
    {
        using var game = new RunningGame(NamedPlayer.New);
        List<(string, bool)> heard = [];
        SingletonBVAPI.Instance!.Listen(SingletonBVAPI.Events.errorOccured, message =>
        {
            heard.Add((message, Veltrane.MainThread.IsCurrent));
            CoreDebug.LogError("echo");
        });
        var thread = new Thread(() => CoreDebug.LogError("far"));
        thread.Start();
        thread.Join();
        game.Pass(0.2f);
        Assert.Equal([("far", true)], heard);
    }

    [Fact]
    public void A_routines_own_node_goes_when_it_ends_or_with_its_scene_and_a_persistent_one_stays()
    {
        using var run = new HeadlessRun();
        var kept = new Node().Attach<PersistAcrossScenes>();
        var brief = RoutineStarter.Start(new object?[1].GetEnumerator());
        var endless = RoutineStarter.Start(new object?[99].GetEnumerator());
        run.Step(4);
        Assert.Equal((false, true), (brief.Exists(), endless.Exists()));
        Scenes.Define("Next", () => { });
        Scenes.LoadNow("Next", SceneMode.Alone);
        Assert.Equal((false, true), (endless.Exists(), kept.Exists()));
    }

    static void PauseForADay()
    {
        Time.Clock = new FakeTimeProvider(DateTimeOffset.UtcNow.AddDays(-1));
        FrameLoop.NotifyPause(true);
        Time.Clock = TimeProvider.System;
        FrameLoop.NotifyPause(false);
    }

    static void DropConnections(GameServer server)
    {
        foreach (var session in server.Scenes.Sessions) session.Close("Dropped");
    }

    string Prices => Path.Combine(scratch.GameData, GameTables.ResourcesFile);

    Task<GameServer> Serve(int version = OnlineConstantValues.GameVersionNumber) =>
        GameServer.Start(new()
        {
            WebPort = 0, GamePort = 0, Store = scratch["store.db"], GameData = scratch.GameData, GameVersion = version,
        });

    RunningGame Launch(Uri? server) => new(() =>
    {
        GameLoader.gdprSigned = true;
        Install.Launch(scratch["home"], server);
    });
}
