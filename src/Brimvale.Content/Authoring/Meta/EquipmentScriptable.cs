/*
 * Turns a piece of equipment into an EquipmentData record, from its own values and those of the
 * set it belongs to. Join must be called before the conversion, because the set gives its
 * identifier and stands in for a rarity or ranks that the piece leaves null. GenerateRanks then
 * merges two lists rank by rank: the piece gives descriptions and resources, and an
 * EquipmentRanksDatasScriptable, which pieces can share, gives the number of levels and the two
 * curves.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>What a piece says and eats at one rank. Without a description of its own, a rank keeps the one before it.</summary>
public sealed record EquipmentScriptableRankData(ResourceScriptable[] resourcesForLevelUpgrade, string? equipmentDescription = null);

/// <summary>A piece of equipment. Its name is also that of its look on a hero.</summary>
public sealed partial class EquipmentScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    /// <summary>
    /// Null until Join is called; a later Join replaces the earlier set.
    /// </summary>
    EquipmentSetScriptable? set;

    public int equipmentID { get => Identifier; init => Identifier = value; }
    public required string equipmentName { get; init; }
    public Picture equipmentIcon { get; init; } = name;
    public required CareerType careerType { get; init; }
    public required EquipmentType equipmentType { get; init; }
    public required AnimationCurveDataScriptable shardsConversionAmountPerLevel { get; init; }
    public int minimumTotalLevelOnDrop { get; init; }
    public required ColorPaletteScriptable equipmentColors { get; init; }
    public required DropChanceTableScriptable equipmentColorsDropChances { get; init; }
    /// <summary>Null: that of its set.</summary>
    public EquipmentRarity? equipmentRarity { get; init; }
    /// <summary>Null: those of its set.</summary>
    public EquipmentRanksDatasScriptable? equipmentRanksDatasScriptable { get; init; }
    public CharmValuesDataScriptable[] charmValuesDataScriptables { get; init; } = [];
    public required EquipmentScriptableRankData[] equipmentRanksDatas { get; init; }

    /// <summary>Its own ranks or else its set's; null while it has neither.</summary>
    public EquipmentRanksDatasScriptable? Ranks => equipmentRanksDatasScriptable ?? set?.equipmentRanksDatasScriptable;

    /// <summary>
    /// Null means that there is no record for this piece, so callers must be ready for it.
    /// </summary>
    public override object? GenerateDataObject() => GenerateEquipmentData();

    public EquipmentData? GenerateEquipmentData()
    {
        // Without a set there is no record, even for a piece with a rarity and ranks of its own,
        // since the record needs the set's identifier.
        if (set is null)
        {
            Report($"EquipmentScriptable '{name}' is not part of any EquipmentSetScriptable!", "list it in a set.");
            return null;
        }
        return new()
        {
            EquipmentDataID = equipmentID,
            EquipmentSetID = set.equipmentSetID,
            EquipmentName = equipmentName,
            IconPath = equipmentIcon.Name,
            careerType = careerType,
            EquipmentType = equipmentType,
            EquipmentRarity = equipmentRarity ?? set.equipmentSetBaseRarity,
            shardsConversionAmountPerLevel = shardsConversionAmountPerLevel.ToIntegerAnimationCurve(),
            minimumTotalLevelOnDrop = minimumTotalLevelOnDrop,
            equipmentColorPaletteID = equipmentColors.colorPaletteID,
            equipmentColorsDropChanceTableID = equipmentColorsDropChances.dropChanceTableID,
            nativeCharmsDatas = [.. charmValuesDataScriptables.Select(charm => charm.GenerateCharmValuesData())],
            equipmentRanksDatas = GenerateRanks(Ranks!),
        };
    }

    internal void Join(EquipmentSetScriptable set) => this.set = set;

    EquipmentRanksData GenerateRanks(EquipmentRanksDatasScriptable ranks)
    {
        // Zip stops at the shorter list, so 3 entries against 5 shared ranks would give only 3
        // ranks in the record. The difference is reported, but the conversion goes on.
        if (equipmentRanksDatas.Length != ranks.equipmentRanksDatas.Length)
            Report($"It describes {equipmentRanksDatas.Length} ranks, but has {ranks.equipmentRanksDatas.Length}.",
                "give it one entry a rank.");
        // Carries the last description from rank to rank: "A", null, "B" become "A", "A", "B", and
        // ranks before the first description get an empty text. This works because the entries are
        // read once and in order; a parallel or repeated reading would mix the texts up.
        var description = "";
        return new()
        {
            equipmentRanksDatas = [.. equipmentRanksDatas.Zip(ranks.equipmentRanksDatas, (own, shared) => new RankData
            {
                equipmentDescription = description = own.equipmentDescription ?? description,
                resourcesIDsForLevelUpgrade = own.resourcesForLevelUpgrade.Identifiers(),
                nbLevels = shared.nbLevels,
            })],
            equipmentXPRequiredToLevelUpCurve = ranks.equipmentXPRequiredToLevelUpCurve.ToIntegerAnimationCurve(),
            shardsAmountRequiredToPassRankCurve = ranks.shardsAmountRequiredToPassRankCurve.ToIntegerAnimationCurve(),
        };
    }
}

public sealed record EquipmentRankDataScriptable(int nbLevels = 10);

public sealed partial class EquipmentRanksDatasScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required EquipmentRankDataScriptable[] equipmentRanksDatas { get; init; }
    public required AnimationCurveDataScriptable equipmentXPRequiredToLevelUpCurve { get; init; }
    public required AnimationCurveDataScriptable shardsAmountRequiredToPassRankCurve { get; init; }

    /// <summary>
    /// Three ranks with the default 10 levels give 30; an empty list gives 0.
    /// </summary>
    public int TotalLevels => equipmentRanksDatas.Sum(rank => rank.nbLevels);
}
