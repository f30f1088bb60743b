namespace BVModels;

public enum ResourceRarity { Standard, Valuable, Glorious }

/// <summary>A crafting material.</summary>
public sealed class Resource
{
    public int ResourceID;
    public string Name = "";
    public string Description = "";
    public string Illustration = "";
    public ResourceRarity Rarity;
    /// <summary>The career rank from which it drops.</summary>
    public int RequiredRankToUnlock;
    /// <summary>In gold.</summary>
    public int SellValue;
    /// <summary>What it gives to a piece of equipment that it is spent on.</summary>
    public int EquipmentXPValue;
}

/// <summary>The content of AllResources.json: the resources by identifier.</summary>
public sealed partial class AllResources : Dictionary<int, Resource>
{
    public Resource? GetResourceByID(int resourceID) => this.GetValueOrDefault(resourceID);
}

/// <summary>An amount of one resource. It is treated as a value: make a new one rather than change it.</summary>
public sealed class ResourceAmountData() : IRecord<ResourceAmountData>
{
    public int resourceID;
    public int amount;

    public static RecordLayout<ResourceAmountData> Layout => new() { r => ref r.resourceID, r => ref r.amount };

    public ResourceAmountData(int resourceID, int amount) : this()
    {
        this.resourceID = resourceID;
        this.amount = amount;
    }
}
