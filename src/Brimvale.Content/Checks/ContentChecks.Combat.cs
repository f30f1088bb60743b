/*
 * Checks the content of combat: spells with their scripts and prices, the statistics, looks and
 * identifiers of fighters, and the gates, arenas and waves of raids. Run calls Spells, SpellRanks,
 * Characters and Raids, and Spells calls Scripts in turn. Each walks its assets and hands
 * conditions to Require, which reports a failure on the asset and lets the walk go on, so one run
 * can find many mistakes.
 */
using System.Text.RegularExpressions;
using BV.Gameplay;

namespace Brimvale.Content.Checks;

static partial class ContentChecks
{
    /// <summary>
    /// Group 1 is the key alone, without the optional bracketed character before it: {damage} and
    /// {[x]damage} both give damage. Braces around anything else, such as two words, do not match
    /// and are not looked at.
    /// </summary>
    [GeneratedRegex(@"\{(?:\[\w\])?(\w+)\}")]
    private static partial Regex DescriptionToken();

    static void Spells(AssetIndex index)
    {
        foreach (var asset in index.Assets<NewSpellScriptable>())
        {
            // The keys are looked up in the generated data, not in the authored asset, because its
            // three tables hold the values by key.
            var spell = asset.GenerateSpellData();
            foreach (var key in DescriptionToken().Matches(asset.spellDescription + asset.shortSpellDescription)
                .Select(token => token.Groups[1].Value))
            {
                var known = spell.curves.ContainsKey(key) || spell.integers.ContainsKey(key) || spell.strings.ContainsKey(key);
                // The inner braces insert the key and the doubled ones print as braces, so the key
                // damage is shown as {damage}.
                asset.Require(known, $"Its description shows {{{key}}}, which it has no value for.", "check the spelling; case counts.");
            }
            asset.Require(asset is not { castType: Spell.CastType.Self, targetType: CharacterBaseStats.TargetType.Enemies },
                "It is cast on oneself but only allowed on enemies, so nobody can cast it.", "set its targetType to Both.");
        }
        Scripts(index);
        foreach (var deck in index.Assets<DeckScriptable>())
        {
            deck.Require(deck.spellsDatas.Length <= DeckScriptable.Slots,
                $"It holds {deck.spellsDatas.Length} spells.", $"keep it to {DeckScriptable.Slots}.");
        }
    }

    /// <summary>A caster that lacks a spell's script would play some other spell in its place.</summary>
    static void Scripts(AssetIndex index)
    {
        var book = index.Game.SpellBook;
        // For heroes the number of the career serves as the role, and each career is tested
        // against its own book only.
        foreach (var career in Careers.All)
            Playable(career.Pick(book.knightSpells, book.wizardSpells, book.cookSpells), (int)career, inCombat: true, $"the {career}'s");
        // A character's role is its fixedID; Characters requires that to be the place in the party
        // for heroes.
        foreach (var character in index.Assets<CharacterParametersScriptable>())
            Playable(character.combatDecks.SelectMany(SpellsOf), character.fixedID, inCombat: true, $"{character.characterName}'s");
        // Potions are looked up outside combat and under role 0, whichever career starts with
        // them.
        foreach (var start in index.Game.StartingProfile.careerInitializationDataScriptables)
            Playable(SpellsOf(start.initialItemDeck), role: 0, inCombat: false, "the potions'");

        static IEnumerable<NewSpellScriptable> SpellsOf(DeckScriptable deck) => deck.spellsDatas.Select(entry => entry.spell);

        // The report goes to the spell and not to its user, so a spell in several decks can be
        // reported once for each use whose scripts lack it.
        static void Playable(IEnumerable<NewSpellScriptable> spells, int role, bool inCombat, string whose)
        {
            foreach (var spell in spells)
            {
                spell.Require(SpellFactory.Knows(spell.SpellIdentifier, role, inCombat),
                    $"{spell.SpellIdentifier} is not among {whose} scripts.",
                    "list that class in SpellFactory's table, or take a name from there.");
            }
        }
    }

    static void SpellRanks(GameDefinition game)
    {
        var book = game.SpellBook;
        // This goes from the books to the prices: a spell that a hero can have needs an entry in
        // SpellUpgrades. The loop below goes through the entries themselves.
        foreach (var spell in book.knightSpells.Concat(book.wizardSpells).Concat(book.cookSpells))
            spell.Require(game.SpellUpgrades.Any(upgrades => upgrades.spell == spell), "Its ranks have no price.",
                "list it in SpellUpgrades.");

        var priced = game.SpellUpgradeDefaults.defaultValuesPerLevel.Length;
        foreach (var upgrades in game.SpellUpgrades)
        {
            // Missing costs count as no steps, so they pass both checks below.
            var costs = upgrades.spellUpgradesCosts ?? [];
            // The defaults go by step, so 5 of them allow up to 5 steps, and a sixth would find
            // none.
            upgrades.Require(costs.Length <= priced,
                $"It has {costs.Length} steps, but only {priced} have default values.", "add the defaults.");
            upgrades.Require(costs.SelectMany(cost => cost.requiredResources).All(needed => needed.amount > 0),
                "One of its steps asks for none of a resource.", "ask for at least 1, or leave the resource out.");
        }
    }

