/*
 * Decides when a special offer is due: none accepted yet, three chests opened and a full day gone
 * since the last. PopFakeOffer starts both the count and the day afresh.
 */
using System.Globalization;

namespace BV;

public class SpecialOffer;

public sealed class FakeMonetizationSpecialOffer : SpecialOffer;

public sealed partial class FakeSpecialOffers
{
    const int ChestsBetweenOffers = 3;

    public bool IsOfferAccepted => isOfferAccepted;

    /// <summary>
    /// The text must be in RoundTripForm, or ParseExact throws. RoundtripKind keeps the kind of
    /// time written in it.
    /// </summary>
    public static DateTime StringToDate(string text) => DateTime.ParseExact(text, RoundTripForm, null, DateTimeStyles.RoundtripKind);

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

    /// <summary>
    /// Can write as well as read: one branch stores Origin's date, and the assignment's own value
    /// is then parsed.
    /// </summary>
    public DateTime GetLastOfferDate() =>
        StringToDate(lastOfferDate.Value is "" ? lastOfferDate.Value = DateToString(Origin) : lastOfferDate);

    public void UpdateLastOfferDate() => lastOfferDate.Value = DateToString(Time.UtcNow);
}
