/*
 * Builds a complete raid in memory, with its rules, characters and waves, and lets a test drive it
 * tick by tick. The constructor fills the catalogue, sets up the team and runs the first tick;
 * Fight then moves on to combat. Cast, Hit and Kill act between ticks, and their effects unfold as
 * Tick or Run advances the scheduler. Spells are defined on the fly and stored in the same
 * catalogue as the raid's data.
 */
namespace Brimvale.World.Tests.Gameplay;

/// <summary>
/// A raid of two equal waves, stepped by hand. Unless a test says otherwise nobody walks, swings, regenerates or rolls a critical hit;
/// everybody has 1000 health and power that doubles spells, and only the heroes have armour, which halves damage.
/// <code>
///                 Y (0,500)      Z (600,600)      K fights X, W fights Y, C fights Z
///                 X (0,200)
///                 K (0,0)
/// W (-300,-400)   C (0,-400)
/// </code>
/// </summary>
sealed class Skirmish
{
    public const int ArenaRadius = 1000;

    /// <summary>
    /// The catalogue's IDs. They run from 1 without a gap because Define takes the count plus one
    /// as the next ID: nine entries make the first spell 10. A gap here would let a spell overwrite
    /// an entry.
    /// </summary>
    const int Counter = 1, Instance = 2, Arena = 3, Area = 4, Wave = 5, HeroStats = 6, MonsterStats = 7, Monster = 8, NoSpells = 9;

    /// <summary>
    /// The number of the next tick. The scheduler gets consecutive numbers from 0 on.
    /// </summary>
    int nextTick;

    public Skirmish(Action<CharacterBaseStats>? heroes = null, Action<CharacterBaseStats>? monsters = null,
        Action<GameParameters>? rules = null,
        GPCharm[]? charms = null, string? extraData = null, int delayBeforeEnd = 500)
    {
        // At 20 ticks a second a tick is 50 ms, so 500 ms are ten ticks. Power 100 against the
        // constant 100 adds as much again, and armour 100 against 100 leaves half.
        var parameters = new GameParameters
        {
            ticksPerSecond = 20, nbHeroes = 3, driftingClockMinimumTicks = 2, nearOutOfRangeOffset = 30,
            delayBetweenDirectionChangeWhenFear = 500,
            damageReductionConstant = 100, damageReductionLevelRatio = 0, powerConstant = 100, minCriticalDamage = new Rational(3, 2),
            allyHealthPercentageToTriggerTargetChange = new Rational(6, 10),
        };
        // Runs before the rules are handed to the API, so a test's changes are there from the
        // start.
        rules?.Invoke(parameters);
        Api = new BVAPI(parameters, Catalogue(Stats(armor: 100, heroes), Stats(armor: 0, monsters), delayBeforeEnd));
        // The position in "KWC" is the role, which also picks the hero's start point: K 0, W 1, C
        // 2. The pseudonym is the name by which the indexer finds the hero.
        Raid.teamMates = [.. "KWC".Select((name, role) => new TeamMate
        {
            role = role, pseudo = $"{name}", extraData = extraData, equipmentSet = new GPEquipmentSet { bonusEffects = charms },
            characterParameters = Kind(Character.Team.Hero, HeroStats, role),
        })];
        // The fixed seed makes each run draw the same random numbers.
        Raid.InitializeGame(new StartGameVariables(serverSeed: 123456789, 0, Counter, 0, 0, 0, 0));
        Tick(ServerEvent.raidStarted, ServerEvent.beginRaidInstance);
        // The monsters exist only after the tick above and follow the heroes in the list, in the
        // order of the wave: X at 200, Y at 500, Z at (600,600).
        foreach (var (index, name) in "XYZ".Index()) Raid.CharacterList[Raid.Heroes.Length + index].SetName($"{name}");
    }

    public BVAPI Api { get; }
    public GameScheduler Raid => Api.gameScheduler;
    public CoreEventHolder Events => Api.Events;
    public Character K => this['K'];
    public Character W => this['W'];
    public Character C => this['C'];
    public Character X => this['X'];
    public Character Y => this['Y'];
    public Character Z => this['Z'];
    /// <summary>
    /// Throws if nobody bears the name; the names are case-sensitive.
    /// </summary>
    public Character this[char name] => Raid.CharacterList.First(character => character.characterName == $"{name}");

    /// <summary>
    /// Two keys with the same value make the curve constant between them.
    /// </summary>
    public static IntegerAnimationCurve Flat(int value) => new([new(0, value), new(1, value)]);
    public static Vector3i At(int x, int z) => new(x, 0, z);

    /// <summary>Leaves the preparation, or the fight before, for the next fight.</summary>
    public Skirmish Fight()
    {
        // The four events go into a single tick, so a chronicle started before the fight counts
        // this tick as 0.
        Tick(ServerEvent.skipRaidNode, ServerEvent.beginRaidNode, ServerEvent.skipRaidNode, ServerEvent.beginRaidNode);
        return this;
    }

    public void Tick(params ServerEvent[] events) => Raid.ProcessServerTick(new ServerTick { currentTick = nextTick++, events = events });

    public void Run(int ticks)
    {
        for (var i = 0; i < ticks; i++) Tick();
    }

