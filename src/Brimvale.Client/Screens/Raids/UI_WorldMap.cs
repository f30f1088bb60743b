using Brimvale.Art.Dioramas;
using Brimvale.Content;
using Brimvale.Content.Authoring;

namespace BV.UI;

/// <summary>The regions side by side, each with its raids. A tap on a raid opens the pop-up in which one of its gates is chosen.</summary>
public sealed partial class UI_WorldMap : RectNode
{
    static readonly SavedInt SavedRegionIndex = new("WorldMap-LastPlayedRegionIndex"),
        SavedCounterIndex = new("WorldMap-LastPlayedCounterIndex");

    const float OpeningDuration = 0.4f, RegionNameFadeSpeedTime = 0.4f;

    readonly RaidRegionScriptable[] regions = AllRegions();
    readonly List<UI_WorldMapCounterButton> counterButtons = [];
    readonly float ribbonY, footHeight;
    int currentMapPage;
    bool fromRaidGroup, raidCounterPopupIsOpen;

    /// <param name="betweenBars">On a page of the main window.</param>
    public UI_WorldMap(bool betweenBars) : base("World map")
    {
        (ribbonY, footHeight) = betweenBars ? (-Gap.Usual - Kit.TopBar, Kit.BottomBar) : (-Gap.Usual, 0);
        currentMapPage = Math.Clamp(SavedRegionIndex, 0, regions.Length - 1);
        Build();
        ShowRegionName();
        // Not before: on the way to the home page every core is busy.
        this.Listen(SingletonBVAPI.Events.metagameStarted, Prepare);
    }

    /// <summary>Begins in the background to sculpt the region that the map will open on.</summary>
    static void Prepare()
    {
        int last = SavedRegionIndex;
        Workers.Run(() => RegionMap.Of(AllRegions().ElementAtOrDefault(last)?.name ?? "")?.Sculpt());
    }

    /// <summary>Opens on the region that was played last.</summary>
    /// <param name="fromRaidGroup">The raid is chosen for a group, and does not start yet.</param>
    public void RefreshWorldMap(bool fromRaidGroup)
    {
        this.fromRaidGroup = fromRaidGroup;
        MapStudio.Instance.Hurry(MapOf(currentMapPage));
        PlayOpening();
        UpdateLastPlayedCounterBalloon();
        scrollSnap.GoTo(SavedRegionIndex, animated: false);
        ShowRegionName();
        counterButtons.ForEach(button => button.RefreshButtonInfos());
    }

    /// <summary>Marks what the new level opens: the raid, and the arrow towards the first other region that has something.</summary>
    public void OnGlobalLevelChanged()
    {
        counterButtons.ForEach(button => button.OnGlobalLevelChanged());
        int level = BVCharacterController.Hero.GlobalLevel;
        int page = Enumerable.Range(0, regions.Length).FirstOrDefault(
            page => page != currentMapPage && GetMapPageRegion(page) is { } region
                && (region.GetRaidCounters() ?? []).Any(counter => counter?.OpensAGateAt(level) == true), -1);
        if (page >= 0) (page > currentMapPage ? rightArrowPellet : leftArrowPellet).ShowPellet(true);
    }

    public void ChangeCounterRewardsAfterCareerChange() =>
        counterButtons.ForEach(button => button.SwapRewardImagesDependingOnCurrentJob());

    public void UpdateLastPlayedCounterBalloon()
    {
        foreach (var (index, button) in counterButtons.Index()) button.ShowBalloon(index == SavedCounterIndex);
    }

    /// <summary>Remembers the region that is shown.</summary>
    public void ChangeCurrentRegionIndex() => SavedRegionIndex.Value = currentMapPage;

    public void ChangeLastPlayedCounterIndex(int index) => SavedCounterIndex.Value = Math.Clamp(index, 0, counterButtons.Count - 1);

    public void OnRaidStarted(int index)
    {
        ChangeLastPlayedCounterIndex(index);
        ChangeCurrentRegionIndex();
    }

    public RaidRegion? GetMapPageRegion(int index) =>
        SingletonBVAPI.API.objectMapper.SafeGet(regions[index].raidRegionID) is RaidRegion region ? region : null;

    public void OpenRaidPopup(UI_WorldMapCounterButton button, int regionID, int counterID) =>
        Open(button, regionID, counterID, static () => new Popup_BaseRaidCounter());

    public void OpenDailyRaidPopup(UI_WorldMapCounterButton button, int regionID, int counterID) =>
        Open(button, regionID, counterID, static () => new Popup_DailyRaidCounter());

    void Open(UI_WorldMapCounterButton button, int regionID, int counterID, Func<RaidCounterPopup> template)
    {
        if (raidCounterPopupIsOpen || PopupManager.PopWindow(template) is not { } popup) return;
        raidCounterPopupIsOpen = true;
        popup.SetOnClosingAction(OnRaidCounterPopupClosed);
        var catalogue = SingletonBVAPI.API.objectMapper;
        popup.Initialize(catalogue.Require<RaidRegion>(regionID), catalogue.Require<RaidCounter>(counterID), fromRaidGroup,
            () => OnRaidStarted(counterButtons.IndexOf(button)));
    }

    void OnRaidCounterPopupClosed() => raidCounterPopupIsOpen = false;

    void OnLeftArrowClick() => scrollSnap.GoTo(scrollSnap.Current - 1);
    void OnRightArrowClicked() => scrollSnap.GoTo(scrollSnap.Current + 1);

    void ChangeRegionNameText(int newPage)
    {
        currentMapPage = newPage;
        MapStudio.Instance.Hurry(MapOf(newPage));
        RefreshArrows();
        regionRibbon.FadeTo(0, RegionNameFadeSpeedTime / 2).InRealTime().Then(() =>
        {
            ShowRegionName();
            regionRibbon.FadeTo(1, RegionNameFadeSpeedTime / 2).InRealTime();
        });
    }

    /// <summary>In the order in which they open to a new player.</summary>
    static RaidRegionScriptable[] AllRegions() => [.. Authored.Game.Regions.Append(Authored.Game.DailyRegion).OrderBy(OpensAt)];

    internal static int OpensAt(RaidRegionScriptable region) =>
        region.Counters().Min(counter => counter.raidGates.Min(gate => gate.requiredGlobalLevel));

    RegionMap MapOf(int page) => RegionMap.Of(regions[page].name)!;
}
