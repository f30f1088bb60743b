namespace BV.UI;

/// <summary>The raids of a region in one list, and the gates of the chosen one in another.</summary>
public sealed class Popup_RaidCounter : RegionRaidPopup
{
    /// <summary>For all regions.</summary>
    static readonly SavedInt SelectedCounter = new("selectedRaidCounterIndex"), SelectedGate = new("selectedRaidGateIndex");

    readonly Column counterScroll = new(), gateScroll = new();
    RaidCounter[] raidCounters = [];

    public Popup_RaidCounter() => Build(counterScroll, gateScroll);

    /// <summary>Hears of the gate that is chosen.</summary>
    public Action<MatchMakingParamsDTO>? OnMatchmakingParamsSelected { get; set; }

    protected override int GateIndex => SelectedGate;

    public void Initialize(RaidRegion raidRegion, bool inRaidGroup)
    {
        raidCounters = [.. (raidRegion.GetRaidCounters() ?? []).OfType<RaidCounter>()];
        if (!raidCounters.InRange(SelectedCounter)) SelectedCounter.Value = 0;
        var counter = raidCounters[SelectedCounter];
        if (!counter.IsRaidGateIndexValid(SelectedGate)) SelectedGate.Value = 0;
        List(counterScroll, raidCounters, static (button, raid) => button.InitializeRaidCounterButton(raid), SelectedCounter,
            () =>
            {
                SelectedGate.Value = 0;
                ShowCounter(raidCounters[SelectedCounter]);
            });
        Initialize(raidRegion, counter, inRaidGroup, action: null);
    }

    protected override void OnInitialized() => List(
        gateScroll, currentRaidCounter.GetRaidGates(), static (button, gate) => button.InitializeRaidGateButton(gate),
        SelectedGate, CompleteRefresh);

    protected override void Announce(MatchMakingParamsDTO raid) => OnMatchmakingParamsSelected?.Invoke(raid);

    static void List<T>(Column scroll, T[] items, Action<RaidCounterButton, T> initialize, SavedInt selected, Action changed)
    {
        var buttons = Array.ConvertAll(items, item =>
        {
            var button = new RaidCounterButton();
            initialize(button, item);
            return button;
        });
        buttons[selected].SetSelected(true);
        foreach (var (index, button) in buttons.Index())
        {
            button.Clicked += () =>
            {
                if (index == selected) return;
                buttons[selected].SetSelected(false);
                buttons[selected.Value = index].SetSelected(true);
                changed();
            };
        }
        scroll.DestroyChildren();
        scroll.Add(Kit.LootStrip(buttons));
    }
}
