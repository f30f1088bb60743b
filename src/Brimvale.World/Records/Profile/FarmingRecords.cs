using System.Text.Json.Serialization;

namespace BVModels;

public sealed class FarmingSettings : IRecord<FarmingSettings>
{
    public int keySpawnQuantity;
    public int keySpawnPeriod;
    public int keyClamp;
    public int ResourceSpawnQuantiy;
    public int ResourceSpawnPeriod;

    public static RecordLayout<FarmingSettings> Layout => new()
    {
        r => ref r.keySpawnQuantity,
        r => ref r.keySpawnPeriod,
        r => ref r.keyClamp,
        r => ref r.ResourceSpawnQuantiy,
        r => ref r.ResourceSpawnPeriod,
    };

    public override string ToString() =>
        $"FarmingSettings: SpawnQuantity:'{keySpawnQuantity}', SpawnPeriod:'{keySpawnPeriod}',keyClamp:'{keyClamp}'";
}

/// <summary>A player's farmed keys, and when their number was last set.</summary>
public sealed partial record UserResourceInfo() : IRecord<UserResourceInfo>
{
    public long PointInTimeMs;
    public int Quantity;

    public static RecordLayout<UserResourceInfo> Layout => new() { r => ref r.PointInTimeMs, r => ref r.Quantity };

    public UserResourceInfo(int quantity, DateTime date) : this() => SetQuantity(quantity, date);

    [JsonIgnore] public DateTime PointInTimeDate => Calculator.ConvertToDate(PointInTimeMs, DateTimeIntervalType.Milliseconds);

    public void UpdateTime(DateTime date) => PointInTimeMs = Calculator.ConvertToPointInTime(date, DateTimeIntervalType.Milliseconds);

    public void SetQuantity(int quantity, DateTime date)
    {
        Quantity = quantity;
        UpdateTime(date);
    }
}
