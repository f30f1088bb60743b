/*
 * Shows a band that counts a timed preparation down and ends with a short "GO!". The start of a
 * phase launches one routine, which updates the number once per frame until the time is up or the
 * preparation is over. The routine is kept in a field, so that a new phase replaces a countdown
 * still running.
 */
namespace HUD;

/// <summary>Counts a timed preparation down to the next fight.</summary>
public sealed class UI_AdditionalInfos : HudWidget
{
    const string NextCombatTextContent = "Next Fight", NextBossTextContent = "Boss Fight", Go = "GO!";
    const float GoDuration = 1;

    /// <summary>From here on each second is felt.</summary>
    const int LastSeconds = 3;

    static readonly TextStyle NormalStyle = Texts.LargeTitle,
        BossStyle = NormalStyle with { Color = Theme.Sun, Foot = Theme.Danger.Base };

    readonly AnnouncementBand nextCombatParent = new(128);
    readonly Label nextCombatText = new("", NormalStyle);
    readonly Counter nextCombatTimeText = new Counter(Texts.Hit) { MinSize = new(110, 0) };
    Routine? preparationPhaseCoroutine;

    protected override void OnCreate() => rectTransform.Add(nextCombatParent).Add(new Row(60)).With(nextCombatText, nextCombatTimeText);

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, nextCombatParent.Hide);
        this.Listen(Events.preparationPhaseStarted, OnPreparationPhaseStarted);
        this.Listen(Events.onClientDisconnected, StopAllRoutines);
    }

    void OnPreparationPhaseStarted(IPreparationPhase phase)
    {
        // An untimed phase has nothing to count, so the band stays as it is.
        if (!phase.HasTimeLimit()) return;
        // Without a raid or an upcoming area this is false, and the ordinary title is used.
        bool bossFight = Scheduler.RaidInstance?.GetUpcomingCombatArea()?.IsBossCombatArea() == true;
        this.StopAndStartCoroutine(ref preparationPhaseCoroutine, PreparationPhaseCoroutine(phase.GetMaximumPhaseDuration(), bossFight));
    }

    /// <summary>
    /// The duration comes in milliseconds.
    /// </summary>
    IEnumerator PreparationPhaseCoroutine(int phaseDuration, bool bossFight)
    {
        (nextCombatText.Text, nextCombatText.Style) = bossFight ? (NextBossTextContent, BossStyle) : (NextCombatTextContent, NormalStyle);
        nextCombatTimeText.Tint = bossFight ? Theme.Danger.Light : Color.White;
        nextCombatParent.Show();

        var countdown = new Countdown(ViewTime, phaseDuration / 1000f);
        // Differs from any number of seconds left, so a phase that starts with 3 seconds or fewer
        // punches at once.
        int shown = -1;
        do
        {
            // The cast cuts the fraction off: 2.9 shows 2, and the last second shows 0 until "GO!"
            // takes its place.
            int seconds = (int)countdown.SecondsLeft(ViewTime);
            if (seconds != shown && seconds <= LastSeconds) nextCombatTimeText.PunchScale(0.3f, 0.25f, elasticity: 0);
            nextCombatTimeText.Set(shown = seconds);
            yield return null;
        }
        while (IsPreparing && countdown.SecondsLeft(ViewTime) > 0);

        // Reached on both ways out of the loop, so a preparation that ends early jumps from, say,
        // 12 straight to "GO!".
        nextCombatTimeText.Set(Go);
        nextCombatTimeText.Tint = Theme.Good;
        nextCombatTimeText.PunchScale(0.25f, 0.3f, elasticity: 0);
        yield return Wait.Seconds(GoDuration);
        nextCombatParent.Hide();
    }
}
