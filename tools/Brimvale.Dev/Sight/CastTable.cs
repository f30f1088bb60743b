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
    /// <param name="withClicks">The heroes' spells are clicked in real raids, which take real time. Else they are only rehearsed.</param>
    /// <returns>Whether all aims are met.</returns>
    public bool Print(CareerType? only, bool withClicks)
    {
        Console.WriteLine($"{"",-32} {"cast s",6} {"contact",8} {"swing",6} {"still s",8} {"moves",6}");
        foreach (var career in Career.AllTypes.Where(career => (only ?? career) == career))
        {
            var spells = Careers[(int)career];
            if (withClicks)
            {
                Add($"{career}", spells, Clicks.Watch(career, spells, isFar: false));
                Add($"{career}, far:", spells, Clicks.Watch(career, spells, isFar: true));
            }
            else Add($"{career}", spells, spells.Select(spell => CastReading.Rehearse(spell, career)));
        }
        foreach (var foe in Monsters.All.Where(foe => only is null && !foe.Parameters.isElite))
        {
            var spells = foe.Parameters.combatDecks.SelectMany(deck => deck.spellsDatas).Select(entry => entry.spell).Distinct().ToArray();
            Add(foe.Kind.Key, spells, spells.Select(spell => CastReading.Rehearse(spell, foe)));
        }

        Console.WriteLine($"\nOf {count} casts:");
        Sum($"contact and effect are more than {MostFramesApart} frames apart", apart);
        Sum($"the body stands still for {MostSecondsStill} s or longer", still);
        Sum($"the body moves later than in frame {MostFramesToMove}", slow);
        return apart is [] && still is [] && slow is [];
    }

    static void Sum(string miss, List<string> casts) =>
        Console.WriteLine($"{casts.Count,3}  {miss}{(casts is [] ? "" : ": ")}{string.Join(", ", casts)}");

    void Add(string caster, NewSpellScriptable[] spells, IEnumerable<CastReading> casts)
    {
        foreach (var (spell, cast) in spells.Zip(casts))
        {
            count++;
            string name = $"{caster} {spell.name}";
            float rest = cast.Rest / (float)CastReading.FramesEachSecond;
            if (!cast.GoesOn && Math.Abs(cast.Late) > MostFramesApart) apart.Add(name);
            if (rest >= MostSecondsStill) still.Add(name);
            if (!(cast.Move <= MostFramesToMove)) slow.Add(name);
            Console.WriteLine($"{name,-32} {cast.CastSeconds,6:0.0} {cast.Late,7}{(cast.Strike is null ? '~' : ' ')} {cast.SwingLate,6} "
                + $"{rest,8:0.00} {cast.Move,6}{(cast.GoesOn ? "  goes on" : "")}");
        }
    }
}
