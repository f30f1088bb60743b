/*
 * Holds shard counts in one dictionary, where a set without an entry reads as 0. Each writing
 * method tests its arguments before it touches the dictionary, so a call that throws leaves the
 * counts as they were. Wardrobe gives shards here for duplicate pieces and removes them as
 * payment.
 */
namespace BV.ProgressiveEquipment;

/// <summary>A player's shards by equipment set. No count is ever negative.</summary>
public sealed class ShardsCollectionDTO : IRecord<ShardsCollectionDTO>
{
    public Dictionary<int, int> SetIdToShardsCount = [];

    public static RecordLayout<ShardsCollectionDTO> Layout => new() { r => ref r.SetIdToShardsCount };

    public int GetNbShardsOfEquipmentSet(int equipmentSetID) => SetIdToShardsCount.GetValueOrDefault(equipmentSetID);

    public void SetShardsCount(int equipmentSetID, int shards)
    {
        if (shards < 0)
            throw new ArgumentException($"Tried to set an invalid number of shards '{shards}' to equipment set '{equipmentSetID}'.");
        SetIdToShardsCount[equipmentSetID] = shards;
    }

    public void GiveShards(int equipmentSetID, int shards)
    {
        if (shards < 0)
            throw new ArgumentException($"Tried to give an invalid number of shards '{shards}' to equipment set '{equipmentSetID}'.");
        // Adds as long and then limits the sum to the range of int: 2,147,483,600 held plus 100
        // gives 2,147,483,647, where int arithmetic could wrap to a negative count.
        SetIdToShardsCount[equipmentSetID] = int.CreateSaturating((long)GetNbShardsOfEquipmentSet(equipmentSetID) + shards);
    }

    /// <summary>Fails for a set that never had shards, even when asked for none.</summary>
    public void RemoveShards(int equipmentSetID, int shards)
    {
        var removal = $"'{shards}' from equipment set '{equipmentSetID}'";
        if (shards < 0) throw new ArgumentException($"Tried to remove an invalid number of shards {removal}.");
        if (!SetIdToShardsCount.TryGetValue(equipmentSetID, out var held))
            throw new InvalidOperationException($"Tried to remove shards {removal} but the set had no shards.");
        if (shards > held)
            throw new InvalidOperationException($"Tried to remove shards {removal} but the set doesn't have enough shards ({held}).");
        // A set paid down to 0 keeps its entry, so removing 0 from it later still succeeds.
        SetIdToShardsCount[equipmentSetID] = held - shards;
    }
}
