/*
 * Judges two things about loot and prints the figures behind each. Print leads a group of seeded
 * journeys from level to level and compares their mean equipment, rarity and spell rank with the
 * Typical player of that level. PrintGold then compares the gold per crystal of the currency packs
 * with the best that a chest offers.
 */
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Dev.Balance;

/// <summary>Whether the chests pay for the <see cref="Typical"/> player, from whom team-mates are made.</summary>
public static class LootReport
{
    const int Players = 50;
    const double LevelsOff = 2.5, RanksOff = 1, RaritiesOff = 0.75;

    public static Aim[] Print(GameTables tables)
    {
        Console.WriteLine(
            $"\n== Loot: what {Players} players have on reaching a level, from raids alone (in brackets: team-mates)");
        Console.WriteLine($"{"level",5}{"raids won",11}{"equipment level",18}{"rarity 0-4",14}{"spell rank",14}");
        // The same journeys serve all rows, so the levels have to come in rising order: Reach
        // never goes back, and a lower level would be judged by richer heroes.
        var journeys = Enumerable.Range(1, Players).Select(seed => new Journey(tables, seed)).ToArray();
        var aim = new Aim("chests alone pay for the equipment and the spells that team-mates have");
        foreach (var level in Gate.All.Where(gate => gate.Index == gate.Counter.Gates.Length - 1).Select(gate => gate.Row.Level))
        {
            foreach (var journey in journeys) journey.Reach(level);
            var typical = new Typical(level);
            var equipment = Mean(had => had.EquipmentLevel);
            var rarity = Mean(had => had.Rarity);
            var rank = Mean(had => had.SpellRank);
            // Level and rank may miss on either side, but rarity fails only when it is too low:
            // against a typical 2, a mean of 1.3 holds and 1.2 does not.
            var holds = Math.Abs(equipment - typical.EquipmentLevel) <= LevelsOff
                && (int)typical.Rarity - rarity <= RaritiesOff && Math.Abs(rank - typical.SpellRank) <= RanksOff;
            Console.WriteLine($"{level,5}{Mean(had => had.Raids),11:F0}{equipment,13:F1} ({typical.EquipmentLevel,2})"
                + $"{rarity,10:F1} ({(int)typical.Rarity}){rank,10:F1} ({typical.SpellRank}){aim.Judge($"level {level}", holds)}");
        }
        return [aim, PrintGold()];

        // Reads the journeys as they stand, so it belongs to a row only after Reach has run for
        // it.
        double Mean(Func<Journey, double> figure) => journeys.Average(figure);
    }

    /// <summary>Who needs gold should not have to buy a box of other things for it.</summary>
    static Aim PrintGold()
    {
        var aim = new Aim("for gold, no chest is a better buy than the packs of gold");
        var counter = Shop.Settings.BVC_OfferCatalog!;
        var best = counter.ChestOfferScriptableList.Max(chest => chest.ChestPerLevel.Max(row =>
            (double)row.ChestDataScriptable.softCurrency.rangeMiddle / Price(chest)));
        foreach (var pack in counter.CurrencyOfferScriptableList)
        {
            // The cast keeps the fraction: 250 gold for 100 crystals is 2.5, not 2.
            var gold = (double)pack.Amount / Price(pack);
            Console.WriteLine($"{pack.Terms.Title}: {gold:F1} gold for a crystal; at most {best:F1} in a chest"
                + aim.Judge(pack.Terms.Title, gold >= best));
        }
        return aim;

        static int Price(OfferBaseScriptable offer) => offer.Terms.ProductPaymentScriptable.BVCurrencyAmount!.Amount;
    }
}
