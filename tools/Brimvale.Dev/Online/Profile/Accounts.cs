using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Dev.Online;

/// <summary>
/// A third party's books. They take prices and goods from the game data and never a total from the server, so they notice what
/// both ends agree on wrongly: a reward paid twice or not at all, two things for one price.
/// </summary>
sealed class Accounts
{
    readonly HashSet<string> paidOnce = [];
    readonly Dictionary<string, int> granted = [];
    readonly Dictionary<string, DateTime> coolingUntil = [];
    long gold, crystal;

    /// <summary>An offer whose answer is being applied, and what he had before.</summary>
    (OfferBase Offer, Dictionary<string, int> Stock)? delivery;

    public int Day { get; set; }
    public int Keys { get; private set; }
    public List<string> BadBalances { get; } = [];
    public List<string> BadPayments { get; } = [];

    public int Rewards => paidOnce.Count;
    public string Summary => string.Join(", ", granted.Select(kind => $"{kind.Value} {kind.Key}"));

    /// <summary>A trial in which everything is refused would prove nothing.</summary>
    public IEnumerable<string> NeverGranted => granted.Where(kind => kind.Value == 0).Select(kind => kind.Key);

    static Shop Shop => OnlineServicesInterface.Instance.Shop;

    public void ListenTo(CoreEventHolder events)
    {
        Count("chests", events.inventoryChestChanged);
        Count("spell ranks", events.spellRankChanged);
        Count("careers", events.careerChanged);
        Count("equipment upgrades", events.equipmentStateChanged);
        Count("pieces worn", events.equipmentInstanceWorn);
        Count("deck changes", events.metaGameDeckChanged);
        foreach (var kind in new[] { "sales", "purchases", "rewards" }) granted.TryAdd(kind, 0);

        events.chestContentReceived.AddListener(
            chest =>
            {
                gold += chest.chestContent?.droppedSoftCurrency ?? 0;
                crystal += chest.chestContent?.droppedHardCurrency ?? 0;
            }, this);
        events.spellRankChanged.AddListener(upgrade => gold -= upgrade.SoftCurrencyRequired, this);
        events.softCurrencyChanged.AddListener(NoteSale, this);
        events.dailyRaidRewardClaimed.AddListener(NoteLadderReward, this);
        // The client adds loot by itself, and then takes over the server's totals, the shards last.
        events.chestContentReceived.AddPlainListener(() => delivery = delivery is var (offer, _) ? (offer, Stock()) : null, this);
        events.equipmentSetShardsChanged.AddPlainListener(CheckDelivery, this);
        delivery = null;

        void Count(string kind, CoreEventBase change)
        {
            granted.TryAdd(kind, 0);
            change.AddPlainListener(() => granted[kind]++, this);
        }
    }

    /// <summary>Begins anew from what the client has just loaded.</summary>
    public void Rebase()
    {
        gold = BVCharacterController.Hero.Inventory.SoftCurrency;
        crystal = BVCharacterController.Hero.Inventory.HardCurrency;
    }

    /// <param name="receipt">Null: there was no honest one.</param>
    public void Bought(OfferBase offer, string? receipt)
    {
        granted["purchases"]++;
        if (offer.ProductPayment is { ProductPaymentType: ProductPaymentType.RealMoney })
        {
            if (receipt is null) BadPayments.Add($"{offer.ShortCode} came without a receipt");
            else Once($"the receipt {receipt}");
        }
        else if (offer.OfferSpecialOrigin == OfferSpecialOrigin.DAILY_OFFER) Once($"{offer.ShortCode} of day {Day}");
        else if (offer.OfferSpecialOrigin != OfferSpecialOrigin.None) BadPayments.Add($"the reward {offer.ShortCode} was sold");
        else if (offer.Availability?.AvailabilityType == AvailabilityType.Once) Once(offer.ShortCode!);
        else if (offer.Availability?.AvailabilityType == AvailabilityType.Periodic) CoolDown(offer);

        if (offer.ProductPayment is { ProductPaymentType: ProductPaymentType.BVCurrency, BVCurrencyAmount: { } price })
            Book(price.BVCurrency, -price.Amount);
        BookGoods(offer);
    }

    /// <param name="what">Names a reward that is there once a day.</param>
    public void Claimed(string what, OfferBase? reward)
    {
        granted["rewards"]++;
        Once($"{what} of day {Day}");
        if (reward?.OfferSpecialOrigin == OfferSpecialOrigin.WELCOME_REWARD) Once(reward.ShortCode!);
        BookGoods(reward);
    }

