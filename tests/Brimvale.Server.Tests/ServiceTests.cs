using BV.CharacterCusto;
using Scripts.InAppPurchase.ClientServerShared;
using Veltrane.Plugins.Authentication;
using static BVModels.CareerType;
using ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode;

namespace Brimvale.Server.Tests;

/// <summary>
/// The client's own services against the real server. Identifiers and prices come from the game data, so balancing breaks nothing here.
/// </summary>
public sealed class ServiceTests(ServiceTests.Vale vale) : IClassFixture<ServiceTests.Vale>, IAsyncLifetime
{
    const string Key = "open sesame";

    static readonly GameTables Data = Packaged.Tables;
    static readonly int[] KnightSpells = Data.Parameters.spellBook!.knightSpells;
    static readonly int LateSpell = KnightSpells.MaxBy(id => Data.Catalogue.Require<Spell>(id).RequiredRankToUnlock);

    readonly Bot bot = new(vale.Server.Url);
    PlayerProfileDTO start = null!;
    ProfileService profiles = null!;
    CareerServices careers = null!;
    InventoryServices inventory = null!;
    RewardServices rewards = null!;

    public async ValueTask InitializeAsync()
    {
        start = await bot.Enter();
        profiles = await bot.Get<ProfileService>();
        careers = await bot.Get<CareerServices>();
        inventory = await bot.Get<InventoryServices>();
        rewards = await bot.Get<RewardServices>();
    }

    public async ValueTask DisposeAsync() => bot.Dispose();

    [Fact]
    public async Task A_hero_is_made_changed_and_deleted()
    {
        var body = new CharacterBodyCusto { Gender = 1, HairStyleID = 7, EyesColor = 7 };
        await profiles.SaveCharacterCusto(body);
        Assert.Equal(Wizard, (await profiles.SwitchCareer(Wizard))!.Type);
        Assert.Equal(Wizard, (await Profile()).ActiveCareerType);
        Assert.Equivalent(body, await profiles.GetCharacterCusto());

        Assert.True(await profiles.DeleteProfile("Bot"));
        Assert.Null(await profiles.GetProfile());
        foreach (var name in new[] { " ", "a\nb", new string('n', 20) })
            await Assert.ThrowsAsync<ClientException>(() => profiles.CreateProfile(name, Cook));
        await Assert.ThrowsAsync<ClientException>(() => profiles.CreateProfile("Maple", (CareerType)3));

        var made = (await profiles.CreateProfile("Maple", Cook))!;
        Assert.Equal(("Maple", Cook, bot.Login.UserId), (made.Name, made.ActiveCareerType, made.PlayerId));
        Assert.Equal(Data.Parameters.profileInitializationData!.initialSoftCurrency, made.Inventory!.SoftCurrency);
    }

    [Fact]
    public async Task Requests_against_the_rules_are_refused_and_change_nothing()
    {
        var (resource, held) = start.Inventory!.Resources.Select(entry => (int.Parse(entry.Key), entry.Value)).First();
        var deck = start.Careers![Knight].EquippedSpells;
        await inventory.RemoveSoftCurrency(long.MaxValue, Key);
        var before = await Profile();

        Task<bool>[] answeredNo =
        [
            rewards.SellResource(new(resource, held + 1)), rewards.SellResource(new(resource, -1)), rewards.SellResource(new(-5, 1)),
            rewards.UpgradeSpellRank(int.Parse(deck[0])), rewards.UpgradeSpellRank(LateSpell), rewards.UpgradeSpellRank(resource),
            careers.ReplaceSpellInDeck(Knight, $"{LateSpell}", 0), careers.ReplaceSpellInDeck(Knight, deck[1], 0),
            careers.ReplaceSpellInDeck(Knight, deck[0], 200), careers.AddSpellToDeck(Knight, start.Careers[Cook].EquippedSpells[0]),
            profiles.DeleteProfile("Somebody else"),
        ];
        Task[] refused =
        [
            profiles.CreateProfile("Twin", Cook), profiles.SwitchCareer((CareerType)9), profiles.GetOrCreateUserData("somebody else"),
            rewards.OpenInventoryChest(-1), rewards.OpenInventoryChest(Inventory.chestSlots), careers.AddSpellToDeck(Knight, "no number"),
            inventory.AddHardCurrency(500, "a guess"), profiles.AddLevel(5, null),
        ];

        Assert.All(await Task.WhenAll(answeredNo), Assert.False);
        await Assert.AllAsync(refused,
            async call => Assert.DoesNotContain("exception", (await Assert.ThrowsAsync<ClientException>(() => call)).Message));
        await Assert.ThrowsAsync<OnlineException>(() => profiles.SaveCharacterCusto(new() { Gender = 1, HairStyleID = 8 }));
        Assert.Equivalent(before, await Profile(), strict: true);
    }

