using Brimvale.Art.Sounds;

namespace HUD;

/// <summary>
/// The seconds left for potions. The first number also stands for the odd part of a second, so that 0 comes exactly at the end.
/// </summary>
public sealed class UI_PreparationPhasePanel_Timer : HudWidget
{
    const int TickingSeconds = 3;

    readonly Label timer = new("", Texts.LargeNumber, Align.Left);
    Countdown countdown;
    int shown;

    public void Init(float preparationPhaseDelay)
    {
        countdown = new(ViewTime, preparationPhaseDelay);
        SetTimerWhite();
        SetRemainingTime(Math.Max(0, (int)preparationPhaseDelay));
    }

    public void SetRemainingTime(int time) => timer.Text = $"{shown = time}<size=80%>s";
    public void SetTimerWhite() => timer.Tint = Color.White;
    public void SetTimerRed() => timer.Tint = Theme.Bad;

    protected override void OnCreate() => rectTransform.Add(timer);

    protected override void Step()
    {
        int seconds = (int)MathF.Ceiling(countdown.SecondsLeft(ViewTime));
        if (seconds >= shown) return;
        SetRemainingTime(seconds);
        if (seconds is > 0 and <= TickingSeconds && IsPreparing) GameAudio.Play(MenuSounds.Tick);
        timer.PunchScale(0.15f, 0.2f, elasticity: 0);
    }
}
