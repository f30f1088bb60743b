/*
 * Keeps a quantity with a point in time in milliseconds, and works out the wait for a generator's
 * next spawn. NextSpawnIn is static and reads neither field.
 */
namespace BVModels;

public sealed partial class GeneratorUpdater
{
    public int Quantity;
    public long PointInTimeMs;

    public int GetQuantity() => Quantity;
    public void SetQuantity(int quantity) => Quantity = quantity;
    /// <summary>
    /// Applies no cap or floor here; a negative amount subtracts.
    /// </summary>
    public void AddAmount(int amount) => Quantity += amount;
    public void UpdateTime(DateTime utcNow) => PointInTimeMs = Calculator.ConvertToPointInTime(utcNow, DateTimeIntervalType.Milliseconds);
    public DateTime PointInTimeDate() => Calculator.ConvertToDate(PointInTimeMs, DateTimeIntervalType.Milliseconds);

    /// <summary>The units until the running period ends, full or not; never negative.</summary>
    public static int NextSpawnIn(GeneratorInstance instance, DateTime serverUtcDate) =>
        (int)Math.Max(0, EndOf(instance, periods: 1) - PointOf(instance, serverUtcDate));
}