    [Fact]
    public async Task Selling_and_upgrading_cost_and_pay_what_the_tables_say()
    {
        var spell = int.Parse(start.Careers![Knight].EquippedSpells[0]);
        var cost = Data.SpellUpgrades[spell].spellUpgradesCosts[0];
        var material = cost.requiredResources[0];
        var gold = await inventory.AddSoftCurrency(cost.requiredSoftCurrency, Key);
        var held = await inventory.GiveResourceAmount($"{material.resourceID}", material.amount + 2, Key);
        foreach (var other in cost.requiredResources.Skip(1)) await inventory.GiveResourceAmount($"{other.resourceID}", other.amount, Key);

        Assert.True(await rewards.UpgradeSpellRank(spell));
        Assert.True(await rewards.SellResource(new(material.resourceID, 2)));

        var after = await Profile();
        Assert.Equal(gold - cost.requiredSoftCurrency + 2 * Data.Resources[material.resourceID].SellValue, after.Inventory!.SoftCurrency);
        Assert.Equal(held - material.amount - 2, after.Inventory.Resources[$"{material.resourceID}"]);
        Assert.Equal((1, cost.globalExperienceGained, cost.careerExperienceGained),
            (after.SpellRanks![$"{spell}"], after.Xp, after.Careers![Knight].Xp));
    }

    [Fact]
    public async Task A_new_rank_puts_its_spell_into_the_deck_and_lets_the_player_place_it()
    {
        var rank = Data.Catalogue.Require<Spell>(LateSpell).RequiredRankToUnlock;
        var known = (await Profile()).Careers![Knight].EquippedSpells;

        await careers.SetLevel(Knight, rank, Key);

        // So do those of the ranks that were skipped.
        var deck = (await careers.AskCareer(Cook, Knight))!.EquippedSpells;
        Assert.Equal([.. known, $"{LateSpell}"], deck.Take(known.Count + 1));
        Assert.Equal(Progression.DeckSize, deck.Count);
        Assert.True(await careers.RemoveSpellFromDeck(Knight, $"{LateSpell}"));
        Assert.True(await careers.ReplaceSpellInDeck(Knight, $"{LateSpell}", 1));
        Assert.Equal($"{LateSpell}", (await Profile()).Careers![Knight].EquippedSpells[1]);
    }

    [Fact]
    public async Task A_chest_opens_once_and_the_profile_holds_what_came_out()
    {
        var gate = Packaged.Gates[0];
        var chest = await rewards.GiveRaidChest(Cook, 0, gate.RegionID, gate.CounterID, gate.GateIndex, Key);
        var slot = Array.FindLastIndex((await Profile()).Inventory!.Chests, held => held?.chestDataID == chest!.chestDataID);

        var loot = (await rewards.OpenInventoryChest(slot))!;

        var after = (await Profile()).Inventory!;
        Assert.True(loot.droppedSoftCurrency > 0);
        Assert.Equal(start.Inventory!.SoftCurrency + loot.droppedSoftCurrency, after.SoftCurrency);
        Assert.Equal(start.Inventory.Resources.Values.Sum() + loot.droppedResources.Sum(drop => drop.amount), after.Resources.Values.Sum());
        await Assert.ThrowsAsync<ClientException>(() => rewards.OpenInventoryChest(slot));
    }

    [Fact]
    public async Task Each_reached_step_of_every_ladder_pays_once_and_only_on_its_day()
    {
        Assert.NotEmpty(Data.Catalogue.All<RewardLadder>());
        foreach (var (id, ladder) in Data.Catalogue.All<RewardLadder>())
        {
            Assert.True((await rewards.ClaimDailyRaidReward(id, 0))!.InFailure());
            await rewards.CheatSetDailyRaidScore(id, ladder.GetNbRewards(), Key);
            var steps = (await rewards.GetDailyRaidRewardStates())!.LadderRewards!.LadderToState[id].AvailableToClaimList;
            Assert.Equal(ladder.rewards.Count(reward => !reward.IsEmptyReward()), steps.Count);

            ClientOffersUpdate? answer = null;
            foreach (var step in steps.Skip(1)) Assert.True((answer = await rewards.ClaimDailyRaidReward(id, step))!.InSuccess());
            Assert.Equal(steps[..1], answer!.LadderRewards!.LadderToState[id].AvailableToClaimList);
            Assert.True((await rewards.ClaimDailyRaidReward(id, steps[^1]))!.InFailure());
            Assert.Equal(answer.CurrencyChange!.SoftCurrency, (await Profile()).Inventory!.SoftCurrency);
            Assert.True(answer.CurrencyChange.SoftCurrency > start.Inventory!.SoftCurrency);

            Assert.Equal(ladder.GetNbRewards(), await rewards.GetDailyRaidScore(id));
            vale.Now += TimeSpan.FromDays(1);
            Assert.Equal(-1, await rewards.GetDailyRaidScore(id));
            Assert.True((await rewards.ClaimDailyRaidReward(id, steps[0]))!.InFailure());
        }
    }

