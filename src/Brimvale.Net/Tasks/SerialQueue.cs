namespace Brimvale.Net.Tasks;

/// <summary>Runs work in the order it was added, each piece to its end before the next, on no thread of its own.</summary>
public sealed class SerialQueue(Action<Exception> reportFailure) : IThreadPoolWorkItem
{
    private readonly Queue<Func<Task>> _waiting = new();
    private bool _running;

    public void Add(Func<Task> work)
    {
        lock (_waiting)
        {
            _waiting.Enqueue(work);
            if (_running) return;
            _running = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute() => _ = Drain();

    private async Task Drain()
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

    private Func<Task>? Take()
    {
        lock (_waiting)
        {
            _running = _waiting.TryDequeue(out var work);
            return work;
        }
    }
}
