/*
 * Lets each skill play each company through the same number of lives and days, prints a row for
 * each pair and checks the aims on the figures. Run gets the evenings from Live, ordered by life
 * and day, and the later counts only read them. The aims but the last look at the three careful
 * friends, so the skills must contain Careful; the last compares two skills and is left out unless
 * both were tried.
 */
using Brimvale.Content.Game;
using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Balance;

/// <summary>New players live through their first days, alone and as three friends. docs/content.md tells the aims.</summary>
/// <param name="lives">Of each company.</param>
/// <param name="seed">Of the players' choices, their fights and their loot.</param>
public sealed class WeeksTrial(int days, int lives, int seed, params IReadOnlyList<Skill> skills)
{
    const int Week = 7, LeastWon = 33, FewestTries = 6;

    /// <summary>In percent of the evenings: two raids can both be lost by chance.</summary>
    const int MostWithoutNewGate = 2;

    static readonly (string Name, CareerType[] Careers)[] Companies =
        [("three friends", [.. Career.AllTypes]), .. Career.AllTypes.Select(career => ($"{career} alone", (CareerType[])[career]))];

    /// <summary>
    /// Set against GatesWon, which counts beaten gates wherever they lie.
    /// </summary>
    static readonly int GatesOfTwoRegions = BrimvaleGame.Regions.Take(2).Sum(region => region.Gates.Count());

    public Task Run(Aims aims)
    {
        aims.Note($"{lives} lives each, with {Company.FewestRaids} to {Company.MostRaids} raids a day");
        aims.Note($"{"",-26}{"won",5}{"lost",6}{"lost evenings",15}{"without a new gate",20}  gates won by the end of each day");
        // The list keeps the results; a bare query would live all the lives again each time it is
        // read.
        var all = (from skill in skills from company in Companies select (skill, company, Evenings: Live(skill, company.Careers))).ToList();
        foreach (var (skill, company, life) in all) Print(aims, $"{company.Name}, {skill}", life);
        aims.Note("");

        var friends = all.Find(life => life.skill == Skill.Careful && life.company.Careers.Length > 1).Evenings;
        var lost = friends.Sum(life => life.Take(Week).Count(evening => evening.Lost > evening.Won));
        aims.Report($"evenings that three careful friends mostly lose in their first week: {lost}", "none", lost == 0);
        var idle = friends.Sum(life => WithoutNewGate(life).Count());
        var until = friends.Sum(life => life.Count(evening => evening.GatesWon < GatesOfTwoRegions));
        // Multiplied out, which avoids rounding and a division by zero: of 150 evenings 3 may be
        // idle, of 149 only 2.
        aims.Report($"their evenings without a new gate before the second region's end: {idle} of {until}",
            $"at most {MostWithoutNewGate} %", 100 * idle <= MostWithoutNewGate * until);
        // Attempts holds only raids at gates not yet beaten, so a life adds at most one win to a
        // gate. A gate needs 6 tries to be judged, or as many as there are lives if those are
        // fewer. Shares are rounded down: 2 of 6 make 33, which is just enough.
        var (hardest, won) = friends.SelectMany(life => life).SelectMany(evening => evening.Attempts).GroupBy(attempt => attempt.Gate)
            .Where(tries => tries.Count() >= Math.Min(FewestTries, lives))
            .Select(tries => (tries.Key.Row.Name, Won: 100 * tries.Count(attempt => attempt.IsWon) / tries.Count()))
            .MinBy(gate => gate.Won);
        aims.Report($"of their tries at {hardest} they win {won} %, the fewest", $"at least {LeastWon} %", won >= LeastWon);
        if (skills.Contains(Skill.Masher) && skills.Contains(Skill.Sensible))
        {
            var (sensible, masher) = (Won(Skill.Sensible), Won(Skill.Masher));
            aims.Report($"gates that who plays well has won on an average day: {sensible:F2}; who presses at random: {masher:F2}",
                "more", sensible > masher);
        }
        return Task.CompletedTask;

        // GatesWon is a running total, so early wins weigh more: days ending at 1, 3 and 5 give 3.
        double Won(Skill skill) => all.Where(life => life.skill == skill)
            .Average(life => life.Evenings.Average(evenings => evenings.Average(evening => evening.GatesWon)));
    }

    static IEnumerable<Evening> WithoutNewGate(List<Evening> life) =>
        life.Where(evening => evening.GatesWon < GatesOfTwoRegions && !evening.GotFurther);

    static void Print(Aims aims, string who, List<Evening>[] lives)
    {
        var evenings = lives.SelectMany(life => life).ToList();
        var gates = Enumerable.Range(0, lives[0].Count).Select(day => $"{lives.Average(life => life[day].GatesWon),5:F1}");
        aims.Note($"{who,-26}{evenings.Sum(evening => evening.Won),5}{evenings.Sum(evening => evening.Lost),6}"
            + $"{evenings.Count(evening => evening.Lost > evening.Won),15}{lives.Sum(life => WithoutNewGate(life).Count()),20}  "
            + string.Concat(gates));
    }

    List<Evening>[] Live(Skill skill, CareerType[] careers)
    {
        // Each life writes only its own place, so the parallel lives need no lock and their order
        // does not depend on which ends first.
        var all = new List<Evening>[lives];
        Parallel.For(0, lives, life =>
        {
            using var log = CoreDebug.Divert(error => throw new InvalidOperationException(error));
            // Lives take successive seeds, the same for each skill and company: seed 10 with 3
            // lives gives 10, 11 and 12.
            var company = new Company(Packaged.Tables, careers, seed + life, skill);
            all[life] = [.. Enumerable.Range(0, days).Select(_ => company.Play())];
        });
        return all;
    }
}
