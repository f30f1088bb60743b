/*
 * Fetches the default drop tables for equipment by their stored IDs through the given
 * ObjectMapper, and builds the career table afresh on each call. Its chances follow the order of
 * Career.AllTypes and add up to one only while that holds three careers: 1/2 for the own one
 * leaves 1/4 for each other.
 */
namespace BV.Gameplay;

public sealed partial class GameParameters
{
    public DropChanceTable? GetDefaultEquipmentRarityDropChanceTable(ObjectMapper objectMapper) =>
        objectMapper.SafeGet<DropChanceTable>(defaultEquipmentRarityDropChanceTableID);

    public DropChanceTable? GetDefaultEquipmentQualityDropChanceTable(ObjectMapper objectMapper) =>
        objectMapper.SafeGet<DropChanceTable>(defaultEquipmentQualityDropChanceTableID);

    public LevelDropChanceTable? GetDefaultEquipmentLevelDropChanceTable(ObjectMapper objectMapper) =>
        objectMapper.SafeGet<LevelDropChanceTable>(defaultEquipmentLevelDropChanceTableID);

    /// <summary>By career: the own one has its chance, the other two share the rest.</summary>
    public DropChanceTable GetDefaultCareersDropChanceTableForCareer(CareerType careerType) => new()
    {
        dropChances = [.. Career.AllTypes
            .Select(career => career == careerType ? defaultCareerDropChance : (1 - defaultCareerDropChance) / 2)],
    };
}
