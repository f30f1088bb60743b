namespace BV.UI;

/// <summary>A choice among all raids of a region. It stays open behind the search: the player may be asked first, and decline.</summary>
public abstract class RegionRaidPopup : RaidCounterPopup
{
    const float LockedSeconds = 0.25f, HeadHeight = 220;

    readonly GateRewards rewards = new() { ShowsDrawChances = false };

    protected RegionRaidPopup() : base("Go!", "Choose!") { }

    public override void CompleteRefresh()
    {
        base.CompleteRefresh();
        rewards.DisplayLootContent(currentRaidGate);
    }

    /// <param name="lists">What there is to choose from.</param>
    protected void Build(params ReadOnlySpan<RectNode> lists) =>
        frame.Body.With(Head(HeadHeight)).With(lists).With(GateTexts(), rewards);

    protected override void OnGateChosen(MatchMakingParamsDTO raid)
    {
        Announce(raid);
        StartRoutine(Unlock());

        IEnumerator Unlock()
        {
            yield return Wait.Seconds(LockedSeconds);
            RefreshConfirmButton();
        }
    }

    protected virtual void Announce(MatchMakingParamsDTO raid) => SingletonBVAPI.Events.matchMakingParamsSelected.Invoke(raid);
}
