using Brimvale.Art.Dioramas;
using Brimvale.Content.Authoring;

namespace BV.UI;

/// <summary>A whole region on the world map. It opens with the first of its raids.</summary>
public sealed class UI_WorldMapRegionButton : Button
{
    const float UnlockedScale = 1.25f, Side = 168, FrameTitleOffsetWhenUnlocked = -14;

    readonly RaidRegionScriptable regionScriptable;
    readonly int unlockAtLevel;
    readonly Action<RaidRegion> selected;
    readonly RectNode face = new();
    readonly Image regionIcon, frameTitle;
    readonly Label regionName, xpLevel;
    readonly Row xpIcon;
    readonly NotificationPellet pellet;

    /// <param name="selected">Opens the choice of its raids.</param>
    public UI_WorldMapRegionButton(RaidRegionScriptable regionScriptable, Action<RaidRegion> selected)
    {
        this.regionScriptable = regionScriptable;
        this.selected = selected;
        unlockAtLevel = UI_WorldMap.OpensAt(regionScriptable);
        Name = regionScriptable.regionName;
        Clicked += OnClicked;
        regionIcon = new(Icons.Get(regionScriptable.GetRegionIconPath()));
        frameTitle = new(Frames.Ribbon(RegionMap.Of(regionScriptable.name)!.Cloth));
        regionName = new(Name, Texts.Label);
        xpLevel = new($"{unlockAtLevel + 1}", Texts.Number.Colored(Theme.Bad));
        xpIcon = Kit.Chip(Kit.Tag("star", xpLevel, Texts.Number)).Fitted(Point.Top, 0, 22);
        pellet = new NotificationPellet(buttonToListen: this);
        this.Sized(Side * UnlockedScale, Side * UnlockedScale).With(face.Sized(Side, Side).With(
            new Image(Mounts.Medallion(Theme.Night)), regionIcon.Fill(36), frameTitle.With(regionName.Fill(30, 0, 30, 4)), xpIcon, pellet));
        this.Listen(SingletonBVAPI.Events.playerGlobalLevelChanged, OnGlobalLevelChanged);
        RefreshRegionButton();
    }

    bool IsLocked => BVCharacterController.Hero.GlobalLevel < unlockAtLevel;

    public void RefreshRegionButton()
    {
        regionIcon.Grey = IsLocked;
        frameTitle.Grey = IsLocked;
        xpIcon.Active = IsLocked;
        frameTitle.Centered(Point.Bottom, 0, IsLocked ? 0 : FrameTitleOffsetWhenUnlocked, 176, 48);
        face.Scale = new(IsLocked ? 1 : UnlockedScale);
    }

    public void OnGlobalLevelChanged()
    {
        RefreshRegionButton();
        int level = BVCharacterController.Hero.GlobalLevel;
        if (regionScriptable.Counters().SelectMany(counter => counter.raidGates).Any(gate => gate.requiredGlobalLevel == level))
            pellet.ShowPellet(true);
    }

    void OnClicked()
    {
        if (IsLocked) this.Refuse($"Reach level {unlockAtLevel + 1} to raid this region!");
        else if (Page_Idle.RaidRegionSelected(regionScriptable.raidRegionID) is { } region) selected(region);
    }
}
