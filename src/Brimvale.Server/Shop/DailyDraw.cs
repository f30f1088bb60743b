using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Server.Shop;

public static class DailyDraw
{
    /// <summary>The short codes of one player's offers for a day: by weight, and none twice.</summary>
    public static List<string> From(DailyOffers? pool, int heroLevel, Random chance)
    {
        List<string> drawn = [];
        if (pool?.DailyOfferList is null) return drawn;
        var left = pool.DailyOfferList.FindAll(
            offer => offer is { Weight: > 0, ShortCode.Length: > 0 } && offer.HeroLevelRequired <= heroLevel);
        for (var forCrystal = 0; drawn.Count < pool.MaxOfferForUser;)
        {
            if (forCrystal >= pool.MaxOffers_HC) left.RemoveAll(CostsCrystal);
            if (left is []) break;

            var ticket = chance.NextInt64(left.Sum(offer => (long)offer.Weight));
            var winner = left.First(offer => (ticket -= offer.Weight) < 0);
            drawn.Add(winner.ShortCode!);
            left.RemoveAll(offer => offer.ShortCode == winner.ShortCode);
            if (CostsCrystal(winner)) forCrystal++;
        }
        return drawn;
    }

    static bool CostsCrystal(DailyOffer candidate) => candidate.Offer!.ProductPayment
        is { ProductPaymentType: ProductPaymentType.BVCurrency, BVCurrencyAmount.BVCurrency: BVCurrencyType.Crystal };
}
