using KYR.Online;

namespace BV.UI;

/// <summary>What the player asks of the server about his friends and groups.</summary>
static class SocialWish
{
    /// <summary>On the facade: an answer counts even if the player has gone to another page.</summary>
    public static void Ask<T>(Func<Task<T>> wish, Action<JobContextWithResult<T>> onAnswer)
    {
        OnlineServicesInterface.Instance.StartRoutine(Asking());

        IEnumerator Asking()
        {
            var job = Job.Jobifier!.CreateSeqJob(wish);
            yield return job.WaitUntilFinished();
            onAnswer(job);
        }
    }
}
