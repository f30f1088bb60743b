using BV.ProgressiveEquipment;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Online.Tests;

/// <summary>What screens can rely on. That both ends agree after any mix of requests is the profile trial's to show.</summary>
public sealed class RequestTests(SharedServer server) : ProfileTest, IClassFixture<SharedServer>
{
    static int FirstSpell => Hero.ActiveCareer!.SpellsDeck[0];
    static int WornPiece => Controller.EquipmentController.GetWornEquipments(Hero.CurrentActiveCareerType)[0].EquipmentId;
    static int SetOfWornPiece => Tables.Catalogue.Require<EquipmentData>(WornPiece).EquipmentSetID;
    static int Shards => Controller.EquipmentController.GetNbShardsOfEquipmentSet(SetOfWornPiece);

    [Theory]
    [InlineData("sale", "softCurrencyChanged resourceInventoryChanged")]
    [InlineData("spell",
        "playerGlobalExperienceChanged careerExperienceChanged softCurrencyChanged spellRankChanged resourceInventoryChanged")]
    [InlineData("level", "resourceInventoryChanged equipmentSetShardsChanged equipmentStateChanged")]
    [InlineData("rank", "equipmentSetShardsChanged equipmentRankUpgradeDone equipmentStateChanged")]
    public void A_request_is_announced_one_frame_later_and_its_double_is_refused_if_the_means_are_gone(string request, string events)
    {
        Launch(server: null);
        var (raise, left) = WithTheMeansForOne(request);
        var heard = Hear([.. events.Split(' ').Distinct()]);

        OnlineRun.Do(raise + raise);
        Assert.Empty(heard);
        Run.Engine.Step();
        Assert.Equal(events, string.Join(' ', heard));
        Run.Settle();

        Assert.Equal((events, 0), (string.Join(' ', heard), left()));
        Assert.Single(Run.Engine.Errors);
    }

    [Fact]
    public void A_chest_that_is_asked_for_twice_pays_once_and_not_before_its_screen_listens()
    {
        Launch(server: null);
        var displayed = false;
        OnlineHooks.ChestScreenIsDisplayed = () => displayed;
        Hero.Inventory.SetChest(2, new() { chestDataID = Tables.Parameters.cheatChestID });
        var heard = Hear("chestOpeningRequest", "chestContentReceived", "inventoryChestChanged");

        for (var tap = 0; tap < 2; tap++) Events.inventoryChestOpeningRequest.Invoke(2);
        Run.Engine.Run(seconds: 1);
        Assert.Equal(["chestOpeningRequest"], heard);
        displayed = true;
        Run.Settle();

        Assert.Equal(["chestOpeningRequest", "chestContentReceived", "inventoryChestChanged"], heard);
        Assert.Null(Hero.Inventory.GetChest(2));
    }

    [Fact]
    public void A_chest_that_the_server_refuses_stays_and_one_that_it_answers_late_still_pays()
    {
        Launch(server, NamedPlayer.ChestsFull);
        var chest = Hero.Inventory.GetChest(0);
        var heard = Hear("chestContentReceived");
        var hold = Stepping.HoldAnswers();

        OnlineRun.Do(() => Events.inventoryChestOpeningRequest.Invoke(0));
        Run.Engine.Run(seconds: 16);
        Assert.Equal(["Opening Chest failed."], Run.Engine.Errors);
        Request(() => hold.SetSuccessful());
        Assert.Equal((1, null), (heard.Count, Hero.Inventory.GetChest(0)));

        Hero.Inventory.SetChest(0, chest);
        Request(() => Events.inventoryChestOpeningRequest.Invoke(0));
        Assert.Equal((2, chest), (heard.Count, Hero.Inventory.GetChest(0)));
        Assert.Equal(["Opening Chest failed.", "Opening Chest returned a null ChestContent."], Run.Engine.Errors.TakeLast(2));
    }

    [Fact]
    public void Only_a_purchase_that_is_not_made_yet_can_be_withdrawn()
    {
        Launch(server: null);
        var answer = new TaskCompletionSource<ClientOffersUpdate?>();
        var made = 0;
        PendingRequest<ClientOffersUpdate?>[] purchases = [];
        OnlineRun.Do(() => purchases = [Buy(), Buy()]);

        OnlineRun.Do(() => Array.ForEach(purchases, purchase => purchase.Withdraw()));
        Assert.Equal([true, false], purchases.Select(purchase => purchase.IsRunning));
        answer.SetResult(new());
        Run.Settle();

        Assert.Equal([true, false], purchases.Select(purchase => purchase.IsSuccessful));
        Assert.Equal(1, made);

        PendingRequest<ClientOffersUpdate?> Buy() => Controller.RequestTransaction(
            () =>
            {
                made++;
                return answer.Task;
            },
            offer: null, "test");
    }

