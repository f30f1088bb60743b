using System.Collections.Concurrent;
using Brimvale.Content.Game;
using Brimvale.Dev.Balance;
using Brimvale.Dev.Benches;
using Brimvale.Server;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>
/// New players live through their first days, an hour each, by the real services and their rules. Only the calendar is moved, and their
/// raids do not wait for it.
/// </summary>
/// <param name="seed">Of the players' choices, their fights and their loot.</param>
public sealed class WeeksTrial(int days, int seed, params IReadOnlyList<(Skill Skill, CareerType Career)> players)
{
    const int MostEveningsAtAGate = 2, ShownFaults = 5;

    /// <summary>About what a spell's last rank costs.</summary>
    const int MostIdleGold = 3000;

    /// <summary>With each career, one who never learns, one who never aims and one who plays well.</summary>
    public static readonly (Skill, CareerType)[] Everybody =
        [.. from skill in (Skill[])[Skill.Slow, Skill.Random, Skill.Aims] from career in Career.AllTypes select (skill, career)];

    /// <summary>Who never learns wins about half of the raids at a new gate. Bad luck can spoil one evening, a wall spoils more.</summary>
    const int MostHardEvenings = 1;

    /// <summary>In these a key comes back.</summary>
    const int MostMinutes = 12;

    /// <summary>Daily raids and offers go by the date, and a life is to be the same whenever it is tried.</summary>
    static readonly DateTime FirstDay = new(2050, 1, 3, 0, 0, 0, DateTimeKind.Utc);

    readonly ConcurrentQueue<string> faults = new();

    public async Task Run(Aims aims)
    {
        var lives = await Task.WhenAll(players.Select(player => Task.Run(() => Live(player.Career, player.Skill))));
        foreach (var (player, life) in players.Zip(lives)) Print(aims, $"{player.Career}, {player.Skill}", life);
        aims.Note("");

        var evenings = lives.SelectMany(life => life).ToList();
        var last = BrimvaleGame.Regions[^1];
        var arrivals = lives.Select(life => life.FindIndex(evening => evening.FurthestGate?.Region == last) + 1).ToList();
        aims.Report($"days on which the last region is reached: {string.Join(", ", arrivals)}", "by all", !arrivals.Contains(0));
        var fewest = evenings.Min(evening => evening.Upgrades);
        aims.Report($"upgrades in the poorest evening: {fewest}", "at least 1", fewest > 0);
        var hard = lives.Select(life => life.TakeWhile(evening => evening.FurthestGate != Gate.All[^1])
            .Count(evening => evening.Lost > evening.Won)).ToList();
        aims.Report($"evenings mostly lost before the last gate: {string.Join(", ", hard)}", $"{MostHardEvenings}, who aims 0",
            players.Zip(hard).All(life => life.Second <= (life.First.Skill < Skill.Aims ? MostHardEvenings : 0)));
        var idle = evenings.Max(evening => evening.IdleGold);
        aims.Report($"gold left over in an evening, for want of medals: {idle}", $"at most {MostIdleGold}", idle <= MostIdleGold);
        var wait = evenings.Max(evening => evening.WaitedForKeys.TotalMinutes);
        aims.Report($"longest wait for keys in an evening: {wait:F0} minutes", $"at most {MostMinutes}", wait <= MostMinutes);
        var stand = lives.Max(LongestStand);
        aims.Report($"evenings in a row without a new gate: {stand}", $"at most {MostEveningsAtAGate}", stand <= MostEveningsAtAGate);
        aims.Report($"refusals and errors of the server: {faults.Count}", "none", faults.IsEmpty);
        foreach (var fault in faults.Take(ShownFaults)) aims.Note($"  {fault}");
    }

    static void Print(Aims aims, string player, List<Evening> life)
    {
        aims.Note($"\n{player}, with an hour a day");
        aims.Note($"{"day",3}{"level",7}  {"ranks",-10}{"furthest gate",-34}{"won",4}{"lost",6}{"gold",8}{"crystal",9}{"keys",6}"
            + $"{"upgrades",10}  lacks");
        foreach (var (day, evening) in life.Index())
        {
            var hero = evening.Hero;
            var gate = evening.FurthestGate;
            aims.Note($"{day + 1,3}{hero.GlobalLevel,7}  {string.Join('/', hero.GetCareersRanks().Values),-10}"
                + $"{$"{gate?.Region.Name}, {gate?.Row.Name}",-34}{evening.Won,4}{evening.Lost,6}{hero.Inventory.SoftCurrency,8}"
                + $"{hero.Inventory.HardCurrency,9}{evening.Keys,6}{evening.Upgrades,10}  {evening.Lacks}"
                + (evening.WaitedForKeys > TimeSpan.Zero ? $"; waited {evening.WaitedForKeys.TotalMinutes:F0} minutes for keys" : ""));
        }
    }

    static int LongestStand(List<Evening> life)
    {
        var longest = 0;
        var standing = 0;
        foreach (var evening in life) longest = Math.Max(longest, standing = evening.GotFurther ? 0 : standing + 1);
        return longest;
    }

    async Task<List<Evening>> Live(CareerType career, Skill skill)
    {
        using var scratch = new Scratch();
        await using var server = await GameServer.Start(
            new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"] }, NoteServerError, luck: new(seed));
        await server.MoveClock(FirstDay - server.Clock.UtcNow);
        using var bot = new Bot(server.Url);
        var player = new EverydayPlayer(server, bot, career, skill, new(seed));
        List<Evening> life = [];
        while (life.Count < days) life.Add(await player.Play());
        player.Belongings.Refusals.ForEach(faults.Enqueue);
        return life;
    }

    void NoteServerError(LogLevel level, string line)
    {
        if (level <= LogLevel.Error) faults.Enqueue(line);
    }
}
