/*
 * Keeps short texts about the online accounts and shows them through a cheat. RecentLines is a
 * bounded log; the game service client fills one through HandleLog, while the social network
 * client keeps just its last status and response. Apart from these, a static entry queues the back
 * end's sign-in as a job.
 */
using KYR.Online;

namespace Brimvale.Client.Accounts;

/// <summary>For a developer to read. Any thread may add one.</summary>
public sealed class RecentLines
{
    /// <summary>
    /// At 31 lines the oldest is dropped before the new one goes in, so the queue does not grow
    /// beyond that.
    /// </summary>
    const int KeptLines = 31;

    readonly Queue<string> kept = [];

    public string Text { get; private set; } = "";

    public void Add(string line)
    {
        lock (kept)
        {
            if (kept.Count >= KeptLines) kept.Dequeue();
            kept.Enqueue(line);
            // Joined inside the lock, since the queue must not change while it is read. Readers
            // need no lock: they get one finished string, either from before or from after an
            // addition.
            Text = string.Concat(kept.Select(text => $"\n\n{text}"));
        }
    }
}

public sealed partial class GooglePlayClient
{
    readonly RecentLines lines = new();

    public string myLog => lines.Text;

    /// <inheritdoc cref="IGameService.IdToken"/>
    public static string GetIDToken() => Platform.GameService.IdToken;

    public void HandleLog(string line) => lines.Add(line);
}

public sealed partial class FacebookClient
{
    public string Status { get; set; } = "Ready";
    public string LastResponse { get; set; } = "";

    partial void Note(string response)
    {
        Status = "Success - Check log for details";
        LastResponse = response;
    }
}

public static class AccountNotes
{
    // The back end's settings. Empty: there is none.
    const string GameSparksAPI_key = "", GameSparksAPI_secret = "";

    extension(OnlineServicesInterface)
    {
        /// <summary>Null: the back end is not connected.</summary>
        public static AsyncJob? GS_GooglePlayAuthentification()
        {
            // Checked before anything is made, so a null also means that no job has been queued.
            if (!Platform.Backend.IsAvailable)
            {
                EngineLog.Error("GS_DeviceAuthentification.Error.Gs not initialised !");
                return null;
            }
            // The routine and the job share this context: the routine writes its answer into it.
            var context = new JobContextWithResult<bool>();
            var routine = GameSparksClient.GooglePlayAuthentification(context, GameSparksAPI_key, GameSparksAPI_secret);
            var job = new AsyncJob(context, routine, "GS_DeviceAuthentification");
            JobScheduler.Instance.PushParallelizedJob(job);
            return job;
        }
    }

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void ShowAccounts()
    {
        var network = FacebookClient.Instance;
        // A null is interpolated as nothing, so a client that does not exist leaves a gap instead
        // of throwing.
        CheatMessages.Display($"Social network: {network?.Status} {network?.LastResponse}Game service: {GooglePlayClient.Instance?.myLog}");
    }
}
