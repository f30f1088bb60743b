namespace BV.UI;

/// <summary>All gates of a region on one line, from the easiest on.</summary>
public sealed class Popup_RaidCounter_New : RegionRaidPopup
{
    readonly record struct GateInfo(RaidGate gate, RaidCounter fromCounter, int indexInCounter);

    const float SelectionLerpDuration = 0.25f;

    readonly Column gateScroll = new();
    readonly List<RaidGateButton> gateButtons = [];
    List<GateInfo> raidGates = [];

    public Popup_RaidCounter_New() => Build(gateScroll);

    SavedInt selectedGate { get => field ?? throw NotInitialized(); set; }

    protected override int GateIndex => raidGates[selectedGate].indexInCounter;

    public void Initialize(RaidRegion raidRegion, bool inRaidGroup)
    {
        selectedGate = new($"SelectedRaidGateIndex_Region{raidRegion.raidRegionID}");
        raidGates =
        [
            .. from counter in (raidRegion.GetRaidCounters() ?? []).OfType<RaidCounter>()
               from gate in counter.GetRaidGates().Index()
               orderby gate.Item.requiredGlobalLevel
               select new GateInfo(gate.Item, counter, gate.Index),
        ];
        if (!raidGates.InRange(selectedGate)) selectedGate.Value = 0;
        BuildGateButtons();
        Initialize(raidRegion, raidGates[selectedGate].fromCounter, inRaidGroup, action: null);
        GlideToSelection();
    }

    void BuildGateButtons()
    {
        gateButtons.Clear();
        foreach (var (index, info) in raidGates.Index())
        {
            var button = new RaidGateButton();
            button.Initialize(info.gate);
            button.SetSelected(index == selectedGate);
            button.Clicked += () => Select(index);
            gateButtons.Add(button);
        }
        gateScroll.DestroyChildren();
        gateScroll.Add(Kit.LootStrip([.. gateButtons]));
        // From the middle of the first to that of the last, and behind them all.
        var timeline = gateButtons[0].Add(new Image(Frames.Track));
        timeline.At(Point.Left, RaidGateButton.Width / 2, 36, (RaidGateButton.Width + Gap.Usual) * (gateButtons.Count - 1), 26);
        timeline.SiblingIndex = 0;
    }

    void Select(int index)
    {
        if (index == selectedGate) return;
        gateButtons[selectedGate].SetSelected(false);
        gateButtons[selectedGate.Value = index].SetSelected(true);
        ShowCounter(raidGates[index].fromCounter);
        GlideToSelection();
    }

    void GlideToSelection()
    {
        var view = gateScroll.GetBelow<ScrollView>()!;
        var (from, to) = (view.NormalizedPosition, selectedGate / (float)(Math.Max(2, raidGates.Count) - 1));
        Tween.Run(view, nameof(GlideToSelection), SelectionLerpDuration, t => view.NormalizedPosition = float.Lerp(from, to, t))
            .Eased(Ease.Linear);
    }
}