    [Fact]
    public async Task After_a_clock_that_was_a_month_ahead_is_right_again_nothing_is_paid_twice_and_all_goes_on_within_a_day()
    {
        var shop = await bot.Get<ShopService>();
        var generators = await bot.Get<GeneratorsService>();
        var ladder = Data.Catalogue.All<RewardLadder>().First().ID;
        var chest = Data.Metagame.ShopSettings!.Free_OfferCatalog.ChestOffers[0];
        var month = TimeSpan.FromDays(30);

        vale.Now += month;
        var keys = await bot.Keys();
        await generators.ClearGenerators(Key);
        await rewards.CheatSetDailyRaidScore(ladder, 0, Key);
        Assert.Equal([true, true, true], await Earn(step: 0));

        vale.Now -= month;
        Assert.Equal((0, 0), (await bot.Keys(), await rewards.GetDailyRaidScore(ladder)));
        Assert.Equal([false, false, false], await Earn(step: 1));

        vale.Now += TimeSpan.FromDays(1);
        await rewards.CheatSetDailyRaidScore(ladder, 0, Key);
        Assert.Equal(keys, await bot.Keys());
        Assert.Equal([true, true, true], await Earn(step: 1));

        async Task<List<bool>> Earn(int step)
        {
            await shop.GetClientOffersStates();
            return
            [
                (await shop.ClaimReward(OfferSpecialOrigin.DAILY_REWARD, step))!.InSuccess(),
                (await shop.AcquireProduct(chest.ShortCode, null, null))!.InSuccess(),
                (await rewards.ClaimDailyRaidReward(ladder, 0))!.InSuccess(),
            ];
        }
    }

    [Fact]
    public async Task Equipment_is_upgraded_for_what_the_player_holds_and_for_nothing_else()
    {
        var equipment = await bot.Get<UpgradableEquipmentService>();
        var owned = (await equipment.GetEquipementStatesSnapshot())!;
        var piece = Data.Catalogue.Require<EquipmentData>(owned.StateList.Keys.First());
        var id = piece.EquipmentDataID;
        var set = piece.EquipmentSetID;
        var material = piece.GetUsableResourceIDsToLevelUpAtRank(0)[0];
        var locked = Data.Catalogue.All<EquipmentData>().First(entry => !owned.ContainsEquipment(entry.ID)).ID;
        var held = await inventory.GiveResourceAmount($"{material}", 1000, Key);
        await equipment.GiveEquipmentSetShardAmount_Cheat(set, int.MinValue, Key);

        Assert.All(await Task.WhenAll(
            equipment.WearEquipment(locked), equipment.WearEquipment(material), equipment.Unequip(id), equipment.EquipmentRankUpgrade(id),
            Level(locked, 0), Level(id, 1), Level(id, -1), Level(id, 0, [new(material, -1)]), Level(id, 0, [new(-7, 0)]),
            Level(id, 0, [null!]),
            Level(id, 0, new(material, held), new(material, 1)), Level(id, 0, new(material, int.MaxValue), new(material, int.MaxValue))),
            Assert.False);
        Assert.Equivalent(owned, await equipment.GetEquipementStatesSnapshot(), strict: true);

        await equipment.GiveEquipmentSetShardAmount_Cheat(set, piece.GetRequiredShardsToPassRank(0) + 1, Key);
        Assert.True(await Level(id, 1, [new(material, held - 1)]));
        Assert.False(await Level(id, 0, [new(material, 1)]));
        Assert.True(await equipment.EquipmentRankUpgrade(id));
        Assert.Equal((1, 0, 1), ((await equipment.GetEquipementStatesSnapshot())!.StateList[id].Rank,
            (await equipment.GetShardsCollection())!.GetNbShardsOfEquipmentSet(set),
            (await Profile()).Inventory!.Resources[$"{material}"]));

        await profiles.DeleteProfile("Bot");
        Assert.Equivalent(owned, await equipment.GetEquipementStatesSnapshot(), strict: true);

        Task<bool> Level(int what, int shards, params ResourceAmountData[] spent) =>
            equipment.EquipmentLevelUpgrade(new(what, [.. spent], shards));
    }

