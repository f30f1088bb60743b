using BV.ProgressiveEquipment;

namespace KYR.Online;

/// <summary>
/// The server's side of the equipment. A call that fails is logged and answers null, false or -1; only a service that cannot be
/// reached fails the task. Offline a change has nothing left to do: the caller has made it in the saved records themselves.
/// </summary>
public sealed class UpgradableEquipment(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    const int TestNumber = 777;

    static OnlineServicesProxy Offline => OnlineServicesProxy.Instance;

    public Task<EquipmentStateStoreDTO?> GetEquipementStatesSnapshot() => Ask(
        service => service.GetEquipementStatesSnapshot(), () => Offline.GetEquipementStatesSnapshot(),
        "Upgradable Equipment.GetEquipementStatesSnapshot", "Starting Equipement.GetEquipementStatesSnapshot");

    public Task<ShardsCollectionDTO?> GetShardsCollection() => Ask(
        service => service.GetShardsCollection(), () => Offline.GetShardsCollection(),
        "Starting Equipement.GetShardsCollection", "Error Equipement.GetShardsCollection");

    public Task<EquipmentsWornDTO?> GetEquipmentsWorn() => Ask(
        service => service.GetEquipmentsWorn(), () => Offline.GetEquipmentsWorn(),
        "Starting Equipement.GetEquipmentsWorn", "GetEquipmentsWorn.Ex:{0}");

    public Task<bool> WearEquipment(int equipmentId) => Ask(
        service => service.WearEquipment(equipmentId), () => true,
        $"Equipement.WearEquipment.Id:{equipmentId}", "Equipement.WearEquipment.Ex:{0}");

    public Task<bool> Unequip(int equipmentId) => Ask(
        service => service.Unequip(equipmentId), () => throw new NotImplementedException("Implement me"),
        "Equipement.Unequip", "Equipement.Unequip.Ex:{0}");

    public Task<bool> EquipmentLevelUpgrade(EquipmentUpgradeParams upgrade) => Ask(
        service => service.EquipmentLevelUpgrade(upgrade), () => true,
        $"Equipement.EquipmentLevelUpgrade.Id:{upgrade.EquimentID}", "Equipement.EquipmentLevelUpgrade.Ex:{0}");

    public Task<bool> EquipmentRankUpgrade(int equipmentID) => Ask(
        service => service.EquipmentRankUpgrade(equipmentID), () => true,
        $"Equipement.EquipmentRankUpgrade.Id:{equipmentID}", "Equipement.EquipmentRankUpgrade.Ex:{0}");

    public Task<int> TestAA() => Ask(
        service => service.TestA(TestNumber), () => throw new OnlineException("Do not call that in offline"),
        "UpEquipement.TestA", "TestAA.Exception:{0}", afterFailure: -1);

    // Cheats

    public async Task<EquipmentStateStoreDTO?> ResetEquipementsToDefault()
    {
        var store = await Ask(
            service => service.ResetEquipementsToDefault(OnlineConstantValues.SecretKey), () => null,
            "ResetEquipementsToDefault(this is cheat)", "ResetEquipementsToDefault has failed.");
        if (OfflineMode) EngineLog.Error("Implement me Orvel!");
        if (store is not null) EngineLog.Info("** ResetEquipementsToDefault Success ** ".InGreen());
        return store;
    }

    public Task<EquipmentStateStoreDTO?> ClearEquipment() => Ask(
        service => service.ClearEquipement(OnlineConstantValues.SecretKey), () => null,
        "Clear ClearEquipment(this is cheat)", "ClearEquipment has failed.");

    /// <param name="failed">With {0} for the failure.</param>
    async Task<T> Ask<T>(
        Func<UpgradableEquipmentService, Task<T>> call, Func<T> offline, string begun, string failed, T afterFailure = default!)
    {
        EngineLog.Info(begun.InYellow());
        if (OfflineMode) return offline();
        var service = await OnlineServices.Get<UpgradableEquipmentService>();
        try
        {
            return await call(service);
        }
        catch (Exception failure)
        {
            EngineLog.Error(string.Format(failed, failure));
            return afterFailure;
        }
    }
}
