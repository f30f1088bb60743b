/*
 * Prints a raid as it runs, by listening to the events of its context. The constructor registers
 * the handlers, and from then on the events drive the output; the caller adds hashes and the final
 * outcome through the two public methods. Casts are collected while a raid node lasts, then summed
 * up and dropped when it ends. Times come from the simulation's ticks and not from the wall clock.
 */
namespace Brimvale.Dev.Raids;

/// <summary>Tells a raid on the console. It only listens, so a raid and its replay read the same.</summary>
public sealed class Narrator
{
    readonly BVAPI context;
    readonly CareerType? followed;
    readonly List<(Character Caster, string Spell)> castsOfNode = [];
    /// <summary>
    /// Who is down at present. A second death event for the same character is not told, but a
    /// resurrection takes him out, so that his next fall is.
    /// </summary>
    readonly HashSet<Character> fallen = [];

    public Narrator(BVAPI context, CareerType? followed)
    {
        this.context = context;
        this.followed = followed;
        using var registering = context.eventSystem.Context(this);
        CoreEventHolder events = registering;
        events.gameInitialized.AddListener(TellTeam);
        events.combatPhaseStarted.AddListener(fight => Tell($"a fight against {Tally(fight.GetCombatArea().characters.Select(Name))}"));
        events.spellCasted.AddListener(OnCast);
        events.characterDied.AddListener(OnDeath);
        events.characterResurected.AddListener(hero => fallen.Remove(hero));
        events.raidNodeEnded.AddListener(TellNode);
    }

    GameScheduler World => context.gameScheduler;

    public void TellHash(ServerTick? tick)
    {
        // The server's hash only decides whether a line is written; the hash printed is computed
        // here from the current state.
        if (tick?.serverHash is not null) Tell($"# tick {tick.currentTick}, hash {World.HashCurrentState()}");
    }

    public void TellOutcome(RaidOutcome outcome)
    {
        var waves = World.RaidInstance is EndlessRaidInstance ? $" in wave {outcome.Score}" : "";
        Tell($"{outcome.Result}{waves}: tick {outcome.Ticks}, hash {World.HashCurrentState()}");
    }

    static string Name(Character character) => character.DisplayName;

    /// <summary>
    /// Repeated names are folded: goblin, goblin, cook becomes "goblin x2, cook".
    /// </summary>
    static string Tally(IEnumerable<string> names) =>
        string.Join(", ", names.CountBy(name => name).Select(count => count.Value == 1 ? count.Key : $"{count.Key} x{count.Value}"));

    void TellTeam()
    {
        var variables = World.startGameVariables;
        var counter = context.objectMapper.Require<RaidCounter>(variables.raidCounterID);
        Console.WriteLine($"{counter.counterName}, {variables.Gate(context.objectMapper).raidGateFullName}, seed {variables.serverSeed}");
        Console.WriteLine(string.Join(
            ", ", World.Heroes.Select(hero => $"{Name(hero)} the {(CareerType)hero.characterRole} (level {hero.characterLevel})")));
    }

    void OnCast(SpellInDeck cast)
    {
        var caster = World.FindCharacterByDeckID(cast.deck.DeckID)!;
        var spell = cast.deck.GetSpell(cast.spellIndex)!.spellName;
        // Kept before the filter below, so the summary of the node counts all casters, while the
        // running line is only for the followed career.
        castsOfNode.Add((caster, spell));
        if (caster.characterRole == (int?)followed)
            Tell($"{Name(caster)} casts {spell} (health {caster.health}/{caster.maxHealth}, mana {caster.mana})");
    }

    void OnDeath(Character character)
    {
        if (fallen.Add(character)) Tell($"{Name(character)} falls");
    }

    void TellNode(IRaidNodeReader node)
    {
        var what = node switch
        {
            IPreparationPhase => "the preparation",
            ITravelInWorldPhase => "the way in",
            ICombatPhase => "the fight",
            ITeleportCharactersPhase => "regrouping",
            _ => "the way out",
        };
        Tell($"{what} took {(World.CurrentTick - node.GetStartTick()).TickToTime(context.gameParameters):F1} s");
        // False sorts before true, so the heroes' side comes first. Grouping goes by name, hence
        // two goblins of one name share a line.
        foreach (var casts in castsOfNode.OrderBy(cast => cast.Caster.IsTeamEnemy).GroupBy(cast => Name(cast.Caster), cast => cast.Spell))
            Console.WriteLine($"         {casts.Key}: {Tally(casts)}");
        // Without this the next node would count these casts again.
        castsOfNode.Clear();
    }

    /// <summary>
    /// The stamp is game time in whole seconds: 125.4 s reads 02:05.
    /// </summary>
    void Tell(string line) =>
        Console.WriteLine($@"{TimeSpan.FromSeconds(World.CurrentTick.TickToTime(context.gameParameters)):mm\:ss}  {line}");
}
