namespace BVModels;

public enum TokenGeneratorType : byte { None, RaidKey, BossRaidKey }

/// <summary>How fast one kind of key comes back, and up to how many.</summary>
public sealed class GeneratorSettings
{
    public TokenGeneratorType TokenGeneratorType;
    public GenerationSettings GenerationSettings;
    public CapacitySettings CapacitySettings;
}

/// <param name="TimeToProduce">The length of one period.</param>
/// <param name="DateTimeIntervalType">The unit of the period, and of the state's last generation.</param>
public record struct GenerationSettings(
    int StartupQuantity, int QuantityToProduce, int TimeToProduce, DateTimeIntervalType DateTimeIntervalType);

public record struct CapacitySettings(int Capacity);