    [Fact]
    public async Task Others_see_only_the_marks_of_user_data_which_no_player_sets_himself()
    {
        using var other = new Bot(vale.Server.Url);
        await other.Enter();
        var mine = await bot.Get<UserDataService>();
        var theirs = await other.Get<UserDataService>();
        var me = bot.Login.UserId;

        Assert.True(await theirs.CheatSetUserData(me, new() { KeyValues = { ["KYRDev"] = "1" } }, Key));
        await Assert.ThrowsAsync<ClientException>(() => theirs.CheatSetUserData(me, new(), "a guess"));
        Assert.True(await mine.SetUserData(
            new()
            {
                AccumulatedActiveSessionTime = 9, KeyValues = { ["KYRDev"] = "0", ["DefeatedLegendaryBoss"] = "1", ["diary"] = "dear" },
            }));
        Assert.False(await mine.SetUserData(new() { KeyValues = { ["diary"] = new string('ü', 2100) } }));

        Assert.Equal(new() { ["KYRDev"] = "1", ["diary"] = "dear" }, (await mine.GetUserDataWithUserId(me))!.KeyValues);
        Assert.Equivalent(new UserDataDTO { KeyValues = { ["KYRDev"] = "1" } }, await theirs.GetUserDataWithUserId(me), strict: true);
        foreach (var nobody in new[] { null, "", "../x", new string('0', 32) }) Assert.Null(await theirs.GetUserDataWithUserId(nobody));
    }

    [Fact]
    public async Task Only_the_developers_key_signs_a_receipt_or_moves_the_clock()
    {
        var shop = await bot.Get<ShopService>();
        var dev = await bot.Get<DevService>();
        var offer = Data.Metagame.ShopSettings!.IAP_OfferCatalog.BVCurrencyOffers[0];
        var paid = new PaidPurchase("one", offer.GetStoreSpecificID(), bot.Login.UserId!);
        var receipt = TestReceipt.Write(paid, Key);

        foreach (var forged in new[] { null, "", "paid", TestReceipt.Write(paid, "a guess"), receipt.Replace("|one|", "|two|") })
            Assert.Equal(ErrorCode.ErrorWithTheStore, (await shop.AcquireProduct(offer.ShortCode, forged, "Android"))!.ErrorCode);
        var twice = await Task.WhenAll(Enumerable.Range(0, 2).Select(_ => shop.AcquireProduct(offer.ShortCode, receipt, "Android")));
        Assert.Equal([ErrorCode.Success, ErrorCode.OfferAlreadyAcquired], twice.Select(answer => answer!.ErrorCode));
        Assert.Equal(start.Inventory!.HardCurrency + offer.Amount, (await Profile()).Inventory!.HardCurrency);

        await Assert.ThrowsAsync<ClientException>(() => dev.MoveClock(TimeSpan.FromDays(1), "a guess"));
        foreach (var by in new[] { TimeSpan.FromSeconds(-1), TimeSpan.MaxValue })
            await Assert.ThrowsAsync<ClientException>(() => dev.MoveClock(by, Key));
    }

    [Fact]
    public async Task A_second_login_ends_the_first_and_a_logout_ends_the_right_to_call()
    {
        var dismissed = new TaskCompletionSource<string>();
        bot.Client.OnDisconnected += reason => dismissed.TrySetResult(reason);
        using var second = new Bot(vale.Server.Url, bot.Identity);

        Assert.Equal(start.Id, (await second.Enter()).Id);

        Assert.Equal(AuthenticationService.LoggedInElsewhere,
            await dismissed.Task.WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
        var profiles = await second.Get<ProfileService>();
        await second.Login.Logout();
        await Assert.ThrowsAsync<ClientException>(profiles.GetProfile);
    }

    async Task<PlayerProfileDTO> Profile() => (await profiles.GetProfile())!;

    public sealed class Vale : TimeProvider, IAsyncLifetime
    {
        readonly Scratch scratch = new();

        public GameServer Server { get; private set; } = null!;
        public DateTimeOffset Now { get; set; } = new(2030, 5, 1, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;

        public async ValueTask InitializeAsync() =>
            Server = await GameServer.Start(
                new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], Developer = true, DeveloperKey = Key }, clock: this);

        public async ValueTask DisposeAsync()
        {
            await Server.DisposeAsync();
            scratch.Dispose();
        }
    }
}
