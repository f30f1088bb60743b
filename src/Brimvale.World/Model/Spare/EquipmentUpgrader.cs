/*
 * Declares a type that has no members of its own.
 */
namespace BV.ProgressiveEquipment;

public sealed class EquipmentUpgrader;
