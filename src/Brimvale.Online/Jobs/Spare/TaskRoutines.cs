namespace Veltrane;

public static class TaskRoutines
{
    /// <summary>A routine that ends with the task, whatever its outcome; null while the game quits.</summary>
    public static Routine? AsRoutine(this Task task) => MainThread.RoutineFromTask(task);

    /// <summary>For a job's routine. How the task has ended, the job must say itself.</summary>
    public static IEnumerator AsIEnumerator<T>(this Task<T> task, JobContextWithResult<T> jobContext) => task.AsIEnumerator();
}
