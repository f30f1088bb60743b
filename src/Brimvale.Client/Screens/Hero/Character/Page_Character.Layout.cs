using Brimvale.Art.Sounds;

namespace BV.UI;

public sealed partial class Page_Character
{
    const float SlideSeconds = 0.35f, InventoryHeight = 592;

    /// <summary>The sheet's ground reaches so far below it that nothing shows there while it slides.</summary>
    const float SpareGround = 1500;

    readonly Label jobLevel = new("", Texts.LargeNumber), overallPower = new("", Texts.Heading.Colored(Theme.Sun));
    readonly RectNode surroundings = new();
    readonly Column sheet = Kit.Sheet();
    readonly HeroStatistics statistics = new();
    readonly SpellsPanel spells = new();
    readonly InventoryPanel inventory = new InventoryPanel().Sized(0, InventoryHeight);
    readonly EquipmentSetsPanel equipmentSets = new();
    readonly TabBar inventoryOrSets = new();
    readonly Image previewIcon = new();
    readonly NotificationPellet inventoryPellet = new(NotificationPelletManager.NewEquipmentPelletName);
    GaugeBar jobXPGauge = null!;
    RectNode? title;
    WornSlots wornSlots = null!;
    RectNode powerPlate = null!, panelButtons = null!, equipmentButtons = null!, expandedTabs = null!, buttonPreview = null!;
    Button besideBubble = null!;
    float deafUntil;

    protected override void Step(float realSeconds)
    {
        wornSlots.Spread(crowded: spellsPanelVisible, spareHeight: Size.Y - Screen.Reference.Y);
        besideBubble.Active = wornSlots.AnyMoreInfosShown;
        sheet.Interactable = Time.RealNow >= deafUntil;
    }

    void Build()
    {
        jobXPGauge = new GaugeBar(Theme.Knight, badge: new Image(Mounts.LevelBadge).Sized(84, 88).With(jobLevel.Fill(0, 0, 0, 5)));
        wornSlots = new WornSlots(type =>
        {
            inventory.SetInventoryCategoryByType(type);
            DisplayInventoryLayout();
        });
        surroundings.With(Kit.Page().With(
            new Row(Gap.Usual) { Padding = new(Gap.Group, 0) }.With(
                Kit.IconButton("mirror", Theme.Plain, OnBodyCustoClicked, size: ButtonSize.Small),
                new RectNode().Stretched(),
                jobXPGauge.Stretched(4),
                new RectNode().Stretched(),
                Kit.IconButton("swap", Theme.Plain, OnSwitchJobButtonClicked, size: ButtonSize.Small)),
            wornSlots));

        powerPlate = new Row(Gap.Margin) { Padding = new(Gap.Margin, Gap.Tight), Fit = Fit.Both }.On(Frames.Plate)
            .Pinned(Point.Top, -Widgets.TouchSize).With(Kit.Tag("swords", overallPower, Texts.Heading));
        var toSpells = Kit.Button("Spells", Theme.Plain, ShowSpellsPanel, icon: "book");
        var toEquipment = Kit.Button("Equipment", Theme.Plain, ShowEquipmentsPanel, icon: "armor");
        toSpells.Add(new NotificationPellet(NotificationPelletManager.NewSpellPelletName, toSpells));
        toEquipment.Add(new NotificationPellet(NotificationPelletManager.NewEquipmentPelletName, toEquipment));
        panelButtons = Kit.Columns(2, (int)ButtonSize.Large).With(toSpells, toEquipment);
        var toInventory = Kit.Button("Inventory", Theme.Plain, OpenInventory, icon: "armor");
        toInventory.Add(inventoryPellet);
        equipmentButtons = Kit.Columns(2, (int)ButtonSize.Large).With(
            toInventory, Kit.Button("Sets", Theme.Plain, DisplayEquipmentSetsLayout, icon: "star"));
        inventoryOrSets.AddTab("armor", "Inventory");
        inventoryOrSets.AddTab("star", "Sets");
        inventoryOrSets.Changed += tab => ExpandEquipmentsPanel(sets: tab == 1);
        expandedTabs = new Row(Gap.Usual).With(
            inventoryOrSets.Stretched(), Kit.IconButton("close", Theme.Danger, ToggleEquipmentPanelVisibility, size: ButtonSize.Small));
        buttonPreview = new Button(Frames.Button(Theme.Plain), SwapStatisticsFrameVisibility) { Name = "Preview", IgnoresLayout = true }
            .With(previewIcon.Centered(Point.Center, 0, 5, 64, 64))
            .At(Point.TopRight, -Gap.Margin, Widgets.TouchSize + Gap.Usual, Widgets.TouchSize, Widgets.TouchSize);

        sheet.GetBelow<Image>()!.Fill(-30, 0, -30, -SpareGround);
        sheet.With(
            expandedTabs, statistics, panelButtons, equipmentButtons, spells, inventory, equipmentSets,
            powerPlate, buttonPreview);
        besideBubble = new Button(null, wornSlots.HideAllMoreInfos)
        {
            PressedScale = 1, Sound = MenuSounds.Close, Cursor = CursorShape.Arrow,
        };
        this.With(besideBubble, sheet, surroundings);
    }

