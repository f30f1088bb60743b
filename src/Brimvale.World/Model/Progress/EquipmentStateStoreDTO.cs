using System.Diagnostics.CodeAnalysis;

namespace BV.ProgressiveEquipment;

/// <summary>Every piece that a player has unlocked. An operation on a piece that is not among them answers false.</summary>
public sealed partial class EquipmentStateStoreDTO : IRecord<EquipmentStateStoreDTO>
{
    public Dictionary<int, EquipmentStateDTO> StateList = [];

    public static RecordLayout<EquipmentStateStoreDTO> Layout => new(finish: r => r.StateList.ForgetEmpty()) { r => ref r.StateList };

    public bool ContainsEquipment(int equipmentId) => StateList.ContainsKey(equipmentId);

    /// <summary>The stored state itself: changing it changes the store.</summary>
    public bool TryGetEquipmentState(int equipmentId, [NotNullWhen(true)] out EquipmentStateDTO? outStateDTO) =>
        (outStateDTO = StateList.GetValueOrDefault(equipmentId)) is not null;

    /// <summary>A copy.</summary>
    public EquipmentStateDTO? GetEquipmentState(int equipmentId) =>
        TryGetEquipmentState(equipmentId, out var state) ? EquipmentStateDTO.CreateCopyOf(state) : null;

    /// <summary>Copies, in the order of unlocking.</summary>
    public List<EquipmentStateDTO> GetUnlockedEquipments() => [.. StateList.Values.Select(EquipmentStateDTO.CreateCopyOf)];

    public bool SafeAddEquipment(EquipmentStateDTO equipmentStateDTO) => StateList.TryAdd(equipmentStateDTO.EquipmentId, equipmentStateDTO);

    /// <summary>False for a duplicate, whose colour stays locked too.</summary>
    public bool UnlockEquipment(EquipmentInstance equipment, ObjectMapper objectMapper)
    {
        if (ContainsEquipment(equipment.EquipmentDataID)) return false;
        var definition = objectMapper.Require<EquipmentData>(equipment.EquipmentDataID);
        var (rank, level) = definition.GetLocalLevelAndRankFromTotalLevel(definition.minimumTotalLevelOnDrop);
        return SafeAddEquipment(new()
        {
            EquipmentId = equipment.EquipmentDataID,
            Level = level,
            Rank = rank,
            ColorsUnlocked = [equipment.ColorID],
            ColorEquiped = equipment.ColorID,
        });
    }

    public bool UnlockEquipmentColor(int equipmentID, int colorID) =>
        TryGetEquipmentState(equipmentID, out var state) && state.UnlockColor(colorID);

    public bool GiveEquipmentXP(int equipmentID, int equipmentXP, ObjectMapper objectMapper)
    {
        if (!TryGetEquipmentState(equipmentID, out var state)) return false;
        state.GiveEquipmentXP(equipmentXP, objectMapper);
        return true;
    }

    public bool RankUpEquipment(int equipmentID, ObjectMapper objectMapper)
    {
        if (!TryGetEquipmentState(equipmentID, out var state)) return false;
        state.RankUpEquipment(1, objectMapper);
        return true;
    }
}

static class WireMaps
{
    /// <summary>A peer may send an entry without a value, which says nothing.</summary>
    public static void ForgetEmpty<TKey, TValue>(this Dictionary<TKey, TValue> map) where TKey : notnull where TValue : class
    {
        foreach (var (key, value) in map)
            if (value is null) map.Remove(key);
    }
}