    /// <summary>A spell that is cast for 10 ticks and flies for 2, with further values written as "Key=1 Other=2".</summary>
    public GPSpellData Define(string identifier, string values = "", int quantity = 1)
    {
        var spell = new Spell
        {
            spellID = Api.objectMapper.Count + 1,
            strings = { [Spell.IdentifierKey] = identifier },
            integers = { [Spell.CastDurationKey] = 500, [Spell.ProjectileTravelDurationKey] = 100 },
            curves = { ["DamageFallback"] = new([new(0, 1000), new(1000, 0)]) },
        };
        // Written after the defaults, so "SpellCastDuration=1000" replaces the 500. Of two equal
        // keys the last wins, and a pair without "=" or with a value that is no integer throws.
        foreach (var pair in values.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')))
            spell.integers[pair[0]] = int.Parse(pair[1]);
        Api.objectMapper.Put(spell.spellID, spell);
        return new GPSpellData(spell.spellID, 0, quantity);
    }

    /// <summary>
    /// Makes the spell the caster's only one and starts it, from the items deck between fights. Its first step is in the next tick.
    /// </summary>
    public void Cast(Character caster, string identifier, Character? target, string values = "")
    {
        var deck = Raid.phase == GameScheduler.Phase.Combat ? caster.combatDeck : caster.itemsDeck!;
        // Replaces the whole deck, so spells set before are gone. To cast the same spell twice,
        // fill the deck once and use the overload that takes a slot.
        deck.CheatSetDeckContent(new SpellArray([Define(identifier, values)]));
        Cast(deck, 0, target);
    }

    /// <summary>
    /// Fixes the target's position at the moment of the call; without a target it is the origin,
    /// where K stands.
    /// </summary>
    public void Cast(CharacterDeck deck, int slot, Character? target) =>
        Events.castingSpell.Invoke(new SpellCast(deck, target, target?.localGamePosition ?? default, slot));

    /// <summary>
    /// Raises the hit itself, with neither cast nor flight, so it acts at once and not in the next
    /// tick. The default duration of 60 seconds is 1200 ticks, longer than these tests run.
    /// </summary>
    public void Hit(Character from, Character to, SpellEffectType kind, int value = 0, int duration = 60_000, int interval = 0) =>
        Events.projectileAttackHits.Invoke(new CharacterProjectileAttack(Api.GetNextUniqueID(), null, from, to, default, 0,
            [new AttackHit(kind, value, false, false, Rational.one, new AttackOverTimeParams(duration, interval))]));

    /// <summary>
    /// K is named as the killer, whoever dies.
    /// </summary>
    public void Kill(params Character[] victims) => Array.ForEach(victims, victim => victim.CheatKillCharacter(K));

    /// <summary>The payloads of the event from now on.</summary>
    public List<T> Heard<T>(CoreEvent<T> gameEvent)
    {
        // The returned list goes on filling while the test runs.
        List<T> heard = [];
        gameEvent.AddListener(heard.Add, this);
        return heard;
    }

    static CharacterBaseStats Stats(int armor, Action<CharacterBaseStats>? change)
    {
        // The automatic attack needs a distance of 9000, more than the arena is wide, so nobody
        // swings; the range of 0 to 5000 for spells covers it entirely.
        var stats = new CharacterBaseStats
        {
            maxHealth = Flat(1000), maxMana = Flat(100), manaRegen = Flat(0), armor = Flat(armor), power = Flat(100),
            criticalChance = Flat(0), criticalDamage = Flat(0), autoAttackDamage = Flat(10), autoAttackSpeed = Flat(1000),
            moveSpeed = Flat(0), backwardMoveSpeed = Flat(0), attackRange = new(0, 5000), autoAttackRange = new(9000, 9000),
            aggroThreatPercentage = 110,
        };
        // Comes last so that a test can replace any of the values above.
        change?.Invoke(stats);
        return stats;
    }

    /// <summary>
    /// "Later" is only held until the pseudonym or SetName gives the real name. Equal minimum and
    /// maximum delays take the chance out of the AI's pause.
    /// </summary>
    static CharacterParameters Kind(Character.Team team, int statsID, int role = 0) => new()
    {
        team = team, randomID = team == Character.Team.Enemy, fixedID = role, characterName = "Later",
        characterBaseStatsID = statsID, radius = 50,
        height = 180, autoAttackSpellEffectType = SpellEffectType.DamageHealth, defaultThreat = 100,
        AIAttackMinDelay = 500, AIAttackMaxDelay = 500,
    };

    static ObjectMapper Catalogue(CharacterBaseStats heroes, CharacterBaseStats monsters, int delayBeforeEnd)
    {
        // Used for the arrival in the arena and for the start of the fight, so heroes stand at the
        // same points in both.
        Vector3i[] starts = [At(0, 0), At(-300, -400), At(0, -400)];
        var catalogue = new ObjectMapper();
        catalogue.Put(Counter, new RaidCounter
        {
            raidGates = [new() { raidInstanceGateDatas = [new(Instance, nameof(FixedRaidInstance))] }],
        });
        catalogue.Put(Instance, new FixedRaidInstanceData
        {
            teleportCharactersRaidNodeParams = new() { teleportLocalDestinations = starts },
            fixedRaidInstanceParts = [new(Arena, [Wave, Wave])],
        });
        catalogue.Put(Arena, new RaidArenaData
        {
            raidArenaDataID = Arena, combatAreaDataID = Area, delayBeforeEndOfCombat = delayBeforeEnd,
            preparationPhaseRaidNodeParams = new(), moveToCombatAreaPhaseParams = new(),
        });
        catalogue.Put(Area, new CombatAreaData { radius = ArenaRadius, heroesStartPoints = starts });
        catalogue.Put(Wave, new AreaMonstersPattern
        {
            combatCharacters = [new(Monster, 0, [NoSpells], At(0, 200)), new(Monster, 0, [NoSpells], At(0, 500)),
                new(Monster, 0, [NoSpells], At(600, 600))],
        });
        catalogue.Put(HeroStats, heroes);
        catalogue.Put(MonsterStats, monsters);
        catalogue.Put(Monster, Kind(Character.Team.Enemy, MonsterStats));
        catalogue.Put(NoSpells, new SpellArray([]));
        return catalogue;
    }
}
