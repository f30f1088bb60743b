using BV.UI;

namespace Brimvale.Client.Onboarding;

/// <summary>One page of a dialogue.</summary>
/// <param name="text">Rich text; what is highlighted stands in <see cref="Screen_RPDialog.textColorTag"/>.</param>
public sealed record InfoDisplay(string text)
{
    public Picture? infoImage { get; init; }
    public string infoImageTitle { get; init; } = "";
    public Color infoImageFrameColor { get; init; } = Color.White;

    /// <summary>null: the speaker's usual one.</summary>
    public FacialExpressionScriptable? characterFacialExpression { get; init; }
}

/// <summary>
/// Somebody speaks, page by page, and his words type themselves. A tap completes a page, the next one leads on, and after the last
/// page it leads out.
/// </summary>
public sealed partial class Screen_RPDialog : BaseScreen
{
    public const string textColorTag = "<color=#34ade0>", endTextColorTag = "</color>";

    const float PictureQuarterSeconds = 0.125f, DotBeat = 6;

    enum State { WaitingForFirstPage, ShowingPages, Closing }

    IReadOnlyList<InfoDisplay> infoDisplays = [];
    CharacterAppearanceSetup? characterSetup;
    Scene3D_RPDialog? insScene3D;
    State screenState;
    int textCount;
    bool initialized, closingScreen;
    Routine? openingWait, pictureTransition;
    Tween? typing;

    /// <summary>What <see cref="SelfInitScreen"/> shows.</summary>
    public required IReadOnlyList<InfoDisplay> Pages { get; init; }
    public required CharacterAppearanceSetup Speaker { get; init; }

    /// <summary>Negative: the text stands at the left and the speaker at the right; otherwise the other way round.</summary>
    public int textSide { get; init; } = -1;
    public int lettersPerSecond { get; init; } = 50;

    /// <summary>Seconds.</summary>
    public float delayBeforeFirstText { get; init; } = 0.5f;

    /// <summary>Whether a tap may complete a page that is still typing.</summary>
    public bool isSkippable { get; init; } = true;

    InfoDisplay Page => infoDisplays[textCount];
    bool IsLastPage => textCount + 1 >= infoDisplays.Count;

    public void SelfInitScreen() => InitScreen(Pages, textSide, Speaker, background.Active, characterLooksAtCamera: true);

    public void InitScreen(
        IReadOnlyList<InfoDisplay> infoDisplays, int textSide, CharacterAppearanceSetup characterSetup, bool showBackground,
        bool characterLooksAtCamera)
    {
        this.infoDisplays = [.. infoDisplays];
        this.characterSetup = characterSetup;
        background.Active = showBackground;
        var side = textSide < 0 ? -1 : 1;
        PlaceAt(side);
        if (insScene3D is null)
        {
            insScene3D = Scene3D_RPDialog.Create(UI_FTUE.Instance?.ftueRootObject ?? Node);
            characterImageRect.Add(insScene3D.View());
        }
        insScene3D.SetupCharacter(characterSetup);
        insScene3D.SetCharacterOrientation(side);
        if (characterLooksAtCamera) insScene3D.SetCharacterEyesFocusOnCamera();

        tmpText.Text = "";
        infoImage.Picture = null;
        dotImage.Active = false;
        infoImage.Opacity = 0;
        frameInfoImage.Opacity = 0;
        SetScreenState(State.WaitingForFirstPage);
        textCount = 0;
        initialized = true;
        Slide(comes: true);
        this.StopAndStartCoroutine(ref openingWait, WaitForFirstPage());
    }

    public void TapScreen()
    {
        if (!initialized) return;
        if (screenState == State.Closing) CloseScreen();
        else if (screenState == State.WaitingForFirstPage)
        {
            this.DestroyCoroutine(ref openingWait);
            motion?.Complete();
            SetScreenState(State.ShowingPages);
        }
        else if (typing is { IsRunning: true })
        {
            if (!isSkippable) return;
            typing.Complete();
            if (pictureTransition is { IsDone: false }) SkipInfoImageDisplay();
        }
        else if (IsLastPage)
        {
            SetScreenState(State.Closing);
            Slide(comes: false).Then(CloseScreen);
        }
        else
        {
            textCount++;
            PlayAnims();
        }
    }

    /// <summary>A second call does nothing.</summary>
    public override void CloseScreen()
    {
        if (closingScreen) return;
        closingScreen = true;
        base.CloseScreen();
        insScene3D?.Node.Destroy();
        Node.Destroy();
    }

    protected override void Step() => dotImage.Opacity = (MathF.Cos(DotBeat * Time.Now) + 1) / 2 + 0.2f;

    protected override void OnDestroy() => CloseScreen();

    IEnumerator WaitForFirstPage()
    {
        yield return Wait.Seconds(delayBeforeFirstText);
        SetScreenState(State.ShowingPages);
    }

    void SetScreenState(State state)
    {
        screenState = state;
        if (state == State.ShowingPages) PlayAnims();
    }

    void PlayAnims()
    {
        PlayTextAnim();
        PlayInfoImageAnim();
        var expression = Page.characterFacialExpression ?? characterSetup!.facialExpression;
        if (insScene3D!.GetCharacterFacialExpression() != expression) insScene3D.SetCharacterFacialExpression(expression);
    }

    /// <summary>Every letter has its final place from the start, so no line moves.</summary>
    void PlayTextAnim()
    {
        tmpText.Text = Page.text;
        tmpText.VisibleCharacters = 0;
        dotImage.Active = false;
        insScene3D!.SetCharacterSpeaking(true);
        var length = tmpText.CharacterCount;
        typing = Tween.Run(this, nameof(typing), length / (float)lettersPerSecond, t => tmpText.VisibleCharacters = (int)(t * length))
            .Eased(Ease.Linear).Then(() =>
            {
                tmpText.VisibleCharacters = int.MaxValue;
                dotImage.Active = true;
                dotImage.Tint = IsLastPage ? Theme.Good : Color.White;
                insScene3D.SetCharacterSpeaking(false);
            });
    }

    void PlayInfoImageAnim() => this.StopAndStartCoroutine(ref pictureTransition, DisplayInfoImage());

    /// <summary>The picture goes before its frame, and comes after it.</summary>
    IEnumerator DisplayInfoImage()
    {
        if (infoImage.Picture is not null)
        {
            yield return infoImage.FadeTo(0, PictureQuarterSeconds);
            yield return frameInfoImage.FadeTo(0, PictureQuarterSeconds);
        }
        SetNewInfoImage();
        if (Page.infoImage is null) yield break;
        yield return frameInfoImage.FadeTo(1, PictureQuarterSeconds);
        yield return infoImage.FadeTo(1, PictureQuarterSeconds);
    }

    void SkipInfoImageDisplay()
    {
        this.DestroyCoroutine(ref pictureTransition);
        infoImage.KillTweens();
        frameInfoImage.KillTweens();
        SetNewInfoImage();
        infoImage.Opacity = frameInfoImage.Opacity = Page.infoImage is null ? 0 : 1;
    }

    void SetNewInfoImage()
    {
        infoImage.Picture = Page.infoImage;
        infoImage.SetNativeSize();
        frameRectReference.AdaptRectTransform();
        frameInfoImage.Tint = Page.infoImageFrameColor;
        infoImageTitle.Text = Page.infoImageTitle;
    }
}
