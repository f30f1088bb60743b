/*
 * Records of the shards gathered for equipment sets, each with a Layout that lists its fields by
 * reference.
 */
using System.Diagnostics.CodeAnalysis;

namespace BV.ProgressiveEquipment;

public sealed class SetStateDTO : IRecord<SetStateDTO>
{
    public int SetId;
    public int ShardsAccumulator;

    /// <summary>
    /// A field that is not listed here is not part of the layout.
    /// </summary>
    public static RecordLayout<SetStateDTO> Layout => new() { r => ref r.SetId, r => ref r.ShardsAccumulator };
}

/// <summary>Shards by equipment set, as a list.</summary>
public sealed class SetStateStoreDTO : IRecord<SetStateStoreDTO>
{
    public List<SetStateDTO> StateList = [];

    public static RecordLayout<SetStateStoreDTO> Layout => new() { r => ref r.StateList };

    /// <summary>
    /// Searches from the front, so the first of two states with the same SetId wins; a miss sets
    /// the out value to null.
    /// </summary>
    public bool TryGetInstance(int setId, [NotNullWhen(true)] out SetStateDTO? outStateDTO) =>
        (outStateDTO = StateList.Find(state => state.SetId == setId)) is not null;
}
