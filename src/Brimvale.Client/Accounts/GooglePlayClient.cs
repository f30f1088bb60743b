/*
 * Runs a sign-in to the platform's game service as a job, silently or visibly, each way with its
 * own time limit. Both entries lead to SignIn, which starts the service's task, looks at it once
 * per frame and writes the outcome to the connected flag, the job and, on success, the saved link.
 * A refusal, an exception and a timeout end alike, as a failed job.
 */
using KYR.Online;

namespace Brimvale.Client.Accounts;

/// <summary>Signs the player in with the platform's game service, and remembers that he did.</summary>
public sealed partial class GooglePlayClient : Singleton<GooglePlayClient>
{
    public float GooglePlaySilentAuthenticationTimeOut { get; set; } = 7;
    public float GooglePlayAuthenticationTimeOut { get; set; } = 7;

    static KyrSocialMedia Link => OnlineServicesInterface.Instance.KyrSocialMedia;

    public override IEnumerator Init()
    {
        EngineLog.Info("GooglePlay client started");
        yield break;
    }

    /// <summary>
    /// Not an iterator itself: the line is logged at the call, while SignIn begins only when the
    /// routine is first stepped.
    /// </summary>
    public IEnumerator SilentAuthentication(JobContext job)
    {
        EngineLog.Info("Google play silent authentication...");
        return SignIn(job, silently: true, GooglePlaySilentAuthenticationTimeOut);
    }

    public IEnumerator Authentication(JobContext job) => SignIn(job, silently: false, GooglePlayAuthenticationTimeOut);

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.MakePersistent();
    }

    /// <summary>An answer that comes too late changes nothing.</summary>
    static IEnumerator SignIn(JobContext job, bool silently, float timeOut)
    {
        var answer = Ask();
        var began = Time.Now;
        var late = false;
        // Completion is looked at before the clock, so an answer that is there at the next step
        // counts even if the limit has passed in between.
        while (!late && !answer.IsCompleted)
        {
            late = Time.Now - began > timeOut;
            if (late) EngineLog.Error("GooglePlay Timeout");
            else
            {
                EngineLog.Info((silently ? "GooglePlay silent connecting..." : "GooglePlay connecting...").InYellow());
                yield return null;
            }
        }

        // When late is false the task is complete, so Result does not block, and Ask has turned an
        // exception into false.
        var success = !late && answer.Result;
        Link.GooglePlayConnected = success;
        // A failure leaves the link: the next start tries again.
        if (success) PlayerData.SaveString(KyrSocialMedia.LinkKey, "true");
        EngineLog.Info(success ? "GooglePlay Authorization success !! ".InGreen() : "GooglePlay Authorization failure !! ".InRed());
        // The result is set before the state, so whoever waits for the state finds it there. A
        // plain JobContext gets the state alone.
        if (job is JobContextWithResult<bool> withResult) withResult.Result = success;
        job.SetState(success ? JobState.Success : JobState.Failure);

        async Task<bool> Ask()
        {
            try
            {
                return await Platform.GameService.SignIn(silently).ConfigureAwait(false);
            }
            catch (Exception failure)
            {
                EngineLog.Error($"The game service failed: {failure.Message}");
                return false;
            }
        }
    }
}
