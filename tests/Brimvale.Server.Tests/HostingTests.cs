using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Brimvale.Net.Web;
using KYR.Core;
using Microsoft.Data.Sqlite;

namespace Brimvale.Server.Tests;

public sealed class HostingTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly ConcurrentQueue<string> log = [];

    ServerSettings Settings => new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], GameData = scratch.GameData };

    public void Dispose() => scratch.Dispose();

    [Theory]
    [InlineData("--Listen 0.0.0.0", "https://")]
    [InlineData("--Listen 0.0.0.0 --PublicUrl http://vale.example/", "https://")]
    [InlineData("--PublicUrl=http://vale.example/", "https://")]
    [InlineData("--Developper true", "Developper")]
    [InlineData("--Developer", "needs a value")]
    [InlineData("--WebPort many", "WebPort")]
    public async Task A_server_that_is_set_up_unsafely_or_wrongly_says_so_and_does_not_start(string arguments, string complaint) =>
        Assert.Contains(complaint,
            (await Assert.ThrowsAsync<SettingsException>(() => GameServer.Start(ServerSettings.From(arguments.Split(' '))))).Message);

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

        var levels = File.ReadAllText(Path.Combine(scratch.GameData, GameTables.LevelsFile));
        File.WriteAllText(Path.Combine(scratch.GameData, GameTables.LevelsFile), "{ half an edit");
        var listed = Assert.Single(
            (await (await bot.Get<GameAssetsServices>()).GetMetafilesFromDB("gamedata", [GameTables.LevelsFile, "../store.db"]))!)!;
        Assert.StartsWith("https://", listed.URL);
        Assert.Equal((levels, MD5Tools.GetMD5Hash(levels)), (await web.GetText(listed.URL!), listed.ContentMD5Hash));
        Assert.Contains(log, line => line.Contains(GameTables.LevelsFile));
    }

    [Fact]
    public async Task A_change_that_cannot_be_stored_is_neither_confirmed_nor_kept()
    {
        await using var server = await Start(Settings);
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

    Task<GameServer> Start(ServerSettings settings) => GameServer.Start(settings, (_, line) => log.Enqueue(line));

    void Execute(string sql)
    {
        using var database = new SqliteConnection($"Data Source={Settings.Store};Pooling=false");
        database.Open();
        using var command = new SqliteCommand(sql, database);
        command.ExecuteNonQuery();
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
