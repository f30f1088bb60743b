namespace Veltrane;

public static class TaskRoutines
{
    /// <summary>A routine that ends with the task, whatever its outcome; null while the game quits.</summary>
    public static Routine? AsRoutine(this Task task) => MainThread.RoutineFromTask(task);
}
