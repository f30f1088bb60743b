namespace BVModels;

/// <summary>A hint for the loading screen.</summary>
public record struct Tip(int tipID, string? tipText)
{
    public readonly string? GetText() => tipText;

    /// <summary>What the catalogue gives for an identifier that it lacks.</summary>
    public readonly bool IsNull() => tipID == 0;
}

public sealed partial class AllTips
{
    public List<int> allTipsIDs = [];

    public List<int> GetAllTipsIDsCopy() => [.. allTipsIDs];
}
