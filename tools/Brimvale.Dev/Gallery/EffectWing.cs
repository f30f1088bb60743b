using Brimvale.Art.Arenas;
using Brimvale.Art.Effects;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using Brimvale.Engine.Particles;
using Brimvale.Harness.Fights;

namespace Brimvale.Dev.Gallery;

/// <summary>
/// <c>spell-NAME</c> casts a spell so that it lands half a second in, and taps its marker at 1.5 s; <c>effect-NAME</c> plays one of the
/// common effects on a monster at once. Both take <c>--arena</c>, whose family of monsters comes with it; a monster's spell is otherwise
/// shown in its own land. Spells take <c>--kindly</c>.
/// </summary>
public sealed class EffectWing : Wing
{
    /// <summary>Seconds of the rehearsal: there is room before it for the longest cast.</summary>
    const float Opening = 4.5f, Landing = Opening + 0.5f, Tapping = Landing + 1, Round = 6;
    static readonly (int, int) Tile = (400, 400);

    public override IEnumerable<Exhibit> Exhibits =>
    [
        .. Rehearsal.Spells.Select(spell => new Exhibit($"spell-{spell.name}", arguments => ShowSpell(arguments, spell))
        {
            Seconds = 0.63f, Size = Tile,
        }),
        .. from common in typeof(CommonEffects).GetFields()
           select new Exhibit($"effect-{common.Name}".ToLowerInvariant(),
               arguments => ShowEffect(arguments, (Effect)common.GetValue(null)!)) { Seconds = 0.25f, Size = Tile },
        new("crowded-spells", arguments => ShowCrowd(arguments, withEffects: true)) { Seconds = 3, Aim = new FrameAim(21) },
        new("crowded-spells-bare", arguments => ShowCrowd(arguments, withEffects: false)) { Seconds = 3 },
    ];

    static void ShowSpell(Arguments arguments, NewSpellScriptable spell)
    {
        var land = Monsters.All.FirstOrDefault(foe => Knows(foe, spell))?.Kind.Family ?? Element.Jungle;
        var rehearsal = Rehearsal.Begin([.. SetStage(arguments, land).OrderBy(foe => !Knows(foe, spell)).Take(3)]);
        Studio.Camera(new(0, 5.2f, -13), new(0, 1.7f, -1.7f), 36);
        bool flies = Find.First<VFXManager>()!.GetSpellVFXScriptable(spell.spellID)?.vfxBehaviours.Any(
            entry => entry.behaviour == VFXBehaviour.Behaviour.Projectile) == true;
        float lead = (spell.GenerateSpellData().GetCastDurationAtRank(0) + (flies ? spell.projectileTravelDuration : 0)) / 1000f;
        From(Landing - lead - Stepping.FrameSeconds * 2, () => rehearsal.Cast(spell, arguments.Has("kindly")));
        From(Tapping, rehearsal.TapEveryMarker);
        SkipTo(Opening);
    }

    static void ShowEffect(Arguments arguments, Effect effect)
    {
        var rehearsal = Rehearsal.Begin([SetStage(arguments)[0]]);
        Studio.Camera(new(3, 4.2f, -6), new(-0.2f, 0.9f, -0.6f), 36);
        From(Opening, () => VFXPool.Take(effect).Around(rehearsal.FirstMonster)
            .Play(VFXManager.CharacterFeetPosition(rehearsal.FirstMonster), Round / 2));
        SkipTo(Opening);
    }

    /// <summary>Worse than any raid: nine characters, of all roles, who begin their next spell the moment that the last is done.</summary>
    static void ShowCrowd(Arguments arguments, bool withEffects)
    {
        var family = SetStage(arguments).DistinctBy(foe => foe.Kind.Role).ToArray();
        Foe[] foes = [family[0], .. family];
        var rehearsal = Rehearsal.Begin(foes, lively: true);
        Studio.Camera(new(0, 8, -13.5f), new(0, 0.5f, -1)).Near = 4.5f;
        if (!withEffects) Find.First<VFXManager>()!.Enabled = false;
        var book = Authored.Game.SpellBook;
        var turn = 0;
        NewSpellScriptable[][] repertoires =
            [book.knightSpells, book.wizardSpells, book.cookSpells,
                .. foes.Select(foe => foe.Kind.Tricks.Select(trick => trick.Spell).ToArray())];
        SkipTo(1);
        Studio.Every(0.2f, () =>
        {
            foreach (var (character, spells) in rehearsal.Characters.Zip(repertoires))
                if (!character.IsCastingSpell()) rehearsal.Cast(spells[turn++ % spells.Length], caster: character);
        });
        SkipTo(Opening);
    }

    /// <summary>Gives the monsters that live in the arena.</summary>
    static Foe[] SetStage(Arguments arguments, Element land = Element.Jungle)
    {
        var arena = arguments.Text("arena") is { } name
            ? Arena.Named(name) ?? throw new UsageException("There is no such arena.")
            : Arena.All.First(arena => LiesIn(arena, land));
        Studio.Set(arguments, arena);
        return [.. Monsters.All.Where(foe => !foe.Kind.IsElite && LiesIn(arena, foe.Kind.Family))];
    }

    static bool LiesIn(Arena arena, Element land) => arena.Name.StartsWith($"{land}", StringComparison.OrdinalIgnoreCase);

    static bool Knows(Foe foe, NewSpellScriptable spell) => foe.Kind.Tricks.Any(trick => trick.Spell == spell);

    /// <summary>Then, and again every round.</summary>
    static void From(float time, Action act) => Studio.EachFrame(() =>
    {
        if (Time.Now < time) return;
        time += Round;
        act();
    });

    static void SkipTo(float time)
    {
        while (Time.Now < time) Stepping.Skip();
    }
}
