namespace BVModels;

public sealed partial class AllResources
{
    public List<Resource> GetAllResources() => [.. Values];
}
