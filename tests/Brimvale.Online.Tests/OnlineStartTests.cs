using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Brimvale.Client.Startup;
using Brimvale.Server;
using Profiles;

namespace Brimvale.Online.Tests;

public sealed class OnlineStartTests : IDisposable
{
    readonly Scratch scratch = new();

    public void Dispose() => scratch.Dispose();

    [Fact]
    public void An_install_finds_its_hero_again_on_its_own_server_unless_that_is_in_maintenance()
    {
        using (var first = new OnlineRun(scratch["home"], server: null))
        {
            Assert.Null(first.Start().failReason);
            first.Await(async () => await (await OnlineServices.Get<ProfileService>()).CreateProfile("Maple", CareerType.Cook));
        }

        using var second = new OnlineRun(scratch["home"], server: null);
        scratch.SetMisc(BV.UI.ServerNotices.MaintenanceKey, """{"maintenanceDate":"31/12/2999 00:00:00"}""");
        second.Await(() => LocalServer.Start(scratch.GameData));
        Assert.Equal("Start", second.Start().sceneName);
        Assert.Contains("2999", second.Online.GetMiscGameDatasDictionary().SafeGetValue(BV.UI.ServerNotices.MaintenanceKey));

        scratch.SetMisc(BV.UI.ServerNotices.MaintenanceKey, """{"maintenanceDate":"13/01/2020 23:00:00","text":"Back soon"}""");
        second.Online.Stop();
        Assert.Equal(DisconnectionReason.Maintenance, second.Start().failReason);
        Assert.Equal(ConnectionPanel.Maintenance, OnlineConnectionState.Instance!.Panel);
    }

    [Fact]
    public void Whoever_finds_the_port_of_a_lone_players_server_is_not_let_in()
    {
        using var run = new OnlineRun(scratch["home"], server: null);
        var server = run.Await(() => LocalServer.Start());
        using Bot stranger = new(new(server.Url, "/")), friend = new(server.Url);

        run.Await(() => Assert.ThrowsAsync<InvalidOperationException>(stranger.Enter));
        run.Await(friend.Enter);
        Assert.Equal(1, server.Scenes.SessionCount);
    }

