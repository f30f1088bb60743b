namespace KYR.Online;

public enum JobState : byte { Running, Success, Failure }

/// <summary>Where a start-up routine leaves its outcome.</summary>
public sealed class JobResult
{
    public bool Success;

    /// <summary>What to tell the player of a failure.</summary>
    public string? Message;
}

/// <summary>The handle of one operation that takes time. For the main thread only.</summary>
public class JobContext
{
    /// <summary>Writing it calls no listener.</summary>
    public JobState JobState { get; set; }

    /// <summary>Called by every finishing call, when state and result are final.</summary>
    public Action<JobContext>? OnFinished { get; set; }

    public bool IsRunning => JobState == JobState.Running;
    public bool IsSuccessful => JobState == JobState.Success;
    public bool IsFailed => JobState == JobState.Failure;

    public JobContext SetRunning() => Become(JobState.Running);
    public JobContext SetSuccessful() => Become(JobState.Success);
    public JobContext SetFailed() => Become(JobState.Failure);

    public void SetState(JobState state)
    {
        JobState = state;
        if (!IsRunning) Finish();
    }

    public void SetStateFromTask(Task? task)
    {
        if (task is not null)
            SetState(!task.IsCompleted ? JobState.Running : task.IsCompletedSuccessfully ? JobState.Success : JobState.Failure);
    }

    public void Finish() => OnFinished?.Invoke(this);

    public IEnumerator WaitUntilFinished()
    {
        while (IsRunning) yield return null;
    }

    /// <summary>
    /// Waits for at most so many milliseconds of game time. The job goes on: a caller that finds it still running treats it as late.
    /// </summary>
    public IEnumerator WaitUntilFinishedOrTimeout(int timeout)
    {
        var deadline = (long)TimeExtensions.timeMilli + timeout;
        while (IsRunning && TimeExtensions.timeMilli < deadline) yield return null;
    }

    JobContext Become(JobState state)
    {
        SetState(state);
        return this;
    }
}

[System.Diagnostics.CodeAnalysis.SuppressMessage("Design", "CA1000", Justification = "The caller has to name the result's type anyway.")]
public class JobContextWithResult<T> : JobContext
{
    public T? Result { get; set; }

    public static JobContextWithResult<T> Success(T? result) => new() { JobState = JobState.Success, Result = result };
    public static JobContextWithResult<T> Failure() => new() { JobState = JobState.Failure };

    public JobContextWithResult<T> SetResultOnly(T? result)
    {
        Result = result;
        return this;
    }

    public void SetResultAndState(T? result, JobState state) => SetResultOnly(result).SetState(state);
    public void SuccessWithResult(T? result) => SetResultAndState(result, JobState.Success);
    public void FailWithResult(T? result) => SetResultAndState(result, JobState.Failure);

    public void SetResultAndStateFromTask(Task<T>? task)
    {
        if (task is not { IsCompleted: true })
        {
            EngineLog.Warning($"Tried to set result and state from {(task is null ? "a null" : "an uncompleted")} task.");
            return;
        }
        if (task.Exception is { } failure) EngineLog.Error($"Exception occured during task: {failure}");
        if (task.IsCompletedSuccessfully) Result = task.Result;
        SetStateFromTask(task);
    }
}