    static void Characters(AssetIndex index)
    {
        var ticksPerSecond = index.Game.Tuning.CreateParameters().ticksPerSecond;
        foreach (var stats in index.Assets<CharacterBaseStatsScriptable>())
        {
            // A range from 3 to 5 has 4 in its middle; one from 3 to 4 has no whole number between
            // its ends.
            stats.Require(stats.attackRange.rangeEnd - stats.attackRange.rangeStart >= 2,
                "Its attack range has no middle.", "make it wider.");
            // Forward and backward speeds are tested together. At 20 ticks per second a speed of
            // 1000 moves 50 a tick, while 1010 leaves a remainder of 10.
            stats.Require(stats.moveSpeedCurve.curve.keys.Concat(stats.backwardMoveSpeedCurve.curve.keys)
                .All(key => key.value % ticksPerSecond == 0),
                "Its speeds lose a part of every step.", $"use multiples of {ticksPerSecond}.");
        }
        foreach (var character in index.Assets<CharacterParametersScriptable>().Where(character => character.team == Character.Team.Enemy))
        {
            character.Require(character.randomID, "Two of this monster would share an identifier.", "leave randomID on.");
            character.Require(character.Look is not null, "The monster has no look.", "name its figure.");
            character.Require(character.combatDecks.Length > 0, "The monster has no deck.", "give it one, even an empty one.");
        }
        // Looks are grouped by behaviourID. Several monsters may share one look, since DistinctBy
        // folds equal looks into one; the mistake is two different looks under one number. It is
        // reported once for the group, on the owner of its last look.
        foreach (var looks in index.Values<MonsterLook>().GroupBy(look => look.Value.behaviourID, look => look))
        {
            var kinds = looks.DistinctBy(look => look.Value).Select(look => look.Owner.name).ToList();
            looks.Last().Owner.Require(
                kinds.Count == 1, $"The number {looks.Key} is that of {string.Join(" and ", kinds)}.", "take a free one.");
        }

        // One party for each tutorial fight, then the heroes as played, then the same heroes as
        // led by the AI. The order within a party matters, because it gives the role.
        var parties = index.Game.Tutorial.Fights.Select(fight => fight.Heroes)
            .Append([.. index.Game.Heroes.Select(hero => hero.Played)])
            .Append([.. index.Game.Heroes.Select(hero => hero.AI)]);
        // The index starts again at 0 in each party, so the third hero of any party needs fixedID
        // 2.
        foreach (var (role, hero) in parties.SelectMany(party => party.Index()))
            hero.Require(!hero.randomID && hero.fixedID == role, "A hero's identifier must be its role.",
                $"set randomID false and fixedID {role}.");
    }

    static void Raids(AssetIndex index)
    {
        foreach (var counter in index.Assets<RaidCounterScriptable>())
        {
            var gates = counter.raidGates;
            // The first gate needs raid instances of its own; a later one needs them only if it
            // overrides them. A counter without gates fails the pattern as well.
            counter.Require(gates is [{ raidInstanceScriptables.Length: > 0 }, ..]
                && gates.All(gate => !gate.overrideRaidInstances || gate.raidInstanceScriptables.Length > 0),
                "One of its gates leads nowhere.", "give the first gate, and each that overrides them, a raid instance.");
            // Each gate is compared with the next. Equal levels pass, so 1, 5, 5 is in order and
            // 1, 5, 3 is not.
            counter.Require(gates.Zip(gates.Skip(1)).All(pair => pair.First.requiredGlobalLevel <= pair.Second.requiredGlobalLevel),
                "Its gates do not open in their order.", "sort them by required level.");
        }
        foreach (var (raid, _, part) in index.Values<FixedRaidInstancePartScriptable>())
            raid.Require(part is { raidArenas.Length: > 0, monstersPatterns.Length: > 0 },
                "A part lacks its arena or its waves.", "give it both.");
        foreach (var arena in index.Assets<RaidArenaScriptable>())
        {
            // These four lists each hold one entry for a hero, so a surplus entry is reported just
            // as a missing one is.
            int[] places =
            [
                arena.preparationDataScriptable.heroesWorldPositions.Length, arena.preparationDataScriptable.heroesWorldOrientations.Length,
                arena.combatAreaScriptable.heroesStartPoints.Length, arena.moveOutOfCombatreaScriptable.heroesWorldPositions.Length,
            ];
            arena.Require(places.All(count => count == Careers.All.Count), "A hero has no place in one of its phases.",
                "list three in each.");
        }
        foreach (var wave in index.Assets<MonstersPatternScriptable>())
            wave.Require(wave.combatCharacters.Length > 0, "The wave has no monster.", "add one, or remove the wave.");
    }
}
