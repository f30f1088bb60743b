using TargetType = BV.Gameplay.CharacterBaseStats.TargetType;

namespace Brimvale.Harness.Fights;

/// <summary>
/// A small game of its own, with every spell in it, for whole raids in tests and benches. Balancing the real game never touches it.
/// The kept recordings were played on it: after a change here or in the rules, record them again (see <c>ReplayTests</c>).
/// </summary>
public static class ProvingGround
{
    public enum Gate { Victory, Defeat, Endless, EmptyWave, Marathon, LongEndless, UnknownKind, MissingArena, MissingDeck, Veterans }

    const int Counter = 1, Area = 2, Arena = 3, Potions = 4, FirstMadeUpID = 100, Ranged = 900;

    // The level at which heroes outlast any fight.
    const int Immortal = 100;

    static readonly Vector3i[] Marks = [new(0, 0, -200), new(-250, 0, -400), new(250, 0, -400)];

    // Two decks for each career. "@" casts on oneself, "+" on a friend, "#" on the ground.
    static readonly string[][] HeroDecks =
    [
        ["Smash Charge @Stomp @Bladestorm @SwiftSlow", "Leap #AoEResistance #MassGrip @FearScream @LightSacrifice"],
        ["FireBall LightningStun #Meteor LifeDrain +ExplosiveShield", "#Tornado ExplosiveDoT @IceBlock #Teleport @DevilDeal"],
        ["Healage +SuperiorHeal +LifeBloom Penance +Shield", "JellyStun #PepperAoE ComingThrough +Grab @HealSacrifice"],
    ];

    static readonly Dictionary<string, int> SpellValues = new (string Keys, int Value)[]
    {
        ("DamageValue damageValue DamageSpellValue AttackValue TargetDamageValue ExplosionDamage MinAttackValue", 40),
        ("HealValue healValue QTEHealValue ShieldValue MaxAttackValue ArmorValue PowerBuffValue", 70),
        ("DotSpellValue DOTValue AOEDamage hotHealValue HotHealValue SelfHealValue TargetHealValue SelfRawDamageValue", 10),
        ("HealPercentage ManaPercentage PowerPercentage ResistancePercentage ShieldPercentage DamagePercentage SacrificePercentage", 20),
        ("AOERadius aoeRadius AoeRadius radius ExplosionRadius NearCasterRadius BumpDistance TornadoForce", 250),
        ("AttackSpeedDebuffValue MoveSpeedDebuffValue DamageSensitivityDebuff SpellProjectileTravelDuration", 150),
        ("AOEDuration DotDuration DOTDuration DOTImmunityDuration hotDuration ShieldDuration QTEDuration TauntDuration", 3000),
        ("AttackSpeedDebuffDuration MoveSpeedDebuffDuration PowerBuffDuration ResistanceBuffDuration SpellCoolDownDuration", 5000),
        ("StunDuration stunDuration RootDuration fearDuration DebuffDuration DamageImmuneDuration SpellCastDuration RunSpeed", 1000),
        ("AOEHitInterval DotInterval DOTInterval hotInterval HotInterval HitInterval", 500),
        ("NbHits nbProjectiles maxStacks DevilDealPoints SpellManaCost", 3),
    }.SelectMany(row => row.Keys.Split(' ').Select(key => KeyValuePair.Create(key, row.Value))).ToDictionary();

    static ProvingGround()
    {
        // Level 1 plays the second deck, in which heroes sacrifice themselves; all other levels the first.
        int[] Decks(CareerType career) => [.. HeroDecks[(int)career].Append(HeroDecks[(int)career][0]).Select(Deck)];
        int[] heroes = [Hero(0, 1400, reach: 160, TargetType.Enemies), Hero(1, 900, Ranged, TargetType.Enemies),
            Hero(2, 1000, Ranged, TargetType.Both)];
        Parameters = new GameParameters
        {
            ticksPerSecond = 20, nbHeroes = 3, standardActionDelay = 200, driftingClockMinimumTicks = 2, driftingClockMaximumTicks = 6,
            serverStateHashFrequency = 50, nearOutOfRangeOffset = 30, delayBetweenDirectionChangeWhenFear = 500,
            allyHealthPercentageToTriggerTargetChange = new(6, 10), minCriticalDamage = new(3, 2),
            damageReductionConstant = 100, damageReductionLevelRatio = 10, powerConstant = 100,
            useItemAIMinDelay = 200, useItemAIMaxDelay = 600, useItemAIMinSecondDelay = 1200, useItemAIMaxSecondDelay = 1500,
            useAnotherItemAIChance = 60, maxItemsUsedAI = 2, getReadyAIminDelay = 2500, getReadyAImaxDelay = 4000,
            getReadyAIAfterPlayerminDelay = 300, getReadyAIAfterPlayermaxDelay = 1200, clickOnQTEAIMinDelay = 500,
            clickOnQTEAIMaxDelay = 1500,
            defaultHeroCharacterParametersIDs = heroes, heroAICharacterParametersIDs = heroes,
            knightAICombatDeckIDs = Decks(CareerType.Knight), wizardAICombatDeckIDs = Decks(CareerType.Wizard),
            cookAICombatDeckIDs = Decks(CareerType.Cook),
            profileInitializationData = new()
            {
                careersInitializationData = new[] { CareerType.Knight, CareerType.Wizard, CareerType.Cook }
                    .ToDictionary(career => career, _ => new CareerInitializationData { initialItemDeckID = Potions }),
            },
        };
        Catalogue.Put(Potions, Spells("@HealPotion @ManaPotion @PowerPotion @ResistancePotion @ShieldPotion", quantity: 2));
        AddArena();
        AddGates();
    }

