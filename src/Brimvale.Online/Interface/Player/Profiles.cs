namespace KYR.Online;

public sealed class Profiles(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public const string NotDeleted = "Your hero could not be deleted. Try again later.";

    /// <summary>Ends the game once the server has deleted the hero. After a failure all stays as it is, and the player is told.</summary>
    public AsyncJob DeleteCurrentProfile()
    {
        if (OfflineMode) throw new NotImplementedException("Offine:DestroyCurrentProfile");
        var context = new JobContext();
        var job = new AsyncJob(context, OnlineJobFactory.DeleteProfile(context), "DeleteProfile", OnDeletionEnded);
        JobScheduler.Instance.PushSequentialJob(job);
        return job;
    }

    static void OnDeletionEnded(AsyncJob job)
    {
        if (job.JobContext.IsFailed)
        {
            Platform.Toaster.Toast(NotDeleted);
            return;
        }
        KyrSocialMedia.UnlinkSocialMedias();
        FrameLoop.RequestQuit();
    }
}
