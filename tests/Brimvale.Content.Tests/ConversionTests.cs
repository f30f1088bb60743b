using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Tests;

public sealed class ConversionTests
{
    static readonly OfferTerms Terms = new("Keys", "For doors.", new("key"), new(ProductPaymentType.Free), new(new()));

    [Fact]
    public void Drawn_curves_are_stretched_over_their_ranges_and_truncated()
    {
        Assert.Equal([(0, 1), (9, 100)], Keys(new() { curve = AnimationCurve.Linear(0, 0, 1, 1) }));
        Assert.Equal([(0, 7), (19, 7)], Keys(AnimationCurveDataScriptable.GetConstantCurve(7)));
        Assert.Equal([(0, 2), (9, 6)],
            Keys(new() { curve = AnimationCurve.Linear(0, 0.5f, 1, 1), verticalProgression = new(0, 3), baseValue = 2.9f }));

        var straight = new AnimationCurveDataScriptable
        {
            curve = AnimationCurve.Linear(0, 0, 1, 1), horizontalProgression = new(0, 10), verticalProgression = new(0, 100),
        };
        Assert.Equal(20, straight.ToIntegerAnimationCurve().Evaluate(2));

        static IEnumerable<(int, int)> Keys(AnimationCurveDataScriptable curve) =>
            curve.ToIntegerAnimationCurve().keys.Select(key => (key.time, key.value));
    }

    [Fact]
    public void A_gate_takes_raids_and_chests_from_the_last_gate_that_names_them()
    {
        var raids = BrimvaleGame.Regions[0].Asset.Counters().Select(counter => counter.raidGates[0]).ToArray();
        var first = raids[0];
        var other = raids[1];
        var silent = other with { overrideRaidInstances = false, overrideRewardedChests = false };
        var counter = (RaidCounter)new RaidCounterScriptable("counter")
        {
            counterName = "Counter", counterIcon = "key", equipmentLevelDropChances = Chests.LevelChances,
            raidGates = [first with { overrideRaidInstances = false }, silent, silent with { overrideRaidInstances = true }, other, silent],
        }.GenerateDataObject();

        Assert.Equal(
            [Named(first, first), Named(first, first), Named(other, first), Named(other, other), Named(other, other)],
            counter.raidGates.Select(gate => (gate.GetRaidInstanceDataIDFromIndex(0), gate.GetCareerRewardedChestID(CareerType.Cook))));

        static (int, int) Named(RaidGateScriptable raid, RaidGateScriptable chest) =>
            (raid.raidInstanceScriptables[0].Identifier, chest.cookRewardedChests[0].chestDataID);
    }

    [Fact]
    public void An_offer_on_two_shelves_keeps_an_index_and_an_origin_for_each()
    {
        var keys = KeyOffer("keys", "A");
        var more = KeyOffer("more", "B");
        var shop = new ShopSettingsScriptable("shop")
        {
            BVC_OfferCatalog = new("counter")
            {
                ResourceOfferScriptableList = [new("ore")
                {
                    ShortCode = "C", Terms = Terms, ResourceScriptable = Resources.MedalOf(0), Amount = 1,
                }],
                KeyOfferScriptableList = [keys, more],
            },
            DailyRewardsScriptable = new(new("week") { OfferScriptableList = [more, keys] }),
        }.GetValue()!;

        Assert.Equal(
            ["A 0 None", "B 1 None", "C 2 None", "B 0 DAILY_REWARD", "A 1 DAILY_REWARD"],
            shop.GetOfferBaseList().Select(offer => $"{offer.ShortCode} {offer.IndexInCatalog} {offer.OfferSpecialOrigin}"));
    }

    [Fact]
    public void A_stolen_short_code_fails_a_shelf_and_with_it_the_shop_but_only_leaves_a_hole_in_a_track()
    {
        KeyOfferScriptable[] offers = [KeyOffer("owner", "A"), KeyOffer("thief", "A"), KeyOffer("bystander", "B")];
        ShopSettings? shop = null;
        OfferCatalog? track = null;
        var mistakes = Mistakes.During(() =>
        {
            shop = new ShopSettingsScriptable("shop") { IAP_OfferCatalog = new("shelf") { KeyOfferScriptableList = offers } }.GetValue();
            track = new LooseOfferCatalogScriptable("track") { OfferScriptableList = offers }.GetValue([]);
        });

        Assert.Null(shop);
        Assert.Equal([0, 2], track!.KeyOffers.Select(offer => offer.IndexInCatalog));
        Assert.Equal(["thief", "shop", "track"], mistakes.Select(mistake => mistake.Entry));
    }

    [Fact]
    public void A_resource_takes_from_its_rarity_only_what_it_does_not_say_itself()
    {
        var rarity = new ResourceRarityData(
            ResourceRarity.Valuable, "Valuable", Color.White, defaultSellValue: 16, defaultEquipmentXPValue: 40);
        var resource = new ResourceScriptable("ore") { resourceName = "Ore", description = "A rock.", rarity = rarity, sellValue = 99 }
            .GenerateResource();
        Assert.Equal((99, 40, "ore"), (resource.SellValue, resource.EquipmentXPValue, resource.Illustration));
    }

    static KeyOfferScriptable KeyOffer(string name, string code) => new(name) { ShortCode = code, Amount = 1, Terms = Terms };
}
