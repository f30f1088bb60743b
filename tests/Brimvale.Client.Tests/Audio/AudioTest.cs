using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Synth;
using Brimvale.Ui;

namespace Brimvale.Client.Tests.Audio;

/// <summary>The game's audio by itself, without a sound card.</summary>
public abstract class AudioTest : IDisposable
{
    protected HeadlessRun Run { get; } = new() { FrameSeconds = 0.02f };
    protected static GameAudio Game => GameAudio.Instance ?? GameAudio.Build();
    protected static AudioManager Manager => Game.Node.Get<AudioManager>()!;

    /// <summary>What sounds now, such as "a 0.5, b 1": each clip with its voice's volume.</summary>
    protected static string Heard =>
        string.Join(
            ", ", Find.All<Voice>().Where(voice => voice.IsPlaying).Select(voice => $"{voice.Clip!.Name} {voice.Volume:0.#}").Order());

    protected static int VoicesOut => Manager.audioSourcePool.ActiveObjects();

    protected static AudioClip Silence(string name, float seconds) => new(name, new Clip(Clip.Samples(seconds)));

    public void Dispose()
    {
        Run.Dispose();
        GC.SuppressFinalize(this);
    }
}
