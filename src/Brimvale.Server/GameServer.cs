using System.Data.Common;
using System.Security.Cryptography;
using Brimvale.Server.GameData;
using Brimvale.Server.Hosting;
using Brimvale.Server.Players;
using Brimvale.Server.Raids;
using Brimvale.Server.Services;
using Brimvale.Server.Shop;
using Brimvale.Server.Social;
using Brimvale.Server.Storage;
using Brimvale.Server.Time;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Orleans.Storage;

namespace Brimvale.Server;

/// <summary>The whole server, in a program of its own or inside the game's process.</summary>
public sealed class GameServer : IAsyncDisposable
{
    public const string ReadyLine = "Brimvale server is listening";

    /// <summary>Several times what a game asks for while it loads.</summary>
    const int CallsSavedUp = 100;

    readonly WebApplication app;

    GameServer(WebApplication app) => this.app = app;

    /// <summary>What a client is configured with.</summary>
    public Uri Url => Urls[0];

    /// <summary>A server among friends has one for each of the machine's addresses, the one on loopback last.</summary>
    public IReadOnlyList<Uri> Urls => Get<WebSide>().Urls;

    public int GamePort => Scenes.Port;
    public SceneHost Scenes => Get<SceneHost>();
    public GameClock Clock => Get<GameClock>();
    public IGrainFactory Grains => Get<IGrainFactory>();

    /// <param name="ownsProcess">Whether Ctrl+C and the system's request to end are the server's to answer.</param>
    /// <param name="log">Null: the log goes to the console.</param>
    /// <param name="luck">Null: nobody can foresee it. A <see cref="Random"/> of one's own serves one player at a time.</param>
    /// <param name="isPrivate">Whether only this process plays on it.</param>
    /// <exception cref="OperationCanceledException">Ctrl+C, or the system, has ended it already.</exception>
    public static async Task<GameServer> Start(ServerSettings settings, LogListener? log = null, bool ownsProcess = false,
        TimeProvider? clock = null, TimeProvider? raidClock = null, Random? luck = null, bool isPrivate = false)
    {
        settings.Check();
        var builder = WebApplication.CreateEmptyBuilder(new());
        var stopping = CancellationToken.None;
        builder.Logging.AddServerLog(log, () => stopping.IsCancellationRequested);
        if (!ownsProcess) builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        // Orleans stops waking grains while the system's date lies before the one that it has seen, as after a clock was set right.
        var steady = new SteadyClock(TimeProvider.System);
        builder.Services.AddKeyedSingleton<TimeProvider>(TimeProviderNames.ActivationManagement, steady);
        // By its other clocks the servers of a cluster read each other's dates, and so keep to the system's.
        if (settings.Postgres is null) builder.Services.AddSingleton<TimeProvider>(steady);
        builder.Services
            .AddSingleton(settings)
            .AddSingleton(new GameClock(clock ?? TimeProvider.System))
            .AddSingleton(new RaidClock(raidClock ?? TimeProvider.System))
            .AddSingleton(luck ?? SecureRandom.Source)
            .AddSingleton<Calendar>()
            .AddSingleton<GameDataShelf>()
            .AddSingleton<IReceiptCheck, TestStoreCheck>()
            .AddSingleton(services => ScenesOf(settings, services, isPrivate))
            .AddSingleton<PlayerRoutes>()
            .AddSingleton<LobbyDesk>()
            .AddSingleton<RaidRooms>()
            .AddSingleton<Presence>();
        WebSide.Configure(builder, settings);
        var cluster = settings.Postgres is { } database ? await PostgresSchema.Install(database) : null;
        builder.UseOrleans(silo => silo.UseStore(settings, cluster));

        var server = new GameServer(builder.Build());
        stopping = server.app.Lifetime.ApplicationStopping;
        try
        {
            await server.Open();
            return server;
        }
        catch (Exception failure)
        {
            await server.app.DisposeAsync();
            // What a grain hears of its store comes wrapped.
            if (failure.GetBaseException() is StoreException plain) throw plain;
            // Half way up, its parts fail in many ways when it is told to end.
            if (stopping.IsCancellationRequested && !IsStartFailure(failure))
                throw new OperationCanceledException("The server was ended while it started.", failure);
            throw;
        }
    }

    /// <summary>Failures that the person who starts a server can mend, and whose message says how.</summary>
    public static bool IsStartFailure(Exception failure) =>
        failure is SettingsException or GameDataException or IOException or UnauthorizedAccessException or DbException
            or CryptographicException or System.Net.Sockets.SocketException;

    /// <summary>Moves the game's calendar, forward only. Other silos follow within seconds.</summary>
    public Task MoveClock(TimeSpan by) => Get<Calendar>().Move((long)by.TotalSeconds);

    public Task WaitForShutdown() =>
        Task.Delay(Timeout.Infinite, app.Lifetime.ApplicationStopping).ContinueWith(_ => { }, TaskScheduler.Default);

    public async ValueTask DisposeAsync()
    {
        // Said before the players are cut off, so that no raid takes them for deserters.
        app.Lifetime.StopApplication();
        // Players first, so that nothing new reaches the grains while they wind down.
        Get<LobbyDesk>().Dispose();
        Get<Calendar>().Dispose();
        Scenes.Dispose();
        await app.StopAsync();
        await app.DisposeAsync();
    }

    async Task Open()
    {
        // First: a silo that finds its store damaged or taken fills the log before it says so.
        if (Get<ServerSettings>().Postgres is null) Get<IGrainStorage>();
        // Reading the game data and putting the silo together take about as long as each other.
        await Task.WhenAll(Task.Run(Get<GameDataShelf>), Task.Run(Get<IEnumerable<IHostedService>>));
        var host = Scenes;
        var presence = Get<Presence>();
        var web = Get<WebSide>();
        var services = ServicesScene.Create(app.Services);
        web.Map(app);
        await app.StartAsync();
        await Get<Calendar>().Open();
        presence.Open();

        // Last: no token is handed out for a scene that is not there yet.
        host.Add(services);
        host.Add(MatchmakerScene.Create(Get<LobbyDesk>(), Get<GameDataShelf>()));
        host.Add(LoginScene.Create(host, presence.Arrive, presence.Depart));
    }

    static SceneHost ScenesOf(ServerSettings settings, IServiceProvider services, bool isPrivate) =>
        new(new(Protocol.Account, Protocol.Application, Protocol.ServerCodecs)
        {
            Peer = new()
            {
                Address = settings.ListenAddress, Port = settings.GamePort, MaxIncoming = settings.MaxPlayers, IsPrivate = isPrivate,
            },
            MaxOfAddress = settings.PlayersOfAddress,
            PublicHost = settings.PublicUrl?.IdnHost ?? settings.Listen,
            Certificate = WebSide.FingerprintIn(settings, services.GetRequiredService<HttpsConnectionAdapterOptions>()),
            Clock = services.GetRequiredService<GameClock>().Time,
            Calls = new(TimeSpan.FromSeconds(1) / settings.MaxCallsOfPlayer, burst: CallsSavedUp),
            RecordsAsMaps = settings.RecordsAsMaps,
            Logger = new ServerLog(services.GetRequiredService<ILogger<SceneHost>>()),
        });

    T Get<T>() where T : notnull => app.Services.GetRequiredService<T>();

    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
