using System.Collections;

namespace Veltrane;

/// <summary>
/// Chains steps after tasks. A step runs on a pool thread, and only if its task succeeded; otherwise the chain ends as the task did.
/// </summary>
public static partial class TaskExtensions
{
    /// <summary>A factory that throws gives a failed task instead.</summary>
    public static async Task InvokeWrapping(this Func<Task> func) => await func().ConfigureAwait(false);

    public static async Task<TResult> InvokeWrapping<TResult>(this Func<Task<TResult>> func) => await func().ConfigureAwait(false);

    /// <summary>Lets a routine wait until the task has ended, however it ends.</summary>
    public static IEnumerator AsIEnumerator(this Task task)
    {
        while (!task.IsCompleted) yield return null;
    }
}
