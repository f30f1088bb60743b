/*
 * Turns equipment requests into sequential jobs: Queue gives the Jobifier a delegate, and inside
 * it Ask receives the service call, an offline substitute and the log texts. Reset, from the base
 * class, goes through Ask as well. ClearEquipment is static and talks to the service directly, so
 * it has no offline substitute.
 */
using BV.ProgressiveEquipment;

namespace KYR.Online;

/// <summary>
/// The simple form of <see cref="UpgradableEquipment"/>, which hands out jobs. Offline it works; online they fail, as no server offers
/// its service.
/// </summary>
public sealed class Equipment(NetworkMode mode, OnlineServicesCache cache) : EquipmentOSI<EquipmentService>(mode, cache)
{
    const string States = "Starting Equipement.GetEquipementStatesSnapshot", Shards = "Starting Equipement.GetShardsCollection",
        Worn = "Starting Equipement.GetEquipmentsEquiped";

    public JobContextWithResult<EquipmentStateStoreDTO?> GetEquipementStatesSnapshot() =>
        Queue(() => Ask(service => service.GetEquipementStatesSnapshot(), () => Offline.GetEquipementStatesSnapshot(), States, States));

    public JobContextWithResult<ShardsCollectionDTO?> GetShardsCollection() =>
        Queue(() => Ask(service => service.GetShardsCollection(), () => Offline.GetShardsCollection(), Shards, Shards));

    /// <summary>
    /// The doubled braces leave a literal placeholder, so the last text ends in
    /// "GetEquipmentsEquiped.Ex:{0}".
    /// </summary>
    public JobContextWithResult<EquipmentsWornDTO?> GetEquipmentsWorn() =>
        Queue(() => Ask(service => service.GetEquipmentsWorn(), () => Offline.GetEquipmentsWorn(), Worn, $"{Worn}.Ex:{{0}}"));

    /// <summary>
    /// The offline answer is true for whatever id is given; the substitute looks nothing up.
    /// </summary>
    public JobContextWithResult<bool> WearEquipment(int equipmentId) => Queue(() => Ask(
        service => service.WearEquipment(equipmentId), () => true, "Equipement.WearEquipment", "Equipement.WearEquipment.Ex:{0}"));

    public JobContextWithResult<bool> Unequip(int equipmentId) => Queue(() => Ask(
        service => service.Unequip(equipmentId), () => throw new NotImplementedException("Implement me"),
        "Equipement.Unequip", "Equipement.Unequip.Ex:{0}"));

    // Cheats

    public JobContextWithResult<EquipmentStateStoreDTO?> ResetEquipementsToDefault() =>
        Queue(() => Reset(service => service.ResetEquipementsToDefault));

    /// <summary>Needs the server offline too.</summary>
    public static JobContextWithResult<EquipmentStateStoreDTO?> ClearEquipment() => Queue(async () =>
    {
        EngineLog.Info("Starting ClearEquipment(this is cheat)".InYellow());
        // This stands outside the try: failing to get the service fails the job's task, while a
        // failed ClearEquipement call becomes a null result.
        var service = await GetService();
        try
        {
            return await service.ClearEquipement(OnlineConstantValues.SharedKey);
        }
        catch
        {
            return null;
        }
    });

    public static JobContextWithResult<EquipmentStateStoreDTO?> MaxoutEquipments() => throw new NotImplementedException();

    public static Task<EquipmentService> GetService() => OnlineServices.Get<EquipmentService>();

    /// <summary>
    /// Job.Jobifier has to be set before a job is asked for; the exclamation mark only quiets the
    /// compiler.
    /// </summary>
    static JobContextWithResult<T> Queue<T>(Func<Task<T>> call) => Job.Jobifier!.CreateSeqJob(call);
}
