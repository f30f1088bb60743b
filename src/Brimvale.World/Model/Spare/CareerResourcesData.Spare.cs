/*
 * Lists the resources that careers have unlocked at given ranks; the form for one career wraps its
 * rank in a one-entry dictionary and asks the form for several.
 */
namespace BVModels;

public sealed partial class CareerResourcesData
{
    /// <summary>
    /// A rarity with nothing unlocked has no key in the result, so test for it before indexing.
    /// </summary>
    public Dictionary<ResourceRarity, List<Resource>> GetAvailableResourcesForCareerRank(
        CareerType careerType, int rank, AllResources allResources) =>
        GetAvailableResourcesForCareersRanks(new() { [careerType] = rank }, allResources);

    /// <summary>All that is unlocked at or below these ranks, by rarity.</summary>
    public Dictionary<ResourceRarity, List<Resource>> GetAvailableResourcesForCareersRanks(
        Dictionary<CareerType, int> ranks, AllResources allResources) =>
        ranks.SelectMany(career => Definitions(career.Key, allResources).Where(resource => resource.RequiredRankToUnlock <= career.Value))
            .GroupBy(resource => resource.Rarity)
            .ToDictionary(group => group.Key, group => group.ToList());
}
