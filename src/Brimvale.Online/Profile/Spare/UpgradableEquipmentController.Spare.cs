namespace BV.ProgressiveEquipment;

public sealed partial class UpgradableEquipmentController
{
    public void UnlockEquipment(EquipmentInstance equipmentInstance) =>
        equipmentStateStoreDTO.UnlockEquipment(equipmentInstance, Catalogue);
    public void UnlockEquipments(List<EquipmentInstance> equipmentInstances) => equipmentInstances.ForEach(UnlockEquipment);
    public void UnlockEquipmentColor(int equipmentID, int colorID) => equipmentStateStoreDTO.UnlockEquipmentColor(equipmentID, colorID);
    public void GiveEquipmentSetShards(int equipmentSetID, int shards) => shardsCollectionDTO.GiveShards(equipmentSetID, shards);
    public void GiveEquipmentSetShards(EquipmentSetData equipmentSet, int shards) =>
        GiveEquipmentSetShards(equipmentSet.EquipmentSetID, shards);

    public void RemoveEquipmentSetShards(EquipmentSetData equipmentSet, int shards) =>
        shardsCollectionDTO.RemoveShards(equipmentSet.EquipmentSetID, shards);

    /// <summary>A cheat. The copy follows the server.</summary>
    public void RequestResetEquipmentToDefault() => mb.StartRoutine(ResetToDefault());

    public static JobContextWithResult<int> TestA()
    {
        var job = Job.Jobifier!.CreateSeqJob(Service.TestAA);
        job.OnFinished += _ => EngineLog.Info($">>>>>>>>>>>>>> TestJob Result:{job.Result}");
        return job;
    }

    IEnumerator ResetToDefault()
    {
        EngineLog.Info("EquipmentController.Cheat Code. Reseting equipments to default".InGreen());
        var job = Job.Jobifier!.CreateSeqJob(Service.ResetEquipementsToDefault);
        yield return job.WaitUntilFinished();
        EngineLog.Info(job.Result is null ? "Cheat. Reseting failure".InRed() : "Cheat. Reseting Success".InGreen());
        if (job.Result is not null) yield return SyncWithServer();
    }
}
