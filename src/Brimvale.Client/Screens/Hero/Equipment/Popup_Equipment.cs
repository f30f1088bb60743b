using BV.ProgressiveEquipment;

namespace BV.UI;

/// <summary>
/// One piece of the player's equipment: what it gives, what it can be fed, and what comes of that. Every figure that it promises is the
/// model's own answer for the level or rank to come.
/// </summary>
public sealed partial class Popup_Equipment : BaseBrimvalePopup
{
    readonly EquipmentInstance myEquipmentInstance;
    readonly EquipmentData definition;
    readonly List<UI_UpgradeComponent> upgradeComponentsList = [];
    readonly PaidRequest upgrade;
    LevelData levelData = null!;

    public Popup_Equipment(EquipmentInstance equipmentInstance)
    {
        myEquipmentInstance = equipmentInstance;
        definition = equipmentInstance.GetEquipmentData();
        frame = Frame(definition.EquipmentName, wide: true);
        frame.Body.Spacing = Gap.Tight;
        upgrade = new(this, frame);
        var events = SingletonBVAPI.Events;
        this.Listen(events.equipmentStateChanged, OnEquipmentStateChanged);
        this.Follow(RefreshAll, events.equipmentSetShardsChanged);
        // What he has chosen to feed stays chosen while he puts the piece on.
        this.Listen(events.equipmentInstanceWorn, AddButtons);
        BVCharacterController.Instance.RemoveFromNewEquipmentsOfSession(definition.EquipmentDataID);
    }

    /// <summary>The chosen components take the piece to the top of its rank, so no more can be added.</summary>
    public bool IsFull => levelData.isPreviewLevelAtMax;

    static UpgradableEquipmentController Owned => BVCharacterController.Instance.EquipmentController;

    int Rank => myEquipmentInstance.GetEquipmentRank();
    int ShardsOwned => Owned.GetNbShardsOfEquipmentSet(definition.EquipmentSetID);
    int ShardsToRankUp => definition.GetRequiredShardsToPassRank(Rank);
    List<CharmInstance> Charms => myEquipmentInstance.GetCharmInstancesForCurrentLevel();
    int ChosenXP => upgradeComponentsList.Sum(component => component.GetTotalUpgradeValue());

    /// <summary>The unit that reaches the top counts, however much of it is wasted.</summary>
    public long UnitsUntilFull(int upgradeValue)
    {
        var missing = levelData.XPToMax - ChosenXP;
        return missing <= 0 ? 0 : upgradeValue < 1 ? long.MaxValue : (missing + upgradeValue - 1) / upgradeValue;
    }

    public void UpgradeComponentEdited()
    {
        levelData.SetTotalNewXP(ChosenXP);
        RefreshEquipmentProgression();
    }

    public int GetNumberOfShardsUsed() => upgradeComponentsList.Find(component => component.isShard)?.resourceAmount ?? 0;

    public List<ResourceAmountData> GetResourceAmountDatasUsed() =>
    [
        .. upgradeComponentsList.Where(component => component is { isShard: false, resourceAmount: > 0 })
            .Select(component => component.GetResourceAmountData()),
    ];

    public void ConsumeComponents()
    {
        if (levelData.isBaseLevelAtMax)
        {
            EngineLog.Error("You shouldn't be here! Call UpgradeRank() instead!");
            return;
        }
        var before = levelData;
        upgrade.Make(
            () => SingletonBVAPI.Events.equipmentLevelUpgradeRequest.Invoke(
                new(definition.EquipmentDataID, GetResourceAmountDatasUsed(), GetNumberOfShardsUsed())),
            () =>
            {
                var isHigher = levelData.baseLevel > before.baseLevel;
                progress.RunUp(from: isHigher ? 0 : before.baseXP / (float)before.previewNextLevelXP);
                Celebrate(isHigher
                    ? $"Equipment successfully upgraded to level {levelData.baseLevel + 1}!"
                    : "Equipment successfully upgraded!");
            });
    }

    public void UpgradeRank()
    {
        if (!levelData.isBaseLevelAtMax)
        {
            EngineLog.Error("You shouldn't be here! Call ConsumeComponents() instead!");
            return;
        }
        upgrade.Make(
            () => SingletonBVAPI.Events.equipmentRankUpgradeRequest.Invoke(definition.EquipmentDataID),
            () => Celebrate("Equipment rank successfully upgraded!"));
    }

    public void OnEquipButtonClicked()
    {
        equipButton.Dimmed();
        RequestEquip(myEquipmentInstance);
    }

    /// <summary>Asks for the piece in the place of what is worn there.</summary>
    public static void RequestEquip(EquipmentInstance piece)
    {
        var career = BVCharacterController.CurrentCareerType;
        var former = Owned.GetWornEquipmentInstances(career).Find(worn => worn.GetEquipmentType() == piece.GetEquipmentType());
        SingletonBVAPI.Events.equipmentInstanceEquipRequest.Invoke(new(former, piece, career));
    }

    void OnEquipmentStateChanged(EquipmentStateDTO state)
    {
        RefreshAll();
        if (state.EquipmentId == definition.EquipmentDataID) upgrade.Succeed();
    }

    List<CharmInstance> CharmsAt(int totalLevel)
    {
        var (rank, level) = definition.GetLocalLevelAndRankFromTotalLevel(totalLevel);
        return myEquipmentInstance.GetCharmInstancesForLevel(rank, level);
    }

    /// <summary>What the piece would give after the next deed; null while nothing would change.</summary>
    List<CharmInstance>? NextCharms() =>
        levelData.isBaseLevelAtMax && !myEquipmentInstance.IsAtMaxRank() ? myEquipmentInstance.GetCharmInstancesForLevel(Rank + 1, 0)
        : levelData.isPreviewLevelingUp ? CharmsAt(levelData.previewLevel)
        : null;

    /// <summary>A set ranks up with its lowest piece, so only the last of those can bring that about.</summary>
    bool RankUpRaisesSet()
    {
        var set = definition.GetParentEquipmentSetData();
        return levelData.isBaseLevelAtMax && !myEquipmentInstance.IsAtMaxRank() && set.GetEquipmentDatasIDs()
            .TrueForAll(id => id == definition.EquipmentDataID || Owned.GetEquipmentState(id)?.Rank > Rank);
    }

    void RefreshLevelGaugeData()
    {
        var rank = Rank;
        var level = myEquipmentInstance.GetEquipmentLevel();
        levelData = new(
            myEquipmentInstance.GetTotalEquipmentLevel(),
            myEquipmentInstance.GetEquipmentXP(),
            [.. Enumerable.Range(level, definition.GetMaximumLevelOfRank(rank) - level)
                .Select(each => definition.GetRequiredXPToPassLevel(rank, each))],
            definition.GetTotalMaximumLevelOfRank(rank));
    }
}