    public static GameParameters Parameters { get; }
    public static ObjectMapper Catalogue { get; } = [];

    public static RaidChoice Choice(Gate gate, int seed) => new(seed, RegionID: 0, Counter, (int)gate);

    public static HeadlessRaid Raid(Gate gate, int seed, params TeamMate[] heroes) =>
        new(Parameters, Catalogue, Choice(gate, seed), heroes);

    /// <summary>A hero that waits for its player's inputs.</summary>
    public static TeamMate Player(CareerType career)
    {
        var hero = new Recruiter(Parameters, Catalogue, seed: 1).Recruit(career, level: 0);
        hero.extraData = null;
        return hero;
    }

    static void AddArena()
    {
        var places = Array.ConvertAll(Marks, mark => mark.ToEngineWorld());
        Catalogue.Put(Area, new CombatAreaData { position = new(1000, 0, 500), radius = 700, heroesStartPoints = Marks });
        Catalogue.Put(Arena, new RaidArenaData
        {
            raidArenaDataID = Arena, combatAreaDataID = Area, delayBeforeEndOfCombat = 500, associatedScenes = ["proving-ground"],
            preparationPhaseRaidNodeParams = new()
            {
                hasTimeLimit = true, phaseMaximumDurationInMS = 8000, heroesWorldPositions = places, heroesWorldOrientations = places,
            },
            moveToCombatAreaPhaseParams = new() { phaseDuration = 1000 },
            moveOutOfCombatAreaRaidNodeParams = new()
            {
                phaseMaximumDurationInMS = 1000, charactersSpeed = 500, heroesWorldPositions = places,
            },
        });
    }

    static void AddGates()
    {
        CombatArea.CharacterInfos[] Gang(int health, int damage) =>
        [
            Monster(health, damage, reach: 150, "GoblinStrongHit @GoblinBladestorm"),
            Monster(health, damage, reach: 150, "FatGoblinStrongHit FatGoblinStun"),
            Monster(health, damage, Ranged, "ShamanFireball ShamanFireballAll ShamanShadowCage"),
            Monster(health, damage, Ranged, "+DruidGreatHeal @DruidHealAll", TargetType.Both),
            Monster(health, damage, reach: 220, "JungleKingPunch JungleKingProjectiles JungleKingStunAll @JungleKingHeal"),
            Monster(health, damage, reach: 150, ""),
        ];
        var weak = Gang(health: 150, damage: 4);
        var harmless = Monster(health: 150, damage: 0, reach: 150, "");
        var few = Wave(weak[..2]);
        var many = Wave(weak[2..]);
        var sparring = Wave([.. Enumerable.Repeat(harmless, 4)]);
        var teleport = new TeleportCharactersRaidNodeParams
        {
            delayBeforeTeleport = 500, durationBetweenEachCharacterTeleport = 150, delayBeforeEndOfPhase = 500,
            teleportLocalDestinations = Marks,
        };

        int Veterans() =>
            Wave([harmless with { decksIDs = [Deck(""), Deck("GoblinStrongHit")] }, harmless with { characterLevelOffset = -1 }]);

        RaidInstanceGateData Fixed(params FixedRaidInstancePart[] parts) =>
            new(Add(new FixedRaidInstanceData { teleportCharactersRaidNodeParams = teleport, fixedRaidInstanceParts = parts }),
                nameof(FixedRaidInstance));
        RaidInstanceGateData Endless(int waves, Rational perWave, Rational perLoop, params EndlessRaidInstancePart[] parts) => new(
            Add(new EndlessRaidInstanceData
            {
                teleportCharactersRaidNodeParams = teleport, endlessRaidInstanceParts = parts, maximumWaves = waves,
                waveDifficultyMultiplier = perWave, raidPartDifficultyMultiplier = 1, loopDifficultyMultiplier = perLoop,
            }),
            nameof(EndlessRaidInstance));
        static RaidGate Of(RaidInstanceGateData raid, int aiLevel = 0, int level = 0) =>
            new() { raidInstanceGateDatas = [raid], alliesAILevel = aiLevel, baseRaidLevel = level };

        Catalogue.Put(Counter, new RaidCounter
        {
            raidCounterID = Counter,
            raidGates =
            [
                Of(Fixed(new(Arena, [few, many]), new(Arena, [few]))),
                Of(Fixed(new FixedRaidInstancePart(Arena, [Wave(Gang(health: 3000, damage: 30))])), aiLevel: 1),
                Of(Endless(waves: 5, perWave: new(11, 10), perLoop: new(3, 2), new(Arena, [few, few]), new(Arena, [few]))),
                Of(Fixed(new FixedRaidInstancePart(Arena, [Wave([])]))),
                Of(Fixed(new FixedRaidInstancePart(Arena, [Wave(Gang(health: 100_000, damage: 1))])), aiLevel: Immortal),
                Of(Endless(waves: 400, perWave: 1, perLoop: 1, new EndlessRaidInstancePart(Arena, [sparring, sparring, sparring])),
                    aiLevel: Immortal),
                Of(new(Counter, "BonusRound")),
                Of(Fixed(new FixedRaidInstancePart(raidArenaDataID: -5, [few]))),
                Of(Fixed(new FixedRaidInstancePart(Arena, [few, Wave([harmless with { decksIDs = [-6] }])]))),
                Of(Fixed(new FixedRaidInstancePart(Arena, [Veterans()])), level: Immortal),
            ],
        });
    }

