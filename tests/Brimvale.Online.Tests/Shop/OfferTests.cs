/*
 * Checks the shop's offers, daily offers and login rewards, for a player logged in by the
 * constructor before each test. Most tests use the shop of that login and move time with Skip to
 * see what becomes available again. The last two build a Shop of their own, one to make its start
 * fail and then succeed, the other in offline mode.
 */
using Scripts.InAppPurchase.ClientServerShared;
using static Scripts.InAppPurchase.ClientServerShared.OfferSpecialOrigin;

namespace Brimvale.Online.Tests;

public sealed class OfferTests : LoggedIn
{
    static readonly ShopSettings Settings = Packaged.Tables.Metagame.ShopSettings!;

    public OfferTests() => Install.LogInAs(NamedPlayer.Rich with { HasRewardsWaiting = true });

    /// <summary>
    /// A property and not a field, so it is looked up in Online at each use.
    /// </summary>
    static RealShop Offers => Online.Shop.RealShop;
    static DailyLogin Login => Online.Shop.DailyLogin;

    [Fact]
    public void Queries_keep_the_shelves_order_and_every_flag_of_the_filter()
    {
        Assert.Equal(["CHEST_SMALL", "CHEST_LARGE", "CHEST_GRAND", "FREE_CHEST"], Codes(Offers.GetOffers<ChestOffer>(OfferFilter.None)));
        // An offer must carry all the flags given, not just one: FREE_CHEST is listed without a
        // filter but not here, and IAP with Free below matches nothing.
        Assert.DoesNotContain("FREE_CHEST", Codes(Offers.GetOffers<ChestOffer>(OfferFilter.Permanent | OfferFilter.BVC)));
        Assert.Equal(Codes(Offers.GetOffers<Bundle>(OfferFilter.None)), Codes(Offers.GetOffers<OfferBase>(OfferFilter.Special)));
        Assert.Empty(Offers.GetOffers<OfferBase>(OfferFilter.IAP | OfferFilter.Free)!);
        Assert.Empty(Offers.GetClientDailyOffers<KeyOffer>(OfferFilter.None)!);
        Assert.IsType<ResourceBagOffer>(Offers.GetOfferByShortCode("WELCOME_2").Offer);
        Assert.Equal(default, Offers.GetOfferByShortCode("no such thing"));
        Assert.Empty(Run.Errors);
    }

    [Fact]
    public void The_free_mark_follows_the_free_chest_by_the_servers_clock()
    {
        var chest = Settings.Free_OfferCatalog.ChestOffers[0];
        Assert.True(Offers.IsThereAFreeItemAvailable());
        Assert.True(Await(() => Online.Shop.AcquireProduct(chest))!.InSuccess());
        Assert.False(Offers.IsThereAFreeItemAvailable());

        Assert.True(Await(() => Online.Shop.AcquireProduct(chest))!.InFailure());
        // Goes to one hour before the chest returns. The range of 50 to 61 minutes leaves room for
        // the time the test itself takes, and the 61 minutes skipped next pass the end.
        Skip(TimeSpan.FromSeconds(chest.Availability!.ToSeconds()) - TimeSpan.FromHours(1));
        Assert.False(Offers.IsPeriodicAvailableByNow(chest, out var left));
        Assert.InRange(left.TotalMinutes, 50, 61);
        Skip(TimeSpan.FromMinutes(61));
        Assert.True(Offers.IsThereAFreeItemAvailable());
    }

