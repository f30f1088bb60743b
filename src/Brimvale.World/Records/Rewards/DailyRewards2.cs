namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>A track of login rewards: each offer is the step of its <see cref="OfferBase.IndexInCatalog"/>.</summary>
public sealed class DailyRewards2 : IRecord<DailyRewards2>
{
    public OfferCatalog Offers = new();

    public static RecordLayout<DailyRewards2> Layout => new() { r => ref r.Offers };
}
