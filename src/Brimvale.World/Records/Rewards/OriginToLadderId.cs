using Scripts.InAppPurchase.ClientServerShared;

namespace Server.Brimvale.Shop.ClientServerShared.DailyRewards;

public static class OriginToLadderId
{
    public const int DAILY_REWARD_ID = 0;
    public const int WELCOME_REWARD_ID = 1;

    public static int GetLadderId(OfferSpecialOrigin offerSpecialOrigin) =>
        offerSpecialOrigin == OfferSpecialOrigin.DAILY_REWARD ? DAILY_REWARD_ID : WELCOME_REWARD_ID;
}
