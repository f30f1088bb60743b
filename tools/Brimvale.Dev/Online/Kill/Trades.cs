/*
 * Four kinds of load, each a set of rounds that bots repeat while the server may go down under
 * them. Each class turns its troop into delegates and hands them to Begin. State that must outlive
 * a round, such as a ledger, a starting balance or a confirmed friendship, sits in variables
 * captured by the delegate. Where there is a balance, a round lets its ledger count the call, then
 * works out from what the server reports how many calls took effect. A round yields false when the
 * two disagree.
 */
using System.Diagnostics;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;
using Veltrane;
using Veltrane.Plugins.Friends.Dto;

namespace Brimvale.Dev.Online;

/// <summary>They earn one gold after another.</summary>
public sealed class Earners : Toilers
{
    public Earners(Troop troop, TimeSpan pause = default, string? key = null) => Begin(troop.ConvertAll(Func<Task<bool>> (bot) =>
    {
        // Created once for each bot, outside the round, so that it carries over from call to call.
        // The start is null because the total is the bot's whole gold, which is not read
        // beforehand; buyers and raiders count from their own baseline and so start at 0.
        var ledger = new Ledger(start: null);
        return async () => ledger.Agrees(await ledger.Count(() => bot.EarnOneGold(key)));
    }), pause);
}

/// <summary>They buy gold for crystals.</summary>
public sealed class Buyers : Toilers
{
    const int Fortune = 100_000_000;

    public static async Task<Buyers> Start(Troop troop, string key)
    {
        var buyers = new Buyers();
        // Every bot is prepared before the first one begins, so the setup calls are not part of
        // any round.
        buyers.Begin(await Task.WhenAll(troop.Select(bot => Prepare(bot, key))), pause: TimeSpan.FromMilliseconds(20));
        return buyers;
    }

    /// <summary>
    /// The comparisons go through null-conditional access, so an offer without a payment or an
    /// availability drops out instead of throwing.
    /// </summary>
    internal static IEnumerable<T> OffersForCrystals<T>() where T : OfferBase => Packaged.Tables.Metagame.ShopSettings!.GetOfferBaseList()
        .OfType<T>().Where(offer => offer.ProductPayment?.ProductPaymentType == ProductPaymentType.BVCurrency)
        .Where(offer => offer.Availability?.AvailabilityType == AvailabilityType.Permanent);

    internal static async Task<long> Enrich(Bot bot, string key) =>
        await (await bot.Get<InventoryServices>()).AddHardCurrency(Fortune, key);

    /// <summary>
    /// A refused sale becomes an exception, so callers can count on a returned answer being a
    /// purchase.
    /// </summary>
    internal static async Task<ClientOffersUpdate> Buy(Bot bot, OfferBase offer) =>
        await (await bot.Get<ShopService>()).AcquireProduct(offer.ShortCode, null, null) is { } answer && !answer.InFailure()
            ? answer
            : throw new ClientException($"{offer.ShortCode} was not sold.");

    static async Task<Func<Task<bool>>> Prepare(Bot bot, string key)
    {
        var offer = OffersForCrystals<BVCurrencyOffer>().First();
        var ledger = new Ledger(0);
        var crystals = await Enrich(bot, key);
        // Read before the first purchase; together with the crystal balance it is the zero point
        // for all later rounds.
        var gold = (await bot.Enter()).Inventory!.SoftCurrency;
        return async () =>
        {
            var purse = (await ledger.Count(() => Buy(bot, offer))).CurrencyChange!;
            // Purchases are derived from the gold gained. If an offer gives 500 gold for 10
            // crystals, 1500 more gold means 3 purchases, and exactly 30 crystals must be gone.
            var bought = (purse.SoftCurrency - gold) / offer.Amount;
            return ledger.Agrees(bought) && crystals - purse.HardCurrency == bought * offer.ProductPayment!.BVCurrencyAmount!.Amount;
        };
    }
}

