/*
 * Offers equipment calls on routes named directly in the code. Most have a counterpart with the
 * same answer type in UpgradableEquipmentService, but the route names are separate, so a change to
 * one service does not carry over to the other. The caller constructs it with a scene.
 */
using BV.ProgressiveEquipment;

namespace KYR.Online;

/// <summary>The simple form of <see cref="UpgradableEquipmentService"/>. No plug-in makes it.</summary>
public sealed class EquipmentService(Scene scene)
{
    public Task<EquipmentStateStoreDTO?> GetEquipementStatesSnapshot() =>
        scene.Call("equipment.getequipmentstatessnapshot").Answer<EquipmentStateStoreDTO?>();
    public Task<ShardsCollectionDTO?> GetShardsCollection() =>
        scene.Call("equipment.getshardscollection").Answer<ShardsCollectionDTO?>();
    public Task<EquipmentsWornDTO?> GetEquipmentsWorn() => scene.Call("equipment.getequipmentsequiped").Answer<EquipmentsWornDTO?>();

    public Task<bool> WearEquipment(int equipmentId) => scene.Call("equipment.wearequipment").With(equipmentId).Answer<bool>();
    /// <summary>
    /// Answers a bool only; ask for the worn equipment again to see the result.
    /// </summary>
    public Task<bool> Unequip(int equipmentId) => scene.Call("equipment.unequip").With(equipmentId).Answer<bool>();

    // Cheats

    public Task<EquipmentStateStoreDTO?> ResetEquipementsToDefault(string? secretKey) =>
        scene.Call("equipment.resetequipments").With(secretKey).Answer<EquipmentStateStoreDTO?>();

    public Task<EquipmentStateStoreDTO?> ClearEquipement(string? secretKey) =>
        scene.Call("equipment.clearequipments").With(secretKey).Answer<EquipmentStateStoreDTO?>();
}
