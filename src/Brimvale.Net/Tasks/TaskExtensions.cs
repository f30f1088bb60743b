using System.Collections;

namespace Veltrane;

/// <summary>
/// Chains steps after tasks. A step runs on a pool thread, and only if its task succeeded; otherwise the chain ends as the task did.
/// </summary>
public static partial class TaskExtensions
{
    /// <summary>Lets a routine wait until the task has ended, however it ends.</summary>
    public static IEnumerator AsIEnumerator(this Task task)
    {
        while (!task.IsCompleted) yield return null;
    }
}
