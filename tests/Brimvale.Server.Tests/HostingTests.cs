using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Brimvale.Net.Hosting;
using Brimvale.Net.Login;
using Brimvale.Net.Web;
using Brimvale.Server.GameData;
using Brimvale.Server.Hosting;
using KYR.Core;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging.Abstractions;

namespace Brimvale.Server.Tests;

public sealed class HostingTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly ConcurrentQueue<string> log = [];

    ServerSettings Settings => new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], GameData = scratch.GameData };

    public void Dispose() => scratch.Dispose();

    [Theory]
    [InlineData("--Listen 0.0.0.0 --Certificate cert.pem", "https://")]
    [InlineData("--Listen 0.0.0.0 --Developer true", "DeveloperKey")]
    [InlineData("--PublicUrl https://vale.example/ --Developer true", "DeveloperKey")]
    [InlineData("--Listen 0.0.0.0 --PublicUrl http://vale.example/", "https://")]
    [InlineData("--PublicUrl=http://vale.example/", "https://")]
    [InlineData("--Developper true", "no setting \"Developper\"")]
    [InlineData("--Developer", "a value")]
    [InlineData("MaxPlayers 3", "--WebPort 443")]
    [InlineData("--WebPort many", "WebPort")]
    [InlineData("--MaxTokensOfAddress 0", "above 0")]
    [InlineData("--SiloPort 0", "SiloPort")]
    public async Task A_server_that_is_set_up_unsafely_or_wrongly_says_so_and_does_not_start(string arguments, string complaint) =>
        Assert.Contains(complaint,
            (await Assert.ThrowsAsync<SettingsException>(() => GameServer.Start(ServerSettings.From(arguments.Split(' '))))).Message);

    [Fact]
    public void Help_names_every_setting() =>
        Assert.All(typeof(ServerSettings).GetProperties(), static setting => Assert.Contains($"--{setting.Name} ", ServerUsage.Text));

    [Fact]
    public async Task A_server_for_players_speaks_TLS_refuses_cheats_and_keeps_its_game_data_while_an_edit_is_broken()
    {
        using var certificate = WriteCertificate();
        await using var server = await Start(Settings with { Certificate = scratch["cert.pem"], CertificateKey = scratch["key.pem"] });
        var trust = new X509ChainPolicy { TrustMode = X509ChainTrustMode.CustomRootTrust, CustomTrustStore = { certificate } };
        using var http = new HttpClient(new SocketsHttpHandler { SslOptions = { CertificateChainPolicy = trust } });
        var web = new WebAccess(http, http);
        using var bot = new Bot(server.Url, adjust: config => config.Web = web);
        using var distrustful = new Bot(server.Url);

        await bot.Enter();
        await Assert.ThrowsAsync<InvalidOperationException>(distrustful.Enter);
        Assert.Contains("development", (await Assert.ThrowsAsync<ClientException>(bot.EarnOneGold)).Message);

        var assets = await bot.Get<GameAssetsServices>();
        await Assert.ThrowsAsync<InvalidDataException>(() => assets.DownloadFile("https://vale.example/gamedata/PlayerLevels.json"));
        var levels = File.ReadAllText(Path.Combine(scratch.GameData, GameTables.LevelsFile));
        File.WriteAllText(Path.Combine(scratch.GameData, GameTables.LevelsFile), "{ half an edit");
        var listed = Assert.Single(
            (await assets.GetMetafilesFromDB("gamedata", [GameTables.LevelsFile, "../store.db"]))!)!;
        Assert.StartsWith("https://", listed.URL);
        Assert.Equal((levels, MD5Tools.GetMD5Hash(levels)), (await web.GetText(listed.URL!), listed.ContentMD5Hash));
        Assert.Contains(log, line => line.Contains(GameTables.LevelsFile));
    }

    [Fact]
    public void Game_data_that_cannot_be_reached_for_a_moment_ends_nothing_and_is_taken_up_afterwards()
    {
        var shelf = new GameDataShelf(Settings, NullLogger<GameDataShelf>.Instance);
        var before = shelf.Rules;

        // A link to itself, at which the system will not even look.
        Directory.Move(scratch.GameData, scratch["aside"]);
        Directory.CreateSymbolicLink(scratch.GameData, scratch.GameData);
        shelf.Refresh();
        File.Delete(scratch.GameData);
        Directory.Move(scratch["aside"], scratch.GameData);

        var edited = Path.Combine(scratch.GameData, GameTables.LevelsFile);
        File.AppendAllText(edited, " ");
        using (File.Open(edited, FileMode.Open, FileAccess.Read, FileShare.None)) shelf.Refresh();
        Assert.Equal(before, shelf.Rules);
        shelf.Refresh();
        Assert.NotEqual(before, shelf.Rules);
    }

    [Fact]
    public async Task A_server_among_friends_is_known_by_the_fingerprint_in_its_address_which_outlasts_a_restart()
    {
        var settings = Settings with { Listen = "0.0.0.0", MaxPlayersOfAddress = int.MaxValue };
        Uri yesterday;
        await using (var first = await Start(settings)) yesterday = first.Urls[^1];
        await using var server = await Start(settings);
        // One from outside, if there is any: loopback has no limits that could be wrong.
        var address = server.Urls[0];
        using Bot friend = new(address), distrustful = new(new UriBuilder(address) { UserName = "" }.Uri);

        await friend.Enter();
        await Assert.ThrowsAsync<InvalidOperationException>(distrustful.Enter);

        Assert.Equal(yesterday.UserInfo, address.UserInfo);

        // A router hides the address that the server names.
        const string Hidden = "192.0.2.20";
        using var elsewhere = new Bot(address, adjust: config => config.AddPlugin(new Detour($"{Hidden}:{server.Scenes.Port}")));
        await elsewhere.Enter();
        var assets = await elsewhere.Get<GameAssetsServices>();
        Assert.NotEmpty(await assets.DownloadFile($"https://{Hidden}/gamedata/{GameTables.LevelsFile}"));
    }

    [Fact]
    public async Task Nobody_else_on_the_machine_can_read_a_store_however_old_it_is()
    {
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode Own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var link = File.CreateSymbolicLink(scratch["link.db"], Settings.Store).FullName;
        for (var start = 0; start < 2; start++)
        {
            await using var server = await Start(Settings with { Store = link });
            var files = Directory.GetFiles(Path.GetDirectoryName(Settings.Store)!, "store.db*");
            Assert.Equal(["store.db", "store.db-shm", "store.db-wal", "store.db.in-use"], files.Select(Path.GetFileName).Order());
            foreach (var file in files)
            {
                Assert.Equal(Own, File.GetUnixFileMode(file));
                File.SetUnixFileMode(file, Own | UnixFileMode.OtherRead);
            }
        }
    }

    [Fact]
    public void A_restless_player_takes_his_own_logins_and_not_his_neighbours()
    {
        using var limits = new AddressLimits(new() { MaxTokensOfAddress = 10 });
        var school = IPAddress.Parse("192.0.2.7");
        Assert.InRange(Enumerable.Range(0, 100).Count(_ => limits.GrantsLogin(school, "restless")), 20, 50);
        Assert.Equal(9, Enumerable.Range(0, 20).Count(pupil => limits.GrantsLogin(school, $"{pupil}")));
    }

    [Theory]
    [InlineData("2001:db8:1:{0:x}00::9", 20)]
    [InlineData("2001:db8:{0:x}::9", 2560)]
    [InlineData("192.0.2.{0}", 2560)]
    public void Whoever_has_hundreds_of_IPv6_households_counts_as_two(string addresses, int entered)
    {
        using var limits = new AddressLimits(new() { MaxNewPlayersOfAddress = 10 });
        Assert.Equal(entered, Enumerable.Range(0, 256 * 11).Count(visitor =>
            limits.GrantsNewPlayer(IPAddress.Parse(string.Format(addresses, visitor % 256)))));
    }

    [Fact]
    public async Task A_fault_that_a_client_can_repeat_at_will_is_logged_only_a_few_times_and_hides_no_other()
    {
        await using var server = await Start(Settings);
        var scene = new HostedScene { Id = "trap", IsPublic = true };
        scene.Procedure<int>("often", int (_) => throw new FormatException("often"));
        scene.Procedure<int>("once", int (_) => throw new FormatException("once"));
        server.Scenes.Add(scene);
        using var bot = new Bot(server.Url);
        var trap = await bot.Client.Scenes.ConnectToPublicScene(scene.Id);

        foreach (var route in Enumerable.Repeat("often", 100).Append("once"))
            await Assert.ThrowsAsync<ClientException>(trap.Call(route).Completion);

        Assert.Equal((LogThrottle.LinesEachMinute, 1),
            (log.Count(line => line.Contains("'often'")), log.Count(line => line.Contains("'once'"))));
    }

    [Fact]
    public async Task A_change_that_cannot_be_stored_is_neither_confirmed_nor_kept()
    {
        await using var server = await GameServer.Start(Settings, (_, line) =>
        {
            log.Enqueue(line);
            throw new IOException("The log's disk is full, too.");
        });
        using var bot = new Bot(server.Url);
        await bot.Enter();
        var profiles = await bot.Get<ProfileService>();

        Execute("CREATE TRIGGER disk_full BEFORE UPDATE ON state BEGIN SELECT RAISE(FAIL, 'disk full'); END");
        var reference = (await Assert.ThrowsAsync<ClientException>(() => profiles.SwitchCareer(CareerType.Cook))).Message.Split(' ')[^1];
        Assert.Contains(log, line => line.Contains(reference) && line.Contains("disk full"));
        Assert.Equal(CareerType.Knight, (await profiles.GetProfile())!.ActiveCareerType);

        Execute("DROP TRIGGER disk_full");
        await profiles.SwitchCareer(CareerType.Wizard);
        Execute("UPDATE state SET version = version + 1, json = replace(json, '\"Bot\"', '\"Changed elsewhere\"')");
        await Assert.ThrowsAsync<ClientException>(() => profiles.SwitchCareer(CareerType.Cook));
        var stored = (await profiles.GetProfile())!;
        Assert.Equal(("Changed elsewhere", CareerType.Wizard), (stored.Name, stored.ActiveCareerType));
    }

    [Fact]
    public async Task Nobody_trades_by_figures_that_an_edit_has_changed_until_his_game_has_the_new_ones()
    {
        await using var server = await Start(Settings);
        using var newcomer = new Bot(server.Url);
        await newcomer.Enter();
        var identity = InstallIdentity.CreateNew();
        List<string> tradedOn = [];
        foreach (var file in GameTables.FileNames)
        {
            using var bot = new Bot(server.Url, identity);
            var ended = new TaskCompletionSource<string>();
            bot.Client.OnDisconnected += reason => ended.TrySetResult(reason);
            var (resource, held) = (await bot.Enter()).Inventory!.Resources.First(entry => entry.Value > 0);
            var rewards = await bot.Get<RewardServices>();
            await AskForGameData(bot);
            File.AppendAllText(Path.Combine(scratch.GameData, file), " ");
            await AskForGameData(newcomer);

            var end = ended.Task.WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken);
            var sale = rewards.SellResource(new(int.Parse(resource), 1));
            if (await Task.WhenAny(sale, end) == sale && sale.IsCompletedSuccessfully) tradedOn.Add(file);
            else Assert.Equal(Protocol.NewGameData, await end);
            // Or both would come back, and each turn the other out.
            bot.Dispose();
            using var again = new Bot(server.Url, identity);
            Assert.Equal(held - (tradedOn.Contains(file) ? 1 : 0), (await again.Enter()).Inventory!.Resources[resource]);
        }
        // That one holds news for players, and no price.
        Assert.Equal([GameTables.MiscFile], tradedOn);

        static async Task AskForGameData(Bot bot) => await (await bot.Get<GameAssetsServices>()).GetMetafilesFromDB("gamedata", []);
    }

    [Theory]
    [InlineData("Close the other server")]
    [InlineData("malformed")]
    [InlineData("not a database")]
    public async Task A_server_whose_store_is_damaged_or_taken_names_it_in_a_sentence(string trouble)
    {
        var first = await Start(Settings);
        var settings = Settings;
        var isTaken = trouble == "Close the other server";
        // Windows makes links only for administrators.
        if (isTaken && !OperatingSystem.IsWindows())
            settings = settings with { Store = File.CreateSymbolicLink(scratch["link.db"], settings.Store).FullName };
        if (!isTaken)
        {
            await first.DisposeAsync();
            var bytes = File.ReadAllBytes(Settings.Store);
            // The pages behind the first hold the table.
            bytes.AsSpan(trouble == "malformed" ? 4096 : 0).Fill(0xAA);
            File.WriteAllBytes(Settings.Store, bytes);
        }

        var failure = await Assert.ThrowsAnyAsync<Exception>(() => Start(settings));

        Assert.True(GameServer.IsStartFailure(failure));
        Assert.Contains(settings.Store, failure.Message);
        Assert.Contains(trouble, failure.Message);
        if (isTaken) await first.DisposeAsync();
    }

    [Fact]
    public async Task Play_time_waits_five_minutes_for_the_store_and_a_restart_loses_neither_it_nor_the_moved_clock()
    {
        var identity = InstallIdentity.CreateNew();
        var record = new UserDataDTO();
        DateTime moved;
        await using (var server = await Start(Settings))
        {
            using var bot = new Bot(server.Url, identity);
            await bot.Enter();
            var userData = await bot.Get<UserDataService>();
            await userData.GetUserData();

            Assert.Equal(0, await Upload());
            await server.MoveClock(TimeSpan.FromMinutes(5));
            Assert.Equal((2, 2), (await Upload(), await Upload()));
            record.KeyValues["SessionIdx"] = "1";
            Assert.Equal((4, 4), (await Upload(), await Upload()));
            await server.MoveClock(TimeSpan.FromDays(3));
            moved = server.Clock.UtcNow;

            async Task<long> Upload()
            {
                record.AccumulatedActiveSessionTime++;
                Assert.True(await userData.SetUserData(record));
                return StoredPlayTime();
            }
        }
        Assert.Equal(5, StoredPlayTime());
        await using var again = await Start(Settings);
        Assert.True(again.Clock.UtcNow >= moved);

        long StoredPlayTime() =>
            (long)Execute("SELECT json ->> '$.UserData.AccumulatedActiveSessionTime' FROM state WHERE name = 'player'")!;
    }

    [Fact]
    public async Task A_server_for_players_honours_no_test_receipt_and_tells_them_when_its_shop_changes()
    {
        await using var server = await Start(Settings);
        using var bot = new Bot(server.Url);
        await bot.Enter();
        var shop = await bot.Get<ShopService>();
        var told = new TaskCompletionSource<bool>();
        var offer = Packaged.Tables.Metagame.ShopSettings!.IAP_OfferCatalog.BVCurrencyOffers[0];
        var receipt = TestReceipt.Write(new("one", offer.GetStoreSpecificID(), bot.Login.UserId!), key: null);
        Assert.True((await shop.AcquireProduct(offer.ShortCode, receipt, "Android"))!.InFailure());

        shop.OnNotification += news => told.TrySetResult(news.ShopSettingsHasChanged);
        File.AppendAllText(Path.Combine(scratch.GameData, GameTables.MetagameFile), " ");
        await (await bot.Get<GameAssetsServices>()).GetMetafilesFromDB("gamedata", []);
        Assert.True(await told.Task.WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
    }

    Task<GameServer> Start(ServerSettings settings) => GameServer.Start(settings, (_, line) => log.Enqueue(line));

    object? Execute(string sql)
    {
        using var database = new SqliteConnection($"Data Source={Settings.Store};Pooling=false");
        database.Open();
        using var command = new SqliteCommand(sql, database);
        return command.ExecuteScalar();
    }

    X509Certificate2 WriteCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddIpAddress(IPAddress.Loopback);
        var request = new CertificateRequest("CN=vale", key, HashAlgorithmName.SHA256) { CertificateExtensions = { names.Build() } };
        var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        File.WriteAllText(scratch["cert.pem"], certificate.ExportCertificatePem());
        File.WriteAllText(scratch["key.pem"], key.ExportPkcs8PrivateKeyPem());
        return certificate;
    }
}
