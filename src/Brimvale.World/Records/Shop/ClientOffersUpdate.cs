using Scripts.Transaction.ClientServerShared;
using Server.Profiles.DTO;

namespace Scripts.InAppPurchase.ClientServerShared;

/// <summary>
/// The server's answer to every purchase, claim and query of the shop. It carries new values, never differences;
/// a member that is null leaves the client's copy as it is, and a failure changes nothing.
/// </summary>
public sealed class ClientOffersUpdate : IRecord<ClientOffersUpdate>
{
    public ErrorCode ErrorCode;
    public List<ClientOfferState>? OfferStateList;
    public string? DetailedError;
    public CurrencyChange? CurrencyChange;
    public List<GeneratorStateDTO>? GeneratorStateChangeList;
    public List<ChestContentDTO>? ChestOpenedChangeList;
    /// <summary>By the resource's identifier in decimal.</summary>
    public Dictionary<string, int>? ResourcesChanged;
    /// <summary>By equipment set.</summary>
    public Dictionary<int, int>? ShardsChanges;
    /// <summary>An answer without a draw holds an empty one of date 0.</summary>
    public PlayerDailyOffers PlayerDailyOffers = new();
    /// <summary>The daily-login track and the welcome track.</summary>
    public PlayerDailyRewards? DailyRewards;
    /// <summary>The ladders of the daily raid, by the identifier of their <see cref="RewardLadder"/>.</summary>
    public PlayerDailyRewards? LadderRewards;
    /// <summary>A point in time in seconds.</summary>
    public long DailyOffersLastDateGeneration;

    public static RecordLayout<ClientOffersUpdate> Layout => new()
    {
        r => ref r.ErrorCode,
        r => ref r.OfferStateList,
        r => ref r.DetailedError,
        r => ref r.CurrencyChange,
        r => ref r.GeneratorStateChangeList,
        r => ref r.ChestOpenedChangeList,
        r => ref r.ResourcesChanged,
        r => ref r.ShardsChanges,
        r => ref r.PlayerDailyOffers,
        r => ref r.DailyRewards,
        r => ref r.LadderRewards,
        r => ref r.DailyOffersLastDateGeneration,
    };

    public static ClientOffersUpdate Success() => new();

    public static ClientOffersUpdate CreateErrorMsg(ErrorCode errorCode, string? detailedError = null) =>
        new() { ErrorCode = errorCode, DetailedError = detailedError };

    public bool InSuccess() => ErrorCode == ErrorCode.Success;

    public bool InFailure() => !InSuccess();

    /// <summary>Whether a purchase for real money is closed at the store. If not, the store reports it again at the next start.</summary>
    public bool IsFinalForStore() => ErrorCode is ErrorCode.Success or ErrorCode.OfferAlreadyAcquired or ErrorCode.OfferNotReferenced;
}

public enum OfferStatus { Na, AlreayPurchased }

/// <summary>How one player stands with one offer.</summary>
public sealed class ClientOfferState : IRecord<ClientOfferState>
{
    public string? ShortCode;
    public OfferStatus OfferStatus;
    /// <summary>A point in time in seconds; a periodic offer's cool-down counts from it.</summary>
    public long LastTimeAcquiring;
    public OfferSpecialOrigin OfferSpecialOrigin;

    public static RecordLayout<ClientOfferState> Layout => new()
    {
        r => ref r.ShortCode,
        r => ref r.OfferStatus,
        r => ref r.LastTimeAcquiring,
        r => ref r.OfferSpecialOrigin,
    };

    /// <summary>How long the periodic offer still takes to come back.</summary>
    public TimeSpan CooldownLeft(Availability availability, DateTime utcNow) =>
        Calculator.CooldownRemaining(LastTimeAcquiring, availability.ToSeconds(), utcNow, out _);

    /// <summary>The state of an offer that the player never acquired.</summary>
    public static ClientOfferState DefaultOne(string? shortCode) => new() { ShortCode = shortCode };
}

public sealed class ServerNotification : IRecord<ServerNotification>
{
    public bool ShopSettingsHasChanged;

    public static RecordLayout<ServerNotification> Layout => new() { r => ref r.ShopSettingsHasChanged };
}
