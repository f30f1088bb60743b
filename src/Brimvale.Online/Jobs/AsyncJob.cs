namespace KYR.Online;

/// <summary>A context with the routine that drives it.</summary>
public class AsyncJob
{
    /// <summary>For a job with a routine of its own, which sets <see cref="operation"/> itself.</summary>
    protected AsyncJob() : this(null, EmptyOperation())
    {
    }

    public AsyncJob(JobContext? context, IEnumerator routine, string name = "", Action<AsyncJob>? onFinished = null)
    {
        JobContext = context ?? new JobContext();
        operation = routine;
        Name = name;
        OnFinished = onFinished;
        JobContext.OnFinished += Finish;
        JobContext.SetRunning();
    }

    /// <summary>For code that must hand back a job but has nothing left to do.</summary>
    public static AsyncJob SuccessJob { get; } = Finished(nameof(SuccessJob), JobState.Success);

    public static AsyncJob FailedJob { get; } = Finished(nameof(FailedJob), JobState.Failure);

    public string Name { get; set; }
    public Action<AsyncJob>? OnFinished { get; set; }
    public JobContext JobContext { get; protected set; }
    public bool IsRunning => JobContext.IsRunning;

    /// <summary>Null until the job is started.</summary>
    public Routine? runningRoutine { get; set; }

    protected IEnumerator operation { get; set; }

    public static IEnumerator EmptyOperation()
    {
        yield break;
    }

    public static IEnumerator WaitJobFinished(AsyncJob job) => job.JobContext.WaitUntilFinished();

    public AsyncJob StartOperation(Component host)
    {
        runningRoutine = host.StartRoutine(operation);
        return this;
    }

    public void Finish(JobContext context) => OnFinished?.Invoke(this);

    public T? GetJobContextResult<T>() => JobContext is JobContextWithResult<T> typed ? typed.Result : default;

    static AsyncJob Finished(string name, JobState state) => new(null, EmptyOperation(), name) { JobContext = { JobState = state } };
}
