/*
 * Keeps one player's state and changes it through PlayerRules, which may refuse a request. The
 * caller sets Now, then calls CollectGifts for a new day and Spend when there may be something to
 * use, with BuyKeys if a raid asks for more keys than he has. The first CollectGifts creates the
 * profile from which Spend and BuyKeys read the hero, so it must come before them. Spend
 * alternates between the steps that Upkeep proposes and purchases, until nothing more is bought.
 */
using Brimvale.Server.Players;
using Scripts.InAppPurchase.ClientServerShared;
using Server.Brimvale.Shop.ClientServerShared.DailyRewards;

namespace Brimvale.Dev.Balance;

/// <summary>What a player has, and what he does with it, by the rules that a server keeps. He pays nothing.</summary>
/// <param name="luck">Of his chests and his market.</param>
public sealed class Belongings(GameTables tables, CareerType career, Random luck)
{
    /// <summary>
    /// Crystals that must remain after a chest is bought: one at 80 needs 100 in hand. BuyKeys may
    /// use them up.
    /// </summary>
    const int CrystalsForKeys = 20;

    static readonly OfferSpecialOrigin[] LoginTracks = [OfferSpecialOrigin.WELCOME_REWARD, OfferSpecialOrigin.DAILY_REWARD];

    readonly PlayerState state = new();
    readonly ShopSettings stall = tables.Metagame.ShopSettings!;

    /// <summary>By his own calendar.</summary>
    public DateTime Now { get; set; }

    /// <summary>
    /// Made anew at each use, so that it goes by the present Now; what it changes lasts in the
    /// shared state.
    /// </summary>
    public PlayerRules Rules => new($"{career}", state, tables, Now, luck);
    public BVModels.Character Hero => state.Profile!.Hero;
    public Upkeep Upkeep => new(Hero, Rules.GetWardrobe());

    public int Keys => Rules.GetGenerators().StateList
        .Find(generator => generator.TokenGeneratorType == TokenGeneratorType.BossRaidKey)!.Accumulator;

    /// <summary>What is there for nothing, once a day.</summary>
    public void CollectGifts()
    {
        if (state.Profile is null) Rules.CreateProfile($"{career}", career);
        var tracks = Rules.GetOfferStates().DailyRewards!.LadderToState;
        foreach (var track in LoginTracks)
            foreach (var step in tracks[OriginToLadderId.GetLadderId(track)].AvailableToClaimList.ToList())
                Expect(Rules.ClaimLoginReward(track, step).InSuccess(), $"step {step} of {track}");
        foreach (var gift in stall.GetShelvedOffers().Where(offer => offer.ProductPayment?.ProductPaymentType == ProductPaymentType.Free))
            Acquire(gift);
    }

    /// <summary>Opens his chests, and makes the most of what he has.</summary>
    public void Spend()
    {
        foreach (var (slot, chest) in Hero.Inventory.Chests.Index())
            if (chest is not null) Rules.OpenChest(slot);
        // Improvements come first, so the market gets only the gold they left, and again after
        // each purchase, which may make another step possible. The chest is tried only when the
        // market has nothing.
        do Improve();
        while (BuyFromMarket() || Buy(stall.GetShelvedOffers().Find(ware => ware.ShortCode == "CHEST_LARGE")!, CrystalsForKeys));
    }

    /// <returns>False: he cannot afford them.</returns>
    public bool BuyKeys(int missing) => Buy(stall.GetShelvedOffers().OfType<KeyOffer>().First(keys => keys.Amount >= missing), savings: 0);

    void Improve()
    {
        // Each step changes what he has, so Upkeep is asked afresh. A refused step throws, as it
        // could otherwise be proposed again without end.
        while (Upkeep.Next() is { } step)
        {
            Expect(step switch
            {
                Improvement.Wear(var piece) => Rules.Wear(piece),
                Improvement.LevelUp(var price) => Rules.UpgradeEquipmentLevel(price),
                Improvement.RankUp(var piece) => Rules.UpgradeEquipmentRank(piece),
                Improvement.Train(var spell) => Rules.UpgradeSpellRank(spell),
                _ => false,
            }, $"{step}");
        }
    }

    /// <summary>Something of today's market that serves his career, for gold that his spells can spare.</summary>
    /// <returns>False: there is nothing.</returns>
    bool BuyFromMarket()
    {
        var today = Rules.GetOfferStates();
        var upkeep = Upkeep;
        // An offer without a state counts as not bought. With 500 gold and a next training at 300,
        // a price of 200 passes and 201 does not.
        var find = stall.GetOfferBaseList().Find(offer => today.PlayerDailyOffers.ShortcodeList.Contains(offer.ShortCode!)
            && today.OfferStateList!.Find(had => had.ShortCode == offer.ShortCode)?.OfferStatus != OfferStatus.AlreayPurchased
            && offer.ProductPayment!.BVCurrencyAmount is { BVCurrency: BVCurrencyType.Gold } price && price.Amount <= upkeep.SpareGold
            && upkeep.HasUseFor(offer));
        if (find is not null) Acquire(find);
        return find is not null;
    }

    bool Buy(OfferBase ware, int savings)
    {
        if (ware.ProductPayment!.BVCurrencyAmount!.Amount + savings > Hero.Inventory.HardCurrency) return false;
        Acquire(ware);
        return true;
    }

    void Acquire(OfferBase offer) => Expect(Rules.Acquire(offer.ShortCode, paid: null).InSuccess(), offer.ShortCode!);

    static void Expect(bool granted, string what)
    {
        if (!granted) throw new InvalidOperationException($"The rules refuse {what}.");
    }
}
