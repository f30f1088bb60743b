namespace BV.UI;

/// <summary>One entry of a region's lists. While it is locked, a ribbon says what the hero still lacks.</summary>
public abstract class RaidListButton : Button
{
    readonly Label ribbonText = new("", Texts.Label);

    protected RaidListButton() => ribbon = new Image(Frames.Ribbon(Theme.Danger)).With(ribbonText.Fill(36, 0, 36, 4));

    protected Image ribbon { get; }
    protected bool buttonIsLocked => ribbon.Active;

    public abstract void SetSelected(bool selected);

    protected virtual void SetButtonLocked(bool locked) => ribbon.Active = locked;

    protected void SetRibbonText(int minGlobalLevelRequired, int minJobRankRequired) =>
        ribbonText.Text = BVCharacterController.Hero.GlobalLevel < minGlobalLevelRequired
            ? $"Level {minGlobalLevelRequired + 1}"
            : $"Rank {minJobRankRequired + 1}";
}

/// <summary>A raid, or one of its gates. One that is locked can be looked at, and keeps its name to itself.</summary>
public sealed class RaidCounterButton : RaidListButton
{
    readonly Image icon = new();
    readonly Label text = new("", Texts.Label);

    public RaidCounterButton() => this.Sized(250, 160).With(
        icon.Centered(Point.Center, 0, 22, 90, 90),
        text.Strip(Point.Bottom, 44, 18, Gap.Tight),
        ribbon.Strip(Point.Bottom, 54, 14, Gap.Tight));

    public void InitializeRaidCounterButton(RaidCounter raidCounter) => Initialize(
        raidCounter.counterName, Icons.Get(raidCounter.iconPath), raidCounter.IsUnlocked(),
        raidCounter.GetMinimumRequiredGlobalLevel(), raidCounter.GetMinimumRequiredJobRank());

    public void InitializeRaidGateButton(RaidGate raidGate) => Initialize(
        raidGate.raidGateShortName, raidGate.GetSprite(), raidGate.IsUnlocked(), raidGate.requiredGlobalLevel, raidGate.requiredJobRank);

    public override void SetSelected(bool selected) =>
        Picture = Frames.Button(selected ? Theme.Play : buttonIsLocked ? Theme.Off : Theme.Plain);

    void Initialize(string? name, Picture? unlockedSprite, bool isUnlocked, int requiredGlobalLevel, int requiredJobRank)
    {
        Name = name ?? "";
        text.Text = name ?? "";
        text.Active = isUnlocked;
        (icon.Picture, icon.Opacity) = isUnlocked ? (unlockedSprite, 1) : (Icons.Get("lock"), 0.5f);
        SetButtonLocked(!isUnlocked);
        SetRibbonText(requiredGlobalLevel, requiredJobRank);
        SetSelected(false);
    }
}
