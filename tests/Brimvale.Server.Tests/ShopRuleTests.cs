using System.Text.Json.Nodes;
using Brimvale.Server.Players;
using Brimvale.Server.Raids;
using Brimvale.Server.Shop;
using KYR.Core;
using Scripts.InAppPurchase.ClientServerShared;
using static Scripts.InAppPurchase.ClientServerShared.OfferSpecialOrigin;
using static Scripts.Transaction.ClientServerShared.ErrorCode;
using ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode;

namespace Brimvale.Server.Tests;

/// <summary>One player's rules, without a server, on a date that the test moves.</summary>
public sealed class ShopRuleTests
{
    const string Me = "me";

    readonly PlayerState state = new();
    GameTables data = Packaged.Tables;
    DateTime now = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    public ShopRuleTests() => Player.CreateProfile("Pip", CareerType.Cook);

    PlayerRules Player => new(Me, state, data, now, Random.Shared);
    ShopSettings Shop => data.Metagame.ShopSettings!;
    Inventory Bag => state.Profile!.Hero.Inventory;

    [Fact]
    public void Only_what_is_on_sale_can_be_bought_and_only_for_its_price()
    {
        var drawn = Player.GetOfferStates().PlayerDailyOffers.ShortcodeList;
        var gold = Shop.BVC_OfferCatalog.BVCurrencyOffers[0];
        var price = gold.ProductPayment!.BVCurrencyAmount!.Amount;
        Player.AddCurrency(CurrencyType.Hard, price - 1 - Bag.HardCurrency);

        foreach (var offer in Shop.GetOfferBaseList().Except(Shop.GetShelvedOffers()).Where(offer => !drawn.Contains(offer.ShortCode!)))
            Refused(OfferNotReferenced, () => Player.Acquire(offer.ShortCode, null));
        Refused(OfferNotReferenced, () => Player.Acquire(null, null));
        Refused(NotEnoughCurrencyToBuy, () => Player.Acquire(gold.ShortCode, null));

        Player.AddCurrency(CurrencyType.Hard, 1);
        var before = Bag.SoftCurrency;
        var totals = Player.Acquire(gold.ShortCode, null).CurrencyChange!;
        Assert.Equal((0, before + gold.Amount), (totals.HardCurrency, totals.SoftCurrency));
    }

    [Fact]
    public void The_free_chest_comes_back_on_the_second_and_never_shows_as_sold_out()
    {
        var chest = Shop.Free_OfferCatalog.ChestOffers[0];
        var answer = Player.Acquire(chest.ShortCode, null);
        Assert.Single(answer.ChestOpenedChangeList!);
        Assert.Equal(OfferStatus.Na, Assert.Single(answer.OfferStateList!).OfferStatus);

        now += TimeSpan.FromSeconds(chest.Availability!.ToSeconds() - 1);
        Refused(PeriodicOfferIsInCooldown, () => Player.Acquire(chest.ShortCode, null));
        now += TimeSpan.FromSeconds(1);
        Assert.True(Player.Acquire(chest.ShortCode, null).InSuccess());
    }

    [Fact]
    public void Over_many_days_each_daily_offer_and_each_login_step_is_had_once()
    {
        Player.AddCurrency(CurrencyType.Soft, int.MaxValue);
        Player.AddCurrency(CurrencyType.Hard, int.MaxValue);
        var daily = Shop.GetTrack(DAILY_REWARD)!.Count;
        var welcome = Shop.GetTrack(WELCOME_REWARD)!.Count;
        for (var visit = 0; visit < 15; visit++)
        {
            // A step that is not claimed waits, and days away open nothing.
            if (visit == 2)
            {
                now += TimeSpan.FromDays(1);
                Player.GetOfferStates();
            }
            now = now.Date.AddDays(visit == 2 ? 4 : 1);
            var drawn = Player.GetOfferStates().PlayerDailyOffers.ShortcodeList;
            Assert.Equal(Shop.DailyOffers.MaxOfferForUser, drawn.Count(code => Player.Acquire(code, null).InSuccess()));
            Refused(DAILY_OR_WELCOME_REWARD_CANNOT_BE_CLAIM, () => Player.ClaimLoginReward(LADDER_REWARD, visit));
            Refused(DAILY_OR_WELCOME_REWARD_CANNOT_BE_CLAIM, () => Player.ClaimLoginReward(DAILY_REWARD, (visit + 1) % daily));
            Assert.Equal(visit < welcome, Player.ClaimLoginReward(WELCOME_REWARD, visit).InSuccess());
            var answer = Player.ClaimLoginReward(DAILY_REWARD, visit % daily);
            Assert.Equal(visit >= welcome - 1, answer.DailyRewards!.LadderToState[1].FinishedForEver);

            now += TimeSpan.FromSeconds(TimeSpan.SecondsPerDay - 1);
            Assert.Equal(drawn, Player.GetOfferStates().PlayerDailyOffers.ShortcodeList);
            Refused(OfferAlreadyAcquired, () => Player.Acquire(drawn[0], null));
            Refused(DAILY_OR_WELCOME_REWARD_CANNOT_BE_CLAIM, () => Player.ClaimLoginReward(DAILY_REWARD, visit % daily));
        }
    }

