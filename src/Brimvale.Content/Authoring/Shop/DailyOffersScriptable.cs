/*
 * Builds the pool of daily offers from three typed lists. DailyOffersScriptable joins the lists
 * and asks each entry for its DailyOffer; the entry converts its own asset through the Offer
 * property and wraps the result with a weight and a hero level. The short code dictionary passes
 * through every step, so daily offers compete for codes with whatever was converted before them.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Authoring;

public sealed class DailyChestOfferScriptable(string name, [CallerFilePath] string file = "") : ChestOfferScriptable(name, file)
{
    /// <summary>
    /// Stored as a single row from level 0, so the chest is the same at every hero level and the
    /// inherited check for an empty ChestPerLevel is met.
    /// </summary>
    public required ChestDataScriptable ChestDataScriptable { init => ChestPerLevel = [new(0, value)]; }
}

/// <summary>
/// Adds no members: the separate type is what lets AddOffer recognise a daily offer and refuse it
/// in an ordinary catalog.
/// </summary>
public sealed class DailyResourceOfferScriptable(string name, [CallerFilePath] string file = "") : ResourceOfferScriptable(name, file);

public sealed class DailyShardsOfferScriptable(string name, [CallerFilePath] string file = "") : ShardOfferScriptable(name, file);

/// <summary>One candidate for a player's offers of the day.</summary>
public abstract record AbstractDailyOfferBase
{
    public int Weight { get; init; } = 1;
    public int HeroLevelRequired { get; init; }

    protected abstract OfferBaseScriptable Offer { get; }

    public DailyOffer GetValue(Dictionary<string, string> shortCodeList)
    {
        // Null when the short code is empty or held by another asset; the mistake has then been
        // reported.
        var offer = Offer.GetValue(shortCodeList);
        offer?.OfferSpecialOrigin = OfferSpecialOrigin.DAILY_OFFER;
        // The casts sort the offer by kind: a ChestOffer fills ChestOffer and leaves the other two
        // null. After a failed conversion all three are null.
        return new()
        {
            Weight = Weight,
            HeroLevelRequired = HeroLevelRequired,
            ChestOffer = offer as ChestOffer,
            ResourceOffer = offer as ResourceOffer,
            ShardsOffer = offer as ShardOffer,
        };
    }
}

public sealed record ChestDailyOffer(DailyChestOfferScriptable DailyChestOffer) : AbstractDailyOfferBase
{
    protected override OfferBaseScriptable Offer => DailyChestOffer;
}

public sealed record ResourceDailyOffer(DailyResourceOfferScriptable DailyResourceOfferScriptable) : AbstractDailyOfferBase
{
    protected override OfferBaseScriptable Offer => DailyResourceOfferScriptable;
}

public sealed record ShardsDailyOffer(DailyShardsOfferScriptable DailyShardsOfferScriptable) : AbstractDailyOfferBase
{
    protected override OfferBaseScriptable Offer => DailyShardsOfferScriptable;
}

/// <summary>The pool from which the server draws each player's offers of the day.</summary>
public sealed class DailyOffersScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public ChestDailyOffer[] ChestDailyOfferList { get; init; } = [];
    public ResourceDailyOffer[] ResourceDailyOfferList { get; init; } = [];
    public ShardsDailyOffer[] ShardsDailyOfferList { get; init; } = [];
    /// <summary>How many of a day's offers may cost crystals.</summary>
    public int MaxOffers_HC { get; init; } = 2;
    public int MaxOfferForUser { get; init; } = 6;

    public DailyOffers GetValue(Dictionary<string, string> shortCodeList)
    {
        // The order decides who keeps a contested short code: chests come before resources, and
        // resources before shards.
        AbstractDailyOfferBase[] entries = [.. ChestDailyOfferList, .. ResourceDailyOfferList, .. ShardsDailyOfferList];
        return new()
        {
            MaxOffers_HC = MaxOffers_HC,
            MaxOfferForUser = MaxOfferForUser,
            DailyOfferList = [.. entries.Select(entry => entry.GetValue(shortCodeList))],
        };
    }
}
