using BV.ProgressiveEquipment;
using Route = Brimvale.Wire.Routes.UpgradableEquipment;

namespace KYR.Online;

public sealed partial class UpgradableEquipmentService
{
    public Task<bool> Unequip(int equipmentId) => scene.Call(Route.Unequip).With(equipmentId).Answer<bool>();
    public Task<int> TestA(int number) => scene.Call(Route.TestA).With(number).Answer<int>();

    // Cheats

    public Task<EquipmentStateStoreDTO?> ClearEquipement(string? secretKey) =>
        scene.Call(Route.ClearEquipments).With(secretKey).Answer<EquipmentStateStoreDTO?>();

    public Task<bool> EquipmentRankUpgrade_Cheat(int equipmentID, string? secretKey) =>
        scene.Call(Route.EquipmentRankUpgradeCheat).With(equipmentID).With(secretKey).Answer<bool>();

    public Task<bool> UnlockEquipmentColor_Cheat(int equipmentID, int colorID, string? secretKey) =>
        scene.Call(Route.UnlockEquipmentColorCheat).With(equipmentID).With(colorID).With(secretKey).Answer<bool>();

    public Task<bool> GiveEquipmentSetShardAmount_Cheat(int equipmentSetID, int shardAmount, string? secretKey) =>
        scene.Call(Route.GiveEquipmentSetShardAmountCheat).With(equipmentSetID).With(shardAmount).With(secretKey).Answer<bool>();
}
