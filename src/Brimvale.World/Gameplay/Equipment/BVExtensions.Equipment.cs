/*
 * Resolves the identifiers in the player's equipment data through the object mapper, giving the
 * charms that a raid reads and the rarity of a piece.
 */
namespace BV.Gameplay;

// From the equipment of the player's model to what a raid sees of it.
public static partial class BVExtensions
{
    public static GPEquipment ToGPEquipment(this EquipmentData equipmentData, int rank, int level, ObjectMapper objectMapper)
    {
        GPCharm[] charms = [.. equipmentData.GetCharmInstanceDatasListForLevel(rank, level)
            .Select(charm => new GPCharm(objectMapper.Require<CharmData>(charm.CharmDataID).AttributeName, charm.charmValue))];
        // A piece without charms gets null, not an empty array; GPEquipment reads null as no
        // charms.
        return new() { nativeCharms = charms.Length > 0 ? charms : null };
    }

    public static EquipmentRarity GetEquipmentRarity(this EquipmentInstance equipmentInstance, ObjectMapper objectMapper) =>
        objectMapper.Require<EquipmentData>(equipmentInstance.EquipmentDataID).EquipmentRarity;
}
