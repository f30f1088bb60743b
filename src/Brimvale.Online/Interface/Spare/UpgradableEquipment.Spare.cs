using BV.ProgressiveEquipment;

namespace KYR.Online;

public sealed partial class UpgradableEquipment
{
    const int TestNumber = 777;

    public Task<bool> Unequip(int equipmentId) => Ask(
        service => service.Unequip(equipmentId), () => throw new NotImplementedException("Implement me"),
        "Equipement.Unequip", "Equipement.Unequip.Ex:{0}");

    public Task<int> TestAA() => Ask(
        service => service.TestA(TestNumber), () => throw new OnlineException("Do not call that in offline"),
        "UpEquipement.TestA", "TestAA.Exception:{0}", afterFailure: -1);

    // Cheats

    public Task<EquipmentStateStoreDTO?> ResetEquipementsToDefault() => Reset(service => service.ResetEquipementsToDefault);

    public Task<EquipmentStateStoreDTO?> ClearEquipment() => Ask(
        service => service.ClearEquipement(OnlineConstantValues.SharedKey), () => null,
        "Clear ClearEquipment(this is cheat)", "ClearEquipment has failed.");
}
