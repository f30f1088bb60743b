namespace Scripts.InAppPurchase.ClientServerShared;

public sealed class ChestPerLevel : IRecord<ChestPerLevel>
{
    public int HeroLevelRequired;
    public int ChestDataID;

    public static RecordLayout<ChestPerLevel> Layout => new() { r => ref r.ChestDataID, r => ref r.HeroLevelRequired };
}

/// <summary>An offer of a chest whose kind depends on the hero's level.</summary>
public abstract class ChestOfferBase : OfferBase
{
    public const int NoChest = -1;

    public List<ChestPerLevel> chestPerLevelList = [];

    /// <summary>The chest of the highest row that the hero has reached, the first among equals; else <see cref="NoChest"/>.</summary>
    public int GetBestChestForThisLevel(int heroLevel) => chestPerLevelList?
        .Where(row => row is { HeroLevelRequired: >= 0 } && row.HeroLevelRequired <= heroLevel)
        .MaxBy(row => row.HeroLevelRequired)?.ChestDataID ?? NoChest;
}

public sealed class ChestOffer : ChestOfferBase, IRecord<ChestOffer>
{
    public static RecordLayout<ChestOffer> Layout => new()
    {
        r => ref r.Availability,
        r => ref r.chestPerLevelList,
        r => ref r.IndexInCatalog,
        r => ref r.OfferSpecialOrigin,
        r => ref r.Presentation,
        r => ref r.ProductPayment,
        r => ref r.ShortCode,
        r => ref r.Tags,
    };
}

/// <summary>Raid keys.</summary>
public sealed class KeyOffer : OfferBase, IRecord<KeyOffer>
{
    public int Amount;

    public static RecordLayout<KeyOffer> Layout => new()
    {
        r => ref r.Amount,
        r => ref r.Availability,
        r => ref r.IndexInCatalog,
        r => ref r.OfferSpecialOrigin,
        r => ref r.Presentation,
        r => ref r.ProductPayment,
        r => ref r.ShortCode,
        r => ref r.Tags,
    };
}

public sealed class ResourceOffer : OfferBase, IRecord<ResourceOffer>
{
    public int ResourceId;
    public int Amount;

    public static RecordLayout<ResourceOffer> Layout => new()
    {
        r => ref r.Amount,
        r => ref r.Availability,
        r => ref r.IndexInCatalog,
        r => ref r.OfferSpecialOrigin,
        r => ref r.Presentation,
        r => ref r.ProductPayment,
        r => ref r.ResourceId,
        r => ref r.ShortCode,
        r => ref r.Tags,
    };
}

public sealed class ShardOffer : OfferBase, IRecord<ShardOffer>
{
    public int EquipmentShardID;
    public int EquipmentSetID;
    public int Amount;

    public static RecordLayout<ShardOffer> Layout => new()
    {
        r => ref r.Amount,
        r => ref r.Availability,
        r => ref r.EquipmentSetID,
        r => ref r.EquipmentShardID,
        r => ref r.IndexInCatalog,
        r => ref r.OfferSpecialOrigin,
        r => ref r.Presentation,
        r => ref r.ProductPayment,
        r => ref r.ShortCode,
        r => ref r.Tags,
    };
}
