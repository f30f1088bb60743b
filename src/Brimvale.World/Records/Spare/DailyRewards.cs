namespace Scripts.InAppPurchase.ClientServerShared;

public sealed class DailyReward : OfferChoice, IRecord<DailyReward>
{
    public static RecordLayout<DailyReward> Layout => new()
    {
        r => ref r.ChestOffer,
        r => ref r.ResourceOffer,
        r => ref r.ShardsOffer,
    };
}

public sealed class WelcomeReward : OfferChoice, IRecord<WelcomeReward>
{
    public static RecordLayout<WelcomeReward> Layout => new()
    {
        r => ref r.ChestOffer,
        r => ref r.ResourceOffer,
        r => ref r.ShardsOffer,
    };
}

public sealed class DailyRewards : IRecord<DailyRewards>
{
    public List<DailyReward> DailyRewardList = [];

    public static RecordLayout<DailyRewards> Layout => new() { r => ref r.DailyRewardList };
}

public sealed class DailyRewardsCycle : IRecord<DailyRewardsCycle>
{
    public List<DailyRewards> DailyRewardsList = [];

    public static RecordLayout<DailyRewardsCycle> Layout => new() { r => ref r.DailyRewardsList };
}
