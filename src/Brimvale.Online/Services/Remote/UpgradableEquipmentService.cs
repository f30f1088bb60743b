/*
 * Reads and changes the player's equipment through server calls. Snapshots, shards and worn pieces
 * come back as whole objects that may be null, while wearing and upgrading answer only a bool. No
 * state is kept here, so after a change a caller must ask again to see the new values.
 */
using BV.ProgressiveEquipment;
using Route = Brimvale.Wire.Routes.UpgradableEquipment;

namespace KYR.Online;

public sealed class UpgradableEquipmentPlugin() : ServicePlugin<UpgradableEquipmentService>(Route.Plugin, scene => new(scene));

public sealed partial class UpgradableEquipmentService(Scene scene)
{
    public Task<EquipmentStateStoreDTO?> GetEquipementStatesSnapshot() =>
        scene.Call(Route.GetEquipmentStatesSnapshot).Answer<EquipmentStateStoreDTO?>();
    public Task<ShardsCollectionDTO?> GetShardsCollection() => scene.Call(Route.GetShardsCollection).Answer<ShardsCollectionDTO?>();
    public Task<EquipmentsWornDTO?> GetEquipmentsWorn() => scene.Call(Route.GetEquipmentsEquiped).Answer<EquipmentsWornDTO?>();

    public Task<bool> WearEquipment(int equipmentId) => scene.Call(Route.WearEquipment).With(equipmentId).Answer<bool>();
    /// <summary>
    /// A level upgrade sends a whole parameter object, unlike the rank upgrade, which needs only
    /// the equipment's number.
    /// </summary>
    public Task<bool> EquipmentLevelUpgrade(EquipmentUpgradeParams equipmentLevelUpgradeParams) =>
        scene.Call(Route.EquipmentLevelUpgrade).With(equipmentLevelUpgradeParams).Answer<bool>();
    public Task<bool> EquipmentRankUpgrade(int equipmentID) => scene.Call(Route.EquipmentRankUpgrade).With(equipmentID).Answer<bool>();

    // Cheats

    public Task<EquipmentStateStoreDTO?> ResetEquipementsToDefault(string? secretKey) =>
        scene.Call(Route.ResetEquipments).With(secretKey).Answer<EquipmentStateStoreDTO?>();
}
