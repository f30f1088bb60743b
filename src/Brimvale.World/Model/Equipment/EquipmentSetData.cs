namespace BVModels;

/// <summary>Pieces that belong together: they rank up with the same shard and give a bonus when worn together.</summary>
public sealed class EquipmentSetData
{
    public int EquipmentSetID;
    public string EquipmentSetName = "";
    public string EquipmentSetIconPath = "";
    public string EquipmentSetDescription = "";
    public EquipmentRarity EquipmentSetBaseRarity;
    public int EquipmentShardID;
    public int[] EquipmentDatasIDs = [];
    public CharmValuesData[] EquipmentSetBonusEffects = [];

    public List<int> GetEquipmentDatasIDs() => [.. EquipmentDatasIDs ?? []];

    public List<CharmInstanceData> GetEquipmentSetBonusEffectsAtRank(int rank) => CharmValuesData.AllAt(EquipmentSetBonusEffects, rank);
}

public sealed class EquipmentShard
{
    public int EquipmentShardID;
    public string ShardName = "";
    public string ShardIconPath = "";
    public int EquipmentXPValue;
}

/// <summary>The identifiers of each career's equipment sets.</summary>
public sealed partial class AllEquipmentSetsData : Dictionary<CareerType, List<int>>
{
    public List<int> GetAllEquipmentsSetIDsOfCareer(CareerType careerType) => this[careerType];

    public CareerType GetCareerOfEquipmentSet(int equipmentSetID)
    {
        foreach (var (career, sets) in this)
        {
            if (sets.Contains(equipmentSetID)) return career;
        }
        throw new KeyNotFoundException($"EquipmentSetID {equipmentSetID} is not part of AllEquipmentSetsData.");
    }
}
