using Brimvale.Server.Players;
using Brimvale.Server.Raids;

namespace Brimvale.Dev.Balance;

/// <summary>A raid at a gate that had not given way before.</summary>
public readonly record struct Attempt(Gate Gate, bool IsWon);

/// <summary>What a day brought.</summary>
public sealed class Evening
{
    public int Won, Lost;

    /// <summary>In all their days.</summary>
    public int GatesWon;

    public List<Attempt> Attempts { get; } = [];
    public bool GotFurther => Attempts.Exists(attempt => attempt.IsWon);
}

/// <summary>
/// One player among AI heroes, or three friends, who play some raids a day and pay nothing. They go through the world map in its order,
/// step back from a gate that has beaten them twice, and spend what they win at once.
/// </summary>
/// <param name="wins">How a raid with these heroes ends.</param>
public sealed class Company(GameTables tables, CareerType[] careers, int seed, Func<Gate, TeamMate[], bool> wins)
{
    public const int FewestRaids = 2, MostRaids = 6;
    const int DefeatsToStepBack = 2;

    static readonly TimeSpan TimeForARaid = TimeSpan.FromMinutes(4), Minute = TimeSpan.FromMinutes(1);

    readonly Random dice = new(seed);
    readonly Belongings[] players = [.. careers.Select(career => new Belongings(tables, career, new(careers.Length * seed + (int)career)))];
    readonly HashSet<Gate> beaten = [];

    /// <summary>Daily raids and offers go by the date, and a life is to be the same whenever it is tried.</summary>
    DateTime day = new(2050, 1, 3, 19, 0, 0, DateTimeKind.Utc);
    int raids, stepsBack, defeats;

    public Company(GameTables tables, CareerType[] careers, int seed, Skill skill)
        : this(tables, careers, seed, Fighting(tables, skill, new(seed)))
    {
    }

    public Evening Play()
    {
        var evening = new Evening();
        Pass(day);
        day = day.AddDays(1);
        foreach (var player in players) player.CollectGifts();
        Spend();
        for (var left = dice.Next(FewestRaids, MostRaids + 1); left > 0; left--)
        {
            Raid(Choose(), evening);
            Pass(players[0].Now + TimeForARaid);
            Spend();
        }
        evening.GatesWon = beaten.Count;
        return evening;
    }

    static Func<Gate, TeamMate[], bool> Fighting(GameTables tables, Skill skill, Random dice) => (gate, heroes) =>
    {
        var raid = new HeadlessRaid(tables.Parameters, tables.Catalogue, gate.With(dice.Next()), heroes);
        foreach (var hero in heroes) skill.Play(raid.Context, (CareerType)hero.role, dice);
        return raid.Play(ProvingGround.LongestSeconds).Result == RaidResult.Victory;
    };

    void Pass(DateTime until)
    {
        foreach (var player in players) player.Now = until;
    }

    void Spend() => Array.ForEach(players, player => player.Spend());

    Gate Choose()
    {
        var open = Gate.All.Where(gate => Packaged.Of(gate.Choice) is var asked && Array.TrueForAll(players, player =>
            player.Hero.GlobalLevel >= asked.requiredGlobalLevel && player.Hero.GetCurrentCareerRank() >= asked.requiredJobRank)).ToList();
        var next = open.FindIndex(gate => !beaten.Contains(gate));
        return open[Math.Max(0, (next < 0 ? open.Count - 1 : next) - stepsBack)];
    }

    /// <summary>Who has the most keys leads, and pays for all. He buys what is missing, or they wait for it.</summary>
    void Raid(Gate gate, Evening evening)
    {
        var id = $"{++raids}";
        var (choice, rules) = GateChoice.Of(gate.Choice.AsRequest).Resolve(tables, players[0].Now);
        var leader = players.MaxBy(player => player.Keys)!;
        while (leader.Keys < rules.requiredKeys && !leader.BuyKeys(rules.requiredKeys)) Pass(leader.Now + Minute);
        var won = wins(gate, Array.ConvertAll(players, player =>
            player.Rules.Enlist(new(id, choice, player == leader ? Toll.Of(rules) : Toll.None, Taken: []))));
        foreach (var (player, career) in players.Zip(careers))
            player.Rules.Settle(id, new(Victory: won
                ? new(rules.rewardedGlobalXP, rules.rewardedJobXP, rules.GetCareerRewardedChestID(career))
                : null));
        Note(gate, won, evening);
    }

    void Note(Gate gate, bool won, Evening evening)
    {
        if (!beaten.Contains(gate)) evening.Attempts.Add(new(gate, won));
        if (won)
        {
            evening.Won++;
            beaten.Add(gate);
            stepsBack = Math.Max(0, stepsBack - 1);
            defeats = 0;
            return;
        }
        evening.Lost++;
        if (++defeats < DefeatsToStepBack) return;
        stepsBack++;
        defeats = 0;
    }
}
