namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>The reward system that an offer belongs to; None for the shop proper.</summary>
public enum OfferSpecialOrigin { None, DAILY_OFFER, DAILY_REWARD, WELCOME_REWARD, LADDER_REWARD }

/// <summary>What all offers share. An offer always travels as its own kind, with these members mixed in among the kind's.</summary>
public abstract class OfferBase
{
    /// <summary>The name by which purchases, claims and a player's states refer to the offer.</summary>
    public string? ShortCode;
    public Presentation? Presentation;
    public ProductPayment? ProductPayment;
    public Availability? Availability;
    public OfferSpecialOrigin OfferSpecialOrigin;
    public List<string> Tags = [];
    /// <summary>-1 while the offer stands in no catalog.</summary>
    public int IndexInCatalog = -1;

    /// <summary>The store's name for the offer; empty unless it is paid with real money.</summary>
    public string GetStoreSpecificID() =>
        ProductPayment is { ProductPaymentType: ProductPaymentType.RealMoney, StoresId.GooglePlayId: { } id } ? id : "";
}

public sealed class Presentation : IRecord<Presentation>
{
    public string? Title;
    public string? Description;
    public bool IsSpecial;
    public OfferImage? Image;

    public static RecordLayout<Presentation> Layout => new()
    {
        r => ref r.Description,
        r => ref r.Image,
        r => ref r.IsSpecial,
        r => ref r.Title,
    };
}

public sealed class OfferImage : IRecord<OfferImage>
{
    /// <summary>Null or empty: there is no picture.</summary>
    public string? ResourcesPath;

    public static RecordLayout<OfferImage> Layout => new() { r => ref r.ResourcesPath };
}

public enum AvailabilityType { Once, Permanent, Periodic, AtSpecifiedTime }

/// <summary>When an offer can be had. A periodic one comes back so many hours, minutes and seconds after it was last acquired.</summary>
public sealed partial class Availability : IRecord<Availability>
{
    public AvailabilityType AvailabilityType;
    public bool wip_UseClientLocalTime;
    public bool wip_UseDayOfWeek;
    public DayOfWeek Day;
    public int Hour;
    public int Minute;
    public int Second;

    public static RecordLayout<Availability> Layout => new()
    {
        r => ref r.AvailabilityType,
        r => ref r.Day,
        r => ref r.Hour,
        r => ref r.Minute,
        r => ref r.Second,
        r => ref r.wip_UseClientLocalTime,
        r => ref r.wip_UseDayOfWeek,
    };

    public long ToSeconds() => Hour * TimeSpan.SecondsPerHour + Minute * TimeSpan.SecondsPerMinute + Second;
}
