using BV.ProgressiveEquipment;

namespace KYR.Online;

/// <summary>
/// The server's side of the equipment. A call that fails is logged and answers null or false; only a service that cannot be
/// reached fails the task. Offline a change has nothing left to do: the caller has made it in the saved records themselves.
/// </summary>
public sealed partial class UpgradableEquipment(NetworkMode mode, OnlineServicesCache cache)
    : EquipmentOSI<UpgradableEquipmentService>(mode, cache)
{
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

    public Task<bool> EquipmentLevelUpgrade(EquipmentUpgradeParams upgrade) => Ask(
        service => service.EquipmentLevelUpgrade(upgrade), () => true,
        $"Equipement.EquipmentLevelUpgrade.Id:{upgrade.EquimentID}", "Equipement.EquipmentLevelUpgrade.Ex:{0}");

    public Task<bool> EquipmentRankUpgrade(int equipmentID) => Ask(
        service => service.EquipmentRankUpgrade(equipmentID), () => true,
        $"Equipement.EquipmentRankUpgrade.Id:{equipmentID}", "Equipement.EquipmentRankUpgrade.Ex:{0}");
}
