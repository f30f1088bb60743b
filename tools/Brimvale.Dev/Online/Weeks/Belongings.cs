using Brimvale.Dev.Balance;
using KYR.Online;
using Profiles;
using Scripts.InAppPurchase.ClientServerShared;
using Server.Brimvale.Shop.ClientServerShared.DailyRewards;

namespace Brimvale.Dev.Online;

/// <summary>What a player has, and what he does with it: each step is a call that the game's own screens make.</summary>
sealed class Belongings(Bot bot)
{
    const int CrystalsForKeys = 20;

    static readonly OfferSpecialOrigin[] LoginTracks = [OfferSpecialOrigin.WELCOME_REWARD, OfferSpecialOrigin.DAILY_REWARD];

    static readonly GameTables Tables = Packaged.Tables;
    static readonly ShopSettings Stall = Tables.Metagame.ShopSettings!;
    static readonly List<OfferBase> Wares = Stall.GetShelvedOffers();

    /// <summary>As of the last look.</summary>
    public BVModels.Character Hero { get; private set; } = new();

    public Upkeep Upkeep { get => field ?? throw new InvalidOperationException("Look first."); private set; }

    /// <summary>What the rules allow and the server did not.</summary>
    public List<string> Refusals { get; } = [];

    public async Task Look()
    {
        var profiles = await bot.Get<ProfileService>();
        var equipment = await bot.Get<UpgradableEquipmentService>();
        var profile = profiles.GetProfile();
        var states = equipment.GetEquipementStatesSnapshot();
        var shards = equipment.GetShardsCollection();
        var worn = equipment.GetEquipmentsWorn();
        Hero = (await profile)!.ToCharacter(_ => []);
        Upkeep = new(Hero, new((await states)!, (await shards)!, (await worn)!, Tables));
    }

    /// <summary>What is there for nothing, once a day.</summary>
    public async Task CollectGifts()
    {
        var shop = await bot.Get<ShopService>();
        var tracks = (await shop.GetClientOffersStates())!.DailyRewards!.LadderToState;
        foreach (var track in LoginTracks)
            foreach (var step in tracks[OriginToLadderId.GetLadderId(track)].AvailableToClaimList)
                Expect((await shop.ClaimReward(track, step))!.InSuccess(), $"step {step} of {track}");
        foreach (var gift in Wares.Where(offer => offer.ProductPayment?.ProductPaymentType == ProductPaymentType.Free))
            await Acquire(gift);
    }

    /// <summary>Of the daily raid.</summary>
    public async Task CollectLadder()
    {
        var rewards = await bot.Get<RewardServices>();
        foreach (var (ladder, state) in (await rewards.GetDailyRaidRewardStates())!.LadderRewards!.LadderToState)
            foreach (var step in state.AvailableToClaimList)
                Expect((await rewards.ClaimDailyRaidReward(ladder, step))!.InSuccess(), $"step {step} of ladder {ladder}");
    }

    public async Task OpenChests()
    {
        await Look();
        var rewards = await bot.Get<RewardServices>();
        foreach (var (slot, chest) in Hero.Inventory.Chests.Index())
            if (chest is not null) await rewards.OpenInventoryChest(slot);
        await Look();
    }

    /// <returns>The number of upgrades.</returns>
    public async Task<int> Improve()
    {
        var rewards = await bot.Get<RewardServices>();
        var equipment = await bot.Get<UpgradableEquipmentService>();
        var upgrades = 0;
        for (; Upkeep.Next() is { } step; await Look())
        {
            Expect(await (step switch
            {
                Improvement.Wear(var piece) => equipment.WearEquipment(piece),
                Improvement.LevelUp(var price) => equipment.EquipmentLevelUpgrade(price),
                Improvement.RankUp(var piece) => equipment.EquipmentRankUpgrade(piece),
                Improvement.Train(var spell) => rewards.UpgradeSpellRank(spell),
                _ => Task.FromResult(false),
            }), $"{step}");
            if (step is not Improvement.Wear) upgrades++;
        }
        return upgrades;
    }

    /// <summary>Something of today's market that serves his career, for gold that his spells can spare.</summary>
    /// <returns>False: there is nothing.</returns>
    public async Task<bool> BuyFromMarket()
    {
        var today = (await (await bot.Get<ShopService>()).GetClientOffersStates())!;
        var find = Stall.GetOfferBaseList().Find(offer => today.PlayerDailyOffers.ShortcodeList.Contains(offer.ShortCode!)
            && today.OfferStateList!.Find(had => had.ShortCode == offer.ShortCode)?.OfferStatus != OfferStatus.AlreayPurchased
            && offer.ProductPayment!.BVCurrencyAmount is { BVCurrency: BVCurrencyType.Gold } price && price.Amount <= Upkeep.SpareGold
            && Upkeep.HasUseFor(offer));
        if (find is null) return false;
        await Acquire(find);
        await Look();
        return true;
    }

    /// <returns>False: he cannot afford them.</returns>
    public Task<bool> BuyKeys(int missing) => BuyForCrystal(Wares.OfType<KeyOffer>().First(keys => keys.Amount >= missing), savings: 0);

    public Task<bool> BuyChest() => BuyForCrystal(Wares.Find(ware => ware.ShortCode == "CHEST_LARGE")!, CrystalsForKeys);

    public async Task TakeUp(CareerType career)
    {
        await (await bot.Get<ProfileService>()).SwitchCareer(career);
        await Look();
    }

    async Task<bool> BuyForCrystal(OfferBase ware, int savings)
    {
        if (ware.ProductPayment!.BVCurrencyAmount!.Amount + savings > Hero.Inventory.HardCurrency) return false;
        await Acquire(ware);
        await Look();
        return true;
    }

    async Task Acquire(OfferBase offer) => Expect(
        (await (await bot.Get<ShopService>()).AcquireProduct(offer.ShortCode, receipt: null, Shop.StorePlatform))!.InSuccess(),
        offer.ShortCode!);

    void Expect(bool granted, string what)
    {
        if (!granted) Refusals.Add(what);
    }
}
