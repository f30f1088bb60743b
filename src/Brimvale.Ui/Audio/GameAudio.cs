using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Ui;

/// <summary>The game's sound from its start to its end: the managers, the sounds as effects, and the voice of every button.</summary>
public sealed class GameAudio(GameMixers mixers, Soundtrack soundtrack) : Singleton<GameAudio>
{
    readonly Dictionary<SoundPlan, Cue> cues = [];

    public GameMixers Mixers { get; } = mixers;
    public Soundtrack Soundtrack { get; } = soundtrack;

    /// <summary>Completes when the workers have made all sounds. The game does not wait for it.</summary>
    public Task Loaded { get; private set; } = Task.CompletedTask;

    /// <summary>Open the sound card first: what nobody hears is not synthesised.</summary>
    public static GameAudio Build()
    {
        var node = new Node("Audio");
        var manager = new AudioManager();
        var mixers = new GameMixers(manager);
        node.Attach(manager);
        var audio = node.Attach(new GameAudio(mixers, new Soundtrack(node.Attach<MusicManager>(), mixers.Music)));
        audio.Loaded = Task.WhenAll(
            Prepare(SoundShelf.OfMenus.SelectMany(plan => plan.Clips)),
            audio.Soundtrack.PrepareMenus(),
            Prepare(SoundShelf.OfRaids.SelectMany(plan => plan.Clips)));
        return audio;
    }

    /// <summary>A sound of the interface. Without the game's audio, nothing happens.</summary>
    public static void Play(SoundPlan plan)
    {
        // A button and the pop-up that it opens or closes may both ask for the same sound.
        if (!Exists || Instance!.CueOf(plan) is not { } cue || cue.LastHeard == Time.RealNow) return;
        cue.NoteHeard(Time.RealNow);
        SFXSingletonPlayer.StaticPlay(cue, Instance.Mixers.Interface);
    }

    public Cue CueOf(SoundPlan plan) => cues.GetValueOrDefault(plan) ?? (cues[plan] = new Cue(plan));

    internal static Task Prepare(params IEnumerable<AudioClip> clips) =>
        FrameLoop.Use<SoundSystem>().IsHeard ? Task.WhenAll(clips.Select(clip => clip.Prepare())) : Task.CompletedTask;

    protected override void OnEnable() => Button.AnyClicked += OnAnyClicked;
    protected override void OnDisable() => Button.AnyClicked -= OnAnyClicked;

    static void OnAnyClicked(Button button) => Play(button.Sound ?? (button is Toggle ? MenuSounds.Select : MenuSounds.Click));
}
