/*
 * Shows the number of the wave during an endless raid, and a banner between two waves. Raid events
 * fade the whole display in and out, and each fight's start refreshes the number. Each fight's end
 * starts AfterCombatCoroutine, which announces the beaten wave and then the next one, unless
 * moveOutOfCombatPhaseStarted says that the heroes are leaving.
 */
namespace HUD;

/// <summary>The number of the wave, and between two waves a banner that names the one beaten and the one to come.</summary>
public sealed class UI_EndlessRaidProgression : HudWidget
{
    const float WaveCompletedTextDuration = 1.9f, DelayBetweenTexts = 0.2f, NextWaveTextDuration = 1;

    readonly Label currentWaveText = new("", Texts.LargeNumber), betweenWavesText = new("", Texts.LargeTitle);
    readonly AnnouncementBand betweenWavesParent = new(128);
    /// <summary>
    /// Keeps the event for the routine, which may be in the middle of a wait when the heroes set
    /// off.
    /// </summary>
    bool moveOutOfCombatPhaseStarted;

    /// <summary>The score counts a wave only after the end of its fight has been announced.</summary>
    static int Wave => Scheduler.RaidInstance!.GetCurrentScore() + 1;

    public void DisplayProgression(bool display)
    {
        rectTransform.FadeTo(display ? 1 : 0, 0.3f);
        // Puts the banner down as well, or it would come back with the next fade-in.
        if (!display) betweenWavesParent.Hide();
    }

    public void RefreshCurrentWaveText(int wave) => currentWaveText.Text = $"Current wave: <color=yellow>{wave}</color>";

    protected override void OnCreate()
    {
        var counter = new Image(Frames.Hollow).With(currentWaveText.Fill(24, 0, 24, 0));
        // Stays invisible until the raid starts.
        rectTransform.With(counter, betweenWavesParent.With(betweenWavesText)).Opacity = 0;
        Node.Attach(UI_RaidProgression.Placing(counter, 460));
    }

    protected override void OnEnable()
    {
        this.Listen(Events.raidStarted, () =>
        {
            RefreshCurrentWaveText(1);
            DisplayProgression(true);
        });
        this.Listen(Events.combatPhaseStarted, () => RefreshCurrentWaveText(Wave));
        this.Listen(Events.combatPhaseEnded, () => StartRoutine(AfterCombatCoroutine()));
        this.Listen(Events.moveOutOfCombatPhaseStarted, () => moveOutOfCombatPhaseStarted = true);
        this.Listen(Events.raidFinished, () => DisplayProgression(false));
        this.Listen(Events.raidFailed, () => DisplayProgression(false));
    }

    IEnumerator AfterCombatCoroutine()
    {
        // After a lost fight there is no completed wave to announce.
        if (Scheduler.RaidFailed) yield break;
        // Wave is read anew for each text. With a score of 4 this says "Wave 5 completed"; once
        // the score has become 5, the later text says "Wave 6 begins".
        Announce($"<color=red>Wave {Wave}</color> completed!");
        yield return Wait.Seconds(WaveCompletedTextDuration);
        betweenWavesParent.Hide();
        // The flag is tested again after this wait, because the heroes may set off during it. If
        // they already have, the pause is skipped.
        if (!moveOutOfCombatPhaseStarted) yield return Wait.Seconds(DelayBetweenTexts);

        // When the heroes move on, the next wave waits in another arena.
        if (moveOutOfCombatPhaseStarted)
        {
            // Used up here, so that the next wave's end starts with a clear flag.
            moveOutOfCombatPhaseStarted = false;
            yield break;
        }
        Announce($"<color=red>Wave {Wave}</color> begins...");
        yield return Wait.Seconds(NextWaveTextDuration);
        betweenWavesParent.Hide();
    }

    void Announce(string text)
    {
        betweenWavesText.Text = text;
        betweenWavesParent.Show();
    }
}
