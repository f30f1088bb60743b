using BVModels;

namespace Brimvale.Content.Game;

/// <summary>
/// Chests come in nine tiers, one for every three levels. A raid's chest is for the
/// career that won it; the shop's are for all three.
/// </summary>
public static class Chests
{
    public const int LevelsPerTier = 3;

    public static readonly ChestTypeScriptable Wood = new("chest-wood") { metaGameChestID = 0, displayName = "Pantry Box" };
    public static readonly ChestTypeScriptable Jungle = new("chest-jungle") { metaGameChestID = 1, displayName = "Mossy Chest" };
    public static readonly ChestTypeScriptable Frost = new("chest-frost") { metaGameChestID = 2, displayName = "Frosty Chest" };
    public static readonly ChestTypeScriptable Ember = new("chest-ember") { metaGameChestID = 3, displayName = "Toasty Chest" };
    public static readonly ChestTypeScriptable Royal = new("chest-royal") { metaGameChestID = 4, displayName = "Royal Hamper" };

    public static readonly DropChanceTableScriptable RarityChances = new("rarity");
    public static readonly DropChanceTableScriptable QualityChances = new("quality") { dropChances = [Rational.one] };
    public static readonly LevelDropChanceTableScriptable LevelChances = new("level");

    /// <summary>
    /// What one raid's chest holds, by tier. Chances are percent, common to legendary; materials are standard, valuable, glorious.
    /// </summary>
    static readonly (int Gold, int Medals, int[] Materials, int[] Chances)[] Tiers =
    [
        (Gold: 170, Medals: 2, Materials: [14, 0, 0], Chances: [45, 55, 0, 0, 0]),
        (Gold: 230, Medals: 2, Materials: [22, 0, 0], Chances: [20, 77, 3, 0, 0]),
        (Gold: 300, Medals: 3, Materials: [16, 2, 0], Chances: [10, 72, 18, 0, 0]),
        (Gold: 370, Medals: 3, Materials: [16, 3, 0], Chances: [5, 45, 50, 0, 0]),
        (Gold: 440, Medals: 3, Materials: [17, 5, 0], Chances: [4, 20, 73, 3, 0]),
        (Gold: 510, Medals: 5, Materials: [14, 3, 1], Chances: [3, 10, 74, 12, 1]),
        (Gold: 580, Medals: 5, Materials: [10, 2, 1], Chances: [2, 6, 50, 40, 2]),
        (Gold: 650, Medals: 5, Materials: [8, 3, 1], Chances: [2, 4, 20, 68, 6]),
        (Gold: 720, Medals: 5, Materials: [8, 3, 1], Chances: [1, 3, 10, 71, 15]),
    ];

    /// <summary>
    /// The shop's chests by the level from which they are handed out: free, the size of
    /// three raids, and of eight with better odds.
    /// </summary>
    public static readonly ChestOfferScriptable.ChestPerLevelS[]
        Small = ForEveryTier(2100, "small", _ => Wood, size: 0.4, draws: 1, luck: 0),
        Large = ForEveryTier(2200, "large", tier => tier < 3 ? Jungle : tier < 6 ? Frost : Ember, size: 1, draws: 6, luck: 0),
        Grand = ForEveryTier(2300, "grand", _ => Royal, size: 2.7, draws: 14, luck: 1);

    /// <summary>A new player's first chest: whatever his career, it has a new hat for him.</summary>
    public static readonly ChestDataScriptable Welcome = Chest(
        2001, "welcome", Wood, tier: 0, Careers.All, size: 1, draws: 1,
        promised: [.. Careers.All.Select(career => EquipmentSets.Of(career, EquipmentRarity.Uncommon).equipmentScriptables[0])]);

    /// <summary>Identifiers read 24TC for tier T and career C.</summary>
    public static ChestDataScriptable OfRaid(ChestTypeScriptable type, int level, CareerType career)
    {
        var tier = level / LevelsPerTier;
        return Chest(2400 + 10 * tier + (int)career, $"raid {tier} {career}", type, tier, [career], size: 1, draws: 2);
    }

    /// <summary>The career's whole uncommon set, and the means to improve it.</summary>
    public static ChestDataScriptable Starter(CareerType career) => Chest(
        2010 + (int)career, $"starter {career}", Royal, tier: 1, [career], size: 6, draws: 2,
        promised: EquipmentSets.Of(career, EquipmentRarity.Uncommon).equipmentScriptables);

    static ChestOfferScriptable.ChestPerLevelS[] ForEveryTier(
        int firstID, string name, Func<int, ChestTypeScriptable> type, double size, int draws, int luck) =>
    [
        .. Tiers.Select((_, tier) => new ChestOfferScriptable.ChestPerLevelS(
            tier * LevelsPerTier, Chest(firstID + tier, $"{name} {tier}", type(tier), tier, Careers.All, size, draws, luck))),
    ];

    /// <param name="size">How many raids' worth it holds for each of the careers.</param>
    /// <param name="luck">By how many tiers its odds are better.</param>
    static ChestDataScriptable Chest(
        int id, string name, ChestTypeScriptable type, int tier, IReadOnlyList<CareerType> careers, double size, int draws,
        int luck = 0, EquipmentScriptable[]? promised = null)
    {
        var row = Tiers[tier];
        var chances = Tiers[Math.Min(tier + luck, Tiers.Length - 1)].Chances;
        return new(name)
        {
            chestDataID = id,
            chestType = type,
            chestLevel = tier,
            softCurrency = About(row.Gold * size * careers.Count),
            hardCurrency = About(3 * size),
            equipmentDrawCount = new(draws, draws),
            dropChancesRarities = [.. chances.Select(percent => percent / 100f)],
            equipmentsSetScriptables = [.. careers.SelectMany(EquipmentSets.All.SetsOf)
                .Where(set => chances[(int)set.equipmentSetBaseRarity] > 0)],
            forcedDropEquipments = promised ?? [],
            resources =
            [
                .. careers.SelectMany(
                    career => Resources.Materials(career).Zip(row.Materials).Append((Resources.MedalOf(career), row.Medals)))
                    .Where(drop => drop.Item2 > 0)
                    .Select(drop => new ResourceDrop(drop.Item1, About(drop.Item2 * size))),
            ],
        };
    }

    /// <summary>A quarter more or less.</summary>
    static MinMaxRangeInt About(double amount) => new((int)Math.Round(amount * 0.75), Math.Max(1, (int)Math.Round(amount * 1.25)));
}