    [Fact]
    public void A_new_day_brings_its_offers_and_its_login_step_without_a_new_start()
    {
        // Away from midnight, whenever this runs.
        Skip(ServerTime.Now().Date.AddHours(36) - ServerTime.Now());
        // The clock now stands at noon of the following day, as a date plus 36 hours is the next
        // noon. The shop is refreshed so that the purchases below concern that day's offers.
        Await(Online.Shop.RefreshClientShop);
        var bought = Offers.GetClientDailyOffers<OfferBase>(OfferFilter.None)![0].Offer;
        Await(() => Online.Shop.AcquireProduct(bought));
        Await(() => Login.ClaimReward(DAILY_REWARD, 0));
        Assert.Equal(OfferStatus.AlreayPurchased, Offers.GetClientOfferState(bought.ShortCode)!.OfferStatus);
        Assert.Empty(Login.GetRewardsAvailaibleToClaim(DAILY_REWARD));
        Assert.False(Offers.IsDailyOffersTimeToRenew());

        // Noon to noon crosses exactly one midnight, so a single login step comes due.
        Skip(TimeSpan.FromDays(1));
        Assert.True(Offers.IsDailyOffersTimeToRenew());
        Assert.True(Await(Online.Shop.RefreshClientShop));

        Assert.False(Offers.IsDailyOffersTimeToRenew());
        // Yesterday's purchase no longer counts against this short code, and the loop below shows
        // that each of the new day's offers can be bought.
        Assert.Equal(OfferStatus.Na, Offers.GetClientOfferState(bought.ShortCode)!.OfferStatus);
        Assert.All(Offers.GetClientDailyOffers<OfferBase>(OfferFilter.None)!,
            daily => Assert.True(Await(() => Online.Shop.AcquireProduct(daily.Offer))!.InSuccess()));
        // Step one was claimed yesterday, step two is due today and step three must wait. The
        // welcome reward was never claimed, so its first step is still open.
        Assert.Equal([RewardStatus.AlreadyClaimed, RewardStatus.CanBeClaimedNow, RewardStatus.CannotBeClaimedForNow],
            Login.GetDailyRewards(DAILY_REWARD)![..3].Select(step => step.RewardStatus));
        Assert.Equal([0], Login.GetRewardsAvailaibleToClaim(WELCOME_REWARD));
        Assert.Empty(Run.Errors);
    }

    [Fact]
    public void A_shop_that_could_not_start_says_so_and_starts_at_the_next_try()
    {
        var shop = new Shop(new(NetworkModeType.Online), new());
        // Without a profile the new shop cannot start. The same object must start once another
        // profile exists, so a failed try may not leave it stuck.
        Await(() => OnlineServices.Call((ProfileService profiles) => profiles.DeleteProfile(NamedPlayer.Rich.Name)));
        Assert.False(Start());
        Assert.Empty(shop.DailyLogin.GetRewardsAvailaibleToClaim(DAILY_REWARD));

        Await(() => OnlineServices.Call((ProfileService profiles) => profiles.CreateProfile("Anew", CareerType.Cook)));
        Assert.True(Start());
        Assert.Equal([0], shop.DailyLogin.GetRewardsAvailaibleToClaim(DAILY_REWARD));

        // Waits for the routine to end before reading the flag, so false means a failed start and
        // not an unfinished one.
        bool Start()
        {
            var routine = Online.StartRoutine(shop.AsyncInitialize());
            Until(() => routine.IsDone);
            return shop.IsInitialized;
        }
    }

    [Fact]
    public void Offline_nothing_is_sold_given_or_scored()
    {
        var shop = new Shop(new(NetworkModeType.Offline), new());
        var chest = Settings.Free_OfferCatalog.ChestOffers[0];
        Online.StartRoutine(shop.AsyncInitialize());

        // Offline, buying and claiming give null rather than a failed result, and the free chest
        // that the online test can take is not offered.
        Assert.Null(Await(() => shop.AcquireProduct(chest)));
        Assert.Null(Await(() => shop.DailyLogin.ClaimReward(DAILY_REWARD, 0)));
        Assert.False(shop.RealShop.IsPeriodicAvailableByNow(chest, out _) || shop.RealShop.IsThereAFreeItemAvailable());
        Assert.Empty(shop.RealShop.GetClientDailyOffers<OfferBase>(OfferFilter.None)!);
        Assert.True(shop.DailyLogin.IsWelcomeRewardFinished());
        Assert.Equal(-1, shop.DailyRaids.GetDailyRaidScore(41).GetJobContextResult<int>());
        Assert.Empty(Run.Errors);
    }

    /// <summary>
    /// ConvertAll keeps the order of the list, which the shelf test relies on. A null list throws
    /// here.
    /// </summary>
    static List<string?> Codes<T>(List<ClientOffer<T>>? offers) where T : OfferBase => offers!.ConvertAll(listed => listed.Offer.ShortCode);
}
