using Brimvale.Client.Startup;
using Veltrane;

namespace Brimvale.Harness;

/// <summary>Makes the current run, with or without a window, a game that is installed in a folder of its own.</summary>
public static class Install
{
    /// <summary>Of stepped time, which runs ten times as fast as the loading.</summary>
    const float LongestStartSeconds = 1200;

    /// <summary>The online layer alone.</summary>
    /// <param name="server">Null: the one inside this process, with its store in that folder.</param>
    public static OnlineServicesInterface In(string home, Uri? server)
    {
        Choose(home, server);
        var online = GameSetup.BuildOnline();
        CalmWatchdog();
        return online;
    }

    /// <summary>The whole game, from its first scene on. No frame has passed yet.</summary>
    public static void Launch(string home, Uri? server)
    {
        Choose(home, server);
        Scenes.SceneLoaded += _ => CalmWatchdog();
        GameSetup.Launch();
    }

    /// <summary>An empty folder, which goes with the run.</summary>
    public static string NewHome() => FrameLoop.Use<Homes>().Next();

    /// <summary>Runs the game's loading, as a launch or a soft restart would.</summary>
    public static GameLoadingJobResult Load(Action? step = null)
    {
        var online = OnlineServicesInterface.Instance;
        var job = new JobContextWithResult<GameLoadingJobResult>();
        GameLoadingJob.ForceNextInit = true;
        online.StartRoutine(GameLoadingJob.InitializeOnlineServicesInterfaceJob(online, job));
        while (job.IsRunning)
        {
            Stepping.WaitForServer();
            (step ?? (() => FrameLoop.Step(Stepping.FrameSeconds)))();
        }
        return job.Result!;
    }

    /// <summary>Starts the game's own server, makes that player there and logs in as him, without any screen.</summary>
    /// <returns>The hero as the game has loaded him.</returns>
    public static BVModels.Character LogInAs(NamedPlayer player)
    {
        In(MakeFirst(player), server: null);
        if (Load() is { failReason: not null } failed) throw new InvalidOperationException($"The player could not log in: {failed}");
        return BVCharacterController.Hero;
    }

    /// <summary>The same with the whole game, which then stands on its home page. All of it goes with the run.</summary>
    /// <param name="home">Null: a folder that goes with the run.</param>
    public static void OpenMenuAs(NamedPlayer player, string? home = null) => OpenMenu(MakeFirst(player, home), server: null);

    /// <summary>One more player on the server that <see cref="LogInAs"/> has started.</summary>
    /// <returns>The folder of his game.</returns>
    internal static (string Home, Uri Server) Add(NamedPlayer player)
    {
        var home = NewHome();
        return (home, Make(player, home));
    }

    internal static void OpenMenu(string home, Uri? server)
    {
        Launch(home, server);
        // Only now is it known whether that includes analytics.
        GameLoader.gdprSigned = true;
        for (; !RunningGame.IsInMenu; Stepping.Skip())
        {
            if (OnlineConnectionState.Instance is { Panel: not ConnectionPanel.None } watchdog)
                throw new InvalidOperationException($"The player could not log in: {watchdog.Cause}");
            if (Time.RealNow > LongestStartSeconds) throw new TimeoutException("The menu did not open.");
        }
    }

    static void Choose(string home, Uri? server)
    {
        Platform.DataFolder = home;
        OnlineConstantValues.ServerEndpoints = server is null ? [] : [server.AbsoluteUri];
        // A busy machine must not turn into a missing server.
        GameLoadingJob.Patience = TimeSpan.FromMinutes(1);
    }

    static void CalmWatchdog()
    {
        if (OnlineConnectionState.Exists)
            OnlineConnectionState.Instance!.delayBeforeRetryLogin = (int)GameLoadingJob.Patience.TotalMilliseconds;
    }

    /// <summary>The game's own server will know the trials' key, and its raids run by the game's frames.</summary>
    public static void ReadyOwnServer()
    {
        OnlineConstantValues.SecretKey = NamedPlayer.DeveloperKey;
        LocalServer.RaidClock = FrameLoop.Use<SteppedRaids>().Clock;
    }

    static string MakeFirst(NamedPlayer player, string? home = null)
    {
        home = Platform.DataFolder = home ?? NewHome();
        Make(player, home);
        return home;
    }

    static Uri Make(NamedPlayer player, string home)
    {
        ReadyOwnServer();
        var server = Stepping.Await(() => LocalServer.Start()).Url;
        Stepping.Await(() => player.Make(server, DeviceIdentifierLogin.IdentityIn(home)));
        return server;
    }

    /// <summary>A system, since those outlive every restart of the game and end with the run.</summary>
    sealed class Homes : FrameSystem, IDisposable
    {
        readonly Scratch scratch = new();
        int count;

        public string Next() => scratch[$"home-{++count}"];

        public void Dispose()
        {
            // The server holds its store open.
            LocalServer.Stop();
            scratch.Dispose();
        }

        protected override void Shutdown() => Dispose();
    }
}
