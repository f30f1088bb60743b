using Brimvale.Art.Dioramas;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using KYR.Online;

namespace BV.UI;

/// <summary>
/// A raid that was tapped on the world map: what waits there, what it gives, and the button that raises
/// <c>matchMakingParamsSelected</c>. The home page or the group takes the choice from there.
/// </summary>
public abstract class RaidCounterPopup : BaseBrimvalePopup
{
    readonly RaidCounterConfirmButton confirmButton;
    readonly RectNode scene = new() { Clips = true };
    readonly Image regionImage = new Image().Sized(56, 56), gateImage = new Image().Sized(Side.Small, Side.Small);
    readonly Label regionTitleText = new("", Texts.Heading), gateTitleText = new("", Texts.PaperHeading, Align.Left),
        gateDescriptionText = Kit.Paragraph("", Texts.Paper, Align.Left), gateInfosText = Kit.Paragraph("", Texts.Label, Align.Left);
    readonly Label lockText = Kit.Paragraph("", Texts.Heading.Colored(Theme.Bad));
    readonly Row lockPanel;
    Action? addGoButtonAction;
    bool inRaidGroup;

    protected RaidCounterPopup(string goText = "Go", string chooseText = "Choose")
    {
        confirmButton = new(goText, chooseText);
        frame = Frame("", wide: true);
        lockPanel = new Row(Gap.Usual) { Padding = new(Gap.Usual, Gap.Tight) }.On(Fittings.Chip, Theme.Ink.WithAlpha(0.78f))
            .With(Widgets.Icon("lock", 64), lockText);
        frame.AddButtons(confirmButton.goButton, confirmButton.chooseButton);
        this.Listen(SingletonBVAPI.Events.BossRaidKeysChanged, () =>
        {
            if (!IsClosing) RefreshConfirmButton();
        });
    }

    protected PopupFrame frame { get; }
    protected RaidRegion currentRaidRegion { get; private set; }
    protected RaidCounter currentRaidCounter { get => field ?? throw NotInitialized(); private set; }
    protected RaidGate currentRaidGate { get; private set; }

    /// <summary>The gate that the player would go to, by its place in the counter.</summary>
    protected abstract int GateIndex { get; }

    protected static InvalidOperationException NotInitialized() => new("Initialize the pop-up first: it must know its raid.");

    /// <param name="inRaidGroup">It is chosen for a group.</param>
    /// <param name="action">What the opener does once a gate is chosen.</param>
    public void Initialize(RaidRegion raidRegion, RaidCounter raidCounter, bool inRaidGroup, Action? action)
    {
        currentRaidRegion = raidRegion;
        this.inRaidGroup = inRaidGroup;
        addGoButtonAction = action;
        regionTitleText.Text = raidRegion.regionName ?? "";
        regionImage.Picture = raidRegion.GetSprite();
        ShowCounter(raidCounter);
    }

    /// <summary>Another raid of the same region.</summary>
    protected void ShowCounter(RaidCounter raidCounter)
    {
        currentRaidCounter = raidCounter;
        frame.Title = raidCounter.counterName;
        ShowScene();
        OnInitialized();
        CompleteRefresh();
    }

    public virtual void CompleteRefresh()
    {
        RefreshGateInfos();
        RefreshConfirmButton();
    }

    /// <summary>Runs once the region and the counter are known.</summary>
    protected virtual void OnInitialized() { }

    /// <summary>The confirm button is locked until the next refresh.</summary>
    protected virtual void OnGateChosen(MatchMakingParamsDTO raid)
    {
        SingletonBVAPI.Events.matchMakingParamsSelected.Invoke(raid);
        addGoButtonAction?.Invoke();
        Close();
    }

    /// <summary>The isle as it floats on the map, with its region's name.</summary>
    /// <param name="over">Laid over its foot.</param>
    protected RectNode Head(float height, params ReadOnlySpan<RectNode> over) => new RectNode().Sized(0, height).With(
        scene.Fill(8), new Image(Fittings.Gilding),
        Kit.Chip(new Row(Gap.Tight).With(regionImage, regionTitleText)).Pinned(Point.TopLeft, Gap.Usual)).With(over);

    protected RectNode GateTexts() => new Column(Gap.Usual).With(
        lockPanel,
        new Row(Gap.Usual).With(gateImage, new Column(4).Stretched().With(gateTitleText, gateDescriptionText)),
        new Column { Padding = new(Gap.Usual, 14) }.On(Fittings.Chip, Theme.Ink.WithAlpha(0.78f)).With(gateInfosText));

    void RefreshGateInfos()
    {
        currentRaidGate = currentRaidCounter.SafeGetRaidGate(Math.Max(0, GateIndex));
        gateTitleText.Text = currentRaidGate.raidGateFullName ?? "";
        gateImage.Picture = currentRaidGate.GetSprite();
        gateDescriptionText.Text = currentRaidGate.raidGateDescription ?? "";
        gateInfosText.Text = currentRaidGate.raidGateInfos ?? "";
    }

    protected void RefreshConfirmButton()
    {
        var hero = BVCharacterController.Hero;
        var affordable = currentRaidGate.PlayerHasEnoughKeysToAccessGate();
        var isOpen = currentRaidGate.IsUnlocked() && !OnlineServicesInterface.OfflineMode;
        lockPanel.Active = !isOpen;
        lockText.Text = OnlineServicesInterface.OfflineMode ? Page_Idle.NoOfflineRaid
            : hero.GlobalLevel < currentRaidGate.requiredGlobalLevel
            ? $"Level {currentRaidGate.requiredGlobalLevel + 1}"
            : $"{hero.CurrentActiveCareerType} level {currentRaidGate.requiredJobRank + 1}";
        confirmButton.RefreshButton(
            inRaidGroup ? RaidCounterConfirmButton.ConfirmButtonMode.Choose : RaidCounterConfirmButton.ConfirmButtonMode.Go,
            isOpen, currentRaidGate.requiredKeys, affordable, affordable ? OnGoInRaidClicked : OnNotEnoughKeyClicked);
    }

    void OnGoInRaidClicked()
    {
        // At midnight the daily raid changes, and with it perhaps what it asks for.
        int gate = GateIndex;
        if (IsClosing || !currentRaidCounter.IsRaidGateIndexValid(gate)
            || !currentRaidCounter.raidGates[gate].IsAccessible(checkKeys: !inRaidGroup)) return;
        confirmButton.LockButtons();
        OnGateChosen(new(currentRaidRegion.raidRegionID, currentRaidCounter.raidCounterID, gate));
    }

    void OnNotEnoughKeyClicked()
    {
        Close();
        PopupManager.PopWindow<Popup_NotEnoughKeys>()?.Initialize();
    }

    void ShowScene()
    {
        const float Zoom = 1.06f, Headroom = 50;
        scene.DestroyChildren();
        if (Authored.Find<RaidRegionScriptable>(currentRaidRegion.raidRegionID) is not { } region
            || RegionMap.Of(region.name) is not { } map) return;
        int place = Array.FindIndex(
            currentRaidRegion.raidCountersDatas ?? [], entry => entry.raidCounterID == currentRaidCounter.raidCounterID);
        var isle = map.Places[Math.Clamp(place, 0, map.Places.Length - 1)] + new Vector2(0, Headroom);
        scene.With(
            new Image(map.Sky).Centered(Point.Center, 0, 0, 1080, 1920),
            Kit.Halo(map.Light, 900, 0.3f),
            MapStudio.Instance.Picture(map).Centered(Point.Center, -isle.X * Zoom, -isle.Y * Zoom, 1080 * Zoom, 1920 * Zoom));
    }
}
