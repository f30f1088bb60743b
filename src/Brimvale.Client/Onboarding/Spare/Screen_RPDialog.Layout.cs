namespace Brimvale.Client.Onboarding;

public sealed partial class Screen_RPDialog
{
    const float FrameWidth = 1040, FrameHeight = 430, FrameY = 60, TextShift = 180, CharacterShift = -330, CharacterY = 5;
    const float Border = 40, CharacterRoom = 420, CharacterWidth = 500, CharacterHeight = 620, SlideSeconds = 0.35f;

    readonly Canvas screen = new(nameof(Screen_RPDialog)) { Order = OnBoardingManager.BelowPopups, Opacity = 0 };
    readonly Image background = new Image(Backdrops.Valley) { Active = false }.FillWindow();
    readonly RectNode frameRect, textRect = new(), characterImageRect = new();
    readonly Label tmpText = Kit.Paragraph("", Texts.Body, Align.Left);
    readonly Image dotImage = new(Mounts.Disc), frameInfoImage = new(Fittings.Chip), infoImage = new();
    readonly Label infoImageTitle = new("", Texts.Title);
    readonly RectTransformReference frameRectReference;
    Tween? motion;

    public Screen_RPDialog()
    {
        tmpText.VerticalAlign = 1;
        frameRectReference = frameInfoImage.Attach(new RectTransformReference(infoImage) { copySize = true, sizeOffset = new(Gap.Usual) });
        frameRect = new Image(Frames.Plate).At(Point.Bottom, 0, FrameY, FrameWidth, FrameHeight).With(
            characterImageRect, textRect.With(tmpText), dotImage.At(Point.BottomRight, -Border, Border, 30, 30));
        screen.With(
            background,
            new RectNode { AnchorMin = new(0, 0.35f) }.With(
                frameInfoImage.Sized(0, 0).With(infoImageTitle.Strip(Point.Top, 80, 90)), infoImage.Sized(0, 0)),
            frameRect,
            new Button(null, TapScreen) { Name = "Tap", PressedScale = 1 }.FillWindow());
    }

    /// <summary>Ready to be initialised, on that canvas.</summary>
    public Screen_RPDialog On(Canvas canvas) => canvas.Add(screen).Attach(this);

    void PlaceAt(int side)
    {
        textRect.Centered(Point.Center, side * TextShift, 0, FrameWidth - 2 * Border - CharacterRoom, FrameHeight - 2 * Border);
        characterImageRect.At(Point.Bottom, side * CharacterShift, CharacterY, CharacterWidth, CharacterHeight);
    }

    /// <summary>In, or out again.</summary>
    Tween Slide(bool comes) => motion = Tween.Run(this, nameof(motion), SlideSeconds, t =>
    {
        var shown = comes ? t : 1 - t;
        screen.Opacity = shown;
        frameRect.AnchoredPosition = new(0, float.Lerp(-FrameHeight / 2, FrameY + FrameHeight / 2, shown));
    });
}
