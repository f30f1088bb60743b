namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>A track of login rewards: each offer is the step of its <see cref="OfferBase.IndexInCatalog"/>.</summary>
public sealed class DailyRewards2 : IRecord<DailyRewards2>
{
    public OfferCatalog Offers = new();

    public static RecordLayout<DailyRewards2> Layout => new() { r => ref r.Offers };
}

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
