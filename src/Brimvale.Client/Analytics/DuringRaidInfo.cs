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

    /// <summary>-1 before the first.</summary>
    public int WaveIndex { get; private set; } = -1;

    public bool AllHeroesDied { get; set; }

    static ObjectMapper Catalogue => SingletonBVAPI.API.objectMapper;

    /// <returns>Null for a raid that the catalogue lacks.</returns>
    public static string? GetRaidName(int regionID, int counterID, int gateIndex)
    {
        if (Catalogue.SafeGet<RaidCounter>(counterID) is not { } counter || !counter.IsRaidGateIndexValid(gateIndex)) return null;
        var region = Catalogue.SafeGet<RaidRegion>(regionID);
        return $"{region.regionName} - {counter.counterName} - {counter.raidGates[gateIndex].raidGateFullName}";
    }

    public int GetRaidTime() => (int)(Time.RealNow - raidTimeStart);
    public int GetWaveDuration() => (int)(Time.RealNow - waveTimeStart);

    /// <summary>Null: none has hit him in this wave.</summary>
    public CharacterProjectileAttack? LastAttackOn(Character target) => lastAttacks.TryGetValue(target, out var attack) ? attack : null;

    public void DescribeRaid(DTEvent made)
    {
        var raid = startGameVariables;
        made.raid_name = GetRaidName(raid.raidRegionID, raid.raidCounterID, raid.raidGateIndex);
        made.raid_map_id = $"{raid.raidCounterID}";
        DescribeType(made);
    }

    public void DescribeWave(DTEvent made)
    {
        made.wave_index = WaveIndex;
        made.wave_pattern = wave?.Select(monster => new Mob(
            monster.characterParametersID, Catalogue.SafeGet<CharacterParameters>(monster.characterParametersID)?.characterName)).ToList();
        DescribeType(made);
    }

    public void OnRaidStart(StartGameVariables variables)
    {
        startGameVariables = variables;
        raidTimeStart = Time.RealNow;
        WaveIndex = -1;
        wave = null;
        AllHeroesDied = false;
        lastAttacks.Clear();
    }

    public void OnCombatPhaseStarted(ICombatPhase phase)
    {
        waveTimeStart = Time.RealNow;
        wave = phase.GetCombatArea().combatCharacters;
        WaveIndex++;
        lastAttacks.Clear();
    }

    public void OnProjectileAttackHits(CharacterProjectileAttack attack) => lastAttacks[attack.targetCharacter] = attack;

    void DescribeType(DTEvent made)
    {
        made.raid_type = Catalogue.SafeGet<RaidCounter>(startGameVariables.raidCounterID)?.counterName ?? UnknownCounter;
        made.raid_lvl = startGameVariables.raidLevel;
    }
}
