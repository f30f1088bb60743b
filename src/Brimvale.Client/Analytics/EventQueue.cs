namespace Kyr.Analytics;

/// <summary>
/// Records that wait for the object store, oldest first. They leave in batches, one at a time; one that fails is sent again after a
/// growing pause, before all newer ones, and given up after the last attempt. For the main thread, which never waits here.
/// </summary>
public sealed class EventQueue<T>(IObjectStore store, string playerId, EventSenderConfig config)
{
    public const int MostAttempts = 6;

    /// <summary>In seconds; it doubles each time.</summary>
    const float FirstPause = 2;

    readonly List<T> waiting = new(40);
    Sending<T>? sending;
    Task<SendingError>? attempt;
    float nextFlushTime = Time.RealNow, nextAttemptTime;
    bool isUrgent;

    bool IsDue => Time.RealNow > nextFlushTime;

    /// <summary>The caller may go on filling the record until the next <see cref="Update"/>.</summary>
    public void Add(T record) => waiting.Add(record);

    /// <summary>Whatever waits leaves as soon as no batch is under way.</summary>
    public void FlushAsap() => isUrgent = true;

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (waiting.Count - config.MaxEventInQueue is > 0 and var tooMany)
        {
            EngineLog.Error($"DataAnalytics.Too many events in queue. ({waiting.Count}/{config.MaxEventInQueue})");
            waiting.RemoveRange(0, tooMany);
        }
        if (sending is not null) FollowUp(sending);
        if (!ShouldFlush()) return;
        // An urgent batch does not put off the next.
        if (IsDue) nextFlushTime += config.MaxTimeBeforeFlush;
        Flush();
    }

    /// <summary>Sends what is left, and waits no longer than that.</summary>
    public void Finish(TimeSpan atMost)
    {
        List<Task> last = [];
        if (sending is not null) last.Add(attempt is { IsCompleted: false } ? attempt : sending.Send(store, config.UploadTimeOut));
        if (waiting.Count > 0) last.Add(new Sending<T>([.. waiting], playerId).Send(store, config.UploadTimeOut));
        waiting.Clear();
        Task.WaitAll([.. last], atMost);
    }

    bool ShouldFlush() => sending is null && (IsDue || isUrgent);

    void Flush()
    {
        if (waiting.Count == 0) return;
        var count = Math.Min(waiting.Count, config.MaxEventInOneMsg);
        sending = new(waiting.GetRange(0, count), playerId);
        waiting.RemoveRange(0, count);
        isUrgent &= waiting.Count > 0;
        attempt = sending.Send(store, config.UploadTimeOut);
    }

    void FollowUp(Sending<T> batch)
    {
        if (attempt is { IsCompleted: false }) return;
        if (attempt is { Result: var outcome })
        {
            attempt = null;
            nextAttemptTime = Time.RealNow + FirstPause * (1 << (batch.Attempts - 1));
            if (outcome is SendingError.Success or SendingError.NullBuffer) sending = null;
            else if (batch.Attempts == MostAttempts)
            {
                EngineLog.Error($"A batch of analytics is given up after {MostAttempts} attempts.");
                sending = null;
            }
        }
        else if (Time.RealNow >= nextAttemptTime) attempt = batch.Send(store, config.UploadTimeOut);
    }
}
