namespace Veltrane;

// Chains steps after tasks. A step runs on a pool thread, and only if its task succeeded; otherwise the chain ends as the task did.
public static partial class TaskExtensions
{
    public static Task Then(this Task task, Action continuation) => task.Then(() =>
    {
        continuation();
        return true;
    });

    public static Task Then(this Task task, Func<Task> continuation) => ThenImpl(task, continuation).Unwrap();
    public static Task<TResult> Then<TResult>(this Task task, Func<TResult> continuation) => ThenImpl(task, continuation);
    public static Task<TResult> Then<TResult>(this Task task, Func<Task<TResult>> continuation) => ThenImpl(task, continuation).Unwrap();
    public static Task Then<T>(this Task<T> task, Action<T> continuation) => task.Then(() => continuation(task.Result));
    public static Task Then<T>(this Task<T> task, Func<T, Task> continuation) => task.Then(() => continuation(task.Result));
    public static Task<TResult> Then<T, TResult>(this Task<T> task, Func<T, TResult> continuation) =>
        task.Then(() => continuation(task.Result));
    public static Task<TResult> Then<T, TResult>(this Task<T> task, Func<T, Task<TResult>> continuation) =>
        task.Then(() => continuation(task.Result));

    /// <summary>Ends as the task does, or cancelled when the time runs out first. The task itself goes on.</summary>
    public static Task<T> TimeOut<T>(this Task<T> task, TimeSpan delay) => WithinLimit(task.WaitAsync, delay);

    public static Task TimeOut(this Task task, TimeSpan delay) => WithinLimit(task.WaitAsync, delay);
    public static Task<T> TimeOut<T>(this Task<T> task, int milliseconds) => task.TimeOut(TimeSpan.FromMilliseconds(milliseconds));
    public static Task TimeOut(this Task task, int milliseconds) => task.TimeOut(TimeSpan.FromMilliseconds(milliseconds));

    public static Task InvokeWrapping<T>(this Func<T, Task> func, T arg) => InvokeWrapping(() => func(arg));
    public static Task<TResult> InvokeWrapping<T, TResult>(this Func<T, Task<TResult>> func, T arg) => InvokeWrapping(() => func(arg));

    static Task<TResult> ThenImpl<TResult>(Task task, Func<TResult> step) => task.ContinueWith(ended =>
    {
        if (ended.IsCompletedSuccessfully) return Task.FromResult(step());
        var outcome = new TaskCompletionSource<TResult>();
        if (ended.Exception is { } failure) outcome.SetException(failure.InnerExceptions);
        else outcome.SetCanceled();
        return outcome.Task;
    }, TaskScheduler.Default).Unwrap();

    static TTask WithinLimit<TTask>(Func<CancellationToken, TTask> wait, TimeSpan delay) where TTask : Task
    {
        var limit = new CancellationTokenSource(delay);
        var waiting = wait(limit.Token);
        waiting.ContinueWith(_ => limit.Dispose(), TaskScheduler.Default);
        return waiting;
    }

    /// <summary>A factory that throws gives a failed task instead.</summary>
    public static async Task InvokeWrapping(this Func<Task> func) => await func().ConfigureAwait(false);

    public static async Task<TResult> InvokeWrapping<TResult>(this Func<Task<TResult>> func) => await func().ConfigureAwait(false);
}
