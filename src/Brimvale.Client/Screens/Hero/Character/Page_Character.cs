using KYR.Online;
using Names = BV.Gameplay.GPAttributeFactory;

namespace BV.UI;

/// <summary>
/// The hero sheet: the hero among what he wears, his figures, and panels that rise from below for his spells and his equipment.
/// Each panel follows the model by itself; the page decides which of them stand on its sheet.
/// </summary>
public sealed partial class Page_Character : Page
{
    bool spellsPanelVisible, equipmentsPanelVisible, equipmentsPanelExpanded, setsShown, statisticsVisible = true;

    public Page_Character() : base("Page_Character", "Hero", "helmet")
    {
        Build();
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshCareer,
            events.characterLoaded, events.careerChanged, events.careerLevelChanged, events.careerExperienceChanged);
        this.Follow(RefreshPower,
            events.characterLoaded, events.careerChanged, events.playerGlobalLevelChanged, events.equipmentInstanceWorn,
            events.equipmentStateChanged);
        // What is new for another career is not in there.
        this.Follow(() => inventoryPellet.Active = InventoryPanel.HasNews,
            events.characterLoaded, events.careerChanged, events.equipmentInventoryChanged, events.equipmentIDInspected);
        this.Listen(events.equipmentInstanceWorn, ShrinkEquipmentsPanel);
        this.Listen(GameEventSystem.Events.OnBackButtonPressed, CloseFrontPanel);
        inventory.PieceShown += statistics.CompareEquipmentWithWornEquipment;
    }

    /// <summary>The framing that leaves the hero the most room.</summary>
    public string ShowroomAnchor =>
        spellsPanelVisible ? "SpellsView"
        : equipmentsPanelExpanded && statisticsVisible ? "EquipmentsExpanded"
        : equipmentsPanelVisible || equipmentsPanelExpanded ? "EquipmentsView"
        : "Default";

    public override bool ShowsShowroom => true;
    public override bool ShowsTopBar => !equipmentsPanelVisible && !equipmentsPanelExpanded;

    static BVModels.Character Hero => BVCharacterController.Hero;
    bool IsCurrent => PagesLayout.Instance?.GetCurrentPage() == this;

    public override void ResetPage()
    {
        SingletonBVAPI.Events.spellReplaceModeOff.Invoke();
        spellsPanelVisible = false;
        equipmentsPanelVisible = false;
        equipmentsPanelExpanded = false;
        statisticsVisible = true;
        inventory.ShrinkEquipmentDetail();
        Arrange(animated: false);
    }

    public void ShowSpellsPanel()
    {
        if (spellsPanelVisible) return;
        SingletonBVAPI.Events.uiNavigation.Invoke("Panel_Spells");
        spellsPanelVisible = true;
        spells.RefreshAllSpells();
        Arrange();
    }

    public void HideSpellsPanel()
    {
        if (!spellsPanelVisible)
        {
            EngineLog.Warning("Spells Panel already hidden");
            return;
        }
        SingletonBVAPI.Events.uiNavigation.Invoke(PreviousScreen);
        spellsPanelVisible = false;
        Arrange();
        SingletonBVAPI.Events.spellReplaceModeOff.Invoke();
    }

    public void ShowEquipmentsPanel()
    {
        if (equipmentsPanelVisible) return;
        SingletonBVAPI.Events.uiNavigation.Invoke("Panel_Equipments");
        equipmentsPanelVisible = true;
        Arrange();
    }

    public void HideEquipmentsPanel()
    {
        if (!equipmentsPanelVisible) return;
        SingletonBVAPI.Events.uiNavigation.Invoke(PreviousScreen);
        equipmentsPanelVisible = false;
        Arrange();
    }

    /// <summary>One step back: from the inventory to the panel, and from there to the page.</summary>
    public void ToggleEquipmentPanelVisibility()
    {
        if (equipmentsPanelExpanded) ShrinkEquipmentsPanel();
        else HideEquipmentsPanel();
    }

    public void DisplayInventoryLayout() => ExpandEquipmentsPanel(sets: false);
    public void DisplayEquipmentSetsLayout() => ExpandEquipmentsPanel(sets: true);

    public void ShrinkEquipmentsPanel()
    {
        if (!equipmentsPanelExpanded) return;
        equipmentsPanelExpanded = false;
        statisticsVisible = true;
        inventory.ShrinkEquipmentDetail();
        Arrange();
    }

    /// <summary>The figures make way for the hero, or come back.</summary>
    public void SwapStatisticsFrameVisibility()
    {
        statisticsVisible = !statisticsVisible;
        Arrange();
    }

    void OpenInventory()
    {
        if (inventoryPellet.IsLit) inventory.TurnToNews();
        DisplayInventoryLayout();
    }

    void ExpandEquipmentsPanel(bool sets)
    {
        if (equipmentsPanelExpanded && setsShown == sets) return;
        if (spellsPanelVisible) HideSpellsPanel();
        equipmentsPanelExpanded = true;
        setsShown = sets;
        statisticsVisible = true;
        if (sets) inventory.ShrinkEquipmentDetail();
        else NotificationPelletManager.Instance?.ShowPelletList(NotificationPelletManager.NewEquipmentPelletName, false);
        Arrange();
    }

    static void OnBodyCustoClicked() =>
        Visit("Popup_Customization", () => PopupManager.PopWindow<Popup_CharacterCustomization>());

    static void OnSwitchJobButtonClicked() => Visit("Popup_SwitchJob", Popup_SwitchJob.Show);

    static void Visit(string name, Action open)
    {
        SingletonBVAPI.Events.uiNavigation.Invoke(name);
        open();
        if (PopupManager.Top is not BaseBrimvalePopup popup) return;
        popup.SetOnClosingAction(() =>
        {
            // A window that is kept may be opened from elsewhere next time.
            popup.SetOnClosingAction(null);
            SingletonBVAPI.Events.uiNavigation.Invoke(PreviousScreen);
        });
    }

    void CloseFrontPanel()
    {
        if (!IsCurrent) return;
        if (wornSlots.AnyMoreInfosShown) wornSlots.HideAllMoreInfos();
        else if (BVCharacterController.Instance.SpellReplaceMode) SingletonBVAPI.Events.spellReplaceModeOff.Invoke();
        else if (spellsPanelVisible) HideSpellsPanel();
        else ToggleEquipmentPanelVisibility();
    }

    void RefreshCareer()
    {
        var levels = OnlineServicesInterface.Instance.GameAssetsService.GetPlayerLevels()!;
        var career = Hero.ActiveCareer!;
        var passed = levels.GetRequiredExperienceToPassCareerLevel(career.Rank - 1);
        var next = levels.GetRequiredExperienceToPassCareerLevel(career.Rank);
        jobLevel.Text = $"{career.Rank + 1}";
        jobXPGauge.Recolor(career.Type.Ramp);
        ShowTitle();
        if (career.Rank >= levels.GetCareerLevelMax()) jobXPGauge.Show(1, "Max");
        else jobXPGauge.Show((career.Xp - passed) / (float)(next - passed), $"{Counter.Grouped(career.Xp)} / {Counter.Grouped(next)}");
    }

    void RefreshPower()
    {
        var power = BVCharacterController.Instance.StaticStats.GetAttributes().Power;
        overallPower.Text = $"Power: {BVViewExtensions.FormatAttributeValue(Names.Power, power, addMinValues: true)}";
    }
}
