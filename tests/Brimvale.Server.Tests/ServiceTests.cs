using Brimvale.Dev.Online;
using Brimvale.Dev.Raids;
using BV.CharacterCusto;
using BV.Gameplay;
using BVModels;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;
using Veltrane;
using Veltrane.Plugins.Authentication;
using static BVModels.CareerType;

namespace Brimvale.Server.Tests;

/// <summary>
/// The client's own services against the real server. Identifiers and prices come from the game data, so balancing breaks nothing here.
/// </summary>
public sealed class ServiceTests(ServiceTests.Vale vale) : IClassFixture<ServiceTests.Vale>, IAsyncLifetime
{
    private const string Key = "open sesame";

    private static readonly GameTables Data = Packaged.Tables;
    private static readonly int[] KnightSpells = Data.Parameters.spellBook!.knightSpells;
    private static readonly int LateSpell = KnightSpells.MaxBy(id => Data.Catalogue.Require<Spell>(id).RequiredRankToUnlock);

    private readonly Bot _bot = new(vale.Server.Url);
    private PlayerProfileDTO _start = null!;
    private ProfileService _profiles = null!;
    private CareerServices _careers = null!;
    private InventoryServices _inventory = null!;
    private RewardServices _rewards = null!;

    public async ValueTask InitializeAsync()
    {
        _start = await _bot.Enter();
        (_profiles, _careers) = (await _bot.Get<ProfileService>(), await _bot.Get<CareerServices>());
        (_inventory, _rewards) = (await _bot.Get<InventoryServices>(), await _bot.Get<RewardServices>());
    }

    public async ValueTask DisposeAsync() => _bot.Dispose();

    [Fact]
    public async Task A_hero_is_made_changed_and_deleted()
    {
        var body = new CharacterBodyCusto { Gender = 1, HairStyleID = 7, EyesColor = 7 };
        await _profiles.SaveCharacterCusto(body);
        Assert.Equal(Wizard, (await _profiles.SwitchCareer(Wizard))!.Type);
        Assert.Equal(Wizard, (await Profile()).ActiveCareerType);
        Assert.Equivalent(body, await _profiles.GetCharacterCusto());

        Assert.True(await _profiles.DeleteProfile("Bot"));
        Assert.Null(await _profiles.GetProfile());
        foreach (var name in new[] { " ", "a\nb", new string('n', 20) })
            await Assert.ThrowsAsync<ClientException>(() => _profiles.CreateProfile(name, Cook));
        await Assert.ThrowsAsync<ClientException>(() => _profiles.CreateProfile("Maple", (CareerType)3));

        var made = (await _profiles.CreateProfile("Maple", Cook))!;
        Assert.Equal(("Maple", Cook, _bot.Login.UserId), (made.Name, made.ActiveCareerType, made.PlayerId));
        Assert.Equal(Data.Parameters.profileInitializationData!.initialSoftCurrency, made.Inventory!.SoftCurrency);
    }

    [Fact]
    public async Task Requests_against_the_rules_are_refused_and_change_nothing()
    {
        var (resource, held) = _start.Inventory!.Resources.Select(entry => (int.Parse(entry.Key), entry.Value)).First();
        var deck = _start.Careers![Knight].EquippedSpells;
        await _inventory.RemoveSoftCurrency(long.MaxValue, Key);
        var before = await Profile();

        Task<bool>[] answeredNo =
        [
            _rewards.SellResource(new(resource, held + 1)), _rewards.SellResource(new(resource, -1)), _rewards.SellResource(new(-5, 1)),
            _rewards.UpgradeSpellRank(int.Parse(deck[0])), _rewards.UpgradeSpellRank(LateSpell), _rewards.UpgradeSpellRank(resource),
            _careers.ReplaceSpellInDeck(Knight, $"{LateSpell}", 0), _careers.ReplaceSpellInDeck(Knight, deck[1], 0),
            _careers.ReplaceSpellInDeck(Knight, deck[0], 200), _careers.AddSpellToDeck(Knight, _start.Careers[Cook].EquippedSpells[0]),
            _profiles.DeleteProfile("Somebody else"),
        ];
        Task[] refused =
        [
            _profiles.CreateProfile("Twin", Cook), _profiles.SwitchCareer((CareerType)9), _profiles.GetOrCreateUserData("somebody else"),
            _rewards.OpenInventoryChest(-1), _rewards.OpenInventoryChest(Inventory.chestSlots), _careers.AddSpellToDeck(Knight, "no number"),
            _inventory.AddHardCurrency(500, "a guess"), _profiles.AddLevel(5, null),
        ];

        Assert.All(await Task.WhenAll(answeredNo), Assert.False);
        await Assert.AllAsync(refused,
            async call => Assert.DoesNotContain("exception", (await Assert.ThrowsAsync<ClientException>(() => call)).Message));
        await Assert.ThrowsAsync<OnlineException>(() => _profiles.SaveCharacterCusto(new() { Gender = 1, HairStyleID = 8 }));
        Assert.Equivalent(before, await Profile(), strict: true);
    }

