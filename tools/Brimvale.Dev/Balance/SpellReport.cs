using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using BV.Gameplay;
using BVModels;

namespace Brimvale.Dev.Balance;

/// <summary>
/// Whether each spell is worth its mana and its slot. Three pilots play decks dealt at random; a spell's worth at a gate is
/// how many more raids in a hundred are won with it in the deck than with some other spell in its place.
/// </summary>
public static class SpellReport
{
    /// <summary>A spell above this at every gate is a must; one below its negative at every gate is a waste.</summary>
    private const int Decisive = 5;

    /// <summary>Pilots play better than the AI. They give up levels until about half the raids are lost, where a spell shows most.</summary>
    private const int LargestHandicap = 12, ScoutingRaids = 40;

    /// <returns>How many spells are always or never worth it.</returns>
    public static int Print(ProvingGround ground, IReadOnlyList<Gate> gates)
    {
        Console.WriteLine($"\n== Spells: points of win rate for having one in a random deck; {ground.Raids} raids a gate");
        var trials = gates.Select(gate => Trial(ground, gate)).ToArray();
        Console.WriteLine($"{"",28}{string.Concat(gates.Select(gate => $"{gate.Row.Name,16}"))}{"casts a raid",14}");
        Console.WriteLine($"{"",8}{"(raids won)",-20}{string.Concat(trials.Select(trial => $"{trial.Select(raid => raid.Tally).WinPercent(),15:F0}%"))}");
        var missed = 0;
        foreach (var career in Careers.All)
        {
            foreach (var spell in Decks.Book(career))
            {
                var worth = trials.Select(trial => Worth(trial, spell)).ToArray();
                var casts = trials.SelectMany(trial => trial).Where(raid => raid.Dealt.Contains(spell))
                    .Select(raid => raid.Tally.Deeds.GetValueOrDefault(new((int)career, spell.spellID))?.Casts ?? 0).DefaultIfEmpty().Average();
                var verdict = worth.Min() > Decisive ? "  MISSED: always" : worth.Max() < -Decisive ? "  MISSED: never" : "";
                if (verdict.Length > 0) missed++;
                var columns = string.Concat(worth.Select(points => $"{Math.Round(points),16:+0;-0;0}"));
                Console.WriteLine($"{career,-8}{spell.spellName,-20}{columns}{casts,14:F1}{verdict}");
            }
        }
        return missed;
    }

    private static double Worth(Round[] trial, NewSpellScriptable spell)
    {
        var byPresence = trial.ToLookup(raid => raid.Dealt.Contains(spell), raid => raid.Tally);
        return byPresence.Count < 2 ? 0 : byPresence[true].WinPercent() - byPresence[false].WinPercent();
    }

    private static Round[] Trial(ProvingGround ground, Gate gate)
    {
        var scouts = ground with { Raids = ScoutingRaids };
        var level = Enumerable.Range(gate.Row.Level - LargestHandicap, LargestHandicap + 3)
            .MinBy(level => Math.Abs(scouts.Repeat(seed => Play(ground, gate, level, seed).Tally).WinPercent() - 50));
        return ground.Repeat(seed => Play(ground, gate, level, seed));
    }

    private static Round Play(ProvingGround ground, Gate gate, int level, int seed)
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
            foreach (var career in Careers.All) new Pilot(api, career, dice).TakeOver();
        }));
    }

    private static NewSpellScriptable[] Deal(CareerType career, Random dice)
    {
        NewSpellScriptable[] book = [.. Decks.Book(career)];
        dice.Shuffle(book);
        return book[..Decks.Slots];
    }

    private sealed record Round(HashSet<NewSpellScriptable> Dealt, RaidTally Tally);
}
