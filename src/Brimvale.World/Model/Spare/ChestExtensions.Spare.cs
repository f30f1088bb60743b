/*
 * Joins a stored amount to its resource's definition, which it finds by resourceID in
 * allResources.
 */
namespace BVModels;

public static partial class ChestExtensions
{
    public static ResourceAmount ToResourceAmount(this ResourceAmountData resourceAmountData, AllResources allResources) =>
        new(allResources[resourceAmountData.resourceID], resourceAmountData.amount);
}
