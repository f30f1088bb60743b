using TargetType = BV.Gameplay.CharacterBaseStats.TargetType;

namespace BV.Gameplay;

/// <summary>The circle in which one wave is fought, and that wave's monsters. Positions of characters are relative to its centre.</summary>
public sealed partial class CombatArea : GPObject
{
    /// <summary>
    /// A monster of a wave. Its level is the raid's plus the offset; it has a deck for each level, the last one for all above.
    /// </summary>
    public partial record struct CharacterInfos(int characterParametersID, int characterLevelOffset, int[]? decksIDs, Vector3i position)
    {
        public readonly int GetDeckIDForDifficulty(int difficulty) => decksIDs is { Length: > 0 }
            ? decksIDs[Math.Clamp(difficulty, 0, decksIDs.Length - 1)]
            : throw new GameDataException($"A wave gives the monster {characterParametersID} no deck.");
    }

    readonly List<Character> living = [];
    CharacterInfos[] wave = [];
    Vector3i[] heroesStartPoints = [];

    public Vector3i gamePosition { get; private set; }
    public int radius { get; private set; }
    public int delayBeforeEndOfCombat { get; private set; }

    /// <summary>The living monsters, in order of spawning.</summary>
    public IReadOnlyList<Character> characters => living;

    public IReadOnlyList<CharacterInfos> combatCharacters => wave;

    Character[] Heroes => api.gameScheduler.Heroes;

    public void Initialize(CombatAreaData combatAreaData, CharacterInfos[] combatCharacters, int delayBeforeEndOfCombat)
    {
        gamePosition = combatAreaData.position;
        radius = combatAreaData.radius;
        this.delayBeforeEndOfCombat = delayBeforeEndOfCombat;
        wave = [.. combatCharacters];
        heroesStartPoints = combatAreaData.heroesStartPoints ?? [];
        foreach (var monster in wave) RequireRecordsOf(monster);
    }

    /// <summary>Each whole step of the multiplier above 1 is a level for every monster.</summary>
    public void ApplyDifficultyMultiplier(Rational difficultyMultiplier)
    {
        var levels = (difficultyMultiplier - 1).Round();
        foreach (ref var monster in wave.AsSpan()) monster.characterLevelOffset += levels;
    }

    public Vector3i GetHeroLocalStartPosition(int characterIndex) => heroesStartPoints.InRange(characterIndex)
        ? heroesStartPoints[characterIndex]
        : throw new GameDataException($"The combat area has no start point for hero {characterIndex}.");

    public bool IsLocalPosInsideCombatArea(Vector3i localPosition) =>
        (long)localPosition.x * localPosition.x + (long)localPosition.z * localPosition.z < (long)radius * radius;

    public bool IsBossCombatArea() => Array.Exists(wave, monster => ParametersOf(monster).isBoss);
    public bool IsEliteCombatArea() => Array.Exists(wave, monster => ParametersOf(monster).isElite);

    /// <summary>Whom that hero will face when the fight begins.</summary>
    public Character? GetInitialCharacterTargetForHero(int heroIndex)
    {
        var turn = 0;
        foreach (var hero in Heroes)
            if (FirstTargetOfHero(hero, ref turn) is var target && hero.characterRole == heroIndex) return target;
        return null;
    }

    public void InitCharacters()
    {
        api.Events.characterDied.AddListener(OnCharacterDied, this);
        foreach (var monster in wave) Spawn(monster);

        // Fallen heroes may rise again; the monsters of earlier waves never do.
        List<Character> present = [.. Heroes, .. living];
        foreach (var monster in living) monster.GiveAvailableTargets(present.FindAll(monster.CanTarget));
    }

    /// <summary>
    /// Hands out the first targets: heroes share out the monsters, healers among the monsters pick a friend, the rest share out the heroes.
    /// </summary>
    public void CombatBegins()
    {
        var turn = 0;
        foreach (var hero in Heroes)
        {
            List<Character> allies = [.. Heroes.Where(hero.CanTarget)];
            hero.GiveAvailableTargets(hero.targetType switch
            {
                TargetType.Enemies => [.. living],
                TargetType.Allies => allies,
                _ => [.. living, .. allies],
            });
            if (FirstTargetOfHero(hero, ref turn) is not { } target) continue;
            if (hero.isPlayer) api.Events.playerTargetAutoChanged.Invoke(new(hero, target));
            api.Events.characterChangedTarget.Invoke(new(hero, target));
        }

        var heroTurn = 0;
        foreach (var monster in living)
        {
            var target = monster.firstTargetType == TargetType.Allies ? NextMonster(ref turn) : NextHero(ref heroTurn);
            if (target == monster) target = NextMonster(ref turn);
            api.Events.characterChangedTarget.Invoke(new(monster, target));
        }

        if (living.Count == 0) api.Events.allEnemiesDied.Invoke();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        living.Clear();
    }

    CharacterParameters ParametersOf(CharacterInfos monster) =>
        api.objectMapper.Require<CharacterParameters>(monster.characterParametersID);

    // Monsters spawn in the middle of a tick: what they lack must be known before the raid begins.
    void RequireRecordsOf(CharacterInfos monster)
    {
        api.objectMapper.Require<CharacterBaseStats>(ParametersOf(monster).characterBaseStatsID);
        for (var level = 0; level < Math.Max(1, monster.decksIDs?.Length ?? 0); level++) DeckOf(monster, level);
    }

    SpellArray DeckOf(CharacterInfos monster, int level) =>
        api.objectMapper.Require<SpellArray>(monster.GetDeckIDForDifficulty(level));

    void Spawn(CharacterInfos infos)
    {
        var level = Math.Max(0, api.gameScheduler.RaidDifficulty + infos.characterLevelOffset);
        var monster = api.CreateObject<Character>();
        monster.Initialize(this, infos.position, ParametersOf(infos), new GPEquipmentSet(), level, Character.MonsterRole, null);

        var deck = api.CreateObject<CoolDownDeck>();
        monster.SetCombatDeck(deck);
        deck.Initialize(DeckOf(infos, level));

        living.Add(monster);
        api.Events.characterInitialized.Invoke(monster);
    }

    Character? FirstTargetOfHero(Character hero, ref int turn) =>
        hero.firstTargetType == TargetType.Enemies ? NextMonster(ref turn) : api.gameScheduler.GetNewHeroTargetForCharacter(hero);

    Character? NextMonster(ref int turn) => living.Count == 0 ? null : living[turn++ % living.Count];

    Character NextHero(ref int turn) => Heroes[turn++ % Heroes.Length];

    void OnCharacterDied(Character character)
    {
        if (living.Remove(character) && living.Count == 0) api.Events.allEnemiesDied.Invoke();
    }
}
