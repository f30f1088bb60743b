namespace HUD;

/// <summary>How long the raid has lasted: bright in a fight, dim while the heroes prepare.</summary>
public sealed partial class UI_RaidTimer : HudWidget
{
    const float DisabledAlpha = 0.7f, FadeDuration = 0.3f;

    readonly Counter timerText = new(Texts.LargeNumber);
    float startTime;
    bool running;

    public int Seconds { get; private set; }

    protected override void OnCreate()
    {
        rectTransform.At(Point.TopLeft, 18, -24, 200, 76).With(
            new Image(Frames.Hollow).Fill(14, 6, 0, 6), new Image(Icons.Get("clock")).At(Point.Left, 0, 0, 72, 72),
            timerText.Fill(68, 0, 12, 0));
        Show(0);
    }

    protected override void OnEnable()
    {
        if (InOnBoarding)
        {
            Node.Active = false;
            return;
        }
        running = false;
        rectTransform.Opacity = DisabledAlpha;
        this.Listen(Events.raidStarted, () =>
        {
            startTime = ViewTime;
            running = true;
            rectTransform.FadeTo(1, FadeDuration);
        });
        this.Listen(Events.raidFinished, () => running = false);
        this.Listen(Events.raidFailed, () => running = false);
        this.Listen(Events.onClientDisconnected, () => running = false);
        this.Listen(Events.preparationPhaseStarted, () => rectTransform.FadeTo(DisabledAlpha, FadeDuration));
        this.Listen(Events.combatPhaseStarted, () => rectTransform.FadeTo(1, FadeDuration));
    }

    protected override void Step()
    {
        if (running) Show(Math.Max(0, (int)(ViewTime - startTime)));
    }

    void Show(int seconds)
    {
        Seconds = seconds;
        timerText.Set($"{seconds / 60}:{seconds % 60:00}");
    }
}
