namespace BV.UI;

/// <summary>A raid with fixed gates: the player picks one of those that are open to him, and sees what its chest can hold.</summary>
public sealed partial class Popup_BaseRaidCounter : RaidCounterPopup
{
    int nbUnlockedGates;

    public Popup_BaseRaidCounter() => Build();

    SavedInt currentRaidGateIndex { get => field ?? throw NotInitialized(); set; }

    protected override int GateIndex => currentRaidGateIndex;

    public override void CompleteRefresh()
    {
        base.CompleteRefresh();
        rewards.DisplayLootContent(currentRaidGate);
    }

    protected override void OnInitialized()
    {
        ComputeNumberOfUnlockedGates();
        var raid = $"{currentRaidRegion.raidRegionID}-{currentRaidCounter.raidCounterID}";
        currentRaidGateIndex = new($"{raid}-currentRaidGateIndex", nbUnlockedGates - 1);
        // Each career opens them anew. An older game kept one number for all.
        var seenGates = new SavedInt($"{raid}-{BVCharacterController.CurrentCareerType}-seenGates", new SavedInt($"{raid}-seenGates"));
        // Who has just opened a gate wants to go there.
        ChangeCurrentRaidGateIndex(nbUnlockedGates > seenGates ? nbUnlockedGates - 1 : currentRaidGateIndex);
        seenGates.Value = nbUnlockedGates;
        RefreshDifficulties();
    }

    /// <summary>The open ones come first.</summary>
    void ComputeNumberOfUnlockedGates() => nbUnlockedGates = currentRaidCounter.GetRaidGates().Count(gate => gate.IsUnlocked());

    void ChangeCurrentRaidGateIndex(int index) =>
        currentRaidGateIndex.Value = index < 0 ? 0 : Math.Min(index, nbUnlockedGates - 1);

    void OnDifficultyButtonClicked(int index)
    {
        ChangeCurrentRaidGateIndex(index);
        SelectCurrentGateButton();
        CompleteRefresh();
    }
}
