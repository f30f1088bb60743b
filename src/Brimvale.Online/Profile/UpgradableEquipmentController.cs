using BV.CharacterCusto;
using static BV.BVCharacterController;

namespace BV.ProgressiveEquipment;

/// <summary>
/// The client's copy of the player's equipment, fetched once and empty until then. A change goes to the copy first and to the server
/// second, and is never taken back: the caller has checked it. States are handed out as copies.
/// </summary>
public sealed partial class UpgradableEquipmentController(Component mb)
{
    EquipmentStateStoreDTO equipmentStateStoreDTO = new();
    ShardsCollectionDTO shardsCollectionDTO = new();
    EquipmentsWornDTO equipmentsWornDTO = new();

    /// <summary>All three records have come.</summary>
    public bool IsReady { get; private set; }

    public Wardrobe Wardrobe => new(equipmentStateStoreDTO, shardsCollectionDTO, equipmentsWornDTO, Tables);

    static UpgradableEquipment Service => BVCharacterController.Online.UpgradableEquipment;
    static ObjectMapper Catalogue => Tables.Catalogue;
    static AllEquipmentSetsData Sets => Tables.Parameters.allEquipmentSetsData ?? [];

    public IEnumerator InitializeJob()
    {
        EngineLog.Info("UpgradableEquipmentController. Initializing.");
        yield return SyncWithServer();
        EngineLog.Info("-->UpgradableEquipmentController. Initialized.".InGreen());
    }

    /// <summary>All three records or none. They are asked for together, which costs one round trip.</summary>
    public IEnumerator SyncWithServer()
    {
        var states = Job.Jobifier!.CreateSeqJob(Service.GetEquipementStatesSnapshot);
        var shards = Job.Jobifier.CreateSeqJob(Service.GetShardsCollection);
        var worn = Job.Jobifier.CreateSeqJob(Service.GetEquipmentsWorn);
        yield return worn.WaitUntilFinished();

        IsReady = !Refused(
            states.IsFailed ? "EquipmentController.Get Equipment states failed. Aborting"
            : states.Result is null ? "EquipmentController.NULL equipment states. Aborting"
            : shards.Result is null ? "EquipmentController.NULL shards collection. Aborting"
            : worn.Result is null ? "EquipmentController.NULL equipmentsWornDTO list. Aborting"
            : null);
        if (!IsReady) yield break;
        (equipmentStateStoreDTO, shardsCollectionDTO, equipmentsWornDTO) = (states.Result!, shards.Result!, worn.Result!);
        EngineLog.Info("UE.SyncWithServer.Success");
    }

    public EquipmentStateDTO? GetEquipmentState(int equipmentID) => equipmentStateStoreDTO.GetEquipmentState(equipmentID);
    public bool IsEquipmentUnlocked(int equipmentID) => equipmentStateStoreDTO.ContainsEquipment(equipmentID);

    /// <summary>By any career.</summary>
    public bool IsEquipmentWorn(int equipmentID) => equipmentsWornDTO.IsEquipmentWorn(equipmentID);

    public int GetTotalEquipmentLevel(int equipmentID) => GetEquipmentState(equipmentID)?.GetTotalEquipmentLevel(Catalogue) ?? 0;
    public int GetEquipmentSetRank(int equipmentSetID) => Wardrobe.SetRank(equipmentSetID);
    public int GetNbShardsOfEquipmentSet(int equipmentSetID) => shardsCollectionDTO.GetNbShardsOfEquipmentSet(equipmentSetID);

    public EquipmentStateDTO? GetWornEquipmentForCareer(WornLocationEnum wornLocation, CareerType careerType) =>
        GetEquipmentState(equipmentsWornDTO.GetWornEquipmentIDForCareer(wornLocation, careerType));

    public EquipmentStateDTO? GetWornEquipmentForCareer(EquipmentType equipmentType, CareerType careerType) =>
        GetWornEquipmentForCareer(equipmentType.TypeToWornLocation(), careerType);

    public List<EquipmentStateDTO> GetWornEquipments(CareerType careerType) => Wardrobe.WornBy(careerType);
    public GPEquipmentSet GetWornGPEquipments(CareerType careerType) => Wardrobe.WornGPEquipments(careerType);
    public EquipmentAppearanceSetData GetEquipmentAppearanceSetOfCareer(CareerType careerType) => Wardrobe.AppearanceOf(careerType);

    public List<EquipmentInstance> GetWornEquipmentInstances(CareerType careerType) =>
        GetWornEquipments(careerType).ConvertAll(state => new EquipmentInstance(state.EquipmentId, state.ColorEquiped));

    /// <summary>In the order of their unlocking.</summary>
    public List<EquipmentStateDTO> GetCareerUnlockedEquipments(CareerType careerType) =>
        equipmentStateStoreDTO.GetUnlockedEquipments().FindAll(state => state.GetEquipmentData(Catalogue)?.careerType == careerType);

    public List<EquipmentStateDTO> GetUnusedEquipmentsOfCareer(CareerType careerType) =>
        GetCareerUnlockedEquipments(careerType).FindAll(state => !IsEquipmentWorn(state.EquipmentId));

    public List<EquipmentStateDTO> GetEquipmentSetStateList(int equipmentSetID) =>
        GetCareerUnlockedEquipments(Sets.GetCareerOfEquipmentSet(equipmentSetID))
            .FindAll(state => state.GetEquipmentData(Catalogue)!.EquipmentSetID == equipmentSetID);

    public Dictionary<int, List<EquipmentStateDTO>> GetCareerEquipmentSetsState(CareerType careerType) =>
        Sets.GetAllEquipmentsSetIDsOfCareer(careerType).ToDictionary(set => set, GetEquipmentSetStateList);

    // Changes that the server is told of

    public JobContextWithResult<bool> WearEquipment(EquipmentData equipment)
    {
        equipmentsWornDTO.WearEquipment(equipment);
        EngineLog.Info($"=>EquipementData:{equipment.EquipmentDataID}");
        return Job.Jobifier!.CreateSeqJob(() => Service.WearEquipment(equipment.EquipmentDataID));
    }

    public JobContextWithResult<bool> EquipmentLevelUpgrade(EquipmentUpgradeParams upgrade, int equipmentXPGiven)
    {
        GiveEquipmentXP(upgrade.EquimentID, equipmentXPGiven);
        EngineLog.Info($"=>EquipmentLevelUpgrade: '{upgrade.EquimentID}' +{equipmentXPGiven} XP");
        return Job.Jobifier!.CreateSeqJob(() => Service.EquipmentLevelUpgrade(upgrade));
    }

    public JobContextWithResult<bool> EquipmentRankUpgrade(int equipmentID)
    {
        RankUpEquipment(equipmentID);
        EngineLog.Info($"=>EquipmentRankUpgrade: '{equipmentID}' +1 Rank");
        return Job.Jobifier!.CreateSeqJob(() => Service.EquipmentRankUpgrade(equipmentID));
    }

    // Changes to the copy alone

    public void GiveEquipmentXP(int equipmentID, int equipmentXP) =>
        equipmentStateStoreDTO.GiveEquipmentXP(equipmentID, equipmentXP, Catalogue);
    public void RankUpEquipment(int equipmentID) => equipmentStateStoreDTO.RankUpEquipment(equipmentID, Catalogue);
    public void SetShardCountForEquipmentSet(int equipmentSetID, int shards) => shardsCollectionDTO.SetShardsCount(equipmentSetID, shards);
}
