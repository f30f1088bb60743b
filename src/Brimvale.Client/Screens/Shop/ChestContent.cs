using KYR.Online;

namespace BV.UI;

/// <summary>What a chest can give, on parchment: the chances of each rarity, then everything that may be in it.</summary>
public static class ChestContent
{
    const float LootIconSize = 150;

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

    public static void AddTo(Column body, ChestData chest)
    {
        var pieces = chest.GetAllEquipmentsDroppedWithCareerFirst(BVCharacterController.CurrentCareerType);
        if (pieces.Count > 0) body.Add(Chances(chest.GetDropChancesRarities()));
        body.Add(Kit.LootStrip([.. Loot(chest, pieces)]));
    }

    static Row Chances(float[] chances)
    {
        var row = new Row(Gap.Usual);
        foreach (var (rarity, chance) in chances.Index())
        {
            if (chance <= 0) continue;
            row.Add(new Row(6)).With(
                new Image(Mounts.Gem(((EquipmentRarity)rarity).Ramp)).Sized(56, 56), new Label($"{100 * chance:G7}%", Texts.PaperNumber));
        }
        return row;
    }

    static IEnumerable<RectNode> Loot(ChestData chest, List<ItemDrop> pieces)
    {
        var (game, pictures) = (OnlineServicesInterface.Instance.GameAssetsService, UISettings.Instance!);
        yield return Amount(pictures.GetResourceIllustration("SoftCurrency"), null, chest.softCurrency);
        if (chest.hardCurrency.rangeEnd > 0)
            yield return Amount(pictures.GetResourceIllustration("HardCurrency"), null, chest.hardCurrency);
        foreach (var drop in chest.GetAllResourcesDropped())
            if (game.GetResource(drop.itemID) is { } resource)
                yield return Amount(resource.GetSprite(), resource.Rarity, drop.quantityDroppedRange!);
        var catalogue = SingletonBVAPI.API.objectMapper;
        foreach (var set in pieces.Select(piece => catalogue.SafeGet<EquipmentData>(piece.itemID)?.EquipmentSetID).OfType<int>().Distinct())
        {
            var tile = new Equipment_RaidCounterLoot();
            tile.Initialize(catalogue.Require<EquipmentSetData>(set));
            tile.Resize(new(LootIconSize));
            yield return tile;
        }
    }

    static Resource_RaidCounterLoot Amount(Picture? icon, ResourceRarity? rarity, MinMaxRangeInt range)
    {
        var tile = new Resource_RaidCounterLoot();
        tile.Initialize(icon, rarity ?? default, range.rangeStart, range.rangeEnd, lootHasRarity: rarity is not null);
        tile.Resize(new(LootIconSize));
        return tile;
    }
}