/// <summary>They win raid after raid by skipping it. None leaves one, so every key that is gone must have become one victory.</summary>
public sealed class Raiders : Toilers
{
    /// <param name="keys">Far beyond the capacity, where none come back by themselves.</param>
    public static async Task<Raiders> Start(Troop troop, string key, int keys)
    {
        var raiders = new Raiders();
        raiders.Begin(await Task.WhenAll(troop.Select((bot, index) => Prepare(bot, Career.AllTypes[index % 3], key, keys))));
        return raiders;
    }

    static async Task<Func<Task<bool>>> Prepare(Bot bot, CareerType career, string key, int wanted)
    {
        var gate = Packaged.Of(Packaged.KeyGate);
        var ledger = new Ledger(0);
        // The biggest pack needs the fewest purchases. The loop below may overshoot: 25 wanted in
        // packs of 10 gives 30.
        var ring = Buyers.OffersForCrystals<KeyOffer>().MaxBy(offer => offer.Amount)!;
        await (await bot.Get<ProfileService>()).SwitchCareer(career);
        await bot.Grow(Math.Max(gate.requiredGlobalLevel, gate.requiredJobRank), key);
        await Buyers.Enrich(bot, key);
        for (var bought = 0; bought < wanted; bought += ring.Amount) await Buyers.Buy(bot, ring);
        // Experience and keys are read after growing and buying, or the setup would show up as
        // victories or as negative spending.
        var xp = (await bot.Enter()).Xp;
        var keys = await bot.Keys();
        return async () =>
        {
            await ledger.Count(async () => (await new BotRaid(bot) { SkipKey = key }.Play(Packaged.KeyGate)).Result == RaidResult.Victory
                ? true
                : throw new DisconnectedException("the raid was broken off"));
            var won = ((await (await bot.Get<ProfileService>()).GetProfile())!.Xp - xp) / gate.rewardedGlobalXP;
            var spent = keys - await bot.Keys();
            return ledger.Agrees(won) && spent == won * gate.requiredKeys;
        };
    }
}

/// <summary>In pairs they part and make friends again. A friendship that was confirmed must be on both lists when they next look.</summary>
public sealed class Befrienders : Toilers
{
    static readonly TimeSpan TimeToShow = TimeSpan.FromSeconds(30), Glance = TimeSpan.FromMilliseconds(100);

    // They rest as friends, so that is how most kills find them.
    public Befrienders(Troop troop) => Begin([.. troop.Chunk(2).Select(pair => Round(pair[0], pair[1]))], pause: 5 * Glance);

    /// <summary>
    /// Takes a full pair, so the troop must be even: a last chunk of one would fail at pair[1].
    /// </summary>
    static Func<Task<bool>> Round(Bot one, Bot other)
    {
        var oneId = one.Login.UserId!;
        var otherId = other.Login.UserId!;
        var confirmed = false;
        return async () =>
        {
            var kept = !confirmed || (await Lists(one, otherId) && await Lists(other, oneId));
            // Cleared before the friendship is touched. If a later call throws, it is unknown
            // whether they are friends, and the next round must not demand it. If a look above
            // throws, the flag stays set and the check is still owed.
            confirmed = false;
            if (!kept) return false;
            await (await one.Get<FriendsService>()).RemoveFriend(otherId);
            if (await (await one.Get<FriendsService>()).InviteFriend(otherId) != (int)FriendsErrorCode.Success) return false;
            await (await other.Get<FriendsService>()).AnswerFriendInvitation(oneId, accept: true);
            return confirmed = true;
        };
    }

    static async Task<bool> Lists(Bot bot, string friendId)
    {
        // Set at the first look that misses, after a call has got through, so the time spent
        // reconnecting before it does not use up the 30 seconds.
        long? since = null;
        while (true)
        {
            var service = await bot.Get<FriendsService>();
            // Any call: the list of a connection that is dead proves nothing.
            await service.GetAcceptInviteFlag(friendId);
            if (service.Friends.Any(friend => friend.UserId == friendId && friend.Status != FriendStatus.Pending)) return true;
            // Not before he is back: a start takes as long as it takes.
            if (Stopwatch.GetElapsedTime(since ??= Stopwatch.GetTimestamp()) > TimeToShow) return false;
            await Task.Delay(Glance);
        }
    }
}
