/*
 * Rolls what a chest gives: resources, equipment and two currencies. GenerateChestContent looks up
 * the chest's definition and hands the caller's random functions to one helper for each kind of
 * loot. Equipment takes up to three steps a draw, namely rarity, piece and colour, and each step
 * uses the next random number. Nothing is kept between calls, so a seeded result changes as soon
 * as a draw is added, left out or moved.
 */
namespace BVModels;

/// <summary>Rolls loot. All chance comes from the caller's functions, and seeded callers rely on the order of the draws.</summary>
public static partial class ChestExtensions
{
    /// <summary>Null: the catalogue has no such chest.</summary>
    public static ChestContent? GenerateChestContent(
        this ChestInstance chestInstance,
        GameParameters gameParameters,
        ObjectMapper objectMapper,
        Func<double> Roll01,
        Func<int, int, int> MinMaxInclusiveRandFunction)
    {
        // An unknown chest returns before any random number is used.
        if (objectMapper.SafeGet<ChestData>(chestInstance.chestDataID) is not { } chest)
        {
            CoreDebug.LogError($"[ChestExtensions.GenerateChestContent] Chest Data ID {chestInstance.chestDataID} not found.");
            return null;
        }
        // Initializers run in the order written, which makes it the order of the draws: resources,
        // equipment, soft currency, hard currency. A kind that is switched off uses no random
        // numbers.
        return new()
        {
            droppedResources = chest.dropResources ? RollResources(chest, MinMaxInclusiveRandFunction) : [],
            droppedEquipments = chest.dropEquipments ? RollEquipment(chest, objectMapper, Roll01, MinMaxInclusiveRandFunction) : [],
            droppedSoftCurrency = chest.softCurrency.Roll(MinMaxInclusiveRandFunction),
            droppedHardCurrency = chest.hardCurrency.Roll(MinMaxInclusiveRandFunction),
        };
    }

    /// <summary>Null: the catalogue has no such chest.</summary>
    public static ChestContent? GenerateChestContent(this ChestInstance chestInstance, GameTables data, Random dice) =>
        chestInstance.GenerateChestContent(
            data.Parameters, data.Catalogue, dice.NextDouble, (min, max) => min >= max ? min : (int)dice.NextInt64(min, max + 1L));

    /// <summary>The piece, in a colour drawn from its table.</summary>
    public static EquipmentInstance GenerateRandomInstance(
        this EquipmentData equipmentData, ObjectMapper objectMapper, Func<double> RandomFunction01Inclusive)
    {
        // Takes one random number, even from a table with a single colour.
        var colors = objectMapper.Require<DropChanceTable>(equipmentData.equipmentColorsDropChanceTableID);
        return new(equipmentData.EquipmentDataID, colors.Roll(RandomFunction01Inclusive));
    }

    /// <summary>
    /// Each resource that has a range rolls, in list order, before the empty ones are removed. One
    /// without a range counts as 0 and is left out.
    /// </summary>
    static List<ResourceAmountData> RollResources(ChestData chest, Func<int, int, int> between) =>
    [
        .. chest.GetAllResourcesDropped()
            .Select(drop => new ResourceAmountData(drop.itemID, drop.quantityDroppedRange?.Roll(between) ?? 0))
            .Where(dropped => dropped.amount > 0),
    ];

    static List<EquipmentInstance> RollEquipment(
        ChestData chest, ObjectMapper catalogue, Func<double> roll01, Func<int, int, int> between)
    {
        // The Knight's pieces come first, and this order decides which piece an index picks. A
        // piece listed twice stays twice and is twice as likely within its rarity.
        var pieces = chest.GetAllEquipmentsDropped().ConvertAll(drop => catalogue.Require<EquipmentData>(drop.itemID));
        List<EquipmentInstance> dropped = [];
        // The number of draws is rolled once, before the first of them.
        for (var draws = chest.equipmentsDraw.Roll(between); draws > 0; draws--)
        {
            // A draw that gives nothing is used up, without rolling for a piece or a colour.
            if (RarityOf(roll01(), chest.dropChancesRarities) is not { } rarity) continue;
            var candidates = pieces.FindAll(piece => piece.EquipmentRarity == rarity);
            // A rarity without pieces costs the draw too; it is not rolled again.
            if (candidates.Count == 0) CoreDebug.LogError($"Chest {chest.ChestDataID} drew {rarity} equipment but lists none.");
            else dropped.Add(candidates[between(0, candidates.Count - 1)].GenerateRandomInstance(catalogue, roll01));
        }
        // Forced pieces come on top of the draws and roll only their colour.
        foreach (var forced in chest.GetForcedDropEquipments())
            dropped.Add(catalogue.Require<EquipmentData>(forced).GenerateRandomInstance(catalogue, roll01));
        return dropped;
    }

    /// <summary>Null: the roll lies beyond all chances, and the draw gives nothing.</summary>
    static EquipmentRarity? RarityOf(double roll, float[] chances)
    {
        // Not in single precision, in which .45, .35 and .2 fall short of 1.
        var reached = 0m;
        // Adds up the chances until they reach the roll. With .45, .35 and .2 the bounds are .45,
        // .8 and 1, so a roll of .6 gives index 1.
        for (var rarity = 0; rarity < chances.Length; rarity++)
        {
            reached += (decimal)chances[rarity];
            // Entries past Legendary count as Legendary.
            if (roll <= (double)reached) return (EquipmentRarity)Math.Min(rarity, (int)EquipmentRarity.Legendary);
        }
        // With chances of .5 and .3, a roll of .9 ends here.
        return null;
    }
}
