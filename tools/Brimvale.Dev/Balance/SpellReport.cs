using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Dev.Balance;

/// <summary>
/// Whether each spell is worth its mana and its slot. Three practised players have decks dealt at random; a spell's worth at a gate is
/// how many more raids in a hundred are won with it in the deck than with some other spell in its place.
/// </summary>
public static class SpellReport
{
    /// <summary>
    /// A spell that is worth more than this over all gates is a must, one below its negative a waste.
    /// The worths of a career's spells add up to nothing, so some always lie a little below it.
    /// </summary>
    const int Decisive = 6;

    /// <summary>
    /// They play better than the AI, and give up levels until about half the raids are lost, where a spell shows most.
    /// </summary>
    const int LargestHandicap = 12, ScoutingRaids = 60, Half = 50;

    public static Aim Print(ProvingGround ground, IReadOnlyList<Gate> gates)
    {
        var aim = new Aim($"no spell is always or never worth its mana (over all gates, within {Decisive} points of the others)");
        Console.WriteLine($"\n== Spells: points of win rate for having one in a random deck; {ground.Raids} raids a gate");
        Console.WriteLine(
            $"Chance alone makes {Noise(ground.Raids):F1} points at a gate, {Noise(ground.Raids * gates.Count):F1} over all.");
        var trials = gates.Select(gate => Trial(ground, gate)).ToArray();
        Console.WriteLine($"{"",28}{string.Concat(gates.Select(gate => $"{gate.Row.Name,16}"))}{"over all",10}{"casts a raid",14}");
        var won = trials.Select(trial => $"{trial.Select(raid => raid.Tally).WinPercent(),15:F0}%");
        Console.WriteLine($"{"",8}{"(raids won)",-20}{string.Concat(won)}");

        foreach (var career in Careers.All)
        {
            foreach (var spell in Decks.Book(career))
            {
                var worth = trials.Select(trial => Worth(trial, spell)).ToArray();
                var casts = trials.SelectMany(trial => trial).Where(raid => raid.Dealt.Contains(spell))
                    .Select(raid => raid.Tally.Deeds.GetValueOrDefault(new((int)career, spell.spellID))?.Casts ?? 0)
                    .DefaultIfEmpty().Average();
                var columns = string.Concat(worth.Select(points => $"{Math.Round(points),16:+0;-0;0}"));
                Console.WriteLine($"{career,-8}{spell.spellName,-20}{columns}{worth.Average(),10:+0.0;-0.0;0.0}{casts,14:F1}"
                    + aim.Judge(spell.spellName, Math.Abs(worth.Average()) <= Decisive));
            }
        }
        return aim;
    }

    /// <summary>Two standard errors of the difference between two halves of so many raids, each won about half the time.</summary>
    static double Noise(int raids) => 200 / Math.Sqrt(raids);

    static double Worth(Round[] trial, NewSpellScriptable spell)
    {
        var byPresence = trial.ToLookup(raid => raid.Dealt.Contains(spell), raid => raid.Tally);
        return byPresence.Count < 2 ? 0 : byPresence[true].WinPercent() - byPresence[false].WinPercent();
    }

    static Round[] Trial(ProvingGround ground, Gate gate)
    {
        var scouts = ground with { Raids = ScoutingRaids };
        var (low, high) = (gate.Row.Level - LargestHandicap, gate.Row.Level + 2);
        Dictionary<int, double> wonAt = [];
        while (low <= high)
        {
            var middle = (low + high) / 2;
            wonAt[middle] = scouts.Repeat(seed => Play(ground, gate, middle, seed).Tally).WinPercent();
            (low, high) = wonAt[middle] < Half ? (middle + 1, high) : (low, middle - 1);
        }
        var level = wonAt.MinBy(tried => Math.Abs(tried.Value - Half)).Key;
        return ground.Repeat(seed => Play(ground, gate, level, seed));
    }

    static Round Play(ProvingGround ground, Gate gate, int level, int seed)
    {
        var dice = new Random(seed);
        var party = ground.Party(level);
        var decks = Careers.Each(career => Deal(career, dice));
        foreach (var (hero, deck) in party.Zip(decks))
        {
            hero.extraData = null;
            hero.combatDeck = new([.. deck.Select(spell => new GPSpellData(spell.spellID, new Typical(level).SpellRank))]);
        }
        return new([.. decks.SelectMany(deck => deck)], ground.Play(gate.With(seed), party, api =>
        {
            foreach (var career in Careers.All) Skill.Practised.Play(api, career, dice);
        }));
    }

    static NewSpellScriptable[] Deal(CareerType career, Random dice)
    {
        NewSpellScriptable[] book = [.. Decks.Book(career)];
        dice.Shuffle(book);
        return book[..DeckScriptable.Slots];
    }

    sealed record Round(HashSet<NewSpellScriptable> Dealt, RaidTally Tally);
}
