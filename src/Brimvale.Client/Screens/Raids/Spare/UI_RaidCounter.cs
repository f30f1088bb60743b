using System.Globalization;

namespace BV.UI;

/// <summary>The raids of a region below each other, each a board that unfolds.</summary>
public sealed class Popup_RaidRegion : BaseBrimvalePopup
{
    readonly PopupFrame frame;

    public Popup_RaidRegion() => frame = Frame("", wide: true);

    public void Initialize(RaidRegion raidRegion)
    {
        frame.Title = raidRegion.regionName ?? "";
        frame.Body.DestroyChildren();
        frame.Body.Add(Kit.Paragraph(raidRegion.regionDescription ?? "", Texts.PaperBody));
        foreach (var counter in (raidRegion.GetRaidCounters() ?? []).OfType<RaidCounter>())
            frame.Body.Add(new UI_RaidCounter(raidRegion, counter));
    }
}

/// <summary>One raid: its gates, and unfolded what the chosen one asks for and the way in.</summary>
public sealed class UI_RaidCounter : Button
{
    const float ShrinkHeight = 150, ExpandHeight = 300, ExpandDuration = 0.4f, ShrinkDuration = 0.3f;
    const float GateSide = 100, SelectedGateSide = 110;

    readonly RaidRegion parentRaidRegion;
    readonly RaidCounter raidCounter;
    readonly Image counterImage = new Image().Sized(104, 104);
    readonly Label title = Kit.Paragraph("", Texts.Number, Align.Left);
    readonly Label globalLevelRequiredText = new("", Texts.Number.Colored(Theme.Bad)),
        jobRankRequiredText = new("", Texts.Number.Colored(Theme.Bad));
    readonly RectNode details;
    readonly Button raidButton;
    readonly Button[] gateButtons;
    int selectedGate;
    bool expanded;

    public UI_RaidCounter(RaidRegion parentRaidRegion, RaidCounter raidCounter) : base(Fittings.Board(Theme.Wood))
    {
        this.parentRaidRegion = parentRaidRegion;
        this.raidCounter = raidCounter;
        Name = raidCounter.counterName;
        PressedScale = 0.98f;
        Clicked += ToggleExpand;
        raidButton = Kit.Button("Raid", Theme.Go, OnRaidClicked, icon: "swords", size: ButtonSize.Small);
        gateButtons = [.. raidCounter.GetRaidGates().Select((gate, index) =>
            new Button(null, () => SelectGate(index)) { Name = gate.raidGateFullName ?? "" }
                .With(new Image(gate.GetSprite()).Fill(14, 10, 14, 18)))];
        details = new Row(Gap.Usual) { Padding = new(Gap.Group, 0, Gap.Group, Gap.Group) }
            .Strip(Point.Bottom, ExpandHeight - ShrinkHeight).Hidden()
            .With(new Column().Stretched().With(globalLevelRequiredText, jobRankRequiredText), raidButton);
        this.Sized(0, ShrinkHeight).With(
            new Row(Gap.Tight) { Padding = new(Gap.Group, 0, Gap.Group, Gap.Tight) }.Strip(Point.Top, ShrinkHeight)
                .With(counterImage, title.Stretched()).With(gateButtons),
            details);
        Refresh();
    }

    public void ToggleExpand()
    {
        expanded = !expanded;
        details.Active = false;
        var (from, to) = (SizeDelta.Y, expanded ? ExpandHeight : ShrinkHeight);
        Tween.Run(this, nameof(ToggleExpand), expanded ? ExpandDuration : ShrinkDuration, t => SizeDelta = new(0, float.Lerp(from, to, t)))
            .Eased(Ease.Linear).Then(() => details.Active = expanded);
    }

    void SelectGate(int index)
    {
        selectedGate = index;
        Refresh();
        if (!expanded) ToggleExpand();
    }

    void Refresh()
    {
        var gate = raidCounter.raidGates[selectedGate];
        var hero = BVCharacterController.Hero;
        var isUnlocked = gate.IsUnlocked();
        foreach (var (index, button) in gateButtons.Index())
        {
            var isSelected = index == selectedGate;
            var side = index == selectedGate ? SelectedGateSide : GateSide;
            button.Sized(side, side).Picture = Frames.Button(!isSelected ? Theme.Plain : isUnlocked ? Theme.Play : Theme.Off);
        }
        title.Text = string.Format(
            CultureInfo.InvariantCulture, raidCounter.counterTitleFormat, raidCounter.counterName, gate.raidGateFullName);
        counterImage.Picture = gate.GetSprite();
        globalLevelRequiredText.Text = $"Global Level {gate.requiredGlobalLevel + 1} required!";
        globalLevelRequiredText.Active = hero.GlobalLevel < gate.requiredGlobalLevel;
        jobRankRequiredText.Text = $"{hero.CurrentActiveCareerType} Rank {gate.requiredJobRank + 1} required!";
        jobRankRequiredText.Active = hero.GetCurrentCareerRank() < gate.requiredJobRank;
        raidButton.Dimmed(!isUnlocked);
    }

    void OnRaidClicked()
    {
        if (raidCounter.raidGates[selectedGate].IsUnlocked())
            SingletonBVAPI.Events.matchMakingRequested.Invoke(new(parentRaidRegion.raidRegionID, raidCounter.raidCounterID, selectedGate));
    }
}
