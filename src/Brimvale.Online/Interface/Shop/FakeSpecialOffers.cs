using System.Globalization;

namespace BV;

public class SpecialOffer;

public sealed class FakeMonetizationSpecialOffer : SpecialOffer;

/// <summary>Counts towards an offer that sells nothing, and only notes whether the player would have taken it.</summary>
public sealed class FakeSpecialOffers : AutoSingleton<FakeSpecialOffers>
{
    const int ChestsBetweenOffers = 3;
    const string RoundTripForm = "o";

    static readonly DateTime Origin = DateTime.UnixEpoch;

    readonly SavedBool isOfferAccepted = new("SpecialOffer_FakeOfferAccepted");
    readonly SavedInt raidCount = new("Offer_RaidCount");
    readonly SavedInt chestOpened = new("Offer_OpenedChestCount");
    readonly SavedString lastOfferDate = new("SpecialOffer_LastFakeOfferDate");

    public bool IsOfferAccepted => isOfferAccepted;

    public static string DateToString(DateTime date) => date.ToString(RoundTripForm);
    public static DateTime StringToDate(string text) => DateTime.ParseExact(text, RoundTripForm, null, DateTimeStyles.RoundtripKind);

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

    /// <summary>Whether an offer is due.</summary>
    public bool CheckFakeSpecialOffer() =>
        !IsOfferAccepted && chestOpened >= ChestsBetweenOffers && Time.UtcNow - GetLastOfferDate() >= TimeSpan.FromDays(1);

    /// <summary>Notes that an offer was made. None is ever waiting to be handed out.</summary>
    public SpecialOffer? PopFakeOffer()
    {
        chestOpened.Value = 0;
        UpdateLastOfferDate();
        return null;
    }

    public void ResetSpecialOffers()
    {
        chestOpened.Value = 0;
        raidCount.Value = 0;
        isOfferAccepted.Value = false;
        lastOfferDate.Value = DateToString(Origin);
    }

    public DateTime GetLastOfferDate() =>
        StringToDate(lastOfferDate.Value is "" ? lastOfferDate.Value = DateToString(Origin) : lastOfferDate);

    public void UpdateLastOfferDate() => lastOfferDate.Value = DateToString(Time.UtcNow);
}
