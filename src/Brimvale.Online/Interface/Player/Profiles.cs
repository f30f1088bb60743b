namespace KYR.Online;

public sealed class Profiles(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public const string NotDeleted = "Your hero could not be deleted. Try again later.";

    /// <summary>Ends the game once the server has deleted the hero. After a failure all stays as it is, and the player is told.</summary>
    public AsyncJob DeleteCurrentProfile()
    {
        if (OfflineMode) throw new NotImplementedException("Offine:DestroyCurrentProfile");
        var context = new JobContext();
        var job = new AsyncJob(context, Delete(context), "DeleteProfile", OnDeletionEnded);
        JobScheduler.Instance.PushSequentialJob(job);
        return job;
    }

    internal static IEnumerator Delete(JobContext context)
    {
        EngineLog.Info("Delete profile");
        var name = BVCharacterController.GetName();
        EngineLog.Info("DeleteProfile.Running Task");
        var call = OnlineServices.Call((ProfileService profiles) => profiles.DeleteProfile(name)).Watched();
        yield return call.AsIEnumerator();
        if (call is { IsCompletedSuccessfully: true, Result: true }) AnnounceDeletion(context);
        else context.SetFailed();
    }

    internal static void AnnounceDeletion(JobContext context)
    {
        EngineLog.Info("->Deleted->".InGreen());
        SingletonBVAPI.Events.ProfileDeletion.Invoke();
        context.SetSuccessful();
    }

    static void OnDeletionEnded(AsyncJob job)
    {
        if (job.JobContext.IsFailed)
        {
            Platform.Toaster.Toast(NotDeleted);
            return;
        }
        KyrSocialMedia.UnlinkSocialMedias();
        // He knows that he has no hero here, and begins with the making of one.
        OnBoardingPhases.SetPlayerOnBoardingPhase(OnBoardingPhases.OnBoardingPhase_ProfileCreation);
        FrameLoop.RequestQuit();
    }
}
