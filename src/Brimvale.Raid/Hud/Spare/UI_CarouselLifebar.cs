namespace HUD.Spare;

/// <summary>A life bar under a portrait, for a strip of targets: it grows in the focus, and aims when tapped.</summary>
public sealed class UI_CarouselLifebar : UI_Lifebar
{
    const float LifebarWidth = 200, FocusLifebarWidth = 300, LifebarScale = 0.6f, FocusLifebarScale = 0.8f, ExpandDuration = 0.3f;
    const float Height = 46, IconSide = 190;

    /// <summary>From the middle of its strip, to leave room for the portrait.</summary>
    public const float Lowering = -64;

    readonly Portrait characterIcon = new Portrait().Centered(Point.Top, 0, IconSide / 2 - 4, IconSide, IconSide);
    float expansion;

    public static UI_CarouselLifebar AddTo(RectNode strip) =>
        strip.Add(new RectNode().Centered(Point.Left, 0, Lowering, LifebarWidth, Height)).Attach<UI_CarouselLifebar>();

    public override void Initialize(Character character)
    {
        base.Initialize(character);
        characterIcon.Show(character);
    }

    public override void SetFocus(bool focus)
    {
        base.SetFocus(focus);
        characterName.Active = focus;
        float from = expansion;
        Tween.Run(rectTransform, nameof(ExpandLifebar), ExpandDuration, t => ExpandLifebar(float.Lerp(from, focus ? 1 : 0, t)));
    }

    public void ExpandLifebar(float lerp)
    {
        expansion = lerp;
        rectTransform.Scale = new(float.Lerp(LifebarScale, FocusLifebarScale, lerp));
        rectTransform.SetWidth(float.Lerp(LifebarWidth, FocusLifebarWidth, lerp));
    }

    /// <summary>Fades out over its own width at either side of the window.</summary>
    public override void SetLifebarTransparency()
    {
        var area = rectTransform.ScreenRect;
        rectTransform.Opacity = Math.Clamp(MathF.Min(area.Min.X, Screen.Width - area.Max.X) / area.Width, 0, 1);
    }

    public void OnButtonClick() => Player.Instance!.PlayerClickedOnCharacter(myCharacter!);

    protected override void OnCreate()
    {
        rectTransform.With(characterIcon, new Button(null, OnButtonClick) { Moving = characterIcon }.Fill(0, -IconSide, 0, 0));
        base.OnCreate();
        levelBackground.Scale = new(1.25f);
        levelBackground.AnchoredPosition = Vector2.Zero;
        characterName.Centered(Point.Bottom, 0, -26, 400, 50).Style = Texts.Heading;
    }

    protected override void LateStep()
    {
        base.LateStep();
        SetLifebarTransparency();
    }
}
