using BVModels;

namespace Brimvale.Content.Game;

public static class Rarities
{
    public static readonly AllEquipmentsRarityScriptable OfEquipment = new(
    [
        new(EquipmentRarity.Common, "Common", Color.Hex(0xC9C2B4), defaultSellValue: 50),
        new(EquipmentRarity.Uncommon, "Uncommon", Color.Hex(0x6FD046), defaultSellValue: 100),
        new(EquipmentRarity.Rare, "Rare", Color.Hex(0x4FA8FF), defaultSellValue: 250),
        new(EquipmentRarity.Epic, "Epic", Color.Hex(0xB866FF), defaultSellValue: 600),
        new(EquipmentRarity.Legendary, "Legendary", Color.Hex(0xFFA02A), defaultSellValue: 1500),
    ]);

    public static readonly AllResourcesRarityScriptable OfResources = new(
    [
        new(ResourceRarity.Standard, "Standard", Color.Hex(0xC9C2B4), defaultSellValue: 4, defaultEquipmentXPValue: 10),
        new(ResourceRarity.Valuable, "Valuable", Color.Hex(0x4FA8FF), defaultSellValue: 16, defaultEquipmentXPValue: 40),
        new(ResourceRarity.Glorious, "Glorious", Color.Hex(0xFFA02A), defaultSellValue: 60, defaultEquipmentXPValue: 150),
    ]);
}

/// <summary>Each career has three materials, which its equipment eats, and a medal, which pays for its spells' ranks.</summary>
public static class Resources
{
    /// <summary>By rarity: the career level from which a material turns up.</summary>
    static readonly int[] FoundFrom = [0, 6, 15];

    static readonly Goods[] Table =
    [
        new([
            Material(301, "ore", ResourceRarity.Standard, "Honest Ore", "A rock with a future."),
            Material(302, "ingot", ResourceRarity.Valuable, "Moonsteel Ingot", "Light, bright, and a little heavier at full moon."),
            Material(303, "dragon-scale", ResourceRarity.Glorious, "Dragon Scale", "Shed naturally. That is our story."),
        ], Medal(304, "medal-knight", "Medal of Valor", "For standing in the way. Trains a knight's spells.")),
        new([
            Material(311, "quill", ResourceRarity.Standard, "Ticklish Quill", "Giggles at long words."),
            Material(312, "stardust", ResourceRarity.Valuable, "Stardust", "Somebody has to sweep up there."),
            Material(313, "bottled-storm", ResourceRarity.Glorious, "Bottled Storm", "Was in a teacup, but it grew."),
        ], Medal(314, "medal-wizard", "Medal of Wit", "For explosions that were intended. Trains a wizard's spells.")),
        new([
            Material(321, "mushroom", ResourceRarity.Standard, "Plump Mushroom", "Good in anything, even boots."),
            Material(322, "honey", ResourceRarity.Valuable, "Wild Honey", "The bees were livid."),
            Material(323, "golden-egg", ResourceRarity.Glorious, "Golden Egg", "The goose is fine, and has an agent."),
        ], Medal(324, "medal-cook", "Medal of Taste", "For seconds under fire. Trains a cook's spells.")),
    ];

    public static readonly CareerResourcesScriptable ByCareer =
        new("career resources") { knightResources = Table[0].All, wizardResources = Table[1].All, cookResources = Table[2].All };

    /// <summary>By rarity.</summary>
    public static ResourceScriptable[] Materials(CareerType career) => Table[(int)career].Materials;

    public static ResourceScriptable MedalOf(CareerType career) => Table[(int)career].Medal;

    static ResourceScriptable Material(int id, string name, ResourceRarity rarity, string shownAs, string description) => new(name)
    {
        resourceID = id, resourceName = shownAs, description = description,
        rarity = Rarities.OfResources.GetRarityData(rarity), requiredRankToUnlock = FoundFrom[(int)rarity],
    };

    static ResourceScriptable Medal(int id, string name, string shownAs, string description) => new(name)
    {
        resourceID = id, resourceName = shownAs, description = description,
        rarity = Rarities.OfResources.GetRarityData(ResourceRarity.Valuable), equipmentXPValue = 0,
    };

    sealed record Goods(ResourceScriptable[] Materials, ResourceScriptable Medal)
    {
        public ResourceScriptable[] All => [.. Materials, Medal];
    }
}
