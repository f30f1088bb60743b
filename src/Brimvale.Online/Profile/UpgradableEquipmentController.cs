using static BV.BVCharacterController;

namespace BV.ProgressiveEquipment;

/// <summary>
/// A change goes to the copy first and to the server second, and is never taken back: the caller has checked it.
/// </summary>
public sealed partial class UpgradableEquipmentController(Component mb) : PlayerEquipment(mb)
{
    static UpgradableEquipment Service => BVCharacterController.Online.UpgradableEquipment;
    static AllEquipmentSetsData Sets => Tables.Parameters.allEquipmentSetsData ?? [];

    public int GetEquipmentSetRank(int equipmentSetID) => Wardrobe.SetRank(equipmentSetID);
    public List<EquipmentStateDTO> GetWornEquipments(CareerType careerType) => Wardrobe.WornBy(careerType);
    public GPEquipmentSet GetWornGPEquipments(CareerType careerType) => Wardrobe.WornGPEquipments(careerType);

    public List<EquipmentInstance> GetWornEquipmentInstances(CareerType careerType) =>
        GetWornEquipments(careerType).ConvertAll(state => new EquipmentInstance(state.EquipmentId, state.ColorEquiped));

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

    /// <summary>In the copy alone.</summary>
    public void SetShardCountForEquipmentSet(int equipmentSetID, int shards) => shardsCollectionDTO.SetShardsCount(equipmentSetID, shards);

    protected override Records Ask() => new(
        Job.Jobifier!.CreateSeqJob(Service.GetEquipementStatesSnapshot), Job.Jobifier.CreateSeqJob(Service.GetShardsCollection),
        Job.Jobifier.CreateSeqJob(Service.GetEquipmentsWorn));
}
