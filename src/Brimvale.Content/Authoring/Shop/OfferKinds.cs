/*
 * Defines what each kind of offer gives. A subclass only builds its own record in CreateOffer; the
 * inherited GetValue calls that first, then claims the short code, then copies the price, texts
 * and tags onto the record. References to other assets are reduced to IDs on the way, so the
 * records don't hold the assets themselves.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Authoring;

public sealed class KeyOfferScriptable(string name, [CallerFilePath] string file = "") : OfferBaseScriptable(name, file)
{
    public required int Amount { get; init; }

    protected override OfferBase CreateOffer() => new KeyOffer { Amount = Amount };
}

public sealed class BVCurrencyOfferScriptable(string name, [CallerFilePath] string file = "") : OfferBaseScriptable(name, file)
{
    public required BVCurrencyType CurrencyType { get; init; }
    public required int Amount { get; init; }

    protected override OfferBase CreateOffer() => new BVCurrencyOffer { CurrencyType = CurrencyType, Amount = Amount };
}

/// <summary>
/// Left unsealed because DailyShardsOfferScriptable derives from it, as the daily resource and
/// chest offers do from their own kinds.
/// </summary>
public class ShardOfferScriptable(string name, [CallerFilePath] string file = "") : OfferBaseScriptable(name, file)
{
    public required EquipmentSetScriptable EquipmentSetScriptable { get; init; }
    public required int Amount { get; init; }

    /// <summary>
    /// Both IDs come from the same equipment set, so the shard can't be paired with a different
    /// set.
    /// </summary>
    protected override OfferBase CreateOffer() => new ShardOffer
    {
        EquipmentShardID = EquipmentSetScriptable.shardScriptable.equipmentShardID,
        EquipmentSetID = EquipmentSetScriptable.equipmentSetID,
        Amount = Amount,
    };
}

public class ResourceOfferScriptable(string name, [CallerFilePath] string file = "") : OfferBaseScriptable(name, file)
{
    public required ResourceScriptable ResourceScriptable { get; init; }
    public required int Amount { get; init; }

    protected override OfferBase CreateOffer() => new ResourceOffer { ResourceId = ResourceScriptable.resourceID, Amount = Amount };
}

public sealed class ResourceBagOfferScriptable(string name, [CallerFilePath] string file = "") : OfferBaseScriptable(name, file)
{
    /// <summary>
    /// One resource and its amount; the bag keeps these in the order given.
    /// </summary>
    public sealed record ResourceItemInternal(ResourceScriptable ResourceScriptable, int Amount);

    public required ResourceItemInternal[] ResourceItemList { get; init; }

    protected override OfferBase CreateOffer() => new ResourceBagOffer
    {
        ResourceItemList =
            [.. ResourceItemList.Select(item =>
                new ResourceBagOffer.ResourceItem { ResourceId = item.ResourceScriptable.resourceID, Amount = item.Amount })],
    };
}

/// <summary>A chest that grows with its buyer: each row applies from its hero level on.</summary>
public class ChestOfferScriptable(string name, [CallerFilePath] string file = "") : OfferBaseScriptable(name, file)
{
    /// <summary>
    /// With rows at levels 0 and 10, a hero of level 9 gets the first chest and one of level 10 the
    /// second.
    /// </summary>
    public sealed record ChestPerLevelS(int HeroLevelRequired, ChestDataScriptable ChestDataScriptable);

    /// <summary>
    /// Not marked required, because DailyChestOfferScriptable fills it through its own property.
    /// </summary>
    public ChestPerLevelS[] ChestPerLevel { get; init; } = [];

    protected override OfferBase? CreateOffer()
    {
        // Runs before the short code is claimed, so an offer without chests leaves its code free
        // for another.
        if (ChestPerLevel.Length == 0)
        {
            Report($"Object:'{name}'. When generating ShopSettings, ChestPerLevel error (null or empty). ", "name a chest for level 0.");
            return null;
        }
        // Rows are copied in the authored order, without sorting by level.
        return new ChestOffer
        {
            chestPerLevelList = [.. ChestPerLevel.Select(row =>
                new ChestPerLevel { HeroLevelRequired = row.HeroLevelRequired, ChestDataID = row.ChestDataScriptable.chestDataID })],
        };
    }
}

public sealed class BundleScriptable(string name, [CallerFilePath] string file = "") : OfferBaseScriptable(name, file)
{
    /// <summary>
    /// Written as ChestDataID when a bundle has no chest.
    /// </summary>
    const int NoChest = -1;

    public ChestDataScriptable? ChestDataScriptable { get; init; }
    public EquipmentInstanceSetScriptable? EquipmentInstanceSetScriptable { get; init; }
    public BVCurrencyAmount? BVCurrencyAmount { get; init; }

    /// <summary>
    /// Each part is optional and has its own form of absence: -1 for the chest, null for the
    /// equipment, and a new, unfilled amount for the currency.
    /// </summary>
    protected override OfferBase CreateOffer() => new Bundle
    {
        ChestDataID = ChestDataScriptable?.chestDataID ?? NoChest,
        EquipmentInstanceSet = EquipmentInstanceSetScriptable?.ToEquipmentInstanceSet(),
        BVCurrencyAmount = BVCurrencyAmount?.GetValue() ?? new(),
    };
}