    [Fact]
    public async Task Selling_and_upgrading_cost_and_pay_what_the_tables_say()
    {
        var spell = int.Parse(_start.Careers![Knight].EquippedSpells[0]);
        var cost = Data.SpellUpgrades[spell].spellUpgradesCosts[0];
        var material = cost.requiredResources[0];
        var gold = await _inventory.AddSoftCurrency(cost.requiredSoftCurrency, Key);
        var held = await _inventory.GiveResourceAmount($"{material.resourceID}", material.amount + 2, Key);
        foreach (var other in cost.requiredResources.Skip(1)) await _inventory.GiveResourceAmount($"{other.resourceID}", other.amount, Key);

        Assert.True(await _rewards.UpgradeSpellRank(spell));
        Assert.True(await _rewards.SellResource(new(material.resourceID, 2)));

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

        await _careers.SetLevel(Knight, rank, Key);

        Assert.Equal($"{LateSpell}", (await _careers.AskCareer(Cook, Knight))!.EquippedSpells[^1]);
        Assert.True(await _careers.RemoveSpellFromDeck(Knight, $"{LateSpell}"));
        Assert.True(await _careers.ReplaceSpellInDeck(Knight, $"{LateSpell}", 1));
        Assert.Equal($"{LateSpell}", (await Profile()).Careers![Knight].EquippedSpells[1]);
    }

    [Fact]
    public async Task A_chest_opens_once_and_the_profile_holds_what_came_out()
    {
        var gate = Packaged.Gate("1");
        var chest = await _rewards.GiveRaidChest(Cook, 0, gate.RegionID, gate.CounterID, gate.GateIndex, Key);
        var slot = Array.FindLastIndex((await Profile()).Inventory!.Chests, held => held?.chestDataID == chest!.chestDataID);

        var loot = (await _rewards.OpenInventoryChest(slot))!;

        var after = (await Profile()).Inventory!;
        Assert.True(loot.droppedSoftCurrency > 0);
        Assert.Equal(_start.Inventory!.SoftCurrency + loot.droppedSoftCurrency, after.SoftCurrency);
        Assert.Equal(_start.Inventory.Resources.Values.Sum() + loot.droppedResources.Sum(drop => drop.amount), after.Resources.Values.Sum());
        await Assert.ThrowsAsync<ClientException>(() => _rewards.OpenInventoryChest(slot));
    }

    [Fact]
    public async Task Each_reached_step_of_every_ladder_pays_once_and_only_on_its_day()
    {
        Assert.NotEmpty(Data.Catalogue.All<RewardLadder>());
        foreach (var (id, ladder) in Data.Catalogue.All<RewardLadder>())
        {
            Assert.True((await _rewards.ClaimDailyRaidReward(id, 0))!.InFailure());
            await _rewards.CheatSetDailyRaidScore(id, ladder.GetNbRewards(), Key);
            var steps = (await _rewards.GetDailyRaidRewardStates())!.LadderRewards!.LadderToState[id].AvailableToClaimList;
            Assert.Equal(ladder.rewards.Count(reward => !reward.IsEmptyReward()), steps.Count);

            ClientOffersUpdate? answer = null;
            foreach (var step in steps.Skip(1)) Assert.True((answer = await _rewards.ClaimDailyRaidReward(id, step))!.InSuccess());
            Assert.Equal(steps[..1], answer!.LadderRewards!.LadderToState[id].AvailableToClaimList);
            Assert.True((await _rewards.ClaimDailyRaidReward(id, steps[^1]))!.InFailure());
            Assert.Equal(answer.CurrencyChange!.SoftCurrency, (await Profile()).Inventory!.SoftCurrency);
            Assert.True(answer.CurrencyChange.SoftCurrency > _start.Inventory!.SoftCurrency);

            Assert.Equal(ladder.GetNbRewards(), await _rewards.GetDailyRaidScore(id));
            vale.Now += TimeSpan.FromDays(1);
            Assert.Equal(0, await _rewards.GetDailyRaidScore(id));
            Assert.True((await _rewards.ClaimDailyRaidReward(id, steps[0]))!.InFailure());
        }
    }

    [Fact]
    public async Task A_second_login_ends_the_first_and_a_logout_ends_the_right_to_call()
    {
        var dismissed = new TaskCompletionSource<string>();
        _bot.Client.OnDisconnected += reason => dismissed.TrySetResult(reason);
        using var second = new Bot(vale.Server.Url, _bot.Identity);

        Assert.Equal(_start.Id, (await second.Enter()).Id);

        Assert.Equal(AuthenticationService.LoggedInElsewhere,
            await dismissed.Task.WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
        var profiles = await second.Get<ProfileService>();
        await second.Login.Logout();
        await Assert.ThrowsAsync<ClientException>(profiles.GetProfile);
    }

    private async Task<PlayerProfileDTO> Profile() => (await _profiles.GetProfile())!;

    public sealed class Vale : TimeProvider, IAsyncLifetime
    {
        private readonly Scratch _scratch = new();

        public GameServer Server { get; private set; } = null!;
        public DateTimeOffset Now { get; set; } = new(2030, 5, 1, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;

        public async ValueTask InitializeAsync() =>
            Server = await GameServer.Start(
                new() { WebPort = 0, GamePort = 0, Store = _scratch["store.db"], Developer = true, DeveloperKey = Key }, clock: this);

        public async ValueTask DisposeAsync()
        {
            await Server.DisposeAsync();
            _scratch.Dispose();
        }
    }
}
