using Scripts.InAppPurchase.ClientServerShared;
using static Brimvale.Content.Game.Offers;

namespace Brimvale.Content.Game;

/// <summary>What is given for coming back, and for lasting in the daily raid. A step's short code is its track's with its number.</summary>
public static class Rewards
{
    delegate OfferBaseScriptable Gift(string code);

    public static readonly LooseOfferCatalogScriptable Daily = new("daily rewards")
    {
        OfferScriptableList = Track("LOGIN", [Gold(200), Keys(3), Box, Crystals(15), Gold(500), Medals(3), Trunk]),
    };

    public static readonly LooseOfferCatalogScriptable Welcome = new("welcome rewards")
    {
        OfferScriptableList = Track("WELCOME", [Gold(500), Materials(20), Crystals(50), Trunk, Medals(6), Gold(1500), Hamper]),
    };

    public static readonly RewardLadderScriptable SoloLadder = new("picnic alone")
    {
        rewardLadderID = 41,
        rewards = Track("PICNIC_SOLO",
        [
            Gold(40), Gold(60), Materials(3), Gold(80), Crystals(3), Box,
            Gold(120), Medals(1), Gold(160), Materials(6), Crystals(5), Box,
            Gold(240), Medals(2), Gold(320), Materials(10), Crystals(8), Trunk,
            Medals(3), Crystals(12),
        ]),
    };

    /// <summary>A little richer than alone: friends are worth the trouble of finding them.</summary>
    public static readonly RewardLadderScriptable GroupLadder = new("picnic with friends")
    {
        rewardLadderID = 42,
        rewards = Track("PICNIC_GROUP",
        [
            Gold(60), Keys(1), Materials(5), Gold(120), Crystals(5), Box,
            Gold(180), Medals(2), Keys(1), Materials(9), Crystals(8), Trunk,
            Gold(360), Medals(3), Keys(2), Materials(15), Crystals(12), Trunk,
            Crystals(20), Hamper,
        ]),
    };

    static Gift Box => code => Chest(code, Chests.Small, Present("Pantry Box", "A little something for each career.", "chest-wood"));
    static Gift Trunk => code => Chest(code, Chests.Large, Present("Explorer's Chest", "It rattles promisingly.", "chest-jungle"));
    static Gift Hamper =>
        code => Chest(code, Chests.Grand, Present("Royal Hamper", "With the compliments of the whole valley.", "chest-royal"));

    static Gift Gold(int amount) =>
        code => Currency(code, BVCurrencyType.Gold, amount, Present("Gold", "Found behind the cushions.", "gold-1"));

    static Gift Crystals(int amount) =>
        code => Currency(code, BVCurrencyType.Crystal, amount, Present("Crystals", "Picked this morning.", "crystals-1"));

    static Gift Keys(int amount) => code => Offers.Keys(code, amount, Present("Raid Keys", "Do go out and play.", "keys"));

    static Gift Materials(int each) =>
        Bag(Careers.Each(career => Resources.Materials(career)[0]), each,
            Present("Odds and Ends", "Ore, quills and mushrooms, in one bag. Sorry.", "resource-bag"));

    static Gift Medals(int each) =>
        Bag(Careers.Each(Resources.MedalOf), each, Present("Medals All Round", "Everybody did very well.", "gift"));

    static Gift Bag(ResourceScriptable[] resources, int each, OfferTerms terms) => code => new ResourceBagOfferScriptable(code)
    {
        ShortCode = code,
        ResourceItemList = [.. resources.Select(resource => new ResourceBagOfferScriptable.ResourceItemInternal(resource, each))],
        Terms = terms,
    };

    /// <summary>Hidden, so that the shop neither lists it nor marks it as something free to take.</summary>
    static OfferTerms Present(string title, string description, Picture picture) =>
        Terms(title, description, picture, Free, Once) with { Tags = ["Hidden"] };

    static OfferBaseScriptable[] Track(string code, Gift[] steps) => [.. steps.Select((gift, step) => gift($"{code}_{step + 1}"))];
}
