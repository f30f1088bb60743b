namespace KYR.Online;

/// <summary>The player's link to the platform's game service. The social network is never linked.</summary>
public sealed partial class KyrSocialMedia(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    /// <summary>In the local profile. Whoever signs the player in writes "true".</summary>
    public const string LinkKey = "isLinkedToGooglePlay";

    public bool GooglePlayConnected { get; set; }

    public static bool FacebookInitialized => Platform.SocialNetwork.IsInitialized;
    public static bool IsFacebookConnected => false;

    /// <summary>Fails at once for a player who never linked his account.</summary>
    public static AsyncJob SilentConnectionToLinkedSocialMedias() =>
        Start("Services_SilentConnectionOnStartGame", CheckAndSilentConnectToLinkedSocialMedias);

    public static AsyncJob GooglePlaySilentAuthentification() =>
        Start("GooglePlay_SilentAuthentification", context => OnlineHooks.SignIn(context, silently: true));

    public static void UnlinkSocialMedias() => PlayerData.SaveString(LinkKey, "false");

    static IEnumerator CheckAndSilentConnectToLinkedSocialMedias(JobContext context)
    {
        var signIn = PlayerData.LoadString(LinkKey, "false") == "true" ? GooglePlaySilentAuthentification() : AsyncJob.FailedJob;
        yield return AsyncJob.WaitJobFinished(signIn);
        context.SetState(signIn.JobContext.JobState);
    }

    static AsyncJob Start(string name, Func<JobContext, IEnumerator> routine)
    {
        var context = new JobContextWithResult<bool>();
        var job = new AsyncJob(context, routine(context), name);
        JobScheduler.Instance.PushParallelizedJob(job);
        return job;
    }
}
