using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>A finished piece of sound, or the recipe from which a worker thread makes it on request.</summary>
public sealed class AudioClip
{
    static readonly TaskFactory Workers =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default,
            Math.Clamp(Environment.ProcessorCount / 2 - 1, 1, 3)).ConcurrentScheduler);

    /// <summary>Few workers take from its front, so that the game keeps its cores.</summary>
    static readonly LinkedList<AudioClip> Queue = [];

    readonly Func<Clip>? render;
    readonly TaskCompletionSource made = new(TaskCreationOptions.RunContinuationsAsynchronously);
    volatile short[]? samples;
    bool isAskedFor;

    public AudioClip(string name, Clip clip)
    {
        Name = name;
        samples = clip.ToInterleaved();
        isAskedFor = true;
        made.SetResult();
    }

    /// <summary>Costs nothing until <see cref="Prepare"/>.</summary>
    public AudioClip(string name, Func<Clip> render)
    {
        Name = name;
        this.render = render;
    }

    public string Name { get; }

    public bool IsReady => samples is not null;

    /// <summary>0 until it is ready.</summary>
    public float Seconds => (samples?.Length ?? 0) / 2f / Clip.Rate;

    internal short[]? Samples => samples;

    /// <summary>Completes when the clip is ready. If its making failed, that was logged and the clip is empty.</summary>
    /// <param name="isAwaited">It overtakes all that nobody waits for.</param>
    public Task Prepare(bool isAwaited = false)
    {
        if (IsReady) return made.Task;
        lock (Queue)
        {
            if (!isAskedFor) Workers.StartNew(MakeNext);
            else if (!isAwaited || !Queue.Remove(this)) return made.Task;
            isAskedFor = true;
            if (isAwaited) Queue.AddFirst(this);
            else Queue.AddLast(this);
        }
        return made.Task;
    }

    static void MakeNext()
    {
        AudioClip next;
        lock (Queue)
        {
            next = Queue.First!.Value;
            Queue.RemoveFirst();
        }
        EngineLog.Guard(() => next.samples = next.render!().ToInterleaved());
        next.samples ??= [];
        next.made.SetResult();
    }
}
