using Brimvale.Art.Dioramas;

namespace Brimvale.Client.Onboarding;

/// <summary>One picture of the story: it plays, then its text fades in, then the button that leads on.</summary>
public sealed class SlideImage : RectNode
{
    const float DelayBeforeTextAppearance = 1, TextFadeInDuration = 1, DelayBeforeButtonAppearance = 2;
    const float PictureFadeIn = 0.6f, ApproachSeconds = 14, Approach = 0.08f, PaperWidth = 1040;

    readonly Story scene;
    readonly Column paper;
    readonly Button buttonContinue;

    public SlideImage(Story scene, string text, string answer) : base(nameof(SlideImage))
    {
        this.scene = scene;
        buttonContinue = Kit.Button(answer, Theme.Go, OnButtonContinueClicked, size: ButtonSize.Large).Sized(520, (int)ButtonSize.Large);
        paper = new Column(Gap.Usual) { Padding = new(2 * Gap.Group, 2 * Gap.Group), Fit = Fit.Height }.On(Frames.Parchment).With(
            Kit.Paragraph(text, Texts.PaperHeading), new RectNode().Sized(520, (int)ButtonSize.Large).With(buttonContinue));
        paper.AnchorMin = Point.Bottom;
        paper.AnchorMax = Point.Bottom;
        paper.Pivot = Point.Bottom;
        paper.AnchoredPosition = new(0, Gap.Group);
        paper.SizeDelta = new(PaperWidth, 0);
        Add(paper);
        Initialize();
    }

    /// <summary>Comes with the text. Null: it is told by the text alone.</summary>
    public SFX? voiceOver { get; init; }

    /// <summary>The player has seen enough.</summary>
    public bool IsCompleted { get; private set; }

    public void Initialize()
    {
        IsCompleted = false;
        paper.Opacity = 0;
        buttonContinue.Active = false;
    }

    /// <param name="before">Stays until this one has faded in over it.</param>
    public IEnumerator StartSlide(SlideImage? before)
    {
        yield return scene.Prepare();
        var picture = Add(scene.Play().FillWindow());
        picture.Opacity = 0;
        picture.SiblingIndex = 0;
        picture.FadeTo(1, PictureFadeIn).Then(() => before?.Destroy());
        Tween.Run(picture, nameof(picture.Scale), ApproachSeconds, t => picture.Scale = new(1 + Approach * t)).Eased(Ease.OutQuad);
        paper.FadeTo(1, TextFadeInDuration).After(DelayBeforeTextAppearance);
        yield return Wait.Seconds(DelayBeforeTextAppearance);
        if (voiceOver is not null) SFXSingletonPlayer.StaticPlayNoOverlap(voiceOver, GameAudio.Instance?.Mixers.Interface);
        yield return Wait.Seconds(DelayBeforeButtonAppearance - DelayBeforeTextAppearance);
        buttonContinue.Active = true;
        buttonContinue.PunchScale(0.12f, 0.3f);
    }

    void OnButtonContinueClicked()
    {
        IsCompleted = true;
        SFXSingletonPlayer.StaticStop(voiceOver);
        paper.FadeTo(0, PictureFadeIn / 2);
        paper.Touchable = false;
    }
}
