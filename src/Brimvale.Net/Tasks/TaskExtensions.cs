using System.Collections;

namespace Veltrane;

public static partial class TaskExtensions
{
    /// <summary>Lets a routine wait until the task has ended, however it ends.</summary>
    public static IEnumerator AsIEnumerator(this Task task)
    {
        while (!task.IsCompleted) yield return null;
    }
}
