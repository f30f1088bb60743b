namespace Scripts.InAppPurchase.ClientServerShared;

public sealed class DailyRewardsCycle : IRecord<DailyRewardsCycle>
{
    public List<DailyRewards> DailyRewardsList = [];

    public static RecordLayout<DailyRewardsCycle> Layout => new() { r => ref r.DailyRewardsList };
}