    [Fact]
    public void The_totals_of_a_slow_purchase_do_not_undo_a_sale_that_was_asked_for_meanwhile()
    {
        Launch(server, NamedPlayer.Rich);
        var offer = Run.Online.Shop.RealShop.GetOffers<KeyOffer>(OfferFilter.BVC)![0].Offer;
        var gold = Hero.Inventory.SoftCurrency;
        var hold = Stepping.HoldAnswers();

        OnlineRun.Do(() => Controller.RequestTransaction(() => Run.Online.Shop.AcquireProduct(offer), offer, "test"));
        OnlineRun.Do(() => Events.sellResourceRequest.Invoke(new(AnyResource.ResourceID, 10)));
        Run.Engine.Run(seconds: 1);
        Request(() => hold.SetSuccessful());

        Assert.Equal(gold + 10 * AnyResource.SellValue, Hero.Inventory.SoftCurrency);
        Assert.Empty(Run.Engine.Errors);
    }

    [Fact]
    public void What_the_game_before_has_asked_for_is_done_by_the_time_the_next_one_loads_or_never()
    {
        Launch(server, NamedPlayer.Rich);
        // More than the server does for one player at once.
        for (var sale = 0; sale < 120; sale++) OnlineRun.Do(() => Events.sellResourceRequest.Invoke(new(AnyResource.ResourceID, 1)));
        Run.Engine.Run(seconds: 10);

        Launch(server);

        var stored = Run.Await(() => OnlineServices.Call((ProfileService profiles) => profiles.GetProfile()));
        Assert.Equal(stored!.Inventory!.SoftCurrency, Hero.Inventory.SoftCurrency);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_claim_that_is_refused_or_gets_no_answer_is_a_failed_job(bool online)
    {
        Launch(online ? server : null, online ? NamedPlayer.New : null);

        var job = Finish(() => Controller.RequestTransaction(
            () => Run.Online.Shop.DailyLogin.ClaimReward(OfferSpecialOrigin.DAILY_REWARD, 5), offer: null, "test"));

        Assert.Equal((true, online), (job.IsFailed, job.Result is not null));
    }

    [Fact]
    public void An_answer_counts_in_full_even_if_its_chest_cannot_be_shown_and_a_refusal_not_at_all()
    {
        Launch(server: null);
        var piece = Tables.Catalogue.All<EquipmentData>().First(each => !Controller.EquipmentController.IsEquipmentUnlocked(each.ID)).ID;
        var answer = new ClientOffersUpdate
        {
            ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode.NotEnoughCurrencyToBuy,
            CurrencyChange = new() { IsCurrencyChange = true, SoftCurrency = 7 },
            ChestOpenedChangeList = [new() { droppedEquipments = [new() { EquipmentDataID = piece }] }],
        };

        Controller.StartRoutine(Controller.ProcessTransactionUpdate(answer, new KeyOffer(), "test"));
        Assert.Equal((100_000, false), (Hero.Inventory.SoftCurrency, Controller.IsEquipmentNew(piece)));
        answer.ErrorCode = default;
        Controller.StartRoutine(Controller.ProcessTransactionUpdate(answer, new KeyOffer(), "test"));
        Assert.Equal((7, true), (Hero.Inventory.SoftCurrency, Controller.IsEquipmentNew(piece)));
    }

    [Fact]
    public void A_new_rank_fills_the_deck_of_its_own_career_at_both_ends()
    {
        Launch(server, NamedPlayer.New);
        var spell = Hero.GetCareer(CareerType.Knight)!.SpellsDeck[0];
        var cookDeck = Hero.ActiveCareer!.SpellsDeck.ToList();
        Assert.True(
            Run.Await(() => OnlineServices.Call((CareerServices careers) => careers.RemoveSpellFromDeck(CareerType.Knight, $"{spell}"))));
        Run.Start();

        Request(() => Events.careerLevelChanged.Invoke(CareerType.Knight));

        Assert.Equal(cookDeck, Hero.ActiveCareer!.SpellsDeck);
        Run.Start();
        Assert.Equal(spell, Hero.GetCareer(CareerType.Knight)!.SpellsDeck[^1]);
    }

    [Fact]
    public void A_key_that_comes_back_is_announced_even_if_that_count_was_announced_before()
    {
        Launch(server, NamedPlayer.New);
        const TokenGeneratorType Keys = TokenGeneratorType.BossRaidKey;
        var generators = Run.Online.Generators;
        var shown = (0, 0);
        // Past the announcement that follows every loading, so that the next one is the server's answer.
        Run.Engine.Run(seconds: 1);
        Events.BossRaidKeysChanged.AddListener(keys => shown = keys, this);
        Controller.GeneratorsController.RequestMaxTokens();
        Run.Until(() => shown != default && generators.IsGeneratorFull(Keys));
        var state = generators.GetGeneratorInstance(Keys, out _).state;
        var full = shown;

        Generators.SetGenerator(new()
        {
            TokenGeneratorType = Keys, Accumulator = full.Item2 - 1, LastTimeGenerating = state.LastTimeGenerating,
        });
        shown = default;
        ServerTime.SetServerTime(ServerTime.Now() + generators.DelayUntilTokensAreFull(Keys) + TimeSpan.FromSeconds(1));
        Run.Engine.Run(seconds: 1);

        Assert.Equal((full.Item2, full.Item2), shown);
    }

    [Theory]
    [InlineData(10, 5)]
    [InlineData(-10, 0)]
    public void Equipment_adds_to_the_sheet_before_its_percentage_is_taken_and_cut_toward_zero(int percent, int toAll)
    {
        Launch(server: null);
        var bare = StaticStatsController.GetBaseAttributes();
        GPCharm[] charms = [new("Health", 101 - toAll - bare.Health), new("HealthPercent", percent), new("AllBaseStats", toAll)];

        var sheet = StaticStatsController.GetAttributesWith(new() { bonusEffects = charms });

        Assert.Equal(new(101 + percent, bare.MaxMana + toAll, bare.ManaRegen, bare.MoveSpeed, bare.Power + toAll, bare.Armor + toAll,
            bare.CriticalChance + toAll, bare.CriticalDamage + toAll, bare.AutoAttackDamage + toAll, bare.AutoAttackSpeed + toAll), sheet);
    }

    [Fact]
    public void A_set_has_the_rank_of_its_lowest_piece_and_its_bonus_counts_once_for_each_piece_worn()
    {
        var wardrobe = Wardrobe.Starting(Tables);
        var set = Tables.Catalogue.All<EquipmentSetData>().Last().Record;
        var pieces = set.GetEquipmentDatasIDs().ConvertAll(Tables.Catalogue.Require<EquipmentData>);
        foreach (var piece in pieces)
        {
            Assert.Equal(0, wardrobe.SetRank(set.EquipmentSetID));
            wardrobe.Receive(new(piece.EquipmentDataID));
            wardrobe.States.StateList[piece.EquipmentDataID].Rank = piece == pieces[0] ? 1 : 2;
            wardrobe.Worn.WearEquipment(piece);
        }
        var bonus = set.GetEquipmentSetBonusEffectsAtRank(1)[0];

        var summed = wardrobe.WornGPEquipments(pieces[0].careerType).bonusEffects!
            .Single(charm => charm.AttributeName == Tables.Catalogue.Require<CharmData>(bonus.CharmDataID).AttributeName);

        Assert.Equal((1, bonus.charmValue * pieces.Count), (wardrobe.SetRank(set.EquipmentSetID), summed.charmValue));
    }

    /// <returns>The request, and what is left of the means.</returns>
    static (Action Raise, Func<long> Left) WithTheMeansForOne(string request)
    {
        var inventory = Hero.Inventory;
        var resource = AnyResource.ResourceID;
        switch (request)
        {
            case "sale":
                inventory.SetResourceAmount(resource, 3);
                return (() => Events.sellResourceRequest.Invoke(new(resource, 3)), () => inventory.SafeGetResourceAmount(resource));
            case "spell":
                inventory.SetSoftCurrency(Hero.AffordableUpgrade(FirstSpell, Tables)!.Value.requiredSoftCurrency, SourceOfChange.Cheat);
                return (() => Events.spellUpgradeRequest.Invoke(FirstSpell), () => inventory.SoftCurrency);
            case "level":
                Controller.EquipmentController.SetShardCountForEquipmentSet(SetOfWornPiece, 1);
                return (() => Events.equipmentLevelUpgradeRequest.Invoke(new(WornPiece, [new(resource, 1)], shards: 1)), () => Shards);
            default:
                Controller.EquipmentController.Wardrobe.RefuseRankUp(WornPiece, out var price);
                Controller.EquipmentController.SetShardCountForEquipmentSet(SetOfWornPiece, price);
                return (() => Events.equipmentRankUpgradeRequest.Invoke(WornPiece), () => Shards);
        }
    }
}
