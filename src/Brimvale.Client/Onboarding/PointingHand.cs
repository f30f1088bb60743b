namespace Brimvale.Client.Onboarding;

/// <summary>A gloved hand that taps where the player should. It comes from the side where the window has room.</summary>
public sealed class PointingHand : RectNode
{
    const float Side = 220, TapSeconds = 1.1f, Reach = 60, Lean = 24;

    /// <summary>The tip of the finger in the picture, as a share of its sides.</summary>
    static readonly Vector2 Fingertip = new(0.44f, 0.94f);

    readonly Image hand = Widgets.Icon("pointing-hand", Side);
    readonly Image ripple = new Image(HudPictures.Ring) { Tint = Theme.Sun }.Sized(Side, Side);
    Func<RectNode?>? control;
    float startsAt;

    public PointingHand() : base(nameof(PointingHand))
    {
        Touchable = false;
        hand.Pivot = Fingertip;
        this.Sized(0, 0).With(ripple, hand);
        StopAnimation();
    }

    public void PlayAnimation(Func<RectNode?> control) => PlayAnimationWithDelay(control, 0);

    /// <summary>A start that is still pending gives way to this one.</summary>
    public void PlayAnimationWithDelay(Func<RectNode?> control, float delay)
    {
        this.control = control;
        startsAt = Time.Now + delay;
        Opacity = 0;
    }

    public void StopAnimation()
    {
        control = null;
        Opacity = 0;
    }

    protected override void Step(float realSeconds)
    {
        if (Time.Now < startsAt || control?.Invoke() is not { } target || !target.Exists())
        {
            Opacity = 0;
            return;
        }
        var place = target.ScreenRect;
        var unit = UiScale.Factor;
        // What is wide has words above and below it, so there the hand comes from its right end.
        if (place.Width > 2 * place.Height && Screen.Width - place.Max.X > Side * unit)
        {
            Position = place.At(Point.Right) - new Vector2(Side / 4 * unit, 0);
            hand.Rotation = -80;
        }
        else
        {
            bool fromAbove = place.Center.Y < Screen.Height / 2f, fromLeft = place.Center.X > Screen.Width * 0.6f;
            Position = place.Center;
            hand.Rotation = (fromAbove ? 180 : 0) + (fromLeft == fromAbove ? -Lean : Lean);
        }

        float beat = (Time.Now - startsAt) / TapSeconds % 1, away = MathF.Pow(MathF.Abs(MathF.Cos(beat * MathF.PI)), 2);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(hand.Rotation));
        hand.AnchoredPosition = -Reach * away * new Vector2(sin, cos);
        ripple.Scale = new(2 * beat - 0.6f);
        ripple.Opacity = beat > 0.5f ? 2 * (1 - beat) : 0;
        Opacity = Math.Min(1, (Time.Now - startsAt) * 4);
    }
}
