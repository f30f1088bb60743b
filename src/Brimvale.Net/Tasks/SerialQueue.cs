namespace Brimvale.Net.Tasks;

/// <summary>Runs work in the order it was added, each piece to its end before the next, on no thread of its own.</summary>
/// <param name="isPrompt">Who adds work does it himself, unless somebody is at it. For work that never waits.</param>
public sealed class SerialQueue(Action<Exception> reportFailure, bool isPrompt = false) : IThreadPoolWorkItem
{
    readonly Queue<Func<Task>> waiting = new();
    bool running;

    public void Add(Func<Task> work)
    {
        lock (waiting)
        {
            waiting.Enqueue(work);
            if (running) return;
            running = true;
        }
        if (isPrompt) _ = Drain();
        else ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute() => _ = Drain();

    async Task Drain()
    {
        while (Take() is { } work)
        {
            try
            {
                await work().ConfigureAwait(false);
            }
            catch (Exception failure)
            {
                // One bad packet must not stop those behind it.
                reportFailure(failure);
            }
        }
    }

    Func<Task>? Take()
    {
        lock (waiting)
        {
            running = waiting.TryDequeue(out var work);
            return work;
        }
    }
}
