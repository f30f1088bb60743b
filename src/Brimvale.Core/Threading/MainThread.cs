using System.Collections.Concurrent;

namespace Veltrane;

/// <summary>The bridge from any thread to the game's objects: posted actions run once a frame, in posting order.</summary>
public static class MainThread
{
    static volatile ConcurrentQueue<Action?>? queue;
    static volatile bool quitting;
    static bool playing;

    public static Thread mainThread { get; private set; } = Thread.CurrentThread;
    public static bool IsCurrent => Thread.CurrentThread == mainThread;
    public static bool IsInitialized => queue is not null;

    public static bool IsApplicationPlaying() => playing;

    /// <summary>Called on the main thread. A second call does nothing.</summary>
    public static void Initialize()
    {
        if (queue is not null) return;
        mainThread = Thread.CurrentThread;
        queue = new();
    }

    public static void Post(Action? action)
    {
        if (quitting) return;
        var waiting = queue
            ?? throw new InvalidOperationException("Please use VeltraneActionHandler.Initialize() in a behaviour before posting actions.");
        waiting.Enqueue(action);
    }

    public static void ResetActions() => queue?.Clear();

    /// <summary>Runs what was posted, also meanwhile. An exception reaches the caller and leaves the rest for the next frame.</summary>
    public static void RunPosted()
    {
        while (!quitting && queue is { } waiting && waiting.TryDequeue(out var action)) action?.Invoke();
        playing = true;
    }

    /// <summary>From now on posts are dropped.</summary>
    public static void Quit() => quitting = true;

    /// <summary>Back to the state of a process that has just started.</summary>
    public static void Reset()
    {
        queue = null;
        quitting = false;
        playing = false;
    }
}
