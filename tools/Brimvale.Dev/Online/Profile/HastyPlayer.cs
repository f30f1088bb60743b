using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Dev.Online;

/// <summary>
/// Raises what the screens would raise, at random: mostly what he can afford, sometimes what he cannot, and often twice in one frame.
/// </summary>
sealed class HastyPlayer(Random dice, Accounts accounts)
{
    static readonly OfferSpecialOrigin[] Tracks = [OfferSpecialOrigin.DAILY_REWARD, OfferSpecialOrigin.WELCOME_REWARD];

    public int Requests { get; private set; }
    public int Doubled { get; private set; }

    static BVCharacterController Controller => BVCharacterController.Instance;
    static BVModels.Character Hero => BVCharacterController.Hero;
    static Wardrobe Wardrobe => Controller.EquipmentController.Wardrobe;
    static CoreEventHolder Events => SingletonBVAPI.Events;
    static GameTables Tables => Packaged.Tables;
    static Shop Shop => OnlineServicesInterface.Instance.Shop;

    public void Request()
    {
        var tap = dice.Among<Func<Action>>(
        [
            OpenChest, Sell, UpgradeSpell, UpgradeSpell, ChangeDeck, ChangeCareer, Wear, LevelUp, LevelUp, RankUp, ChangeLooks,
            NoteSomething, Buy, Buy, Buy, ClaimLoginReward, ClaimLadderReward,
        ])();
        var twice = dice.Next(4) == 0;
        tap();
        if (twice) tap();
        Requests += twice ? 2 : 1;
        Doubled += twice ? 1 : 0;
    }

    public void ClaimAllRewards()
    {
        foreach (var track in Tracks) Shop.DailyLogin.GetRewardsAvailaibleToClaim(track).ToList().ForEach(step => Claim(track, step));
        foreach (var (ladder, state) in Shop.DailyRaids.GetLadderStates().ToList())
            state.AvailableToClaimList.ToList().ForEach(step => Claim(ladder, step));
    }

    public static void UpgradeAllSpells() => Hero.ActiveCareer!.SpellsDeck.ToList().ForEach(Events.spellUpgradeRequest.Invoke);

    Action OpenChest() => Raise(Events.inventoryChestOpeningRequest, dice.Next(-1, Inventory.chestSlots + 1));
    Action ChangeCareer() => Raise(Events.changeCareerRequest, dice.Among(Career.AllTypes));
    Action Sell() => Raise(Events.sellResourceRequest, Lot());
    Action RankUp() => Raise(Events.equipmentRankUpgradeRequest, Mostly(Pieces, id => Wardrobe.RefuseRankUp(id, out _) is null));
    Action Wear() => Raise(Events.equipmentInstanceEquipRequest, new(null, new(Piece()), Hero.CurrentActiveCareerType));

    Action UpgradeSpell() => Raise(Events.spellUpgradeRequest, Mostly(
        Tables.SpellUpgrades.Keys,
        id => Hero.CareerThatUnlocked(id, Tables) is not null && Hero.AffordableUpgrade(id, Tables) is not null));

    Action LevelUp() => Raise(Events.equipmentLevelUpgradeRequest, new(
        Piece(), [.. Enumerable.Range(0, dice.Next(3)).Select(_ => Lot())], shards: dice.Next(4) == 0 ? dice.Next(-1, 4) : 0));

    Action ChangeDeck()
    {
        var deck = Controller.CareerController!.SpellDeckController;
        var taken = Mostly(Tables.SpellUpgrades.Keys, IsOnTheBench);
        var replaced = dice.Among(deck.Deck)!;
        return () =>
        {
            Events.spellReplaceModeOn.Invoke(Tables.Catalogue.Require<Spell>(taken));
            Events.uiSpellClicked.Invoke(replaced);
        };

        bool IsOnTheBench(int spell) => !deck.IsInDeck(spell) && Hero.CareerThatUnlocked(spell, Tables) == Hero.CurrentActiveCareerType;
    }