    public void Audit(Holdings server)
    {
        var held = server.Inventory;
        if ((held.SoftCurrency, held.HardCurrency) != (gold, crystal))
            BadPayments.Add($"on day {Day} he has {held.SoftCurrency} gold and {held.HardCurrency} crystal, not {gold} and {crystal}");
        gold = held.SoftCurrency;
        crystal = held.HardCurrency;

        if (gold < 0 || crystal < 0
            || held.Resources.Values.Concat(server.Wardrobe.Shards.SetIdToShardsCount.Values).Any(count => count < 0))
            BadBalances.Add($"a debt on day {Day}");
        // He never raids, so no key may go, however many he has bought.
        if (server.Keys < Keys) BadBalances.Add($"{Keys} keys became {server.Keys} on day {Day}");
        Keys = server.Keys;
    }

    /// <summary>He has asked for every reward that is open.</summary>
    public void CloseDay()
    {
        var state = Shop.currentClientOffersState!;
        var lastPaid = Shop.DailyLogin.GetLadderState(OfferSpecialOrigin.DAILY_REWARD).LastRewardClaimedDate;
        if (Calculator.ConvertToDate(lastPaid, DateTimeIntervalType.Seconds).Date != ServerTime.Now().Date)
            BadPayments.Add($"day {Day} brought no login reward");
        foreach (var (id, ladder) in state.DailyRewards!.LadderToState.Concat(state.LadderRewards!.LadderToState))
            if (ladder.AvailableToClaimList is [var step, ..]) BadPayments.Add($"step {step} of ladder {id} was not paid on day {Day}");
    }

    void NoteSale(CurrencyChange change)
    {
        if (change.source != SourceOfChange.SellRsc) return;
        gold += change.Diff();
        granted["sales"]++;
    }

    void NoteLadderReward(DailyRaidReward claim)
    {
        var code = Packaged.Tables.Catalogue.Require<RewardLadder>(int.Parse(claim.type)).GetRewardAt(claim.rewardIndex).shopShortCode;
        Claimed($"step {claim.rewardIndex} of ladder {claim.type}", Shop.RealShop.GetOfferByShortCode(code).Offer);
    }

    void Once(string what)
    {
        if (!paidOnce.Add(what)) BadPayments.Add($"{what} was paid twice");
    }

    void CoolDown(OfferBase offer)
    {
        // The answer is some time behind the purchase.
        var now = ServerTime.Now();
        var slack = TimeSpan.FromMinutes(2);
        if (now + slack < coolingUntil.GetValueOrDefault(offer.ShortCode!)) BadPayments.Add($"{offer.ShortCode} came too soon again");
        coolingUntil[offer.ShortCode!] = now.AddSeconds(offer.Availability!.ToSeconds());
    }

    void CheckDelivery()
    {
        if (delivery is not var (offer, due)) return;
        delivery = null;
        IEnumerable<(string Name, int Amount)> goods = offer switch
        {
            KeyOffer keys => [("keys", keys.Amount)],
            ShardOffer shards => [($"shard {shards.EquipmentSetID}", shards.Amount)],
            ResourceOffer lot => [($"resource {lot.ResourceId}", lot.Amount)],
            ResourceBagOffer bag => bag.ResourceItemList!.Select(item => ($"resource {item.ResourceId}", item.Amount)),
            _ => [],
        };
        foreach (var (name, amount) in goods) due[name] = due.GetValueOrDefault(name) + amount;
        BadPayments.AddRange(
            from held in Stock()
            where held.Value != due.GetValueOrDefault(held.Key)
            select $"{offer.ShortCode} left him {held.Value} of {held.Key}, not {due.GetValueOrDefault(held.Key)}");
    }

    static Dictionary<string, int> Stock()
    {
        var client = Holdings.OfClient();
        return new(
        [
            new("keys", client.Keys),
            .. client.Inventory.Resources.Select(held => KeyValuePair.Create($"resource {held.Key}", held.Value)),
            .. client.Wardrobe.Shards.SetIdToShardsCount.Select(held => KeyValuePair.Create($"shard {held.Key}", held.Value)),
        ]);
    }

    /// <summary>Chests are booked as they are opened.</summary>
    void BookGoods(OfferBase? offer)
    {
        delivery = (offer!, Stock());
        if (offer is BVCurrencyOffer money) Book(money.CurrencyType, money.Amount);
        if (offer is Bundle { BVCurrencyAmount: { } inside }) Book(inside.BVCurrency, inside.Amount);
    }

    void Book(BVCurrencyType currency, int amount) => (currency == BVCurrencyType.Gold ? ref gold : ref crystal) += amount;
}
