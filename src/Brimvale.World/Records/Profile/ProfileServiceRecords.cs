namespace BVModels;

public enum CurrencyType : byte { Soft, Hard, Resources }

public enum ProfileDatabaseAction : byte { Add, Remove, Replace }

/// <summary>The server's time, and how it sees the client.</summary>
public sealed class ServerManifest : IRecord<ServerManifest>
{
    public int GameVersion;
    /// <summary>A point in time in seconds.</summary>
    public long ServerTime;
    public string? ClientPublicIp;
    public string? ClientCountry;

    public static RecordLayout<ServerManifest> Layout => new()
    {
        r => ref r.GameVersion,
        r => ref r.ServerTime,
        r => ref r.ClientPublicIp,
        r => ref r.ClientCountry,
    };
}

/// <summary>What a player spends to level one piece of equipment up.</summary>
public struct EquipmentUpgradeParams(int equipmentID, List<ResourceAmountData>? resources, int shards) : IRecord<EquipmentUpgradeParams>
{
    public int EquimentID = equipmentID;
    public List<ResourceAmountData>? resourceAmounts = resources;
    public int shardAmountUsed = shards;

    public static RecordLayout<EquipmentUpgradeParams> Layout => new()
    {
        (ref r) => ref r.EquimentID,
        (ref r) => ref r.resourceAmounts,
        (ref r) => ref r.shardAmountUsed,
    };
}
