using Brimvale.Art.Figures.Monsters;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures;

/// <summary>The monsters and their clips. Everything is made on first use, on any thread, and kept.</summary>
public static class MonsterShelf
{
    /// <summary>There is no list to add a monster to: the class FatGoblin is the figure "fat-goblin".</summary>
    static readonly (string Name, Monster Monster)[] Roster =
    [
        .. typeof(Monster).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Monster))).OrderBy(type => type.Name)
            .Select(type => (InKebabCase(type.Name), (Monster)Activator.CreateInstance(type)!)),
    ];

    static readonly Shelf<Performer> Performers = Shelf.Of("monster", Roster, entry => entry.Name, entry => entry.Monster.Cast(entry.Name));
    static readonly Shelf<FigureKind> Kinds =
        Shelf.Of("monster", Roster, entry => entry.Name, entry => Embody(entry.Name, entry.Monster, elite: false));
    static readonly Shelf<FigureKind> Elites = Shelf.Of("elite", Array.FindAll(Roster, entry => entry.Monster.HasElite),
        entry => entry.Name, entry => Embody(entry.Name, entry.Monster, elite: true));

    public static IReadOnlyList<string> Names => Kinds.Names;
    /// <summary>Those of them that also come as an elite, in other colours and finery.</summary>
    public static IReadOnlyList<string> EliteNames => Elites.Names;

    /// <summary>With its body, which takes a moment to sculpt. <see cref="FaceShape.BlinkL"/> shuts both its eyes.</summary>
    public static FigureKind Kind(string name, bool elite = false) => (elite ? Elites : Kinds)[name];

    /// <summary>Skeleton, sockets and clips, without a body.</summary>
    public static FigureKind Rig(string name) => Performers[name].Kind;

    public static SpellClips Spell(string monster, string spell) => Performers[monster].Repertoire.Spell(spell);

    static string InKebabCase(string type) =>
        string.Concat(type.Select((letter, at) => at > 0 && char.IsUpper(letter) ? $"-{letter}" : $"{letter}")).ToLowerInvariant();

    static FigureKind Embody(string name, Monster monster, bool elite) => Rig(name) with
    {
        Body = Kiln.Fire(Rig(name).Skeleton, s => monster.Sculpt(s, elite, fainted: false),
            faces: new() { [FaceShape.BlinkL] = s => monster.Sculpt(s, elite, fainted: true) }),
    };
}
