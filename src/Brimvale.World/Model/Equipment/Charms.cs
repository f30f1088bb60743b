namespace BVModels;

/// <summary>A kind of bonus that equipment gives.</summary>
public sealed class CharmData
{
    public int CharmDataID;
    public string CharmName = "";
    public string IconPath = "";
    /// <summary>The statistic of the fight that it adds to.</summary>
    public string AttributeName = "";
}

/// <summary>How a charm grows: with a piece's total level, or with a set's rank.</summary>
public sealed class CharmValuesData
{
    public int charmDataID;
    public required IntegerAnimationCurve charmValueWithLevelCurve;

    public int GetCharmValueAtLevel(int level) => charmValueWithLevelCurve.Evaluate(level);

    internal static List<CharmInstanceData> AllAt(CharmValuesData[]? charms, int level) =>
        [.. (charms ?? []).Select(charm => new CharmInstanceData(charm.charmDataID, charm.GetCharmValueAtLevel(level)))];
}

public readonly record struct CharmInstanceData(int CharmDataID, Rational charmValue)
{
    public CharmInstance ToCharmInstance(ObjectMapper objectMapper) => new(objectMapper.Require<CharmData>(CharmDataID), charmValue);
}

public sealed partial record CharmInstance(CharmData charmData, Rational charmValue);