    [Theory]
    [InlineData(OnlineConstantValues.GameVersionNumber - 1, "failedInit", DisconnectionMessage.OldServer)]
    [InlineData(OnlineConstantValues.GameVersionNumber + 1, "outdatedClient")]
    public async Task The_player_learns_which_side_is_too_old(int serverVersion, string reason, string? message = null)
    {
        await using var server =
            await GameServer.Start(new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], GameVersion = serverVersion });
        using var run = new OnlineRun(scratch["home"], server.Url);

        message ??= $"Outdated Client (game version {OnlineConstantValues.GameVersionNumber})";
        Assert.Equal(new GameLoadingJobResult(null, new(reason), message), run.Start());
    }

    [Theory]
    [InlineData("ours", "ours")]
    [InlineData("a stranger's", null)]
    public async Task The_developers_key_goes_to_no_server_that_does_not_know_it(string known, string? shared)
    {
        await using var server = await GameServer.Start(
            new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true, DeveloperKey = known });
        using var run = new OnlineRun(scratch["home"], server.Url);
        OnlineConstantValues.SecretKey = "ours";

        run.Start();

        Assert.Equal(shared, OnlineConstantValues.SharedKey);
    }

    [Theory]
    [InlineData("http://vale.example:8081/")]
    [InlineData("vale.example:8081")]
    [InlineData("vale")]
    public void An_address_that_the_game_will_not_call_is_not_blamed_on_the_server(string address)
    {
        using var run = new OnlineRun(scratch["home"], server: null);
        OnlineConstantValues.ServerEndpoints = [address];

        Assert.Equal(DisconnectionMessage.BadAddress, run.Start().message);
    }

    [Theory]
    [InlineData(null, null)]
    [InlineData("00000000000000000000000000000000", DisconnectionMessage.Stranger)]
    [InlineData("", DisconnectionMessage.NoFingerprint)]
    [InlineData("", DisconnectionMessage.Expired)]
    public async Task The_address_of_a_friends_server_brings_its_game_data_and_trusts_no_other_certificate(
        string? fingerprint, string? message)
    {
        if (message == DisconnectionMessage.Expired) File.WriteAllText(scratch["store.pem"], CertificateOfLastYear());
        const string HouseRule = "\t\t\t";
        File.AppendAllText(Path.Combine(scratch.GameData, GameTables.MiscFile), HouseRule);
        await using var server = await GameServer.Start(
            new() { Listen = "0.0.0.0", WebPort = 0, GamePort = 0, Store = scratch["store.db"], GameData = scratch.GameData });
        var printed = server.Urls.First(url => url.IsLoopback);
        using var run = new OnlineRun(scratch["home"], new UriBuilder(printed) { UserName = fingerprint ?? printed.UserInfo }.Uri);

        Assert.Equal(message, run.Start().message);
        if (message is null) Assert.EndsWith(HouseRule, Preferences.Store.GetString($"GameData.{GameTables.MiscFile}._v01"));
    }

    static string CertificateOfLastYear()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var now = DateTimeOffset.UtcNow;
        using var certificate = new CertificateRequest("CN=vale", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(now.AddYears(-2), now.AddYears(-1));
        return $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}";
    }

    [Theory]
    [InlineData("--MaxPlayers", DisconnectionMessage.Full)]
    [InlineData("--MaxPlayersOfAddress")]
    [InlineData("--MaxNewPlayersOfAddress")]
    [InlineData("--MaxTokensOfAddress")]
    public async Task Whoever_finds_others_in_every_place_is_told_so(string limit, string message = DisconnectionMessage.Crowded)
    {
        await using var server = await GameServer.Start(ServerSettings.From(
            ["--Listen", "0.0.0.0", "--WebPort", "0", "--GamePort", "0", "--Store", scratch["store.db"], limit, "1"]));
        // Loopback has no limits.
        if (server.Url.IsLoopback) return;
        using var neighbour = new Bot(server.Url);
        await neighbour.Enter();
        using var run = new OnlineRun(scratch["home"], server.Url);

        Assert.Equal(message, run.Start().message);
    }

    [Fact]
    public void A_silent_server_is_given_up_before_the_attempts_have_run_out()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        using var run = new OnlineRun(scratch["home"], new Uri($"http://{silent.LocalEndpoint}/"));
        GameLoadingJob.Patience = TimeSpan.FromMilliseconds(50);

        Assert.Equal(DisconnectionMessage.Unreachable, run.Start().message);
    }

    [Fact]
    public async Task A_server_whose_game_port_is_closed_is_not_called_silent()
    {
        await using var server = await GameServer.Start(new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"] });
        // Not the host that was asked: without a certificate in the address the game goes where its token leads.
        using var closed = new UdpClient(new IPEndPoint(IPAddress.Parse("127.0.0.2"), server.Scenes.Port));
        using var run = new OnlineRun(scratch["home"], server.Url);
        GameLoadingJob.Patience = TimeSpan.FromSeconds(3);
        BrimvaleClientBehaviour.Adjust = config => config.AddPlugin(new Detour($"{closed.Client.LocalEndPoint}"));

        Assert.Equal(DisconnectionMessage.Unheard, run.Start().message);
    }

    [Theory]
    [InlineData("no active career")]
    [InlineData("five chests")]
    [InlineData("a spell ranked twice")]
    public void A_profile_that_makes_no_whole_hero_is_refused(string flaw)
    {
        var profile = new PlayerProfileDTO
        {
            Careers = new() { [CareerType.Knight] = new() }, Inventory = new(), SpellRanks = new() { ["3"] = 1 },
        };
        profile.Inventory.Resources = new() { ["12"] = 5, ["012"] = 2 };
        Assert.Equal(7, profile.ToCharacter(_ => []).Inventory.SafeGetResourceAmount(12));

        if (flaw == "no active career") profile.ActiveCareerType = CareerType.Cook;
        if (flaw == "five chests") profile.Inventory.Chests = new ChestInstance?[5];
        if (flaw == "a spell ranked twice") profile.SpellRanks["03"] = 2;

        Assert.ThrowsAny<Exception>(() => profile.ToCharacter(_ => []));
    }
}
