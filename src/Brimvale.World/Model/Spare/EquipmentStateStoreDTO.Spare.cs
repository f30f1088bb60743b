/*
 * Answers questions about the stored equipment states and prints them, one line for each.
 */
namespace BV.ProgressiveEquipment;

public sealed partial class EquipmentStateStoreDTO
{
    /// <summary>
    /// Equipment without a state counts as having no colour unlocked.
    /// </summary>
    public bool IsEquipmentColorUnlocked(int equipmentID, int colorID) =>
        TryGetEquipmentState(equipmentID, out var state) && state.IsColorUnlocked(colorID);

    public string ToPrettyString() =>
        string.Join(
            '\n', StateList.Values.Select(state => $"{state.EquipmentId}: rank {state.Rank}, level {state.Level}, {state.EquipmentXP} XP"));
}
