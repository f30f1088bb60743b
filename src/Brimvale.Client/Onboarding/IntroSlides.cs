/*
 * Tells the opening story as a row of slides, each with a text, an answer and perhaps a voice.
 * Initialize builds the slides hidden, shows the first and starts the tune; Ready then tells when
 * both can be presented, and StartIntroSlides runs through them. IsCompleted is set by
 * ForceCompletion, either after the last slide or when it is called from outside.
 */
using Brimvale.Art.Dioramas;
using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Client.Onboarding;

/// <summary>The story that the tutorial begins with.</summary>
public sealed class IntroSlides : Component
{
    /// <summary>
    /// Matched to Story.Scenes by index, so there must be an entry for each scene: a fifth scene
    /// would make Initialize throw.
    /// </summary>
    static readonly (string Text, string Answer, SoundPlan? Voice)[] Tale =
    [
        ("Brimvale is a small valley with a large pantry. Everybody is invited.", "How nice!", null),
        ("The goblins were not. They came anyway, and they brought friends.", "The cheek!", SoundShelf.Monster("goblin")?.Arrival),
        ("Now their king has breakfast all day long. It is your breakfast.", "Unheard of!", SoundShelf.Monster("jungle-king")?.Arrival),
        ("A knight, a wizard and a cook would like a word with him.", "Let's go!", SoundShelf.Hero(career: 0, woman: false).Cheer),
    ];

    readonly Canvas canvas = new(nameof(IntroSlides)) { Order = OnBoardingManager.BelowPopups };
    readonly List<SlideImage> slideImages = [];

    public bool IsCompleted { get; private set; }

    /// <summary>Completes when the first picture can be seen and the tune be heard.</summary>
    public Task Ready { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// To be called once, before StartIntroSlides: slides are appended, and without any the story
    /// would complete at once.
    /// </summary>
    public void Initialize()
    {
        IsCompleted = false;
        canvas.Add(new Image(Picture.Solid) { Tint = Theme.Ink }.FillWindow());
        foreach (var (index, scene) in Story.Scenes.Index())
        {
            var (text, answer, voice) = Tale[index];
            var voiceOver = voice is null ? null : GameAudio.Instance?.CueOf(voice);
            slideImages.Add(canvas.Add(new SlideImage(scene, text, answer) { voiceOver = voiceOver }.Hidden()));
        }
        slideImages[0].Active = true;
        Ready = Story.Scenes[0].Prepare();
        // Without audio, Ready waits for the picture alone.
        if (GameAudio.Instance is not { } audio) return;
        var tune = audio.Soundtrack.TakeStory();
        Ready = Task.WhenAll(Ready, GameAudio.Await(tune.main));
        MusicManager.Instance?.Play(tune, crossFade: true);
    }

    public void StartIntroSlides() => StartRoutine(Showing());

    /// <summary>The picture that is shown stays until the curtain has fallen over it.</summary>
    public void ForceCompletion()
    {
        IsCompleted = true;
        canvas.Touchable = false;
        MusicManager.Instance?.Stop(fadeOut: true);
    }

    protected override void OnCreate() => Node.Add(canvas);

    IEnumerator Showing()
    {
        SlideImage? before = null;
        foreach (var (index, slide) in slideImages.Index())
        {
            slide.Active = true;
            // Started without being awaited; the loop below watches IsCompleted instead. The slide
            // gets its predecessor, which has not been hidden here, and null for the first.
            StartRoutine(slide.StartSlide(before));
            while (!slide.IsCompleted) yield return null;
            before = slide;
            SingletonBVAPI.Events.onFTUEStep.Invoke($"slide_{index}");
        }
        ForceCompletion();
    }
}
