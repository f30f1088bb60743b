namespace Brimvale.Server.Hosting;

/// <summary>
/// Hands messages to one receiver in the order posted, as one awaited batch at a time: Orleans keeps no order among calls that nobody
/// awaits. Any thread may post, and never waits. There are no gaps: once a batch fails or too much is waiting, the outbox is broken
/// for good, and its owner treats the receiver as lost.
/// </summary>
/// <param name="deliver">Runs on the thread pool, outside any grain's turn.</param>
/// <param name="broken">Told once, on the thread pool.</param>
/// <param name="subject">
/// When the outbox is full, only the latest message about a subject stays. Null for one that must arrive. Without this parameter all must.
/// </param>
public sealed class Outbox<T>(int capacity, Func<T[], Task> deliver, Action<Exception>? broken = null, Func<T, object?>? subject = null)
{
    readonly List<T> waiting = [];
    Task? draining;

    public bool IsBroken { get; private set; }

    /// <summary>Ends when all that was posted has been delivered or given up. It never fails.</summary>
    public Task Drained
    {
        get
        {
            lock (waiting) return draining ?? Task.CompletedTask;
        }
    }

    public void Post(T message) => PostAll([message]);

    public void PostAll(ReadOnlySpan<T> messages)
    {
        if (messages.IsEmpty) return;
        lock (waiting)
        {
            if (IsBroken) return;
            waiting.AddRange(messages);
            if (waiting.Count > capacity && !MakeRoom())
                Break(new InvalidOperationException($"More than {capacity} messages wait for one receiver."));
            else draining ??= Task.Run(Drain);
        }
    }

    async Task Drain()
    {
        while (Take() is { Length: > 0 } batch)
        {
            try
            {
                await deliver(batch);
            }
            catch (Exception failure)
            {
                lock (waiting) Break(failure);
            }
        }
    }

    T[] Take()
    {
        lock (waiting)
        {
            var batch = waiting.ToArray();
            waiting.Clear();
            if (batch.Length == 0) draining = null;
            return batch;
        }
    }

    /// <returns>False if over half is left: it would soon have to be done again.</returns>
    bool MakeRoom()
    {
        if (subject is null) return false;
        var latest = waiting.AsEnumerable().Reverse().DistinctBy(message => subject(message) ?? new object()).Reverse().ToList();
        waiting.Clear();
        waiting.AddRange(latest);
        return waiting.Count <= capacity / 2;
    }

    void Break(Exception reason)
    {
        if (IsBroken) return;
        IsBroken = true;
        waiting.Clear();
        if (broken is not null) ThreadPool.QueueUserWorkItem(broken, reason, preferLocal: false);
    }
}