    [Fact]
    public void The_draw_goes_by_weight_within_level_and_the_limit_on_crystal()
    {
        var pool = new DailyOffers
        {
            MaxOfferForUser = 3,
            MaxOffers_HC = 1,
            DailyOfferList =
            [
                Lot("common", 9), Lot("rare", 1), Lot("never", 0), Lot("later", 50, level: 6),
                Lot("gem", 5, BVCurrencyType.Crystal), Lot("jewel", 5, BVCurrencyType.Crystal),
            ],
        };
        var chance = new Random(1);
        var draws = Enumerable.Range(0, 1000).Select(_ => DailyDraw.From(pool, heroLevel: 5, chance)).ToList();

        Assert.Equal(["common gem rare", "common jewel rare"], draws.Select(draw => string.Join(' ', draw.Order())).Distinct().Order());
        Assert.InRange(draws.Count(draw => draw[0] == "common"), 400, 500);

        static DailyOffer Lot(string code, int weight, BVCurrencyType currency = BVCurrencyType.Gold, int level = 5) => new()
        {
            Weight = weight,
            HeroLevelRequired = level,
            ResourceOffer = new()
            {
                ShortCode = code,
                ProductPayment = new()
                {
                    ProductPaymentType = ProductPaymentType.BVCurrency, BVCurrencyAmount = new() { BVCurrency = currency },
                },
            },
        };
    }

    [Fact]
    public void A_receipt_counts_once_for_its_own_product_and_player_even_after_a_new_beginning()
    {
        var pack = Shop.IAP_BundleCatalog.BundleList[0];
        var paid = new PaidPurchase("first", pack.GetStoreSpecificID(), Me);
        foreach (var wrong in new[] { null, paid with { UserId = "you" }, paid with { ProductId = "something cheaper" } })
            Refused(ErrorWithTheStore, () => Player.Acquire(pack.ShortCode, wrong));

        var before = Bag.HardCurrency;
        var loot = Assert.Single(Player.Acquire(pack.ShortCode, paid).ChestOpenedChangeList!);
        Assert.Equal(before + pack.BVCurrencyAmount!.Amount + loot.droppedHardCurrency, Bag.HardCurrency);
        Refused(ErrorWithTheStore, () => Player.Acquire(pack.ShortCode, null));
        Assert.True(Player.Acquire(pack.ShortCode, paid with { TransactionId = "paid again" }).InSuccess());

        Player.DeleteProfile("Pip");
        Refused(CannotFindOfferStatesForThatClient, () => Player.Acquire(pack.ShortCode, paid));
        Player.CreateProfile("Pop", CareerType.Cook);
        Refused(OfferAlreadyAcquired, () => Player.Acquire(pack.ShortCode, paid));
    }

    [Fact]
    public void Offers_that_the_game_does_not_ship_are_sold_or_refused_whole()
    {
        data = new(name => File.ReadAllText(Path.Combine(Folders.PackagedGameData, name)));
        var piece = data.Catalogue.All<EquipmentData>().First(entry => !state.Profile!.Equipment.ContainsEquipment(entry.ID)).ID;
        var price = new ProductPayment { ProductPaymentType = ProductPaymentType.BVCurrency, BVCurrencyAmount = new() { Amount = 1 } };
        Shop.BVC_BundleCatalog.BundleList =
        [
            new() { ShortCode = "hat", ChestDataID = -1, EquipmentInstanceSet = new() { HelmetEquipment = new(piece) } },
            new() { ShortCode = "lost chest", ChestDataID = 123456 },
            new() { ShortCode = "at noon", ChestDataID = -1, Availability = new() { AvailabilityType = AvailabilityType.AtSpecifiedTime } },
        ];
        Shop.BVC_BundleCatalog.BundleList.ForEach(
            bundle =>
            {
                bundle.ProductPayment = price;
                bundle.Availability = bundle.Availability ?? new();
            });
        Shop.BVC_OfferCatalog.ResourceOffers =
            [new() { ShortCode = "lost ore", ResourceId = 123456, Amount = 1, ProductPayment = price, Availability = new() }];
        Shop.BVC_OfferCatalog.ShardOffers =
            [new() { ShortCode = "lost set", EquipmentSetID = 123456, Amount = 1, ProductPayment = price, Availability = new() }];

        foreach (var code in new[] { "lost chest", "lost ore", "lost set", "at noon" })
            Refused(NotImplementedFunctionality, () => Player.Acquire(code, null));
        Assert.Equal(piece, Player.Acquire("hat", null).ChestOpenedChangeList![0].droppedEquipments.Single().EquipmentDataID);
        Assert.True(state.Profile!.Equipment.ContainsEquipment(piece));
        Refused(OfferAlreadyAcquired, () => Player.Acquire("hat", null));
    }

