/*
 * Wraps calls to the platform's back end as routines that finish a job. Initialisation polls until
 * the connection is available; the other requests start a task through Ask, yield until it is
 * complete and then read the answer. The sign-in reports errors as a false, whereas the two
 * requests behind Fetch can fail their job. Separately, the instance keeps a recent log, fed by
 * the engine's log and by pushed messages from OnCreate until OnDestroy.
 */
using KYR.Online;

namespace Brimvale.Client.Accounts;

/// <summary>
/// Talks to a hosted back end. What can only be true or false never fails its job: a failure is a false. Offline all succeeds at once.
/// </summary>
public sealed class GameSparksClient : Singleton<GameSparksClient>
{
    const float LongestConnecting = 7;

    readonly RecentLines lines = new();

    /// <summary>The last lines of the log and the messages that the back end has pushed.</summary>
    public string myLog => lines.Text;

    /// <summary>Nothing has been kept of an answer yet.</summary>
    public static string LastResponse => "";

    public static IEnumerator Initialisation(JobContextWithResult<bool> job)
    {
        EngineLog.Info("GS.Initialisation : called");
        if (FinishedOffline(job, true)) yield break;
        // A refusal is only logged: the loop still waits for the back end, which may be available
        // over the open connection.
        if (!Platform.Backend.Connect()) EngineLog.Error("The connection is open already; it should have been closed.");
        // The loop has no condition and ends at its two exits, each of which finishes the job
        // first. The clock is looked at before the connection, so past the limit the job gets
        // false without another look.
        for (var began = Time.Now; ;)
        {
            if (Time.Now - began > LongestConnecting)
            {
                EngineLog.Error("GS Timeout");
                job.SuccessWithResult(false);
                yield break;
            }
            if (Platform.Backend.IsAvailable)
            {
                EngineLog.Info("GS available".InGreen());
                job.SuccessWithResult(true);
                yield break;
            }
            EngineLog.Info("GS connecting...".InYellow());
            yield return null;
        }
    }

    /// <summary>
    /// That the job ended well says nothing of the sign-in: callers must read its result.
    /// </summary>
    public static IEnumerator DeviceAuthentification(JobContextWithResult<bool> job)
    {
        EngineLog.Info("GS.DeviceAuthentification.Start");
        if (FinishedOffline(job, true)) yield break;
        EngineLog.Info("DeviceAuthentification.Running Task");
        // Ask turns exceptions into an answer with errors, so Result can be read below without a
        // catch.
        var request = Ask(Platform.Backend.Authenticate);
        while (!request.IsCompleted) yield return null;

        var answer = request.Result;
        var succeeded = request.Result.Errors is null;
        EngineLog.Info($"DeviceAuthenticationRequest.HasErrors:{!succeeded}");
        EngineLog.Info($"DeviceAuthenticationRequest.UserId:{answer.UserId}");
        if (succeeded) EngineLog.Info("DeviceAuthentification OK !!");
        else EngineLog.Error("DeviceAuthentification has errors.");
        EngineLog.Info("->DeviceAuthentification Completed ->".InGreen());
        job.SuccessWithResult(succeeded);
    }

    /// <summary>The platform's back end knows its key and secret itself.</summary>
    public static IEnumerator GooglePlayAuthentification(JobContextWithResult<bool> job, string apiKey = "", string apiSecret = "") =>
        DeviceAuthentification(job);

    /// <summary>
    /// The job gets the virtual goods alone, while the whole JSON goes to the log. Nothing is asked
    /// until the routine is first stepped.
    /// </summary>
    public static IEnumerator AccountDetailsRequest(JobContextWithResult<string> job) => Fetch(
        job, Platform.Backend.GetAccountDetails, static answer => answer.VirtualGoods,
        "AccountDetails", "Account Details");

    /// <summary>
    /// The lambda carries includeDisabled along to the moment when Fetch makes the call.
    /// </summary>
    public static IEnumerator VirtualGoodListRequest(JobContextWithResult<string> job, bool includeDisabled) => Fetch(
        job, () => Platform.Backend.ListVirtualGoods(includeDisabled), static answer => answer.Json,
        "ListVirtualGoods", "Virtual Good List");

    /// <summary>On any thread.</summary>
    public void HandleLog(string line) => lines.Add(line);

    /// <summary>
    /// The prefix tells pushed messages from log lines, since both go into the same buffer.
    /// </summary>
    public void HandleGameSparksMessageReceived(string message) => HandleLog($"MSG:{message}");

    protected override void OnCreate()
    {
        Node.MakePersistent();
        // Attached before the two lines below are logged, so they are kept as well.
        EngineLog.Written += Keep;
        EngineLog.Info($"GS {(Platform.Backend.IsAvailable ? "AVAILABLE" : "NOT AVAILABLE")}");
        EngineLog.Info($"SDK Version: {Platform.Backend.Version}");
        // An assignment, not an addition: a handler that was there before is replaced.
        Platform.Backend.MessageReceived = HandleGameSparksMessageReceived;
    }

    protected override void OnDestroy()
    {
        // The log and the back end hold this instance through their delegates; without these two
        // lines they would go on feeding a destroyed client.
        EngineLog.Written -= Keep;
        Platform.Backend.MessageReceived = null;
    }

    /// <summary>
    /// True means that the job is finished and the caller must stop; false leaves the job
    /// untouched.
    /// </summary>
    static bool FinishedOffline<T>(JobContextWithResult<T> job, T result)
    {
        if (!OnlineServicesInterface.OfflineMode) return false;
        job.SuccessWithResult(result);
        return true;
    }

    /// <summary>
    /// read picks the job's result out of the answer; request and received only word the log lines.
    /// </summary>
    static IEnumerator Fetch(
        JobContextWithResult<string> job, Func<Task<BackendAnswer>> call, Func<BackendAnswer, string> read, string request, string received)
    {
        if (FinishedOffline(job, "")) yield break;
        var pending = Ask(call);
        while (!pending.IsCompleted) yield return null;

        var answer = pending.Result;
        EngineLog.Info($"{request}Request.JSON:{answer.Json}");
        EngineLog.Info($"{request}Request.HasErrors:{answer.Errors is not null}");
        if (answer.Errors is { } errors) EngineLog.Error($"{request} has errors : {errors}");
        else EngineLog.Info($"{received} received successfully.");
        EngineLog.Info($"->{request} Request Completed ->".InGreen());
        // A failed job gets a result too, so read also runs on an answer with errors, such as the
        // one from Ask, where only the first text and Errors are given.
        job.SetResultAndState(read(answer), answer.Errors is null ? JobState.Success : JobState.Failure);
    }

    /// <summary>
    /// The call is made inside the try, so an exception thrown before there is a task becomes an
    /// answer as well.
    /// </summary>
    static async Task<BackendAnswer> Ask(Func<Task<BackendAnswer>> call)
    {
        try
        {
            return await call().ConfigureAwait(false);
        }
        catch (Exception failure)
        {
            return new("", Errors: failure.Message);
        }
    }

    /// <summary>
    /// A named method, because OnDestroy must detach the same delegate. It must not write to
    /// EngineLog: that would call it again without end.
    /// </summary>
    void Keep(LogLine line) => HandleLog(line.Text);
}
