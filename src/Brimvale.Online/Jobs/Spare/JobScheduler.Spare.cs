namespace KYR.Online;

public sealed partial class JobScheduler
{
    public int SequentialJobsStacked => sequential.Count;

    public static bool CanPush() => true;
}