    [Fact]
    public void Bought_keys_stay_above_the_capacity()
    {
        var ring = Shop.BVC_OfferCatalog.KeyOffers[^1];
        var held = Player.GetGenerators().StateList.Single().Accumulator;
        Player.AddCurrency(CurrencyType.Hard, 1000);
        Assert.Equal(held + ring.Amount, Player.Acquire(ring.ShortCode, null).GeneratorStateChangeList!.Single().Accumulator);
        now += TimeSpan.FromDays(3);
        Assert.Equal(held + ring.Amount, Player.GetGenerators().StateList.Single().Accumulator);
    }

    [Theory]
    [InlineData(-3, 0, -3)]
    [InlineData(-3, 1, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(5, 1, 5)]
    public void Keys_that_come_back_from_a_raid_are_those_that_he_would_have_had(int beyondCapacity, int daysAway, int beyondItThen)
    {
        var capacity = data.Metagame.FindByType(TokenGeneratorType.BossRaidKey)!.CapacitySettings.Capacity;
        Player.SetKeys(_ => capacity + beyondCapacity);
        Player.Enlist(new("raid", new(0, 0, 0), new(Level: 0, Rank: 0, Keys: 2), []));
        now += TimeSpan.FromDays(daysAway);
        Player.Settle("raid", RaidReport.Refund);

        Assert.Equal(capacity + beyondItThen, Player.GetGenerators().StateList.Single().Accumulator);
    }

    [Fact]
    public void A_score_opens_the_steps_up_to_its_own_and_a_better_one_only_the_new()
    {
        var id = data.Catalogue.All<RewardLadder>().First().ID;
        Player.ReachDailyRaidScore(id, 0);
        Assert.True(Player.ClaimDailyRaidReward(id, 0).InSuccess());
        Assert.Equal((2, 2), (Player.ReachDailyRaidScore(id, 2), Player.ReachDailyRaidScore(id, 1)));
        Assert.Equal([1, 2], Player.GetDailyRaidRewardStates().LadderRewards!.LadderToState[id].AvailableToClaimList);
        foreach (var step in new[] { -1, 0, 3 }) Refused(RewardToClaim_wrongIndex, () => Player.ClaimDailyRaidReward(id, step));
    }

    [Theory]
    [InlineData("Zoë the 2nd", true)]
    [InlineData("Zoe\u0308 勇者🍄", true)]
    [InlineData("Pi\u200Bp", false)]
    [InlineData("\u202EpiP", false)]
    [InlineData("\u3164", false)]
    [InlineData("Pip\u00A0Pop", false)]
    [InlineData("Pip\u2028", false)]
    [InlineData("Pip\U000E0041", false)]
    [InlineData(" \u0308", false)]
    public void All_of_a_name_must_show(string name, bool taken)
    {
        var player = new PlayerRules(Me, new(), data, now, Random.Shared);
        Assert.Equal(taken, Record.Exception(() => player.CreateProfile(name, CareerType.Cook)) is null);
    }

    [Fact]
    public void A_data_file_without_its_tables_is_refused_by_name()
    {
        var levels = JsonNode.Parse(Text(GameTables.LevelsFile))!;
        levels["careerLevels"]!.AsArray().RemoveRange(0, 5);
        (string File, string Text)[] edits =
        [
            .. GameTables.FileNames.Select(file => (file, "{}")),
            (GameTables.LevelsFile, levels.ToJsonString()), (GameTables.ResourcesFile, """{ "1": null }"""),
        ];
        Assert.All(edits, edit => Assert.StartsWith(edit.File, Assert.Throws<GameDataException>(() => Read(edit.File, edit.Text)).Message));

        // A game may do without keys.
        var settings = JsonNode.Parse(Text(GameTables.MetagameFile))!.AsObject();
        settings.Remove("GeneratorSettingsList");
        Assert.Empty(Read(GameTables.MetagameFile, settings.ToJsonString()).Metagame.GeneratorSettingsList);

        static GameTables Read(string edited, string text) => new(file => file == edited ? text : Text(file));

        static string Text(string file) => File.ReadAllText(Path.Combine(Folders.PackagedGameData, file));
    }

    void Refused(ErrorCode code, Func<ClientOffersUpdate> request)
    {
        var before = GameJson.Write(state);
        Assert.Equal(code, request().ErrorCode);
        Assert.Equal(before, GameJson.Write(state));
    }
}
