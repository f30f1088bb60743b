namespace Scripts.InAppPurchase.ClientServerShared;

public sealed class DailyChestOffer : ChestOfferBase;
public sealed class IAPOffer : OfferBase;
