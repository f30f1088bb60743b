using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

public sealed partial class RealShop
{
    /// <summary>Logs the cool-down of each one that was ever taken.</summary>
    public void ListPeriodics()
    {
        foreach (var (offer, _) in GetOffers<OfferBase>(OfferFilter.None) ?? [])
        {
            if (!IsPeriodic(offer) || ToldStateOf(offer.ShortCode) is not { } state) continue;
            var left = Calculator.CooldownRemaining(
                state.LastTimeAcquiring, offer.Availability!.ToSeconds(), ServerTime.Now(), out var gone);
            var verdict = left == TimeSpan.Zero ? "is available." : $"not available.Time to wait {left} ElapsedTime:{gone}";
            EngineLog.Info($"Periodic Offer:{offer.ShortCode} {verdict}".InBold());
        }
    }
}
