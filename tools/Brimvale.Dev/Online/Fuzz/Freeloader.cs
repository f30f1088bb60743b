using Brimvale.Dev.Benches;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>Asks for what he has not earned: rewards by their codes, goods for made-up receipts, steps far ahead of him.</summary>
sealed class Freeloader(Bot bot) : IVandal
{
    static readonly ShopSettings Shop = Packaged.Tables.Metagame.ShopSettings!;

    readonly List<OfferBase> unearned =
    [
        .. Shop.GetOfferBaseList().Where(offer => offer.ProductPayment?.ProductPaymentType == ProductPaymentType.RealMoney
            || (offer.ProductPayment?.ProductPaymentType == ProductPaymentType.Free && !IsForSale(offer))),
    ];

    int asked, granted;

    public async Task Round()
    {
        var shop = await bot.Get<ShopService>();
        var offer = Any(unearned);
        var forged = $"{Guid.NewGuid()}|{offer.GetStoreSpecificID()}|{bot.Login.UserId}";
        var receipt = Any([null, "", "paid", forged, Convert.ToBase64String(Noise(200))]);
        // Another vandal may have moved the calendar; but who never claims a track's first step is never let further.
        await shop.GetClientOffersStates();
        ClientOffersUpdate?[] answers =
        [
            await shop.AcquireProduct(offer.ShortCode, receipt, Any([null, "", "test"])),
            await shop.ClaimReward(Any(Enum.GetValues<OfferSpecialOrigin>()), Any([-1, 1, 2, 6, 30, int.MaxValue])),
        ];
        asked += answers.Length;
        granted += answers.Count(answer => answer?.ErrorCode == 0);
    }

    public Task Report(Aims aims)
    {
        aims.Report($"{asked} requests for {unearned.Count} unearned offers and for steps ahead: {granted} granted", "none", granted == 0);
        return Task.CompletedTask;
    }

    static bool IsForSale(OfferBase offer) => Shop.GetShelvedOffers().Contains(offer)
        || Shop.DailyOffers?.DailyOfferList?.Exists(candidate => candidate?.ShortCode == offer.ShortCode) == true;
}
