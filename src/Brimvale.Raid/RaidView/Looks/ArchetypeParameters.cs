using Brimvale.Art.Figures;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace BV;

/// <summary>What all heroes share: the dyes, each career's way of moving, and the things that hands hold.</summary>
public static class ArchetypeParameters
{
    static readonly Dictionary<FigureKind, AnimatorOverrideController> Controllers = new(ReferenceEqualityComparer.Instance);

    public static IReadOnlyList<CharacterPropScriptable> characterProps { get; } =
        [.. HeroShelf.PropNames.Select(name => new CharacterPropScriptable(new(() => HeroShelf.Prop(name)), Material.Figure))];

    /// <summary>The eyes' dyes lie in a grid, which the player sees when he chooses one.</summary>
    public static (int Columns, int Rows) eyesGridSize { get; } = (4, 2);

    public static Color ColorOf(AllSkinColors skin) => Pick(HeroColors.Skin, (int)skin, Color.White);
    public static Color ColorOf(AllHairColors hair) => Pick(HeroColors.Hair, (int)hair, Color.White);
    public static Color ColorOf(EyesColors eyes)
    {
        var (column, row) = CellOf(eyes);
        return HeroColors.Eyes[row * eyesGridSize.Columns + column].ToColor();
    }

    /// <summary>An unknown colour has the first cell.</summary>
    static (int Column, int Row) CellOf(EyesColors eyes) =>
        Enum.IsDefined(eyes) ? ((int)eyes % eyesGridSize.Columns, (int)eyes / eyesGridSize.Columns) : (0, 0);

    /// <summary>The name under which the art knows a career; an unknown one passes for a knight.</summary>
    public static string ArtNameOf(CareerType career) =>
        career switch { CareerType.Wizard => "wizard", CareerType.Cook => "cook", _ => "knight" };

    public static FigureKind KindOf(CareerType career, bool female) => HeroShelf.Kind(ArtNameOf(career), female);

    /// <summary>Shared by all models of that career and gender, and so are the spell clips put into it.</summary>
    public static AnimatorOverrideController ControllerOf(FigureKind kind)
    {
        if (Controllers.TryGetValue(kind, out var known)) return known;
        var controller = Controllers[kind] = new(CharacterAnimations.Hero);
        foreach (var (name, clip) in kind.Clips) controller[name] = clip;
        return controller;
    }

    static Color Pick(IReadOnlyList<Vector3> palette, int index, Color otherwise) => index < palette.Count
        ? palette[index].ToColor()
        : otherwise;
}
