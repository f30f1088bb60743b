using Brimvale.Server;
using Veltrane;

namespace Brimvale.Online.Tests;

/// <summary>One server for all tests of a class.</summary>
public sealed class SharedServer : IAsyncLifetime
{
    readonly Scratch scratch = new();

    public GameServer Server { get; private set; } = null!;

    public async ValueTask InitializeAsync() => Server = await GameServer.Start(
        new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true, DeveloperKey = NamedPlayer.DeveloperKey });

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        scratch.Dispose();
    }
}

/// <summary>One install of the online layer, whose preferences outlast its launches.</summary>
public abstract class ProfileTest : IDisposable
{
    readonly Scratch scratch = new();
    readonly PreferenceStore preferences = new();
    OnlineRun? launched;

    protected OnlineRun Run => launched ?? throw new InvalidOperationException("Launch the game first.");

    protected static BVCharacterController Controller => BVCharacterController.Instance;
    protected static BVModels.Character Hero => BVCharacterController.Hero;
    protected static CoreEventHolder Events => SingletonBVAPI.Events;
    protected static GameTables Tables => Packaged.Tables;
    protected static Resource AnyResource => Tables.Resources.Values.First();

    public void Dispose()
    {
        launched?.Dispose();
        preferences.Dispose();
        scratch.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <param name="server">Null: offline.</param>
    /// <param name="player">Is made first; null: whoever this install is.</param>
    protected GameLoadingJobResult Launch(SharedServer? server, NamedPlayer? player = null)
    {
        launched?.Dispose();
        launched = new(scratch["home"], server?.Server.Url);
        Preferences.Store = preferences;
        OnlineConstantValues.SecretKey = NamedPlayer.DeveloperKey;
        if (server is null) OnlineServicesInterface.StaticInit(NetworkModeType.Offline);
        if (player is not null) Run.Await(() => player.Make(server!.Server.Url, DeviceIdentifierLogin.Identity));
        return Run.Start();
    }

    protected void Request(Action raise)
    {
        OnlineRun.Do(raise);
        Run.Settle();
    }

    protected TJob Finish<TJob>(Func<TJob> start) where TJob : JobContext
    {
        var job = OnlineRun.Do(start);
        Run.Until(() => !job.IsRunning);
        return job;
    }

    /// <summary>The names of these events, as they are raised from now on.</summary>
    protected List<string> Hear(params string[] names)
    {
        List<string> heard = [];
        foreach (var name in names)
            ((CoreEventBase)typeof(CoreEventHolder).GetField(name)!.GetValue(Events)!).AddPlainListener(() => heard.Add(name), this);
        return heard;
    }
}
