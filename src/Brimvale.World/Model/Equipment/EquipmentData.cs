namespace BVModels;

public enum EquipmentRarity { Common, Uncommon, Rare, Epic, Legendary }

/// <summary>
/// The definition of a piece of equipment. A piece climbs through ranks, each with levels from 0; its total level counts through all
/// of them, and its curves are read at that. A rank or level outside the piece's own is taken as the nearest inside.
/// </summary>
public sealed partial class EquipmentData
{
    public int EquipmentDataID;
    public int EquipmentSetID;
    public string EquipmentName = "";
    public string IconPath = "";
    public CareerType careerType;
    public EquipmentType EquipmentType;
    public EquipmentRarity EquipmentRarity;
    /// <summary>The shards that a duplicate turns into.</summary>
    public required IntegerAnimationCurve shardsConversionAmountPerLevel;
    public int minimumTotalLevelOnDrop;
    public int equipmentColorPaletteID;
    public int equipmentColorsDropChanceTableID;
    public CharmValuesData[] nativeCharmsDatas = [];
    public required EquipmentRanksData equipmentRanksDatas;

    RankData[] Ranks => equipmentRanksDatas.equipmentRanksDatas;

    public int GetMaximumRank() => Ranks.Length - 1;

    public RankData GetEquipmentRankDataAtRank(int rank) => Ranks[Clamped(rank)];
    public string GetDescriptionAtRank(int rank) => GetEquipmentRankDataAtRank(rank).equipmentDescription;
    public int GetMaximumLevelOfRank(int rank) => GetEquipmentRankDataAtRank(rank).nbLevels - 1;
    public List<int> GetUsableResourceIDsToLevelUpAtRank(int rank) => [.. GetEquipmentRankDataAtRank(rank).resourcesIDsForLevelUpgrade];

    public int GetTotalLevelFromLocalLevel(int rank, int levelInRank) => LevelsBelow(Clamped(rank)) + ClampedLevel(rank, levelInRank);

    /// <summary>The highest total level up to and including this rank.</summary>
    public int GetTotalMaximumLevelOfRank(int rank) => Math.Max(0, LevelsBelow(Clamped(rank) + 1) - 1);

    /// <summary>A total beyond the piece's last level gives the rank after its last.</summary>
    public (int rank, int localLevel) GetLocalLevelAndRankFromTotalLevel(int totalLevel)
    {
        if (totalLevel < 1) return (0, 0);
        var rank = 0;
        var level = totalLevel;
        while (rank < Ranks.Length && level >= Ranks[rank].nbLevels) level -= Ranks[rank++].nbLevels;
        return (rank, ClampedLevel(rank, level));
    }

    public int GetRequiredXPToPassLevel(int rank, int level) =>
        equipmentRanksDatas.equipmentXPRequiredToLevelUpCurve.Evaluate(GetTotalLevelFromLocalLevel(rank, level));

    /// <summary>The curve alone decides here: the rank is taken as given.</summary>
    public int GetRequiredShardsToPassRank(int rank) => equipmentRanksDatas.shardsAmountRequiredToPassRankCurve.Evaluate(rank);

    public int GetShardsConversionAmountForLevel(int rank, int level) =>
        shardsConversionAmountPerLevel.Evaluate(GetTotalLevelFromLocalLevel(rank, level));

    public List<CharmInstanceData> GetCharmInstanceDatasListForLevel(int rank, int level) =>
        CharmValuesData.AllAt(nativeCharmsDatas, GetTotalLevelFromLocalLevel(rank, level));

    internal int Clamped(int rank) => Math.Clamp(rank, 0, GetMaximumRank());

    internal int ClampedLevel(int rank, int level) => Math.Max(0, Math.Min(level, GetMaximumLevelOfRank(rank)));

    int LevelsBelow(int rank) => Ranks.Take(rank).Sum(below => below.nbLevels);
}

public sealed class EquipmentRanksData
{
    public RankData[] equipmentRanksDatas = [];
    /// <summary>By total level.</summary>
    public required IntegerAnimationCurve equipmentXPRequiredToLevelUpCurve;
    /// <summary>By rank.</summary>
    public required IntegerAnimationCurve shardsAmountRequiredToPassRankCurve;
}

public sealed class RankData
{
    public string equipmentDescription = "";
    /// <summary>The resources that can be spent as experience at this rank.</summary>
    public int[] resourcesIDsForLevelUpgrade = [];
    public int nbLevels;
}
