using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Dev.Balance;

/// <summary>A gate of the world map, and where it lies.</summary>
public sealed record Gate(RegionTable Region, CounterRow Counter, int Index)
{
    public static IReadOnlyList<Gate> All { get; } =
    [
        .. from region in BrimvaleGame.Regions from counter in region.Counters from index in Enumerable.Range(0, counter.Gates.Length)
           select new Gate(region, counter, index),
    ];

    public GateRow Row => Counter.Gates[Index];

    /// <summary>Met on the first evening, by people who are still finding the buttons.</summary>
    public bool IsForNewcomers => Row.Level < 6;

    /// <summary>A land's finale.</summary>
    public bool IsLastOfRegion => Row == Region.Gates.Last();

    public RaidChoice Choice => new(Seed: 0, Region.Asset.raidRegionID, Counter.Identifier, Index);

    public RaidChoice With(int seed) => Choice with { Seed = seed };
}

/// <summary>Plays raids by the hundred on the game data. The same first seed gives the same raids.</summary>
public sealed record ProvingGround(GameTables Tables, ObjectMapper Catalogue, int Raids, int Threads, int FirstSeed)
{
    /// <summary>A raid that lasts this long is a stalemate, and counts as lost.</summary>
    public const int LongestSeconds = 15 * 60;

    /// <summary>Neighbouring seeds begin with similar draws.</summary>
    const int SeedStride = 62_710_561;

    GameParameters Parameters => Tables.Parameters;

    /// <summary>Of the written game: what is tried out here changes nobody's way.</summary>
    Arrivals Arrivals { get; } = new(Tables);

    public T[] Repeat<T>(Func<int, T> playSeed)
    {
        var results = new T[Raids];
        Parallel.For(0, Raids, new() { MaxDegreeOfParallelism = Threads },
            raid => results[raid] = playSeed(unchecked((FirstSeed + raid) * SeedStride)));
        return results;
    }

    /// <summary>Three heroes with what the AI's team-mates have at that level, played by the AI.</summary>
    public TeamMate[] Party(int level) => Careers.Each(career => Hero(career, new Typical(level)));

    /// <param name="prepare">Called before the first step, to listen or to meddle.</param>
    public RaidTally Play(RaidChoice choice, TeamMate[] party, Action<BVAPI>? prepare = null)
    {
        var raid = new HeadlessRaid(Parameters, Catalogue, choice, party);
        var tally = new RaidTally(raid.Context);
        prepare?.Invoke(raid.Context);
        tally.Close(raid.Play(LongestSeconds));
        return tally;
    }

    /// <summary>Somebody with each of these careers and the hero that he has by then; the AI takes the other places.</summary>
    /// <param name="lead">By how many levels the AI's heroes are ahead; null for what the gate says.</param>
    /// <param name="prepare">Called before the first step, to listen.</param>
    public RaidTally Play(
        Gate gate, int seed, IEnumerable<CareerType> careers, Skill skill, int? lead = null, Action<BVAPI>? prepare = null)
    {
        var dice = new Random(seed);
        TeamMate[] heroes = [.. careers.Select(career => Arrivals.At(gate, seed)[(int)career])];
        var recruiter = new Recruiter(Parameters, Catalogue, seed);
        var others = lead is null ? []
            : Career.AllTypes.Except(careers).Select(career => recruiter.Recruit(career, gate.Row.Level + lead.Value));
        return Play(gate.With(seed), [.. heroes, .. others], api =>
        {
            foreach (var hero in heroes) skill.Play(api, (CareerType)hero.role, dice);
            prepare?.Invoke(api);
        });
    }

    TeamMate Hero(CareerType career, Typical player)
    {
        var hero = new Recruiter(Parameters, Catalogue, seed: 0).Recruit(career, player.Level);
        hero.characterParameters = Parameters.GetDefaultHeroCharacterParameters((int)career, Catalogue);
        hero.equipmentSet = Worn(
            Catalogue.Require<EquipmentSetData>(EquipmentSets.Of(career, player.Rarity).equipmentSetID), player.EquipmentLevel);
        return hero;
    }

    GPEquipmentSet Worn(EquipmentSetData set, int totalLevel)
    {
        var (rank, level) = Math.DivRem(totalLevel, Growth.LevelsPerEquipmentRank);
        var pieces = set.GetEquipmentDatasIDs();
        var bonuses = set.GetEquipmentSetBonusEffectsAtRank(rank);
        return new()
        {
            gpEquipments = [.. pieces.Select(piece => Catalogue.Require<EquipmentData>(piece).ToGPEquipment(rank, level, Catalogue))],
            bonusEffects = [.. pieces.SelectMany(_ => bonuses, (_, bonus) =>
                new GPCharm(Catalogue.Require<CharmData>(bonus.CharmDataID).AttributeName, bonus.charmValue))],
        };
    }
}
