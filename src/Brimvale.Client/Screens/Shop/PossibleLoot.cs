using KYR.Online;

namespace BV.UI;

/// <summary>What a chest can give, on parchment: the chances of each rarity, then everything that may be in it.</summary>
public static class PossibleLoot
{
    /// <summary>Seven tiles fit. Of more, the last is cut in its middle: a sliver of it would look like a fault.</summary>
    public const float SmallIconSize = 92;
    /// <summary>Five fit, and half of the next.</summary>
    const float LootIconSize = 140;
    /// <summary>There may be hundreds.</summary>
    const float GoldWidth = 150;

    /// <summary>Chances are stored in single precision, in which 0.45, 0.35 and 0.2 fall short of 1.</summary>
    const float Rounding = 1e-4f;

    /// <summary>How many pieces are drawn: "2", "1 - 4" or "None".</summary>
    public static string DrawCount(ChestData chest)
    {
        var (low, high) = (chest.equipmentsDraw.rangeStart, chest.equipmentsDraw.rangeEnd);
        if (chest.dropChancesRarities.Sum() < 1 - Rounding) low = 0;
        var promised = chest.GetForcedDropEquipments().Length;
        if (high + promised < 1) return "None";
        return low == high ? $"{low + promised}" : $"{low + promised} - {high + promised}";
    }

    public static void AddTo(Column body, ChestData chest, float iconSize = LootIconSize, bool equipmentFirst = false)
    {
        if (chest.GetAllEquipmentsDropped().Count > 0) body.Add(Chances(chest, Texts.PaperNumber));
        body.Add(Kit.LootStrip([.. Loot(chest, iconSize, equipmentFirst)]));
    }

    /// <summary>For each rarity that can be drawn, its gem and how likely it is.</summary>
    public static Row Chances(ChestData chest, TextStyle style)
    {
        var row = new Row(Gap.Usual);
        foreach (var (rarity, chance) in chest.GetDropChancesRarities().Index())
        {
            if (chance <= 0) continue;
            row.Add(new Row(6)).With(
                new Image(Mounts.Gem(((EquipmentRarity)rarity).Ramp)).Sized(50, 50), new Label($"{100 * chance:G7}%", style));
        }
        return row;
    }

    /// <summary>A tile for everything that may be in it: the money first.</summary>
    public static IEnumerable<RaidCounterLoot> Loot(ChestData chest, float iconSize = LootIconSize, bool equipmentFirst = false)
    {
        var pictures = UISettings.Instance!;
        var sets = SetsIn(chest).Select(Set);
        var resources = ResourcesIn(chest);
        var gold = Amount(pictures.GetResourceIllustration("SoftCurrency"), null, chest.softCurrency);
        gold.Resize(new(GoldWidth, iconSize));
        yield return gold;
        if (chest.hardCurrency.rangeEnd > 0)
            yield return Amount(pictures.GetResourceIllustration("HardCurrency"), null, chest.hardCurrency);
        foreach (var tile in equipmentFirst ? sets.Concat(resources) : resources.Concat(sets)) yield return tile;

        RaidCounterLoot Set(EquipmentSetData set)
        {
            var tile = new Equipment_RaidCounterLoot();
            tile.Initialize(set);
            tile.Resize(new(iconSize));
            return tile;
        }

        RaidCounterLoot Amount(Picture? icon, ResourceRarity? rarity, MinMaxRangeInt range)
        {
            var tile = new Resource_RaidCounterLoot();
            tile.Initialize(icon, rarity ?? default, range.rangeStart, range.rangeEnd, lootHasRarity: rarity is not null);
            tile.Resize(new(iconSize));
            return tile;
        }

        IEnumerable<RaidCounterLoot> ResourcesIn(ChestData chest) =>
            from drop in chest.GetAllResourcesDropped()
            let resource = OnlineServicesInterface.Instance.GameAssetsService.GetResource(drop.itemID)
            where resource is not null
            select Amount(resource.GetSprite(), resource.Rarity, drop.quantityDroppedRange!);
    }

    /// <summary>The player's own career comes first.</summary>
    static IEnumerable<EquipmentSetData> SetsIn(ChestData chest)
    {
        var catalogue = SingletonBVAPI.API.objectMapper;
        return chest.GetAllEquipmentsDroppedWithCareerFirst(BVCharacterController.CurrentCareerType)
            .Select(piece => catalogue.SafeGet<EquipmentData>(piece.itemID)?.EquipmentSetID).OfType<int>().Distinct()
            .Select(catalogue.Require<EquipmentSetData>);
    }
}
