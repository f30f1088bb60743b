using Brimvale.Client.Startup;
using Veltrane;

namespace Brimvale.Harness;

/// <summary>Makes the current run, with or without a window, a game that is installed in a folder of its own.</summary>
public static class Install
{
    /// <param name="server">Null: the one inside this process, with its store in that folder.</param>
    public static OnlineServicesInterface In(string home, Uri? server)
    {
        Platform.DataFolder = home;
        OnlineConstantValues.ServerEndpoints = server is null ? [] : [server.AbsoluteUri];
        // A busy machine must not turn into a missing server.
        GameLoadingJob.Patience = TimeSpan.FromMinutes(1);
        var online = GameSetup.BuildOnline();
        OnlineConnectionState.Instance!.delayBeforeRetryLogin = (int)GameLoadingJob.Patience.TotalMilliseconds;
        return online;
    }

    /// <summary>Runs the game's loading, as a launch or a soft restart would.</summary>
    public static GameLoadingJobResult Load(Action? step = null)
    {
        var (online, job) = (OnlineServicesInterface.Instance, new JobContextWithResult<GameLoadingJobResult>());
        GameLoadingJob.ForceNextInit = true;
        online.StartRoutine(GameLoadingJob.InitializeOnlineServicesInterfaceJob(online, job));
        while (job.IsRunning)
        {
            Stepping.WaitForServer();
            (step ?? (() => FrameLoop.Step(Stepping.FrameSeconds)))();
        }
        return job.Result!;
    }

    /// <summary>Starts the game's own server, makes that player there and logs in as him. All of it goes with the run.</summary>
    /// <returns>The hero as the game has loaded him.</returns>
    public static BVModels.Character LogInAs(NamedPlayer player)
    {
        var home = Platform.DataFolder = FrameLoop.Use<Homes>().Next();
        Make(player, home);
        return LogIn(home, server: null);
    }

    /// <summary>One more player on the server that <see cref="LogInAs"/> has started.</summary>
    /// <returns>The folder of his game.</returns>
    internal static (string Home, Uri Server) Add(NamedPlayer player)
    {
        var home = FrameLoop.Use<Homes>().Next();
        return (home, Make(player, home));
    }

    internal static BVModels.Character LogIn(string home, Uri? server)
    {
        In(home, server);
        if (Load() is { failReason: not null } failed) throw new InvalidOperationException($"The player could not log in: {failed}");
        return BVCharacterController.Hero;
    }

    static Uri Make(NamedPlayer player, string home)
    {
        OnlineConstantValues.SecretKey = NamedPlayer.DeveloperKey;
        LocalServer.RaidClock = FrameLoop.Use<SteppedRaids>().Clock;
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
