namespace BVModels;

public sealed partial class GeneratorUpdater
{
    public int GetQuantity() => Quantity;
    public void SetQuantity(int quantity) => Quantity = quantity;
    public void AddAmount(int amount) => Quantity += amount;
    public void UpdateTime(DateTime utcNow) => PointInTimeMs = Calculator.ConvertToPointInTime(utcNow, DateTimeIntervalType.Milliseconds);
    public DateTime PointInTimeDate() => Calculator.ConvertToDate(PointInTimeMs, DateTimeIntervalType.Milliseconds);
}
