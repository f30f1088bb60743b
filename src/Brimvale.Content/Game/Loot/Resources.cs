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
        Of(CareerType.Knight, 301,
        [
            ("ore", "Honest Ore", "A rock with a future."),
            ("ingot", "Moonsteel Ingot", "Light, bright, and a little heavier at full moon."),
            ("dragon-scale", "Dragon Scale", "Shed naturally. That is our story."),
        ], "Medal of Valor", "For standing in the way."),
        Of(CareerType.Wizard, 311,
        [
            ("quill", "Ticklish Quill", "Giggles at long words."),
            ("stardust", "Stardust", "Somebody has to sweep up there."),
            ("bottled-storm", "Bottled Storm", "Was in a teacup, but it grew."),
        ], "Medal of Wit", "For explosions that were intended."),
        Of(CareerType.Cook, 321,
        [
            ("mushroom", "Plump Mushroom", "Good in anything, even boots."),
            ("honey", "Wild Honey", "The bees were livid."),
            ("golden-egg", "Golden Egg", "The goose is fine, and has an agent."),
        ], "Medal of Taste", "For seconds under fire."),
    ];

    public static readonly CareerResourcesScriptable ByCareer =
        new("career resources") { knightResources = Table[0].All, wizardResources = Table[1].All, cookResources = Table[2].All };

    /// <summary>By rarity.</summary>
    public static ResourceScriptable[] Materials(CareerType career) => Table[(int)career].Materials;

    public static ResourceScriptable MedalOf(CareerType career) => Table[(int)career].Medal;

    /// <summary>A joke each, and what it is for.</summary>
    static Goods Of(
        CareerType career, int firstID, (string Name, string ShownAs, string Joke)[] materials, string medal, string medalJoke)
    {
        var who = career.ToString().ToLowerInvariant();
        return new(
            [
                .. materials.Select((material, rarity) => new ResourceScriptable(material.Name)
                {
                    resourceID = firstID + rarity, resourceName = material.ShownAs,
                    description = $"{material.Joke} Improves a {who}'s equipment.",
                    rarity = Rarities.OfResources.GetRarityData((ResourceRarity)rarity), requiredRankToUnlock = FoundFrom[rarity],
                }),
            ],
            new($"medal-{who}")
            {
                resourceID = firstID + materials.Length, resourceName = medal, description = $"{medalJoke} Trains a {who}'s spells.",
                rarity = Rarities.OfResources.GetRarityData(ResourceRarity.Valuable), equipmentXPValue = 0,
            });
    }

    sealed record Goods(ResourceScriptable[] Materials, ResourceScriptable Medal)
    {
        public ResourceScriptable[] All => [.. Materials, Medal];
    }
}
