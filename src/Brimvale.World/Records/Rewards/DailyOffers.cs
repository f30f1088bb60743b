namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>Holds one offer of three possible kinds; the first that is set counts.</summary>
public abstract class OfferChoice
{
    public ChestOffer? ChestOffer;
    public ResourceOffer? ResourceOffer;
    public ShardOffer? ShardsOffer;

    public OfferBase? Offer => ChestOffer ?? ResourceOffer ?? (OfferBase?)ShardsOffer;
    public string? ShortCode => Offer?.ShortCode;
}

/// <summary>One candidate of the daily draw.</summary>
public sealed class DailyOffer : OfferChoice, IRecord<DailyOffer>
{
    public int Weight = 1;
    public int HeroLevelRequired;

    public static RecordLayout<DailyOffer> Layout => new()
    {
        r => ref r.ChestOffer,
        r => ref r.HeroLevelRequired,
        r => ref r.ResourceOffer,
        r => ref r.ShardsOffer,
        r => ref r.Weight,
    };
}

/// <summary>The pool from which the server draws. Its two limits stand in the data file but never go on the wire.</summary>
public sealed class DailyOffers : IRecord<DailyOffers>
{
    public List<DailyOffer> DailyOfferList = [];
    public int MaxOffers_HC;
    public int MaxOfferForUser;

    public static RecordLayout<DailyOffers> Layout => new() { r => ref r.DailyOfferList };
}

/// <summary>What was drawn for one player.</summary>
public sealed class PlayerDailyOffers : IRecord<PlayerDailyOffers>
{
    public List<string> ShortcodeList = [];
    /// <summary>A point in time in seconds.</summary>
    public long CreationDate;

    public static RecordLayout<PlayerDailyOffers> Layout => new() { r => ref r.CreationDate, r => ref r.ShortcodeList };

    /// <summary>Whether the draw belongs to another day, be it an earlier or a later one.</summary>
    public bool TimeToRenew(DateTime utcNow) => Calculator.ConvertToDate(CreationDate, DateTimeIntervalType.Seconds).Date != utcNow.Date;
}
