namespace KYR.Online;

/// <summary>
/// Starts the online jobs: the sequential ones one at a time, the parallel ones as they come. All their routines run on it.
/// </summary>
public sealed partial class JobScheduler : AutoSingleton<JobScheduler>
{
    public const int maxUnstackedParallelizedJobs = 10;

    readonly Queue<AsyncJob> parallel = new(), sequential = new();
    readonly List<AsyncJob> starting = new(maxUnstackedParallelizedJobs);
    AsyncJob? runningSequentialJob;

    public Jobifier Jobifier => field ??= new Jobifier(this);

    public bool SequentialJobIsRunning() => runningSequentialJob is { IsRunning: true };

    public void PushSequentialJob(AsyncJob job) => sequential.Enqueue(job);

    /// <summary>Any thread may call this one.</summary>
    public void PushParallelizedJob(AsyncJob job)
    {
        lock (parallel) parallel.Enqueue(job);
    }

    /// <summary>Drops the jobs that wait; their contexts stay running.</summary>
    public void CleanStackedOperations()
    {
        sequential.Clear();
        lock (parallel) parallel.Clear();
    }

    public void StopAndCleanJobs()
    {
        StopAllRoutines();
        CleanStackedOperations();
        starting.Clear();
        runningSequentialJob = null;
    }

    protected override void Step()
    {
        StartParallelJobs();
        StartSequentialJob();
    }

    void StartParallelJobs()
    {
        lock (parallel)
            while (starting.Count < maxUnstackedParallelizedJobs && parallel.TryDequeue(out var job)) starting.Add(job);
        // Outside the lock: a first step may queue another job, or stop them all.
        for (var i = 0; i < starting.Count; i++) starting[i].StartOperation(this);
        starting.Clear();
    }

    void StartSequentialJob()
    {
        if (!SequentialJobIsRunning() && sequential.TryDequeue(out runningSequentialJob)) runningSequentialJob.StartOperation(this);
    }
}
