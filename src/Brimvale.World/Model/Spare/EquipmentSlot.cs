/*
 * Pairs a worn location with its equipment instance, which may be null.
 */
namespace BVModels;

public sealed record EquipmentSlot(EquipmentInstance? Instance, WornLocationEnum WornLocation);