    Action ChangeLooks()
    {
        var looks = CharacterBodyCusto.GenerateRandomCharacterBodyCusto((min, max) => dice.Next(min, max + 1));
        return () => Controller.SaveCharacterCusto(looks);
    }

    Action NoteSomething()
    {
        var value = dice.Next();
        return () => UserDataController.Instance!.SetInt("Note", value);
    }

    Action Buy()
    {
        var offer = Mostly(Tables.Metagame.ShopSettings!.GetOfferBaseList(), IsInReach);
        if (offer.ProductPayment?.ProductPaymentType != ProductPaymentType.RealMoney)
            return () => Transact(() => Shop.AcquireProduct(offer), offer, () => accounts.Bought(offer, receipt: null));

        var honest = dice.Next(2) == 0;
        var paid = new PaidPurchase($"{Guid.NewGuid():N}", Shop.GetStoreSpecificId(offer), OnlineServicesInterface.Instance.GetUserId()!);
        var receipt = TestReceipt.Write(paid, honest ? NamedPlayer.DeveloperKey : "forged");
        return () => Transact(() => Shop.AcquireProduct(offer, receipt), offer, () => accounts.Bought(offer, honest ? receipt : null));

        static bool IsInReach(OfferBase offer) => offer.OfferSpecialOrigin == OfferSpecialOrigin.DAILY_OFFER
            ? Shop.currentClientOffersState!.PlayerDailyOffers.ShortcodeList.Contains(offer.ShortCode!)
            : offer is { OfferSpecialOrigin: OfferSpecialOrigin.None, ProductPayment.ProductPaymentType: not ProductPaymentType.RealMoney };
    }

    Action ClaimLoginReward()
    {
        var track = dice.Among(Tracks);
        var step = Mostly(Enumerable.Range(-1, 30), Shop.DailyLogin.GetRewardsAvailaibleToClaim(track).Contains);
        return () => Claim(track, step);
    }

    Action ClaimLadderReward()
    {
        var ladder = dice.Among(Spoils.TodaysLadders);
        var step = Mostly(Enumerable.Range(-1, 30), index => Shop.DailyRaids.DailyRaidRewardCanBeClaimed(ladder, index));
        return () => Claim(ladder, step);
    }

    void Claim(OfferSpecialOrigin track, int step)
    {
        var reward = Tables.Metagame.ShopSettings!.GetTrack(track)!.Find(offer => offer.IndexInCatalog == step);
        Transact(() => Shop.DailyLogin.ClaimReward(track, step), reward, () => accounts.Claimed($"{track}", reward));
    }

    // The origin comes back with the event, and so tells the accounts which ladder it was.
    static void Claim(int ladder, int step) => Controller.ClaimDailyRaidReward(ladder, step, analyticsOrigin: $"{ladder}");

    static void Transact(Func<Task<ClientOffersUpdate?>> call, OfferBase? offer, Action granted)
    {
        var job = Controller.RequestTransaction(call, offer, "trial");
        job.OnFinished += _ =>
        {
            if (job.IsSuccessful) granted();
        };
    }

    static IEnumerable<int> Pieces => Tables.Catalogue.All<EquipmentData>().Select(piece => piece.ID);

    int Piece() => Mostly(Pieces, Wardrobe.States.ContainsEquipment);

    /// <summary>Some of a resource, all of it, or an amount that he has not.</summary>
    ResourceAmountData Lot()
    {
        var id = dice.Among(Tables.Resources.Keys);
        var held = Hero.Inventory.SafeGetResourceAmount(id);
        return new(id, dice.Among([held / 8, held / 4, held / 4, held, held + 1, -1]));
    }

    T Mostly<T>(IEnumerable<T> all, Func<T, bool> isSensible) =>
        dice.Among(dice.Next(6) > 0 && all.Where(isSensible).ToList() is [_, ..] sensible ? sensible : all);

    static Action Raise<T>(CoreEvent<T> request, T payload) => () => request.Invoke(payload);
}
