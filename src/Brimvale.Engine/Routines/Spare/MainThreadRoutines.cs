using System.Collections;

namespace Veltrane;

/// <summary>Routines for code that has no component of its own. They outlive every scene.</summary>
public static class MainThreadRoutines
{
    static Host? host;

    extension(MainThread)
    {
        /// <summary>The component that runs them; null while the game quits.</summary>
        public static Component? Instance => FrameLoop.IsQuitting ? null : host.Exists() ? host : host = MakeHost();

        public static Routine? StartRoutine(IEnumerator routine) => MainThread.Instance?.StartRoutine(routine);

        /// <summary>Ends with the task, whatever its outcome.</summary>
        public static Routine? RoutineFromTask(Task task) => MainThread.StartRoutine(WaitFor(task));
    }

    static Host MakeHost()
    {
        var node = new Node(nameof(MainThread));
        node.MakePersistent();
        return node.Attach<Host>();
    }

    static IEnumerator WaitFor(Task task)
    {
        if (!task.IsCompleted) yield return task;
    }

    sealed class Host : Component;
}