    static int Hero(int role, int health, int reach, TargetType targets) =>
        Kind(new() { randomID = false, fixedID = role, team = Character.Team.Hero }, health, damage: 25, reach, targets);

    static CombatArea.CharacterInfos Monster(int health, int damage, int reach, string deck, TargetType targets = TargetType.Enemies) =>
        new(Kind(new() { team = Character.Team.Enemy, characterName = "Dummy" }, health, damage, reach, targets), 0, [Deck(deck)], default);

    static int Wave(CombatArea.CharacterInfos[] monsters) =>
        Add(new AreaMonstersPattern
        {
            combatCharacters = [.. monsters.Select((monster, i) => monster with { position = new(i * 160 - 400, 0, 250) })],
        });

    static int Kind(CharacterParameters kind, int health, int damage, int reach, TargetType targets)
    {
        static IntegerAnimationCurve Flat(int value) => new([new(0, value), new(1, value)]);
        kind.characterBaseStatsID = Add(new CharacterBaseStats
        {
            maxHealth = new([new(0, health), new(1, health), new(Immortal - 1, health), new(Immortal, health * 100)]),
            maxMana = Flat(10), manaRegen = Flat(700), armor = Flat(20), power = Flat(10), criticalChance = Flat(100),
            criticalDamage = Flat(0),
            autoAttackDamage = Flat(damage), autoAttackSpeed = Flat(700), moveSpeed = Flat(300), backwardMoveSpeed = Flat(160),
            attackRange = new(reach / 4, reach), autoAttackRange = new(0, reach), aggroThreatPercentage = 110, targetType = targets,
        });
        kind.height = 150;
        kind.radius = 45;
        kind.defaultThreat = 100;
        kind.autoAttackSpellEffectType = SpellEffectType.DamageHealth;
        kind.autoAttackTravelDuration = 150;
        (kind.AIAttackMinDelay, kind.AIAttackMaxDelay) = (500, 2500);
        return Add(kind);
    }

    static int Deck(string scripts) => Add(Spells(scripts));

    static SpellArray Spells(string scripts, int quantity = 0) =>
        new([.. scripts.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(script => new GPSpellData(SpellOf(script), 0, quantity))]);

    static int SpellOf(string script)
    {
        var name = script.TrimStart('@', '+', '#');
        return Add(new Spell
        {
            spellID = NextID,
            spellName = name,
            strings = { [Spell.IdentifierKey] = $"{name}Spell" },
            curves = { ["DamageFallback"] = new([new(0, 1000), new(1000, 0)]) },
            integers = new(SpellValues)
            {
                [Spell.CastTypeKey] = (int)(script[0] switch
                {
                    '@' => Spell.CastType.Self,
                    '#' => Spell.CastType.Ground,
                    _ => Spell.CastType.Target,
                }),
                [Spell.TargetTypeKey] = (int)(script[0] == '+' ? TargetType.Both : TargetType.Enemies),
            },
        });
    }

    static int NextID => FirstMadeUpID + Catalogue.Count;

    static int Add(object record)
    {
        var id = NextID;
        Catalogue.Put(id, record);
        return id;
    }
}
