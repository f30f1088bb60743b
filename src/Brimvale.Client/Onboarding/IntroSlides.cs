using Brimvale.Art.Dioramas;
using Brimvale.Art.Music;

namespace Brimvale.Client.Onboarding;

/// <summary>The story that the tutorial begins with.</summary>
public sealed class IntroSlides : Component
{
    static readonly (string Text, string Answer)[] Tale =
    [
        ("Brimvale is a small valley with a large pantry. Everybody is invited.", "How nice!"),
        ("The goblins were not. They came anyway, and they brought friends.", "The cheek!"),
        ("Now their king has breakfast all day long. It is your breakfast.", "Unheard of!"),
        ("A knight, a wizard and a cook would like a word with him.", "Let's go!"),
    ];

    readonly Canvas canvas = new(nameof(IntroSlides)) { Order = OnBoardingManager.BelowPopups };
    readonly List<SlideImage> slideImages = [];

    public bool IsCompleted { get; private set; }

    public void Initialize()
    {
        IsCompleted = false;
        canvas.Add(new Image(Picture.Solid) { Tint = Theme.Ink }.FillWindow());
        foreach (var (index, scene) in Story.Scenes.Index())
            slideImages.Add(canvas.Add(new SlideImage(scene, Tale[index].Text, Tale[index].Answer).Hidden()));
        slideImages[0].Active = true;
        if (GameAudio.Instance is { } audio)
            MusicManager.Instance?.Play(new Music("StoryMusic", MusicShelf.Recording("story"), audio.Mixers.Music), crossFade: true);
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
            StartRoutine(slide.StartSlide(before));
            while (!slide.IsCompleted) yield return null;
            before = slide;
            SingletonBVAPI.Events.onFTUEStep.Invoke($"slide_{index}");
        }
        ForceCompletion();
    }
}
