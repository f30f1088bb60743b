namespace BV.ProgressiveEquipment;

public sealed partial class UpgradableEquipmentController
{
    public void GiveEquipmentSetShards(int equipmentSetID, int shards) => shardsCollectionDTO.GiveShards(equipmentSetID, shards);

    public void RemoveEquipmentSetShards(EquipmentSetData equipmentSet, int shards) =>
        shardsCollectionDTO.RemoveShards(equipmentSet.EquipmentSetID, shards);

    public static JobContextWithResult<int> TestA()
    {
        var job = Job.Jobifier!.CreateSeqJob(Service.TestAA);
        job.OnFinished += _ => EngineLog.Info($">>>>>>>>>>>>>> TestJob Result:{job.Result}");
        return job;
    }

    protected override JobContextWithResult<EquipmentStateStoreDTO?> ResetOnServer() =>
        Job.Jobifier!.CreateSeqJob(Service.ResetEquipementsToDefault);
    protected override JobContextWithResult<EquipmentStateStoreDTO?> ClearOnServer() => Job.Jobifier!.CreateSeqJob(Service.ClearEquipment);
}
