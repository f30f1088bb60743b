using BVModels;
using static Brimvale.Content.Authoring.AnimationCurveDataScriptable;
using Stat = BV.Gameplay.SpellEffect.StatisticList;

namespace Brimvale.Content.Game;

/// <summary>What each worn piece of a set adds at the set's first rank, and how much more at each further rank.</summary>
public sealed record SetBonus(Stat Raised, double First, double PerRank);

/// <summary>
/// An equipment set as designers write it down. Its pieces stand in the order head, chest, gloves, boots, weapon, off-hand.
/// </summary>
public sealed record SetRow(
    EquipmentRarity Rarity, string Look, string Name, string Description, SetBonus[] Bonuses, (string Name, string Description)[] Pieces)
{
    static readonly (EquipmentType Type, string Suffix)[] Places =
    [
        (EquipmentType.HeadGear, "head"), (EquipmentType.Chest, "chest"), (EquipmentType.Gloves, "gloves"),
        (EquipmentType.Greaves, "boots"), (EquipmentType.Weapon, "weapon"), (EquipmentType.Accessory, "offhand"),
    ];

    /// <summary>By rarity. Finer pieces drop near the level of those they replace, so that a find is worth wearing soon.</summary>
    static readonly int[] LevelOnDrop = [0, 2, 8, 14, 14];

    static readonly EquipmentRanksDatasScriptable Ranks = new("equipment ranks")
    {
        equipmentRanksDatas = [.. Enumerable.Repeat(new EquipmentRankDataScriptable(Growth.LevelsPerEquipmentRank), Growth.EquipmentRanks)],
        equipmentXPRequiredToLevelUpCurve = ByLevel(Growth.LastEquipmentLevel, level => 20 + 10 * level),
        shardsAmountRequiredToPassRankCurve = ByLevel(Growth.EquipmentRanks - 1, rank => 4 + 4 * rank),
    };

    // Every look has its own colours, so there is just one dye to draw.
    static readonly ColorPaletteScriptable Dyes = new("equipment dyes") { colors = [new("As found", Color.White)] };
    static readonly DropChanceTableScriptable DyeChances = new("equipment dyes") { dropChances = [Rational.one] };

    /// <summary>Identifiers read 1CP0 for the set at place P of career C, 1CP1 to 1CP6 for its pieces and 1CP9 for its shard.</summary>
    internal EquipmentSetScriptable ToAsset(CareerType career, int place, [CallerFilePath] string file = "")
    {
        var id = 1000 + 100 * (int)career + 10 * place;
        var name = $"{career.ToString().ToLowerInvariant()}-{Look}";
        return new(name, file)
        {
            equipmentSetID = id,
            equipmentSetName = Name,
            equipmentSetDescription = Description,
            equipmentSetBaseRarity = Rarity,
            equipmentRanksDatasScriptable = Ranks,
            shardScriptable =
                new($"shard-{name}", file)
                {
                    equipmentShardID = id + 9, shardName = $"{Name} Shard", equipmentXPValue = 10 + 5 * (int)Rarity,
                },
            equipmentSetBonusEffects = [.. Bonuses.Select(bonus =>
                new CharmValuesDataScriptable(
                    Charms.Of(bonus.Raised), ByLevel(Growth.EquipmentRanks - 1, rank => bonus.First + bonus.PerRank * rank)))],
            equipmentScriptables = [.. Places.Select((piece, at) => new EquipmentScriptable($"{name}-{piece.Suffix}", file)
            {
                equipmentID = id + 1 + at,
                equipmentName = Pieces[at].Name,
                careerType = career,
                equipmentType = piece.Type,
                minimumTotalLevelOnDrop = LevelOnDrop[(int)Rarity],
                shardsConversionAmountPerLevel = 6,
                equipmentColors = Dyes,
                equipmentColorsDropChances = DyeChances,
                charmValuesDataScriptables = CharmsOf(Heroes.RowOf(career), Rarity, piece.Type),
                equipmentRanksDatas = [.. Enumerable.Range(0, Growth.EquipmentRanks).Select(rank =>
                    new EquipmentScriptableRankData(Resources.Materials(career), rank == 0 ? Pieces[at].Description : null))],
            })],
        };
    }

    static CharmValuesDataScriptable[] CharmsOf(HeroRow hero, EquipmentRarity rarity, EquipmentType place) =>
    [
        .. Outfit.Of(hero, rarity, 0).CharmsOf(place).Select((entry, at) => new CharmValuesDataScriptable(
            Charms.Of(entry.Raised),
            ByLevel(Growth.LastEquipmentLevel, level => Outfit.Of(hero, rarity, level).CharmsOf(place)[at].Value))),
    ];
}
