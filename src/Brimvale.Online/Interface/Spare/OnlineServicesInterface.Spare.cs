/*
 * Adds further entrances to the online services: sub-services built on first use, an
 * administrator's login, control of the job queue, small helper routines and a start that runs as
 * a job. StartOnlineServices compares startedAfter with stops to allow one start between stops;
 * its job runs AsyncInitialize and copies the outcome to the context. SetAdminMode has to be
 * called before the authentication parameters are filled, or the login is not in them.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace KYR.Online;

public sealed partial class OnlineServicesInterface
{
    /// <summary>Which <see cref="stops"/> there had been by the start that was asked for.</summary>
    int? startedAfter;

    /// <summary>
    /// Null until SetAdminMode is called; a later call replaces the whole login.
    /// </summary>
    internal AdminAuthentication? AdminAuthentication { get; private set; }

    /// <summary>
    /// Built at the first access and kept from then on. The sub-services share one cache, but each
    /// gets a NetworkMode of its own.
    /// </summary>
    public Authentication Authentication => field ??= new(new(networkMode), onlineServicesCache);
    public Benchmark Benchmark => field ??= new(new(networkMode), onlineServicesCache);
    public Equipment Equipment => field ??= new(new(networkMode), onlineServicesCache);

    public bool CurrentlyIncarnateUser => AdminAuthentication is { Incarnates: true };

    public static InitCareer InitCareer(Character model) => Queued(new InitCareer(new(), OfflineMode, model, "CharacterLoad"));

    public static bool CanPushOperation() => JobScheduler.Create() is not null;
    public static void CleanStackedOperations() => JobScheduler.Instance.CleanStackedOperations();

    /// <summary>The first IPv4 address that others on the network can reach; a device without a network has only its loopback.</summary>
    public static string GetLocalIPAddress() =>
        NetworkInterface.GetAllNetworkInterfaces().Where(adapter => adapter.OperationalStatus != OperationalStatus.Down)
            .SelectMany(adapter => adapter.GetIPProperties().UnicastAddresses).Select(entry => entry.Address)
            .Where(address => address.AddressFamily == AddressFamily.InterNetwork).OrderBy(IPAddress.IsLoopback)
            .FirstOrDefault()?.ToString()
            ?? throw new OnlineException("No network adapters with an IPv4 address in the system!");

    /// <summary>
    /// An empty routine: it ends at its first step, for callers that need a routine but have no
    /// work.
    /// </summary>
    public static IEnumerator VoidJob()
    {
        yield break;
    }

    /// <summary>Shows in the log that the game goes on while a task sleeps.</summary>
    public static IEnumerator StartTest()
    {
        Tell("Before");
        // The sleep takes up a pool thread for two seconds, while the loop below gives control
        // back at each step.
        var sleep = Task.Run(static () => Thread.Sleep(2000));
        while (!sleep.IsCompleted) yield return null;
        Tell("After");

        static void Tell(string moment)
        {
            // Read before posting, so that the log shows the moment of the call and not the later
            // one when the main thread gets to it.
            var now = Time.Now;
            MainThread.Post(() => EngineLog.Info($"StartTest.Time {moment}: {now}"));
        }
    }

    public static IEnumerator RunTask(Task<long> task)
    {
        // Needs an unstarted task and uses the current scheduler. The loop waits for completion
        // only, so the caller must check the task for failure.
        task.Start();
        while (!task.IsCompleted) yield return null;
    }

    public void SetAdminMode(string login, string password, string playerToIncarnate) =>
        AdminAuthentication = new(login, password, playerToIncarnate);

    /// <summary>Null: nobody is incarnated.</summary>
    public AdminAuthentication? GetAdminAuthentication() => AdminAuthentication;

    /// <summary>The start as a job, for a caller that runs no routine of its own.</summary>
    public AsyncJob StartOnlineServices()
    {
        // With stops at 0 the first call passes and stores 0, a second one throws, and once stops
        // is 1 a start is allowed again.
        if (startedAfter == stops) throw new InvalidOperationException("StartOnlineServices. Already called");
        // Noted before the job runs, so a start that fails uses up the turn as well, until stops
        // changes.
        startedAfter = stops;
        var context = new JobContext();
        var job = new AsyncJob(context, DoStart(), nameof(StartOnlineServices));
        JobScheduler.Instance.PushParallelizedJob(job);
        return job;

        IEnumerator DoStart()
        {
            if (OfflineMode) EngineLog.Info("*** OFFLINE MODE ***".InCyan());
            EngineLog.Info("[StartOnlineServices.Start... ");
            var result = new JobResult();
            // AsyncInitialize reports through result, which is read only after this nested routine
            // has ended.
            yield return AsyncInitialize(result);
            EngineLog.Info(result.Success ? "...StartOnlineServices Success]".InGreen() : "...StartOnlineServices Failure]".InRed());
            // Set before the disconnection is announced, so that its listeners find the context
            // already finished.
            context.SetState(result.Success ? JobState.Success : JobState.Failure);
            if (!result.Success) InvokeOnDisconnected(DisconnectionReason.FailedInit, result.Message);
        }
    }

    public static void GetTeamMateList(List<TeamMate> list)
    {
        // The caller's list is emptied and refilled, so later changes to it leave the session's
        // list alone. It must not be the session's own list, which would be cleared before it is
        // read.
        list.Clear();
        list.AddRange(GameSessionProxy.Instance.teamMateList);
    }
}
