/*
 * Adds a portrait, tapping and resizing to UI_Lifebar for use in a strip. Focus and expansion both
 * write the same scale, so whichever was called last wins. The owner of the strip has to call
 * SetCanvasGroupAlpha() as the bar moves, since nothing here repeats it.
 */
namespace HUD;

/// <summary>
/// A life bar with a portrait, for a strip of targets: it grows in the focus, fades towards the window's edges, and aims when tapped.
/// </summary>
public sealed class UI_CarouselLifebar : UI_Lifebar
{
    const float LifebarWidth = 200, FocusLifebarWidth = 300, LifebarScale = .5f, UnfocusedScale = .6f, FocusLifebarScale = .8f, Height = 48;

    readonly Button characterIcon = new Button().At(Point.Top, 0, 200, 160, 160);

    public static float GetLifebarScale() => LifebarScale;
    public static float GetFocusLifebarScale() => FocusLifebarScale;
    public static Rect RectTransformToScreenSpace(RectNode rect) =>
        new(new(rect.Position.X, Screen.Height - rect.Position.Y), rect.ScreenRect.Size);

    public float GetCurrentScale() => rectTransform.Scale.X;

    public override void Initialize(Character character)
    {
        base.Initialize(character);
        characterIcon.Picture = HudTheme.PortraitOf(character);
    }

    /// <summary>
    /// Doesn't call the base method: isFocus keeps its value, and opacity is left to the fading at
    /// the edges.
    /// </summary>
    public override void SetFocus(bool focus)
    {
        ShowName(focus);
        rectTransform.Scale = new(focus ? FocusLifebarScale : UnfocusedScale);
    }

    public void ShowName(bool show) => characterName.Active = show;

    public void ExpandLifebar(bool expand) => ExpandLifebar(expand ? 1 : 0);

    public void ExpandLifebar(float lerp)
    {
        // Halfway, at .5, the scale is .65 and the width 250; values outside 0 to 1 are held at
        // the ends.
        lerp = Math.Clamp(lerp, 0, 1);
        rectTransform.Scale = new(float.Lerp(LifebarScale, FocusLifebarScale, lerp));
        rectTransform.SetWidth(float.Lerp(LifebarWidth, FocusLifebarWidth, lerp));
    }

    /// <summary>Fades out over its own width at either edge.</summary>
    public void SetCanvasGroupAlpha()
    {
        var area = RectTransformToScreenSpace(rectTransform);
        // With a width of 100, a left distance of 150 gives 50 and thus half opacity; 100 or less
        // gives 0.
        float toEdge = MathF.Min(area.Min.X, Screen.Width - area.Min.X) - area.Width;
        SetCanvasGroupAlpha(Math.Clamp(toEdge / area.Width, 0, 1));
    }

    /// <summary>
    /// Needs Initialize first, for myCharacter; without a Player instance a tap does nothing.
    /// </summary>
    public void OnButtonClick() => Player.Instance?.PlayerClickedOnCharacter(myCharacter!);

    protected override void OnCreate()
    {
        rectTransform.SizeDelta = new(LifebarWidth, Height);
        rectTransform.With(new Button(null, OnButtonClick), characterIcon);
        characterIcon.Clicked += OnButtonClick;
        base.OnCreate();
    }
}
