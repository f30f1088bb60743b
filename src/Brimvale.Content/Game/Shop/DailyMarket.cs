using BVModels;
using static Brimvale.Content.Game.Offers;

namespace Brimvale.Content.Game;

/// <summary>What may turn up among a player's six offers of the day: the way to spend gold on whatever the chests keep missing.</summary>
static class DailyMarket
{
    /// <summary>By the material's rarity.</summary>
    static readonly (int Amount, int Gold)[] Materials = [(20, 200), (8, 320), (3, 450)];

    /// <summary>By the set's rarity.</summary>
    static readonly (int Level, ProductPaymentScriptable Price)[] Shards =
        [(0, ForGold(150)), (3, ForGold(300)), (10, ForGold(600)), (19, ForGold(1100)), (22, ForCrystals(90))];

    public static readonly DailyOffersScriptable Pool = new("daily market")
    {
        // Of each land's chests the middle one.
        ChestDailyOfferList =
        [
            .. Chests.Large.GroupBy(row => row.ChestDataScriptable.chestType).Select(land => Bargain(land.ElementAt(land.Count() / 2))),
        ],
        ResourceDailyOfferList =
        [
            .. Careers.All.SelectMany(
                career => Resources.Materials(career).Zip(Materials, (material, lot) => Lot(material, lot.Amount, lot.Gold))),
            .. Careers.All.Select(career => Lot(Resources.MedalOf(career), amount: 5, gold: 400)),
        ],
        ShardsDailyOfferList = [.. Careers.All.SelectMany(EquipmentSets.All.SetsOf).Select(Offcuts)],
    };

    static ChestDailyOffer Bargain(ChestOfferScriptable.ChestPerLevelS row)
    {
        var code = $"DAILY_CHEST_{row.HeroLevelRequired}";
        var type = row.ChestDataScriptable.chestType;
        return new(new(code)
        {
            ShortCode = code,
            ChestDataScriptable = row.ChestDataScriptable,
            Terms = Terms(type.displayName, "Slightly dented, and priced to match.", type.chestIllustration, ForCrystals(70), Once),
        })
        { HeroLevelRequired = row.HeroLevelRequired, Weight = 2 };
    }

    static ResourceDailyOffer Lot(ResourceScriptable resource, int amount, int gold)
    {
        var code = CodeOf(resource);
        return new(new(code)
        {
            ShortCode = code,
            ResourceScriptable = resource,
            Amount = amount,
            Terms = Terms(resource.resourceName, resource.description, resource.illustration, ForGold(gold), Once),
        })
        { HeroLevelRequired = resource.requiredRankToUnlock, Weight = 3 };
    }

    static ShardsDailyOffer Offcuts(EquipmentSetScriptable set)
    {
        var code = CodeOf(set);
        var shard = set.shardScriptable;
        var rarity = set.equipmentSetBaseRarity;
        return new(new(code)
        {
            ShortCode = code,
            EquipmentSetScriptable = set,
            Amount = 12,
            Terms = Terms(shard.shardName, $"Offcuts that raise the rank of {set.equipmentSetName} pieces.",
                shard.shardIcon, Shards[(int)rarity].Price, Once),
        })
        { HeroLevelRequired = Shards[(int)rarity].Level, Weight = rarity == EquipmentRarity.Common ? 1 : 2 };
    }

    static string CodeOf(DataAsset goods) => $"DAILY_{goods.name.Replace('-', '_').ToUpperInvariant()}";
}
