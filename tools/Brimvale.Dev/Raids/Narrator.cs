using BV;
using BV.Gameplay;
using BVModels;
using KYR.Core;
using Character = BV.Gameplay.Character;

namespace Brimvale.Dev.Raids;

/// <summary>Tells a raid on the console. It only listens, so a raid and its replay read the same.</summary>
public sealed class Narrator
{
    private readonly BVAPI _context;
    private readonly CareerType? _followed;
    private readonly List<(Character Caster, string Spell)> _castsOfNode = [];
    private readonly HashSet<Character> _fallen = [];

    public Narrator(BVAPI context, CareerType? followed)
    {
        (_context, _followed) = (context, followed);
        using var registering = context.eventSystem.Context(this);
        CoreEventHolder events = registering;
        events.gameInitialized.AddListener(TellTeam);
        events.combatPhaseStarted.AddListener(fight => Tell($"a fight against {Tally(fight.GetCombatArea().characters.Select(Name))}"));
        events.spellCasted.AddListener(OnCast);
        events.characterDied.AddListener(OnDeath);
        events.characterResurected.AddListener(hero => _fallen.Remove(hero));
        events.raidNodeEnded.AddListener(TellNode);
    }

    private GameScheduler World => _context.gameScheduler;

    public void TellHash(ServerTick? tick)
    {
        if (tick?.serverHash != null) Tell($"# tick {tick.currentTick}, hash {World.HashCurrentState()}");
    }

    public void TellOutcome(RaidOutcome outcome)
    {
        var waves = World.RaidInstance is EndlessRaidInstance ? $" in wave {outcome.Score}" : "";
        Tell($"{outcome.Result}{waves}: tick {outcome.Ticks}, hash {World.HashCurrentState()}");
    }

    private static string Name(Character character) => character.DisplayName;

    private static string Tally(IEnumerable<string> names) =>
        string.Join(", ", names.CountBy(name => name).Select(count => count.Value == 1 ? count.Key : $"{count.Key} x{count.Value}"));

    private void TellTeam()
    {
        var variables = World.startGameVariables;
        var counter = _context.objectMapper.Require<RaidCounter>(variables.raidCounterID);
        Console.WriteLine($"{counter.counterName}, {variables.Gate(_context.objectMapper).raidGateFullName}, seed {variables.serverSeed}");
        Console.WriteLine(string.Join(", ", World.Heroes.Select(hero => $"{Name(hero)} the {(CareerType)hero.characterRole} (level {hero.characterLevel})")));
    }

    private void OnCast(SpellInDeck cast)
    {
        var (caster, spell) = (World.FindCharacterByDeckID(cast.deck.DeckID)!, cast.deck.GetSpell(cast.spellIndex)!.spellName);
        _castsOfNode.Add((caster, spell));
        if (caster.characterRole == (int?)_followed) Tell($"{Name(caster)} casts {spell} (health {caster.health}/{caster.maxHealth}, mana {caster.mana})");
    }

    private void OnDeath(Character character)
    {
        if (_fallen.Add(character)) Tell($"{Name(character)} falls");
    }

    private void TellNode(IRaidNodeReader node)
    {
        var what = node switch
        {
            IPreparationPhase => "the preparation",
            ITravelInWorldPhase => "the way in",
            ICombatPhase => "the fight",
            ITeleportCharactersPhase => "regrouping",
            _ => "the way out",
        };
        Tell($"{what} took {(World.CurrentTick - node.GetStartTick()).TickToTime(_context.gameParameters):F1} s");
        foreach (var casts in _castsOfNode.OrderBy(cast => cast.Caster.IsTeamEnemy).GroupBy(cast => Name(cast.Caster), cast => cast.Spell))
            Console.WriteLine($"         {casts.Key}: {Tally(casts)}");
        _castsOfNode.Clear();
    }

    private void Tell(string line) => Console.WriteLine($@"{TimeSpan.FromSeconds(World.CurrentTick.TickToTime(_context.gameParameters)):mm\:ss}  {line}");
}
