using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>A finished piece of sound, or the recipe from which a worker thread makes it on request.</summary>
public sealed class AudioClip
{
    /// <summary>Few workers, first come first served: what is asked for first is heard first, and the game keeps its cores.</summary>
    static readonly TaskFactory Workers =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default,
            Math.Clamp(Environment.ProcessorCount / 2 - 1, 1, 3)).ConcurrentScheduler);

    readonly Func<Clip>? render;
    volatile short[]? samples;
    Task? making;

    public AudioClip(string name, Clip clip)
    {
        Name = name;
        samples = clip.ToInterleaved();
        making = Task.CompletedTask;
    }

    /// <summary>Costs nothing until <see cref="Prepare"/>.</summary>
    public AudioClip(string name, Func<Clip> render)
    {
        Name = name;
        this.render = render;
    }

    public string Name { get; }

    public bool IsReady => samples != null;

    /// <summary>0 until it is ready.</summary>
    public float Seconds => (samples?.Length ?? 0) / 2f / Clip.Rate;

    internal short[]? Samples => samples;

    /// <summary>Completes when the clip is ready. If its making failed, that was logged and the clip is empty.</summary>
    public Task Prepare() => making ??= Workers.StartNew(() =>
    {
        EngineLog.Guard(() => samples = render!().ToInterleaved());
        samples ??= [];
    });
}
