namespace HUD;

/// <summary>Lies over the spells while the hero is stunned, and counts the seconds down.</summary>
public sealed class UI_DisableEffect : HudWidget
{
    const float TextShakeDuration = 0.4f, TextShakeStrength = 3, CloseDuration = 0.2f;

    readonly Image fillImage = new(HudPictures.Ring) { FillMode = FillMode.RadialBack, Tint = Theme.Sun };
    readonly Counter secondsText = new(Texts.SmallHit);
    readonly Row content = new(18);
    Countdown countdown;
    bool open;

    /// <summary>Replaces a countdown that is running or just closing.</summary>
    public void Initialize(float duration)
    {
        Node.Active = true;
        open = true;
        countdown = new(ViewTime, duration);
        rectTransform.Scale = new(1.4f);
        rectTransform.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
        rectTransform.FadeTo(1, 0.1f);
        content.Shake(TextShakeDuration, TextShakeStrength, fadesOut: false).Looped();
    }

    public void Close()
    {
        open = false;
        fillImage.FillAmount = 0;
        content.KillTweens();
        rectTransform.FadeTo(0, CloseDuration).Then(() => Node.Active = false);
    }

    protected override void OnCreate() => rectTransform.With(new Image(HudPictures.Band).Fill(-400, 0, -400, 0), content.With(
        Widgets.Icon("effect-stun", 84),
        new Label("Stunned!", Texts.LargeTitle),
        new Image(HudPictures.Token(Theme.Night)).Sized(96, 96).With(fillImage.Fill(3), secondsText)));

    protected override void Step()
    {
        if (!open) return;
        fillImage.FillAmount = countdown.ShareLeft(ViewTime);
        if (fillImage.FillAmount == 0) Close();
        else secondsText.Set((int)countdown.SecondsLeft(ViewTime) + 1);
    }
}
