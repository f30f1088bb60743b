namespace BVModels;

public sealed partial class AllResources
{
    public List<Resource> GetAllResources() => [.. Values];
}

/// <summary>An amount with the resource's definition at hand, for display.</summary>
public sealed record ResourceAmount(Resource resource, int amount)
{
    public int ResourceID => resource.ResourceID;
    public string DisplayName => resource.Name;
    public string Illustration => resource.Illustration;
}
