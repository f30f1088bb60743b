/*
 * Reads equipment instances by index and marks empty slots with the index -1.
 */
namespace BVModels;

public sealed partial class Equipments
{
    /// <summary>
    /// A negative index, such as an empty slot's, gives null; one past the end throws.
    /// </summary>
    public EquipmentInstance? GetEquipmentInstanceAt(int index) => index < 0 ? null : InstanceList[index];
}

public partial record struct EquipedSlot
{
    const short Empty = -1;

    public static EquipedSlot CreateEmptySlot() => new(Empty);

    public readonly bool IsEmpty() => IdxInInstanceList == Empty;

    public EquipedSlot(int index) : this((short)index)
    {
    }
}
