using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Harness.Fights;

/// <summary>
/// A fight with the real simulation, views and effects, but without a server: nobody casts unless told to.
/// Nobody dies either, or walks or strikes by themselves, unless the fight is lively.
/// </summary>
public sealed class Rehearsal : Component
{
    const int Level = 5, TicksAhead = 3, Immortal = 1_000_000;
    static readonly Vector3i[] Places =
        [new(90, 0, -70), new(-150, 0, -10), new(230, 0, 110), new(-330, 0, 250), new(320, 0, 280), new(0, 0, 330)];

    readonly List<Character> cast = [];
    readonly List<QTEParams> markers = [];
    int ticksSent;

    Rehearsal() { }

    public IReadOnlyList<Character> Characters => cast;
    public Character FirstMonster => cast.First(character => character.IsTeamEnemy);

    static BVAPI Api => SingletonBVAPI.API;

    public static IEnumerable<NewSpellScriptable> Spells => Authored.Index.Assets<NewSpellScriptable>().DistinctBy(spell => spell.name);

    public static Rehearsal Begin(Foe[] foes, bool lively = false)
    {
        if (foes.Length > Places.Length) throw new ArgumentException($"There is room for {Places.Length} monsters.", nameof(foes));
        var tables = Packaged.Read();
        Rewrite(tables.Catalogue, foes, lively);
        SingletonBVAPI.Create(tables.Parameters, tables.Catalogue, tables.Misc);
        var node = new SceneNode(nameof(Rehearsal));
        var rehearsal = node.Attach(new Rehearsal());
        node.Attach<DriftingClock>();
        VFXManager.Build();
        rehearsal.Start(new Recruiter(tables.Parameters, tables.Catalogue, seed: 3));
        return rehearsal;
    }

    /// <summary>
    /// By whoever has that spell, on whom it is meant for; a spell for both sides goes to a foe unless it is meant kindly.
    /// </summary>
    public Character Cast(NewSpellScriptable spell, bool kindly = false, Character? caster = null)
    {
        var book = Authored.Game.SpellBook;
        var isPotion = SpellFactory.Knows(spell.SpellIdentifier, characterRole: 0, isCombatSpell: false);
        caster ??= isPotion || book.knightSpells.Contains(spell) ? cast[(int)CareerType.Knight]
            : book.wizardSpells.Contains(spell) ? cast[(int)CareerType.Wizard]
            : book.cookSpells.Contains(spell) ? cast[(int)CareerType.Cook]
            : FirstMonster;
        kindly |= spell.targetType == CharacterBaseStats.TargetType.Allies;
        var target = spell.castType == Spell.CastType.Self ? caster
            : cast.First(other => other != caster && caster.IsAlly(other) == kindly);
        var deck = isPotion ? caster.itemsDeck! : caster.combatDeck;
        // Only a Scratch leaves the knight one point of health, however many he had.
        foreach (var character in cast) character.characterStats.Health = character.maxHealth;
        deck.CheatSetDeckContent(new([new(spell.spellID, 0, 1)]));
        Api.Events.castingSpell.Invoke(new(deck, target, target.localGamePosition, 0));
        return caster;
    }

    public void TapEveryMarker()
    {
        foreach (var marker in markers.ToArray())
            if (marker is { entitiesOnWhichToSpawnQTE: [var entity, ..], charactersThatCanInteractWithQTE: [var tapper, ..] })
                Api.Events.characterInteractsWithQTE.Invoke(new(marker.QTEID, entity, tapper));
    }

    protected override void Step()
    {
        while (ticksSent < DriftingClock.cursorTime * Api.gameParameters.ticksPerSecond + TicksAhead) Send();
    }

    /// <summary>
    /// Fills every fight of the game with those monsters. Nobody dies in it any more, or, unless it is lively, walks or strikes by himself.
    /// </summary>
    public static void Rewrite(ObjectMapper catalogue, Foe[] foes, bool lively)
    {
        var wave = new AreaMonstersPattern
        {
            combatCharacters = [.. foes.Zip(
                Places, (foe, place) => new EditorCharacterInfos(foe.Parameters, 0, place).GenerateCharacterInfos())],
        };
        foreach (var (id, _) in catalogue.All<AreaMonstersPattern>().ToArray())
            if (catalogue.Remove(id)) catalogue.Put(id, wave);
        foreach (var (_, stats) in catalogue.All<CharacterBaseStats>())
        {
            stats.maxHealth = new([new(0, Immortal), new(1, Immortal)]);
            // Whoever has begun to move walks on to the middle of his range.
            if (!lively)
            {
                stats.attackRange = new(-Immortal, Immortal);
                stats.autoAttackRange = new(Immortal, Immortal);
            }
        }
    }

    void Start(Recruiter recruiter)
    {
        var events = Api.Events;
        var world = Api.gameScheduler;
        this.Listen(events.characterInitialized, character => CharacterTemplates.Show(character, Node));
        this.Listen(events.characterInitialized, cast.Add);
        // Heroes who were not seen to run in would go on as if they did, and keep their legs out of every blow.
        this.Listen(events.travelInWorldPhaseEnded, () => cast.ForEach(events.characterStoppedMoving.Invoke));
        this.Listen(events.QTECreated, markers.Add);
        this.Listen(events.QTEDestroyed, marker => markers.Remove(marker));
        world.teamMates =
            [.. new[] { CareerType.Knight, CareerType.Wizard, CareerType.Cook }.Select(career => recruiter.Recruit(career, Level))];
        foreach (var mate in world.teamMates) mate.extraData = null;

        var region = Authored.Game.Regions[0];
        var start = new StartGameVariables(serverSeed: 123456789, region.Identifier, region.Counters().First().Identifier, 0, 0, 0, 0);
        events.startGame.Invoke(start);
        world.InitializeGame(start);
        Send(ServerEvent.raidStarted, ServerEvent.beginRaidInstance);
        // Past the camp and the walk.
        Send(ServerEvent.skipRaidNode, ServerEvent.beginRaidNode, ServerEvent.skipRaidNode, ServerEvent.beginRaidNode);
    }

    void Send(params ServerEvent[] events) =>
        Api.Events.onServerTickReceived.Invoke(new ServerTick { currentTick = ticksSent++, events = events });
}
