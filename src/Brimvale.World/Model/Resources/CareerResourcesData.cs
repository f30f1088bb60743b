/*
 * Ties careers to resource identifiers through one array per career. GetResourcesOfCareer is the
 * one place that chooses the array, and the other methods build on it, so a new career needs an
 * arm there. Definitions joins the identifiers with the AllResources table when more than the
 * identifier is wanted.
 */
namespace BVModels;

/// <summary>Which resources belong to which career, by identifier.</summary>
public sealed partial class CareerResourcesData
{
    public int[] knightResources = [];
    public int[] wizardResources = [];
    public int[] cookResources = [];

    /// <summary>
    /// Hands out the stored array itself, so writing to the result changes this data.
    /// </summary>
    public int[] GetResourcesOfCareer(CareerType career) => career switch
    {
        CareerType.Knight => knightResources,
        CareerType.Wizard => wizardResources,
        CareerType.Cook => cookResources,
        _ => throw new ArgumentException($"Unknown CareerType given: {career}"),
    };

    /// <summary>The career's resources, each with amount 0.</summary>
    public List<ResourceAmountData> GetResourceAmountDatasOfCareer(CareerType career) =>
        [.. GetResourcesOfCareer(career).Select(resourceID => new ResourceAmountData(resourceID, 0))];

    /// <summary>
    /// Searches the careers in the order of Career.AllTypes; an identifier listed under two careers
    /// yields the earlier one.
    /// </summary>
    public CareerType GetCareerTypeOfResourceID(int resourceID)
    {
        foreach (var career in Career.AllTypes)
        {
            if (GetResourcesOfCareer(career).Contains(resourceID)) return career;
        }
        throw new KeyNotFoundException($"Resource ID {resourceID} does not match any CareerType.");
    }

    /// <summary>What exactly this rank unlocks.</summary>
    public List<Resource> GetUnlockedResourcesAtRank(CareerType careerType, int rank, AllResources allResources) =>
        [.. Definitions(careerType, allResources).Where(resource => resource.RequiredRankToUnlock == rank)];

    /// <summary>
    /// GetResourceByID gives null for an unknown identifier and OfType drops nulls, so a listed
    /// resource without a definition is left out silently.
    /// </summary>
    IEnumerable<Resource> Definitions(CareerType career, AllResources allResources) =>
        GetResourcesOfCareer(career).Select(allResources.GetResourceByID).OfType<Resource>();
}
