using Brimvale.Dev.Balance;
using Brimvale.Server;

namespace Brimvale.Dev.Online;

/// <summary>What an evening brought.</summary>
sealed class Evening
{
    public int Won, Lost, Upgrades;
    public TimeSpan WaitedForKeys;

    /// <summary>A gate gave way for the first time, or none is left that has not.</summary>
    public bool GotFurther;

    /// <summary>How it left him.</summary>
    public BVModels.Character Hero = new();

    /// <summary>With any career; null before his first victory.</summary>
    public Gate? FurthestGate;

    public int Keys;
    public string Lacks = "";

    /// <summary>More than his next spell costs, which waits for medals.</summary>
    public long IdleGold;
}

/// <summary>
/// Somebody who plays for an hour a day and pays nothing. He goes through the world map in its order, steps back from a gate that has
/// beaten him twice, and spends what he wins at once. When he has seen all of the map he takes up another career.
/// </summary>
sealed class EverydayPlayer(GameServer server, Bot bot, CareerType career, Skill skill, Random dice)
{
    const int DefeatsToStepBack = 2, StartsAtHour = 19;

    static readonly TimeSpan Hour = TimeSpan.FromHours(1), Tutorial = TimeSpan.FromMinutes(10);

    /// <summary>Before the first raid, and between two: the search, the loading, the chest and what is made of it.</summary>
    static readonly TimeSpan Menu = TimeSpan.FromSeconds(75);

    readonly Dictionary<CareerType, HashSet<Gate>> beaten = Career.AllTypes.ToDictionary(type => type, _ => new HashSet<Gate>());
    DateTime now;
    bool isNew = true;
    int stepsBack, defeats;

    public Belongings Belongings { get; } = new(bot);

    BVModels.Character Hero => Belongings.Hero;
    HashSet<Gate> Beaten => beaten[Hero.CurrentActiveCareerType];

    public async Task<Evening> Play()
    {
        var evening = new Evening();
        now = server.Clock.UtcNow;
        var start = now.Date.AddHours(StartsAtHour);
        await Pass(start - now + (start > now ? TimeSpan.Zero : TimeSpan.FromDays(1)));
        var end = now + Hour;
        if (isNew)
        {
            await bot.Enter($"{career}", career);
            await Pass(Tutorial);
        }
        await Pass(Menu);
        await Belongings.CollectGifts();
        await Spend(evening);
        if (Hero.GlobalLevel >= Packaged.Of(Packaged.DailyGate).requiredGlobalLevel && await HasKeys(Packaged.DailyGate, evening))
        {
            await Raid(Packaged.DailyGate);
            await Belongings.CollectLadder();
            await Spend(evening);
        }
        while (now < end) await GoOn(evening);

        isNew = false;
        evening.Hero = Hero;
        evening.Keys = await bot.Keys();
        evening.Lacks = Belongings.Upkeep.Lacks;
        evening.IdleGold = Belongings.Upkeep.IdleGold;
        evening.FurthestGate = Gate.All.LastOrDefault(gate => beaten.Values.Any(gates => gates.Contains(gate)));
        return evening;
    }

    async Task GoOn(Evening evening)
    {
        var gate = Choose();
        if (!await HasKeys(gate.Choice, evening)) return;
        Note(gate, (await Raid(gate.Choice)).IsWon, evening);
        if (Beaten.Count == Gate.All.Count) await Belongings.TakeUp(Newest());
        await Spend(evening);
    }

    Gate Choose()
    {
        var open = Gate.All.Where(gate => Packaged.Of(gate.Choice) is var asked && Hero.GlobalLevel >= asked.requiredGlobalLevel
            && Hero.GetCurrentCareerRank() >= asked.requiredJobRank).ToList();
        var next = open.FindIndex(gate => !Beaten.Contains(gate));
        return open[Math.Max(0, (next < 0 ? open.Count - 1 : next) - stepsBack)];
    }

    void Note(Gate gate, bool won, Evening evening)
    {
        if (won)
        {
            evening.Won++;
            stepsBack = Math.Max(0, stepsBack - 1);
            defeats = 0;
            evening.GotFurther |= Beaten.Add(gate) || beaten.Values.All(gates => gates.Count == Gate.All.Count);
            return;
        }
        evening.Lost++;
        if (++defeats == DefeatsToStepBack)
        {
            stepsBack++;
            defeats = 0;
        }
    }

    /// <summary>The career in which he has seen least, or else learnt least.</summary>
    CareerType Newest() => Career.AllTypes.OrderBy(career => beaten[career].Count).ThenBy(Hero.GetCareerRank).First();

    /// <summary>In his first hour he is still finding the buttons.</summary>
    async Task<QuickRaid> Raid(RaidChoice gate)
    {
        var raid = await QuickRaid.Play(server, bot.Login.UserId!, gate with { Seed = dice.Next() }, isNew ? Skill.Slow : skill, dice);
        await Pass(raid.Length + Menu);
        return raid;
    }

    /// <summary>He buys what is missing, as the game offers him. If he cannot, he waits a minute.</summary>
    async Task<bool> HasKeys(RaidChoice gate, Evening evening)
    {
        var missing = Packaged.Of(gate).requiredKeys - await bot.Keys();
        if (missing <= 0 || await Belongings.BuyKeys(missing)) return true;
        var minute = TimeSpan.FromMinutes(1);
        evening.WaitedForKeys += minute;
        await Pass(minute);
        return false;
    }

    async Task Spend(Evening evening)
    {
        await Belongings.OpenChests();
        do evening.Upgrades += await Belongings.Improve();
        while (await Belongings.BuyFromMarket() || await Belongings.BuyChest());
    }

    /// <summary>By the server's calendar alone: the trial's own pace must not count.</summary>
    async Task Pass(TimeSpan time)
    {
        now += time;
        if (now - server.Clock.UtcNow is var ahead && ahead > TimeSpan.Zero) await server.MoveClock(ahead);
    }
}
