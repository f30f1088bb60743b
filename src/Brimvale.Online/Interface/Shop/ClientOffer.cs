using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>An offer passes when it meets every flag that is set.</summary>
[Flags]
public enum OfferFilter { None = 0, IAP = 1, Permanent = 2, Free = 4, BVC = 8, Special = 16 }

/// <param name="Offer">Null only in the answer to an unknown short code.</param>
/// <param name="ClientOfferState">Null while the server has told no states.</param>
public readonly record struct ClientOffer<T>(T Offer, ClientOfferState? ClientOfferState) where T : OfferBase?;

public record struct PeriodicOfferState(bool isAvailable, TimeSpan remainingTime);
