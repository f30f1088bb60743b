namespace BV;

public sealed partial class FriendsController
{
    public static JobContextWithResult<int> TestA() =>
        Job.Jobifier!.CreateSeqJob(OnlineServicesInterface.Instance.UpgradableEquipment.TestAA);

    public void Clean()
    {
        if (OnlineServicesInterface.Exists && !OnlineServicesInterface.OfflineMode) Destroy();
    }
}
