using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Ui;

/// <summary>The game's sound from its start to its end: the managers, the sounds as effects, and the voice of every button.</summary>
public sealed class GameAudio(GameMixers mixers, Soundtrack soundtrack) : Singleton<GameAudio>
{
    const float DuckInSeconds = 0.05f, DuckOutSeconds = 0.7f;

    readonly Dictionary<SoundPlan, Cue> cues = [];
    float duck, wantedDuck, duckUntil;
    bool isLoading;

    public GameMixers Mixers { get; } = mixers;
    public Soundtrack Soundtrack { get; } = soundtrack;

    /// <summary>Completes when the workers have made all that they were asked for. The game does not wait for it.</summary>
    public Task Loaded { get; private set; } = Task.CompletedTask;

    static bool IsHeard => FrameLoop.Use<SoundSystem>().IsHeard;

    /// <summary>Ask for the sound card first: where none is expected, nothing is synthesised.</summary>
    /// <param name="isNewcomer">He will hear the story's tune before the menu's.</param>
    public static GameAudio Build(bool isNewcomer = false)
    {
        var node = new Node("Audio");
        var manager = new AudioManager();
        var mixers = new GameMixers(manager);
        node.Attach(manager);
        var audio = node.Attach(new GameAudio(mixers, new Soundtrack(node.Attach<MusicManager>(), mixers.Music)));
        if (isNewcomer) audio.Soundtrack.ExpectStory();
        // Buttons can be pressed at once, and the tune is heard next: both are ready when the sound card comes late.
        if (FrameLoop.Use<SoundSystem>().IsExpected) audio.Load([.. ClipsOf(SoundShelf.OfMenus), audio.Soundtrack.Opening]);
        audio.LoadOnceHeard();
        return audio;
    }

    /// <summary>A sound of the interface. Without the game's audio, nothing happens.</summary>
    public static void Play(SoundPlan plan)
    {
        // A button and the pop-up that it opens or closes may both ask for the same sound.
        if (!Exists || Instance!.CueOf(plan) is not { } cue || cue.LastHeard == Time.RealNow) return;
        cue.NoteHeard(Time.RealNow);
        SFXSingletonPlayer.StaticPlay(cue, Instance.Mixers.Interface);
        Instance.Duck(plan.Class);
    }

    public Cue CueOf(SoundPlan plan) => cues.GetValueOrDefault(plan) ?? (cues[plan] = new Cue(plan));

    /// <summary>The music steps back for a sound. The deepest wish counts; they never add up.</summary>
    /// <param name="share">Less than 1 for what concerns the player less.</param>
    public void Duck(SoundClass rules, float share = 1)
    {
        var wish = rules.Duck * share;
        if (wish < wantedDuck) return;
        wantedDuck = wish;
        duckUntil = Time.RealNow + rules.DuckSeconds;
    }

    /// <summary>For what a loading screen waits for: it overtakes all else that is to be made.</summary>
    public static Task Await(AudioClip clip) => IsHeard ? clip.Prepare(isAwaited: true) : Task.CompletedTask;

    internal static void Prepare(params ReadOnlySpan<AudioClip> clips)
    {
        if (!IsHeard) return;
        foreach (var clip in clips) clip.Prepare();
    }

    // The sound card may come late.
    protected override void Step() => LoadOnceHeard();

    protected override void LateStep()
    {
        if (Time.RealNow > duckUntil) wantedDuck = 0;
        duck += (wantedDuck - duck) * (1 - MathF.Exp(-3 * Time.RealDelta / (wantedDuck > duck ? DuckInSeconds : DuckOutSeconds)));
        Mixers.Music.Trim = Decibel.ToGain(-duck);
    }

    protected override void OnEnable() => Button.AnyClicked += OnAnyClicked;
    protected override void OnDisable() => Button.AnyClicked -= OnAnyClicked;

    void LoadOnceHeard()
    {
        if (isLoading || !IsHeard) return;
        isLoading = true;
        Load([.. ClipsOf(SoundShelf.All), Soundtrack.AtHome]);
    }

    void Load(IEnumerable<AudioClip> clips) => Loaded = Task.WhenAll(clips.Select(clip => clip.Prepare()));

    static IEnumerable<AudioClip> ClipsOf(IEnumerable<SoundPlan> plans) => plans.SelectMany(plan => plan.Clips);

    static void OnAnyClicked(Button button) => Play(button.Sound ?? (button is Toggle ? MenuSounds.Select : MenuSounds.Click));
}
