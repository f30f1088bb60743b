using System.Collections;
using Brimvale.Engine;

namespace Veltrane;

/// <summary>Routines for code that has no component of its own. They outlive every scene.</summary>
public static class MainThreadRoutines
{
    private static Host? host;

    extension(MainThread)
    {
        /// <summary>The component that runs them; null while the game quits.</summary>
        public static Component? Instance => FrameLoop.IsQuitting ? null : host.Exists() ? host : host = MakeHost();

        public static Routine? StartRoutine(IEnumerator routine) => MainThread.Instance?.StartRoutine(routine);

        /// <summary>Ends with the task, whatever its outcome.</summary>
        public static Routine? RoutineFromTask(Task task) => MainThread.StartRoutine(WaitFor(task));
    }

    private static Host MakeHost()
    {
        var node = new Node(nameof(MainThread));
        node.MakePersistent();
        return node.Attach<Host>();
    }

    private static IEnumerator WaitFor(Task task)
    {
        if (!task.IsCompleted) yield return task;
    }

    private sealed class Host : Component;
}
