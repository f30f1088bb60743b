using Brimvale.Content.Authoring;

namespace Brimvale.Dev.Balance;

/// <summary>
/// Every gate as people of each <see cref="Skill"/> meet it: alone, with the two team-mates that the gate provides, and as three friends.
/// </summary>
public static class PlayersReport
{
    /// <summary>The rest of the table needs no more than a third of the raids.</summary>
    const int Share = 3;

    /// <summary>What chance alone may make of two equal shares.</summary>
    const int Chance = 5;

    const int FewestFriendsWin = 70, MostFriendsWin = 90, FewestAloneWin = 85, WidestGap = 40, LongestWait = 33;

    /// <summary>The share of raids to be won with any career, in percent, by the gate's level. After these a player has to learn.</summary>
    static readonly int[] NewcomersWin = [95, 85, 85, 70, 60, 50];

    static readonly Skill[] OfFriends = [Skill.Slow, Skill.Random, Skill.Aims];

    public static Aim[] Print(ProvingGround ground, IEnumerable<Gate> gates)
    {
        var newcomers = new Aim("a newcomer wins the first gates with any career");
        var company = new Aim("three newcomers win the first gates at least as often as one with AI team-mates");
        var danger = new Aim($"three friends who aim win {FewestFriendsWin} to {MostFriendsWin} % of a region's last gate");
        var alone = new Aim($"who aims wins it alone {FewestAloneWin} % of the time, with any career");
        var gap = new Aim($"who presses whatever is lit wins there with any career, within {WidestGap} points");
        var idleness = new Aim("idleness loses from the first boss on");
        var brief = ground with { Raids = Math.Max(1, ground.Raids / Share) };
        Console.WriteLine($"\n== Players: raids won in percent, {brief.Raids} each, at a region's last gate {ground.Raids}; "
            + "alone as knight/wizard/cook, and as three friends");
        Console.WriteLine($"{"level",5}  {"gate",-21}{string.Concat(Enum.GetValues<Skill>().Select(skill => $"{skill,13}"))}  "
            + string.Concat(OfFriends.Select(skill => $"{$"3 {skill}",9}")));
        foreach (var gate in gates)
        {
            var level = gate.Row.Level;
            var isLast = gate.IsLastOfRegion;
            var here = isLast ? ground : brief;
            var won = Enum.GetValues<Skill>().ToDictionary(skill => skill,
                skill => Careers.Each(career => here.Repeat(seed => here.Play(gate, seed, [career], skill)).WinPercent()));
            var friends = OfFriends.ToDictionary(skill => skill,
                skill => here.Repeat(seed => here.Play(gate, seed, Career.AllTypes, skill)).WinPercent());

            var marks = "";
            if (gate.IsForNewcomers)
            {
                marks += newcomers.Judge(gate.Row.Name, won[Skill.Slow].Min() >= NewcomersWin[level])
                    + company.Judge(gate.Row.Name, friends[Skill.Slow] >= won[Skill.Slow].Average() - Chance);
            }
            else
            {
                marks += idleness.Judge(gate.Row.Name, won[Skill.Idle].Average() < 50);
            }
            if (isLast)
            {
                marks += danger.Judge(gate.Row.Name, friends[Skill.Aims] is >= FewestFriendsWin and <= MostFriendsWin)
                    + alone.Judge(gate.Row.Name, won[Skill.Aims].Min() >= FewestAloneWin)
                    + gap.Judge(gate.Row.Name, won[Skill.Random].Max() - won[Skill.Random].Min() <= WidestGap);
            }
            Console.WriteLine($"{level,5}  {gate.Row.Name,-21}"
                + string.Concat(won.Values.Select(careers => $"{string.Join('/', careers.Select(percent => $"{percent:F0}")),13}")) + "  "
                + string.Concat(friends.Values.Select(percent => $"{percent,9:F0}")) + marks);
        }
        return [newcomers, company, danger, alone, gap, idleness, PrintWaiting(brief)];
    }

    /// <summary>How much of his first fights a new hero who presses every button at once spends without one that is lit.</summary>
    static Aim PrintWaiting(ProvingGround ground)
    {
        var aim = new Aim("a new hero waits for a spell in at most a third of his first raid");
        foreach (var career in Careers.All)
        {
            var waits = ground.Repeat(seed => Waiting(ground, career, seed)).Average();
            Console.WriteLine($"In the first raid a {career} has no spell ready for {waits:F0} % of the fights"
                + aim.Judge($"{career}", waits <= LongestWait));
        }
        return aim;
    }

    static double Waiting(ProvingGround ground, CareerType career, int seed)
    {
        var (ticks, waiting) = (0, 0);
        ground.Play(Gate.All[0], seed, [career], (api, _, dice) =>
        {
            new Presser(api, career, dice, shortestPause: 0, longestPause: 0).TakeOver();
            api.Events.tickUpdate.AddListener(_ =>
            {
                var world = api.gameScheduler;
                if (world.phase != GameScheduler.Phase.Combat || world.Heroes[(int)career] is not { isDead: false } hero) return;
                ticks++;
                var deck = hero.combatDeck;
                if (!hero.IsCastingSpell() && !Enumerable.Range(0, deck.DeckLength).Any(slot =>
                    deck.CanBeCasted(slot) && hero.mana >= deck.GetSpell(slot)!.GetManaCostAtRank(deck.GetSpellRank(slot)))) waiting++;
            }, api);
        });
        return 100.0 * waiting / Math.Max(1, ticks);
    }
}
