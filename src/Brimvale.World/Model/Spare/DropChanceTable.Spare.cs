namespace BVModels;

public sealed partial class DropChanceTable
{
    public int Roll() => Roll(Random.Shared.NextDouble);

    /// <summary>Whether the chances add up to exactly 1.</summary>
    public bool CheckTable() => dropChances.Aggregate(Rational.zero, (sum, chance) => sum + chance) == Rational.one;
}