    /// <summary>Puts on the sheet what the open panels show. The sheet slides to its new height, and hero and top bar make room.</summary>
    void Arrange(bool animated = true)
    {
        var expanded = equipmentsPanelExpanded;
        var heightBefore = sheet.Size.Y;
        var isMain = !spellsPanelVisible && !equipmentsPanelVisible && !expanded;
        var inInventory = expanded && !setsShown;
        surroundings.Active = !expanded;
        expandedTabs.Active = expanded;
        spells.Active = spellsPanelVisible;
        inventory.Active = inInventory;
        equipmentSets.Active = expanded && setsShown;
        panelButtons.Active = isMain;
        equipmentButtons.Active = equipmentsPanelVisible && !expanded && !spellsPanelVisible;
        statistics.Active = statisticsVisible && !spellsPanelVisible && !(expanded && setsShown);
        statistics.RowsOfEffects = isMain ? 1 : expanded ? 2 : 4;
        // Both tabs of the inventory are equally high.
        equipmentSets.Sized(0, statistics.Measure(Axis.Vertical).Preferred + Gap.Tight + InventoryHeight);
        powerPlate.Active = isMain;
        buttonPreview.Active = inInventory;
        previewIcon.Picture = Icons.Get(statisticsVisible ? "eye" : "statistics");
        if (expanded) inventoryOrSets.Current = setsShown ? 1 : 0;
        // Other buttons come to lie under the pointer, and the second half of a double click must not press them.
        if (animated) deafUntil = Time.RealNow + ItemList.DeafSeconds;
        sheet.Padding = sheet.Padding with
        {
            Top = Gap.Group + (equipmentButtons.Active ? Gap.Margin : 0),
            Bottom = Kit.BottomBar + (isMain || equipmentButtons.Active ? Gap.Group : 0),
        };
        wornSlots.HideAllMoreInfos();
        ShowTitle();

        sheet.RebuildLayout();
        sheet.AnchoredPosition += new Vector2(0, heightBefore - sheet.Size.Y);
        var slide = sheet.SlideTo(Vector2.Zero, SlideSeconds);
        var rise = surroundings.SlideTo(new(0, ShowsTopBar ? 0 : Kit.TopBar - Gap.Usual), SlideSeconds);
        foreach (var motion in (Tween[])[slide, rise])
        {
            motion.Eased(Ease.OutCubic).InRealTime();
            if (!animated) motion.Complete();
        }
        if (!IsCurrent) return;
        Showroom.Instance?.GoToCameraAnchor(ShowroomAnchor, quickLerp: !animated);
        if (ShowsTopBar) Topbar.Instance?.ShowTopBar(quickShow: !animated);
        else Topbar.Instance?.HideTopBar(quickHide: !animated);
    }

    void ShowTitle()
    {
        title?.Destroy();
        var career = Hero.CurrentActiveCareerType;
        title = spellsPanelVisible ? sheet.Add(Kit.SheetTitle($"Battle Deck ({career})", career.Ramp, HideSpellsPanel))
            : equipmentsPanelVisible && !equipmentsPanelExpanded ? sheet.Add(Kit.SheetTitle("Equipment", Theme.Plain, HideEquipmentsPanel))
            : null;
    }
}
