/*
 * Answers whether a set lists a given piece among its own.
 */
namespace Brimvale.Content.Authoring;

public sealed partial class EquipmentSetScriptable
{
    public bool ContainsEquipmentScriptable(EquipmentScriptable equipment) => equipmentScriptables.Contains(equipment);
}
