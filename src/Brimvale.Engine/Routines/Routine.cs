using System.Collections;

namespace Brimvale.Engine;

/// <summary>
/// An iterator that a component runs, one step a frame. It yields <c>null</c> for the next frame, an iterator to run that
/// to its end, or what it waits for: an <see cref="IWait"/> (see <see cref="Wait"/>), another routine, a task.
/// </summary>
public sealed class Routine : IWait
{
    static readonly List<Routine> Running = [];

    readonly Component owner;
    readonly Stack<IEnumerator> nest = new();
    object? awaited;
    int steppedInFrame;
    bool stepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        this.owner = owner;
        nest.Push(steps);
    }

    public bool IsDone { get; private set; }
    bool IWait.KeepWaiting => !IsDone;

    /// <summary>Disposes the iterators, inner ones first. Called from inside, it does so at the next yield.</summary>
    public void Stop()
    {
        IsDone = true;
        if (stepping) return;
        awaited = null;
        while (nest.TryPop(out var steps)) EngineLog.Guard(steps, static s => (s as IDisposable)?.Dispose());
    }

    internal Routine Begin()
    {
        if (owner.MayRunRoutines)
        {
            Running.Add(this);
            Advance();
        }
        else
        {
            EngineLog.Warning($"{owner} is hidden or destroyed and cannot start a routine.");
            Stop();
        }
        return this;
    }

    internal static IEnumerable<Task> AwaitedTasks => Running.Select(routine => routine.awaited).OfType<Task>();

    internal static void StopAllOf(Component owner)
    {
        for (int i = 0, count = Running.Count; i < count; i++)
            if (Running[i].owner == owner) Running[i].Stop();
    }

    internal static void StepAll()
    {
        for (int i = 0, count = Running.Count; i < count; i++) EngineLog.Guard(Running[i], static r => r.StepIfDue());
    }

    internal static void EndFrame()
    {
        for (int i = 0, count = Running.Count; i < count; i++)
            if (Running[i].awaited == Wait.EndOfFrame) Running[i].Advance();
        Running.RemoveAll(static routine => routine.IsDone);
    }

    void StepIfDue()
    {
        if (IsDone || steppedInFrame == Time.FrameCount || awaited == Wait.EndOfFrame) return;
        Advance();
    }

    void Advance()
    {
        stepping = true;
        try
        {
            if (awaited is IWait { KeepWaiting: true } or Task { IsCompleted: false }) return;
            steppedInFrame = Time.FrameCount;
            RunToNextWait();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
            IsDone = true;
        }
        finally
        {
            stepping = false;
            if (IsDone) Stop();
        }
    }

    void RunToNextWait()
    {
        while (!IsDone)
        {
            var steps = nest.Peek();
            if (!steps.MoveNext())
            {
                (nest.Pop() as IDisposable)?.Dispose();
                IsDone |= nest.Count == 0;
            }
            else if (steps.Current is IEnumerator inner and not IWait) nest.Push(inner);
            else
            {
                awaited = steps.Current;
                return;
            }
        }
    }
}
