using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Dev.Sight;

/// <summary>
/// Every spell of heroes and monsters: how far its blow lands from its effect, how long the body stands still before, and how soon the hero
/// moves after the click. Frames are the game's 60 a second.
/// </summary>
sealed class CastTable
{
    const int MostFramesApart = 2, MostFramesToMove = 2;
    const float MostSecondsStill = 0.5f;

    static readonly NewSpellScriptable[][] Careers = [KnightSpells.All, WizardSpells.All, CookSpells.All];

    readonly List<string> apart = [], still = [], slow = [];
    int count;

    /// <param name="only">Null: all careers, and the monsters.</param>
    /// <param name="withClicks">They take real time.</param>
    /// <returns>Whether all aims are met.</returns>
    public bool Print(CareerType? only, bool withClicks)
    {
        Console.WriteLine($"{"",-28} {"cast s",6} {"contact",8} {"swing",6} {"still s",8} {"click",6}{"far",6}");
        foreach (var career in Career.AllTypes.Where(career => (only ?? career) == career))
        {
            var spells = Careers[(int)career];
            var clicks = (withClicks ? (bool[])[false, true] : []).Select(isFar => Clicks.Time(career, spells, isFar)).ToList();
            foreach (var (index, spell) in spells.Index())
                Add($"{career} {spell.name}", CastReading.Take(spell, career), clicks.ConvertAll(frames => frames[index]));
        }
        foreach (var foe in Monsters.All.Where(foe => only is null && !foe.Parameters.isElite))
            foreach (var spell in foe.Parameters.combatDecks.SelectMany(deck => deck.spellsDatas).Select(entry => entry.spell).Distinct())
                Add($"{foe.Kind.Key} {spell.name}", CastReading.Take(spell, foe), []);

        Console.WriteLine($"\nOf {count} casts:");
        Sum($"contact and effect are more than {MostFramesApart} frames apart", apart);
        Sum($"the body stands still for {MostSecondsStill} s or longer", still);
        if (withClicks) Sum($"the hero moves later than {MostFramesToMove} frames after the click", slow);
        return apart is [] && still is [] && slow is [];
    }

    static void Sum(string miss, List<string> casts) =>
        Console.WriteLine($"{casts.Count,3}  {miss}{(casts is [] ? "" : ": ")}{string.Join(", ", casts)}");

    void Add(string name, CastReading cast, List<int?> clicks)
    {
        count++;
        float rest = cast.Rest / (float)CastReading.FramesEachSecond;
        if (!cast.GoesOn && Math.Abs(cast.Late) > MostFramesApart) apart.Add(name);
        if (rest >= MostSecondsStill) still.Add(name);
        if (clicks.Exists(frames => !(frames <= MostFramesToMove))) slow.Add(name);
        string moves = string.Concat(clicks.Select(frames => $"{frames?.ToString() ?? "never",6}"));
        Console.WriteLine($"{name,-28} {cast.CastSeconds,6:0.0} {cast.Late,7}{(cast.Strike is null ? '~' : ' ')} {cast.SwingLate,6} "
            + $"{rest,8:0.00} {moves}{(cast.GoesOn ? "  goes on" : "")}");
    }
}
