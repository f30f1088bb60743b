/*
 * Checks how shop settings turn into what a player is offered: which chest suits a hero level, in
 * which order offers appear, when the daily draw is due and whether a ladder step can be claimed.
 * The inputs are deliberately untidy, with null entries, duplicates and gaps, since settings come
 * from files. The tests share no state.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.World.Tests.Records;

public class ShopTests
{
    /// <summary>
    /// Level 7 reaches two rows at 5, and the earlier one gives 105, not 999. Level -2 has reached
    /// the row at -3 and still gets -1, so that negative row yields no chest.
    /// </summary>
    [Theory]
    [InlineData(-2, -1)]
    [InlineData(4, 100)]
    [InlineData(7, 105)]
    [InlineData(10, 110)]
    public void A_chest_offer_gives_the_first_of_the_highest_rows_reached(int heroLevel, int chest)
    {
        (int Level, int Chest)[] rows = [(10, 110), (-3, 97), (0, 100), (5, 105), (5, 999)];
        // The null entry must be passed over.
        var offer = new ChestOffer { chestPerLevelList = [null!] };
        foreach (var row in rows) offer.chestPerLevelList.Add(new() { HeroLevelRequired = row.Level, ChestDataID = row.Chest });
        Assert.Equal(chest, offer.GetBestChestForThisLevel(heroLevel));
    }

    [Fact]
    public void A_catalog_presents_by_index_and_shows_its_holes()
    {
        // Three offers make three places. Two claim index 1, where the chest is shown and "hidden"
        // is not, so index 2 stays empty and comes out as null.
        var catalog = new OfferCatalog
        {
            KeyOffers = [new() { ShortCode = "hidden", IndexInCatalog = 1 }, new() { ShortCode = "keys", IndexInCatalog = 0 }],
            ChestOffers = [new() { ShortCode = "chest", IndexInCatalog = 1 }],
        };
        List<string?> shown = [];
        foreach (var offer in catalog) shown.Add(offer?.ShortCode);
        Assert.Equal(["keys", "chest", null], shown);
    }

    [Fact]
    public void Settings_from_a_file_list_their_offers_in_order_despite_gaps()
    {
        var settings = GameJson.Read<MetagameSettings>("""
            { "GeneratorSettingsList": [{ "TokenGeneratorType": "BossRaidKey", "GenerationSettings": { "DateTimeIntervalType": 2 } }],
              "ShopSettings": {
                "LadderRewardsSettings": { "CatalogList": [null, { "KeyOffers": [{ "ShortCode": "ladder" }] }] },
                "WelcomeRewards": null,
                "DailyOffers": { "MaxOfferForUser": 6, "DailyOfferList": [
                  null, {}, { "ChestOffer": { "ShortCode": "" }, "ResourceOffer": { "ShortCode": "behind" } },
                  { "ShardsOffer": { "ShortCode": "daily" } }] },
                "Free_OfferCatalog": { "KeyOffers": [{ "ShortCode": "keys" }],
                    "ChestOffers": [{ "ShortCode": "chest" }], "ShardOffers": null },
                "IAP_BundleCatalog": { "BundleList": [{ "ShortCode": "bundle" }] } } }
            """);

        // The order is that of the code, not of the file, where the ladder stands first and the
        // bundle last. "behind" is missing because its entry also holds a chest offer.
        Assert.Equal(["bundle", "chest", "keys", "daily", "ladder"],
            settings.ShopSettings!.GetOfferBaseList().Select(offer => offer.ShortCode));
        Assert.Equal(6, settings.ShopSettings.DailyOffers.MaxOfferForUser);
        Assert.Equal(DateTimeIntervalType.Minutes,
            settings.FindByType(TokenGeneratorType.BossRaidKey)!.GenerationSettings.DateTimeIntervalType);
    }

    /// <summary>
    /// Now is second 129,600, within the day from 86,400 to 172,799. A draw at 86,399 is only
    /// 43,201 seconds old but due, and so is one dated in the following day: the calendar day
    /// counts, not the age.
    /// </summary>
    [Theory]
    [InlineData(86_399, true)]
    [InlineData(86_400, false)]
    [InlineData(172_799, false)]
    [InlineData(172_800, true)]
    public void A_daily_draw_holds_for_its_own_day(long drawnAt, bool due) =>
        Assert.Equal(due, new PlayerDailyOffers { CreationDate = drawnAt }.TimeToRenew(DateTime.UnixEpoch.AddHours(36)));

    /// <summary>
    /// The waiting list outranks the cursor: step 4 lies beyond cursor 2 but can be claimed. Step 2
    /// is reached and not listed, so it was claimed; step 3 is neither.
    /// </summary>
    [Theory]
    [InlineData(1, RewardStatus.CanBeClaimedNow)]
    [InlineData(2, RewardStatus.AlreadyClaimed)]
    [InlineData(3, RewardStatus.CannotBeClaimedForNow)]
    [InlineData(4, RewardStatus.CanBeClaimedNow)]
    public void A_step_that_was_reached_and_no_longer_waits_is_claimed(int step, RewardStatus status) =>
        Assert.Equal(status, new LadderState { CurrentStepCursor = 2, AvailableToClaimList = [1, 4] }.StatusOf(step));
}
