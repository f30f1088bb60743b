namespace BV;

/// <summary>Each is the name of a stored value.</summary>
enum GamePlayerPrefs
{
    LifeTimeOpenedChestCount, LifeTimeRaidCount, SpecialOffer_LastFakeOfferDate, Offer_OpenedChestCount, Offer_RaidCount,
    SpecialOffer_FakeOfferAccepted, KeysOnLastLogin, HasBoughtWithRealMoney,
}

/// <summary>
/// Counts towards an offer that sells nothing, and only notes whether the player would have taken it. Only spare code reads the counts
/// and makes the offer.
/// </summary>
public sealed partial class FakeSpecialOffers : AutoSingleton<FakeSpecialOffers>
{
    const string RoundTripForm = "o";

    static readonly DateTime Origin = DateTime.UnixEpoch;

    readonly SavedBool isOfferAccepted = new($"{GamePlayerPrefs.SpecialOffer_FakeOfferAccepted}");
    readonly SavedInt raidCount = new($"{GamePlayerPrefs.Offer_RaidCount}");
    readonly SavedInt chestOpened = new($"{GamePlayerPrefs.Offer_OpenedChestCount}");
    readonly SavedString lastOfferDate = new($"{GamePlayerPrefs.SpecialOffer_LastFakeOfferDate}");

    public static string DateToString(DateTime date) => date.ToString(RoundTripForm);

    /// <summary>Once the game context exists. A second call does no harm.</summary>
    public void Initialize()
    {
        EngineLog.Info($"SpecialOffers.Initialize.Time: {Time.RealNow}");
        SingletonBVAPI.UnregisterFromAllEvents(this);
        var events = SingletonBVAPI.Events;
        this.Listen(events.ProfileDeletion, ResetSpecialOffers);
        this.Listen(events.chestContentReceived, chest =>
        {
            if (chest.chestContent is not null) chestOpened.Value++;
        });
        this.Listen(events.raidFailed, () => raidCount.Value++);
        this.Listen(events.raidFinished, () => raidCount.Value++);
        this.Listen(events.fakeOfferAccepted, () => isOfferAccepted.Value = true);
    }

    public void ResetSpecialOffers()
    {
        chestOpened.Value = 0;
        raidCount.Value = 0;
        isOfferAccepted.Value = false;
        lastOfferDate.Value = DateToString(Origin);
    }
}
