/*
 * Resets the equipment through Ask, like the ordinary equipment calls, and logs success only if a
 * store comes back.
 */
using BV.ProgressiveEquipment;

namespace KYR.Online;

public abstract partial class EquipmentOSI<TService>
{
    /// <summary>A cheat.</summary>
    protected async Task<EquipmentStateStoreDTO?> Reset(Func<TService, Func<string?, Task<EquipmentStateStoreDTO?>>> call)
    {
        // call(service) picks the reset method, which then gets the shared key. The offline
        // substitute is null.
        var store = await Ask(
            service => call(service)(OnlineConstantValues.SharedKey), () => null,
            "ResetEquipementsToDefault(this is cheat)", "ResetEquipementsToDefault has failed.");
        if (OfflineMode) EngineLog.Error("Implement me Orvel!");
        if (store is not null) EngineLog.Info("** ResetEquipementsToDefault Success ** ".InGreen());
        return store;
    }
}
