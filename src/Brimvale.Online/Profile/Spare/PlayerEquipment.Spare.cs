namespace BV.ProgressiveEquipment;

public abstract partial class PlayerEquipment
{
    public void UnlockEquipment(EquipmentInstance equipmentInstance) =>
        equipmentStateStoreDTO.UnlockEquipment(equipmentInstance, Catalogue);
    public void UnlockEquipments(List<EquipmentInstance> equipmentInstances) => equipmentInstances.ForEach(UnlockEquipment);
    public void UnlockEquipmentColor(int equipmentID, int colorID) => equipmentStateStoreDTO.UnlockEquipmentColor(equipmentID, colorID);
    public void GiveEquipmentSetShards(EquipmentSetData equipmentSet, int shards) =>
        shardsCollectionDTO.GiveShards(equipmentSet.EquipmentSetID, shards);

    // What tools may ask of every controller, with nothing to be done here

    public static void Clean() { }
    public static void DebugStates() { }
    public static void TellObservers() { }
    public static void EquipmentLevelInc() { }

    // Cheats. The copy follows the server.

    public void RequestResetEquipmentToDefault() => mb.StartRoutine(ResetToDefault());

    public void RequestClearEquipment() => mb.StartRoutine(Follow(ClearOnServer()));

    protected abstract JobContextWithResult<EquipmentStateStoreDTO?> ResetOnServer();
    protected abstract JobContextWithResult<EquipmentStateStoreDTO?> ClearOnServer();

    IEnumerator ResetToDefault()
    {
        EngineLog.Info("EquipmentController.Cheat Code. Reseting equipments to default".InGreen());
        var job = ResetOnServer();
        yield return Follow(job);
        EngineLog.Info(job.Result is null ? "Cheat. Reseting failure".InRed() : "Cheat. Reseting Success".InGreen());
    }

    IEnumerator Follow(JobContextWithResult<EquipmentStateStoreDTO?> job)
    {
        yield return job.WaitUntilFinished();
        if (job.Result is not null) yield return SyncWithServer();
    }
}
