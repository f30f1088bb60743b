namespace BV.UI;

/// <summary>The daily raid: its gate of the day, the player's best, and the rewards for the waves that he has reached today.</summary>
public sealed partial class Popup_DailyRaidCounter : RaidCounterPopup
{
    Routine? beginning;

    public Popup_DailyRaidCounter() => Build();

    protected override int GateIndex => DailyRaid.GetDailyRaidGateIndex(currentRaidCounter, ServerTime.Now());

    static BVCharacterController Profile => BVCharacterController.Instance;

    /// <summary>Counts down to midnight, when another gate takes its turn.</summary>
    /// <param name="caption">Before the time, where there is room for it.</param>
    public static CountdownChip ResetTimer(string caption = "") =>
        new(static () => DailyRaid.GetDailyResetTime(ServerTime.Now()) - ServerTime.Now()) { Caption = caption, InFull = true };

    public override void CompleteRefresh()
    {
        base.CompleteRefresh();
        allTimeBestText.Text = $"<color=yellow>All time best:</color> {BVCharacterController.GetAllTimeBestScoreForRaid(
            currentRaidRegion.raidRegionID, currentRaidCounter.raidCounterID, GateIndex)}";
        RefreshRewards();
    }

    protected override void Step()
    {
        base.Step();
        if (!Profile.HasTodaysRaidScores && beginning is not { IsDone: false }) beginning = StartRoutine(BeginDay());
    }

    /// <summary>Another gate, and nothing won there yet.</summary>
    IEnumerator BeginDay()
    {
        yield return Profile.FetchDailyRaidScores();
        yield return BVCharacterController.RefreshDailyRaidRewardsStates();
        if (!IsClosing) CompleteRefresh();
    }

    void RefreshRewards()
    {
        var solo = currentRaidGate.GetSoloRewardLadder();
        var group = currentRaidGate.GetGroupRewardLadder();
        if (solo is null && group is null)
        {
            EngineLog.Error("Popup_DailyRewardCounter tried to refresh rewards but no RewardLadder is set for the current RaidGate.");
            waveRewards.Clear();
            return;
        }
        int soloScore = Profile.SafeGetDailyRaidScore(currentRaidGate.soloRewardLadderID),
            groupScore = Profile.SafeGetDailyRaidScore(currentRaidGate.groupRewardLadderID), best = Math.Max(soloScore, groupScore);
        int waves = Math.Max(best, Math.Max(solo?.GetNbRewards() ?? 0, group?.GetNbRewards() ?? 0));
        waveRewards.Show(waves, wave => new WaveRewardParent(
            RewardOf(solo, wave, soloScore), RewardOf(group, wave, groupScore), wave, waveHasBeenCompleted: best >= wave));

        static WaveRewardParent.RewardUIData RewardOf(RewardLadder? ladder, int wave, int score) => new(
            ladder?.SafeGetRewardAt(wave) ?? Reward.Empty, ladder?.rewardLadderID ?? 0, wave, isLocked: wave > score,
            isDailyMaximum: wave + 1 == score);
    }
}
