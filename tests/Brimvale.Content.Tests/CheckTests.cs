using Brimvale.Content.Export;

namespace Brimvale.Content.Tests;

/// <summary>Each case slips one faulty entry, named "faulty" if it can have a name, into the real game.</summary>
public sealed class CheckTests
{
    static readonly GameDefinition Game = Authored.Game;

    /// <summary>By a piece of the message that the fault must bring.</summary>
    static readonly Dictionary<string, Func<GameDefinition>> Faults = new()
    {
        ["is also that of 'smash'"] = () => With(new TipScriptable("faulty") { tipID = KnightSpells.Smash.spellID }),
        ["tipText is missing or a placeholder"] = () => With(new TipScriptable("faulty")
        {
            tipText = "This is a place holder description.",
        }),
        ["loose colour tag"] = () => With(new TipScriptable("faulty") { tipText = "<color=red>Look out" }),
        ["is not the name of a picture"] = () => With(new CharmScriptable("faulty") { charmName = "Luck", charmIcon = "Icons/Luck.png" }),
        ["no attribute \"Luck\""] = () => With(new CharmScriptable("faulty")
        {
            charmName = "Luck", charmIcon = "key", attributeName = "Luck",
        }),
        ["no key at level 1"] = () => With(Spell(values: [new("DamageValue", AnimationCurveDataScriptable.GetConstantCurve(10))])),
        ["no key at level 5"] = () => With(Spell(values: [new("DamageValue", AnimationCurveDataScriptable.ByLevel(4, rank => rank))])),
        ["shows {damageValue}"] = () => With(Spell(description: "Deals {damageValue}.", values: [new("DamageValue", 1)])),
        ["'SpellManaCost' is given twice"] = () => With(Spell(values: [new("SpellManaCost", 1)])),
        ["not among the Knight's scripts"] = () => With(Spell(script: "FireBallSpell")),
        ["add up to 90.0"] = () => With(Chest(0.5f, 0.4f)),
        ["can roll Rare"] = () => With(Chest(0.5f, 0.4f, 0.1f)),
        ["make them 1"] = () => Game with { Drops = Game.Drops with { Rarity = new("faulty") { dropChances = [new(1, 3), new(1, 2)] } } },
        ["Level 2 stands at place 1"] = () => WithLevels(new(0, 10), new(2, 20)),
        ["needs no more experience"] = () => WithLevels(new(0, 10), new(1, 10)),
        ["identifier must be its role"] = () =>
            Game with { Heroes = [new(Heroes.Hero("faulty", CareerType.Cook), Game.Heroes[0].AI), .. Game.Heroes[1..]] },
        ["No chest or reward ladder"] = () => With(FirstGate with { wizardRewardedChests = [] }),
        ["leads nowhere"] = () => With(FirstGate with { raidInstanceScriptables = [] }),
        ["lacks its arena"] = () =>
            With(FirstGate with { raidInstanceScriptables = [new FixedRaidInstanceScriptable("faulty") { raidParts = [new([], [])] }] }),
        ["ranks have no price"] = () => With(Spell()) with { SpellUpgrades = [] },
        ["powerConstant is 0/0"] = () => WithRules(rules => rules.powerConstant = default),
        ["turn for ever"] = () => WithRules(rules => rules.delayBetweenDirectionChangeWhenFear = 49),
        ["appears multiple times"] = () => Game with { MiscSettings = new("faulty") { keyValuePairs = [("a", "1"), ("a", "2")] } },
        ["behind 'a' could not be written"] = () => Game with
        {
            MiscSettings = new("faulty")
            {
                keyValuePairs = [("a", new DTEventSenderParamsScriptable("none") { maxEventsInQueue = 0 }.result)],
            },
        },
        ["must be unique within"] = () => Game with
        {
            NameColors = new("faulty") { colors = [new("Dev", Color.Red), new("Dev", Color.Blue)] },
        },
    };

    public static TheoryData<string> Messages => [.. Faults.Keys];

    static RaidGateScriptable FirstGate => Game.Regions[0].Counters().First().raidGates[0];

    [Theory]
    [MemberData(nameof(Messages))]
    public void A_mistake_is_told_with_its_file_its_entry_and_a_mend(string message)
    {
        var mistake = Assert.Single(GameDataExport.Of(new(Faults[message]())).Mistakes);
        Assert.Matches(@"CheckTests\.cs : error BV0001: (faulty|game parameters): .+ Mend: .+", mistake.ToString());
        Assert.Contains(message, mistake.ToString());
    }

    static GameDefinition With(TipScriptable tip) => Game with { Tips = [tip] };

    static GameDefinition With(CharmScriptable charm) => Game with { Charms = [charm] };

    static GameDefinition With(ChestDataScriptable chest) => Game with { Drops = Game.Drops with { CheatChest = chest } };

    static GameDefinition With(NewSpellScriptable spell) => Game with
    {
        SpellBook = new("book") { knightSpells = [spell], wizardSpells = [], cookSpells = [] },
        SpellUpgrades = [new("ranks") { spell = spell, spellUpgradesCosts = Game.SpellUpgrades[0].spellUpgradesCosts }],
    };

    static GameDefinition With(RaidGateScriptable gate) => Game with
    {
        DailyRegion = new("region")
        {
            regionName = "Region", regionDescription = "Far.", regionIcon = "key", regionBackgroundImage = "key",
            raidCountersSettings =
                [new(new("faulty") { counterName = "Raid", counterIcon = "key", raidGates = [gate],
                    equipmentLevelDropChances = Chests.LevelChances })],
        },
    };

    static GameDefinition WithRules(Action<GameParameters> change)
    {
        var rules = Game.Tuning.CreateParameters();
        change(rules);
        return Game with { Tuning = new(() => rules) };
    }

    static GameDefinition WithLevels(params PlayerLevelScriptable[] levels) =>
        Game with { Levels = new("faulty") { globalLevels = Game.Levels.globalLevels, careerLevels = levels } };

    static NewSpellScriptable Spell(string script = "SmashSpell", string description = "Hurts.", SpellCurveValue[]? values = null) =>
        new("faulty")
        {
            SpellIdentifier = script, spellName = "Whack", shortSpellDescription = "Ow.", spellDescription = description,
            spellCurveValues = values ?? [],
        };

    static ChestDataScriptable Chest(params float[] chances) => new("faulty")
    {
        chestType = Chests.Wood, equipmentDrawCount = new(1, 1), dropChancesRarities = chances,
        equipmentsSetScriptables = Game.EquipmentSets.SetsOf(CareerType.Cook)[..2],
    };
}
