namespace KYR.Online;

public static class Job
{
    /// <summary>Null while the game quits.</summary>
    public static Jobifier? Jobifier => FrameLoop.IsQuitting ? null : JobScheduler.Instance.Jobifier;

    /// <summary>Waits for a task that needs frames to get on, which a routine must not yield. Its failure is logged.</summary>
    public static IEnumerator WaitFor(Task task)
    {
        while (!task.IsCompleted) yield return null;
        if (task.Exception is { } failure) EngineLog.Error($"Exception occured during task: {failure.InnerException}");
    }
}

/// <summary>Makes jobs of server calls. The call starts at once; only the news of its end waits for the job's turn.</summary>
public sealed partial class Jobifier(JobScheduler scheduler)
{
    public JobContext CreateSeqJob(Func<Task> factory, string description = "")
    {
        var context = new JobContext();
        scheduler.PushSequentialJob(new AsyncJob(context, TaskAsIEnumerator(factory(), context), description));
        return context;
    }

    public JobContextWithResult<T> CreateSeqJob<T>(Func<Task<T>> factory, string description = "") =>
        Create(factory, description, scheduler.PushSequentialJob);

    public static IEnumerator TaskAsIEnumerator(Task task, JobContext context)
    {
        while (!task.IsCompleted) yield return null;
        context.SetStateFromTask(task);
    }

    public static IEnumerator TaskAsIEnumerator<T>(Task<T> task, JobContextWithResult<T> context)
    {
        while (!task.IsCompleted) yield return null;
        if (task.IsCompletedSuccessfully) context.SuccessWithResult(task.Result);
        else context.SetFailed();
    }

    static JobContextWithResult<T> Create<T>(Func<Task<T>> factory, string description, Action<AsyncJob> push)
    {
        var context = new JobContextWithResult<T>();
        push(new AsyncJob(context, TaskAsIEnumerator(factory(), context), description));
        return context;
    }
}
