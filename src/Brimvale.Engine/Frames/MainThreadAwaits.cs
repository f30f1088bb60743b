using System.Collections.Concurrent;

namespace Brimvale.Engine;

/// <summary>
/// Brings an <c>await</c> that began on the main thread back to it. The queue is its own, so that discarding
/// the posted actions at a restart leaves no task hanging.
/// </summary>
public sealed class MainThreadAwaits : SynchronizationContext
{
    static MainThreadAwaits current = new();

    readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> waiting = new();

    /// <summary>Awaits that begin before the result is disposed resume in a frame.</summary>
    public static Scope Enter()
    {
        var scope = new Scope(Current);
        SetSynchronizationContext(current);
        return scope;
    }

    public override void Post(SendOrPostCallback d, object? state) => waiting.Enqueue((d, state));
    public override void Send(SendOrPostCallback d, object? state) =>
        throw new NotSupportedException("Nothing may block on the main thread: post instead.");
    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Only what waited when the call began, so that a loop of yields cannot hold the frame.</summary>
    internal static void Resume()
    {
        for (var left = current.waiting.Count; left > 0 && current.waiting.TryDequeue(out var next); left--)
            EngineLog.Guard(next, static call => call.Callback(call.State));
    }

    internal static void Reset() => current = new();

    public readonly struct Scope(SynchronizationContext? before) : IDisposable
    {
        public void Dispose() => SetSynchronizationContext(before);
    }
}
