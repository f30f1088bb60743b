/*
 * Holds the state of the current raid and wave, and copies it into analytics records on request.
 * OnRaidStart resets it, OnCombatPhaseStarted moves it to the next wave, and the two other
 * handlers note hits and the death of all heroes. The Describe methods and getters read whatever
 * the latest events left, so a raid's start must be heard before its waves, and a hit before the
 * death it explains.
 */
namespace KYR.Online.DAT;

/// <summary>Follows the raid from wave to wave, so that its records can say where they belong.</summary>
public sealed class DuringRaidInfo
{
    const string UnknownCounter = "Unknow Counter";

    /// <summary>In the running wave.</summary>
    readonly Dictionary<Character, CharacterProjectileAttack> lastAttacks = [];

    StartGameVariables startGameVariables;
    IReadOnlyList<CombatArea.CharacterInfos>? wave;
    float raidTimeStart, waveTimeStart;
    bool allHeroesDied;

    /// <summary>-1 before the first.</summary>
    public int WaveIndex { get; private set; } = -1;

    static ObjectMapper Catalogue => SingletonBVAPI.API.objectMapper;

    /// <returns>Null for a raid that the catalogue lacks.</returns>
    public static string? GetRaidName(int regionID, int counterID, int gateIndex)
    {
        // An unknown counter or a gate index it does not accept gives no name; the index is
        // checked before raidGates is read with it.
        if (Catalogue.SafeGet<RaidCounter>(counterID) is not { } counter || !counter.IsRaidGateIndexValid(gateIndex)) return null;
        var region = Catalogue.SafeGet<RaidRegion>(regionID);
        return $"{region.regionName} - {counter.counterName} - {counter.raidGates[gateIndex].raidGateFullName}";
    }

    /// <summary>
    /// Whole seconds, with the fraction cut off: 90.8 gives 90.
    /// </summary>
    public int GetRaidTime() => (int)(Time.RealNow - raidTimeStart);
    public int GetWaveDuration() => (int)(Time.RealNow - waveTimeStart);

    /// <summary>
    /// Unlike GetRaidName, this falls back to a fixed text when the catalogue lacks the counter.
    /// </summary>
    public string GetRaidType() => Catalogue.SafeGet<RaidCounter>(GetMapId())?.counterName ?? UnknownCounter;
    public int GetMapId() => startGameVariables.raidCounterID;
    public int GetRaidLevel() => startGameVariables.raidLevel;
    public bool GetAllHeroesDied() => allHeroesDied;

    /// <summary>Null before the first wave.</summary>
    public List<Mob>? GetWavePattern() => wave?.Select(monster => new Mob(
        monster.characterParametersID, Catalogue.SafeGet<CharacterParameters>(monster.characterParametersID)?.characterName)).ToList();

    /// <summary>Null: none has hit him in this wave, or the last blow was an automatic attack.</summary>
    public Spell? GetLastSpellCastOnCharacter(Character target) => LastAttackOn(target)?.originSpell;

    /// <summary>Null: nobody has hit him in this wave.</summary>
    public Character? GetLastCharacterHittingTarget(Character target) => LastAttackOn(target)?.caster;

    public void DescribeRaid(DTEvent made)
    {
        var raid = startGameVariables;
        made.raid_name = GetRaidName(raid.raidRegionID, raid.raidCounterID, raid.raidGateIndex);
        made.raid_map_id = $"{GetMapId()}";
        DescribeType(made);
    }

    /// <summary>
    /// Before the first wave this writes an index of -1 and no pattern.
    /// </summary>
    public void DescribeWave(DTEvent made)
    {
        made.wave_index = WaveIndex;
        made.wave_pattern = GetWavePattern();
        DescribeType(made);
    }

    public void OnRaidStart(StartGameVariables variables)
    {
        startGameVariables = variables;
        raidTimeStart = Time.RealNow;
        WaveIndex = -1;
        wave = null;
        // Cleared per raid, not per wave, so it holds from the wipe until the next raid starts.
        allHeroesDied = false;
        lastAttacks.Clear();
    }

    public void OnCombatPhaseStarted(ICombatPhase phase)
    {
        waveTimeStart = Time.RealNow;
        wave = phase.GetCombatArea().combatCharacters;
        // Starting from -1, the first wave gets index 0.
        WaveIndex++;
        // A death in the new wave must not be put down to a hit from the one before.
        lastAttacks.Clear();
    }

    public void OnAllHeroesDied() => allHeroesDied = true;

    /// <summary>
    /// A newer hit replaces the older one on the same target, so just the last blow is known when
    /// he dies.
    /// </summary>
    public void OnProjectileAttackHits(CharacterProjectileAttack attack) => lastAttacks[attack.targetCharacter] = attack;

    void DescribeType(DTEvent made)
    {
        made.raid_type = GetRaidType();
        made.raid_lvl = GetRaidLevel();
    }

    CharacterProjectileAttack? LastAttackOn(Character target) => lastAttacks.TryGetValue(target, out var attack) ? attack : null;
}
