using BVModels;
using Scripts.InAppPurchase.ClientServerShared;
using static Brimvale.Content.Game.Offers;

namespace Brimvale.Content.Game;

/// <summary>A crystal is worth about thirty gold. Nothing is sold here that raids do not give as well.</summary>
public static class Shop
{
    /// <summary>
    /// What a player without keys is offered beside the ring. Gates take one key each, so he always lacks as many as the ring holds.
    /// </summary>
    public const int HandfulOfKeys = 3;

    /// <summary>As many as come back by themselves.</summary>
    const int KeysOnRing = Progress.KeyCapacity;

    const int CrystalsPerKey = 4;

    public static readonly ShopSettingsScriptable Settings = new("shop")
    {
        IAP_BundleCatalog = new("starter packs")
        {
            bundleList =
            [
                StarterPack(CareerType.Knight, "Knight's Kit", "The whole Beetle Guard, with polish. Beetle not included."),
                StarterPack(CareerType.Wizard, "Wizard's Kit", "The whole Toadstool Scholar, freshly picked."),
                StarterPack(CareerType.Cook, "Cook's Kit", "The whole Fruit Salad, ready to wear."),
            ],
        },
        IAP_OfferCatalog = new("crystals")
        {
            CurrencyOfferScriptableList =
            [
                Crystals("HANDFUL_IAP1", 160, "crystals-1", "Handful of Crystals", "Mind the points."),
                Crystals("BAG_IAP2", 420, "crystals-2", "Bag of Crystals", "Chimes as you walk."),
                Crystals("BUCKET_IAP3", 900, "crystals-3", "Bucket of Crystals", "The bucket is yours to keep."),
                Crystals("BARREL_IAP4", 1900, "crystals-4", "Barrel of Crystals", "Aged in oak, to no effect."),
                Crystals("CART_IAP5", 5000, "crystals-5", "Cart of Crystals", "The donkey has asked for a word."),
                Crystals("MOUNTAIN_IAP6", 11000, "crystals-6", "Mountain of Crystals", "Has its own weather."),
            ],
        },
        BVC_OfferCatalog = new("counter")
        {
            // A player short of keys is offered exactly as many as are missing, so every number needs an offer.
            KeyOfferScriptableList =
            [
                .. Enumerable.Range(1, KeysOnRing - 1).Select(keys => Keys($"KEYS_{keys}", keys,
                    Terms("Spare Keys", "They were under the mat.", "key", ForCrystals(keys * CrystalsPerKey), Always))),
                Keys("KEYS_RING", KeysOnRing, Terms("Caretaker's Ring", "One of them is bound to fit.", "keys", ForCrystals(36), Always)),
            ],
            CurrencyOfferScriptableList =
            [
                Gold("GOLD_STACK", 1500, "gold-1", price: 50, "Stack of Gold", "Neat, for now."),
                Gold("GOLD_SACK", 6500, "gold-2", price: 200, "Sack of Gold", "Lift with the knees."),
                Gold("GOLD_BARROW", 21000, "gold-3", price: 600, "Barrow of Gold", "Pulls a little to the left."),
            ],
            ChestOfferScriptableList =
            [
                Chest("CHEST_SMALL", Chests.Small,
                    Terms("Pantry Box", "A little something for each career.", "chest-wood", ForCrystals(30), Always)),
                Chest("CHEST_LARGE", Chests.Large,
                    Terms("Explorer's Chest", "Six pieces from wherever you have got to.", "chest-jungle", ForCrystals(100), Always)),
                Chest("CHEST_GRAND", Chests.Grand,
                    Terms("Royal Hamper", "Fourteen pieces, chosen by somebody with taste.", "chest-royal", ForCrystals(250), Always)),
            ],
        },
        Free_OfferCatalog = new("on the house")
        {
            ChestOfferScriptableList =
                [Chest("FREE_CHEST", Chests.Small,
                    Terms("On the House", "Somebody keeps leaving these on the step.", "chest-wood", Free, EveryHours(8)))],
        },
        DailyOffersScriptable = DailyMarket.Pool,
        DailyRewardsScriptable = new(Rewards.Daily),
        WelcomeRewardsScriptable = new(Rewards.Welcome),
        LadderRewardsSettingsScriptable = new([Rewards.SoloLadder, Rewards.GroupLadder]),
    };

    static BVCurrencyOfferScriptable Crystals(string code, int amount, Picture picture, string title, string description) =>
        Currency(code, BVCurrencyType.Crystal, amount, Terms(title, description, picture, InStore(code), Always));

    static BVCurrencyOfferScriptable Gold(string code, int amount, Picture picture, int price, string title, string description) =>
        Currency(code, BVCurrencyType.Gold, amount, Terms(title, description, picture, ForCrystals(price), Always));

    static BundleScriptable StarterPack(CareerType career, string title, string description)
    {
        var code = $"STARTER_PACK_{career}".ToUpperInvariant();
        var key = career.ToString().ToLowerInvariant();
        return new(code)
        {
            ShortCode = code,
            ChestDataScriptable = Chests.Starter(career),
            BVCurrencyAmount = new() { BVCurrency = BVCurrencyType.Crystal, Amount = 200 },
            Terms = Terms(title, description, $"starter-{key}", InStore(code), Once) with { IsSpecial = true, Tags = [$"{key}_offer"] },
        };
    }
}
