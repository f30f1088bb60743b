using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>Offers that come back some time after they were taken. A count-down asks every second, so only mistakes are logged.</summary>
public sealed partial class RealShop
{
    public static bool IsPeriodic(OfferBase offer) => offer.Availability?.AvailabilityType == AvailabilityType.Periodic;

    /// <summary>Offline it never reaches zero.</summary>
    public TimeSpan GetRemainingTimeForPeriodic(OfferBase offer)
    {
        if (OfflineMode) return TimeSpan.FromSeconds(1);
        if (IsPeriodic(offer)) return ToldStateOf(offer.ShortCode)?.CooldownLeft(offer.Availability!, ServerTime.Now()) ?? TimeSpan.Zero;
        EngineLog.Error("GetRemainingTime Error");
        return TimeSpan.Zero;
    }

    public bool IsPeriodicAvailableByNow(OfferBase offer, out TimeSpan remainingTime)
    {
        if (!IsPeriodic(offer)) EngineLog.Error($"IsAvailableByNow: should not be called on offer:{offer.ShortCode}");
        remainingTime = IsPeriodic(offer) ? GetRemainingTimeForPeriodic(offer) : TimeSpan.Zero;
        return remainingTime == TimeSpan.Zero;
    }
}
