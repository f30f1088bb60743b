using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>A finished piece of sound, or one that worker threads are still making.</summary>
public sealed class AudioClip
{
    /// <summary>Few workers, first come first served: what is asked for first is heard first, and the game keeps its cores.</summary>
    private static readonly TaskFactory Workers =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Clamp(Environment.ProcessorCount / 2 - 1, 1, 3)).ConcurrentScheduler);

    private volatile short[]? samples;

    public AudioClip(string name, Clip clip) => (Name, samples) = (name, clip.ToInterleaved());

    private AudioClip(string name) => Name = name;

    public string Name { get; }

    /// <summary>Completes when the clip is ready. If its making failed, that was logged and the clip is empty.</summary>
    public Task Made { get; private set; } = Task.CompletedTask;

    public bool IsReady => samples != null;

    /// <summary>0 until it is ready.</summary>
    public float Seconds => (samples?.Length ?? 0) / 2f / Clip.Rate;

    internal short[]? Samples => samples;

    public static AudioClip Synthesise(string name, Func<Clip> render)
    {
        var clip = new AudioClip(name);
        clip.Made = Workers.StartNew(() =>
        {
            EngineLog.Guard(() => clip.samples = render().ToInterleaved());
            clip.samples ??= [];
        });
        return clip;
    }
}
