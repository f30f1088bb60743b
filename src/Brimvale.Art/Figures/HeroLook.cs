using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures;

/// <summary>A hero in one whole set, for portraits, the start picture and wherever no player has chosen a look.</summary>
/// <param name="Hair">-1: none; so too <paramref name="Beard"/>.</param>
public sealed record HeroLook(
    string Career, bool Female, string Set, int Hair, int Beard, Vector3 SkinColor, Vector3 HairColor, Vector3 EyeColor)
{
    /// <summary>The places at which the set is worn.</summary>
    public IReadOnlyList<string> Worn { get; init; } = HeroShelf.Places;

    public static HeroLook Default(string career) => career switch
    {
        "knight" => new(career, false, "knight-squire", 0, -1, HeroColors.Skin[1], HeroColors.Hair[2], HeroColors.Eyes[1]),
        "wizard" => new(career, false, "wizard-apprentice", 6, 1, HeroColors.Skin[4], HeroColors.Hair[0], HeroColors.Eyes[6]),
        "cook" => new(career, true, "cook-kitchen", 7, -1, HeroColors.Skin[2], HeroColors.Hair[10], HeroColors.Eyes[2]),
        _ => throw new ArgumentException($"There is no career named '{career}'.", nameof(career)),
    };

    public FigureKind Kind => HeroShelf.Kind(Career, Female);

    /// <summary>Puts all parts on a bare figure of <see cref="Kind"/> and gives it one of the <see cref="Expressions"/>.</summary>
    public Figure Dress(Figure figure, string expression = "neutral")
    {
        foreach (var model in Models())
        {
            var part = figure.AddPart(model);
            part.Overrides.SkinColor = Dye(SkinColor);
            part.Overrides.HairColor = Dye(HairColor);
            part.Overrides.EyesColor = Dye(EyeColor);
            if (!model.Full.HasShapes) continue;
            foreach (var (shape, weight) in Expressions.Named[expression].Index()) part.SetShapeWeight(shape, weight);
        }
        return figure;

        static KYR.Core.Color Dye(Vector3 color) => new(color.X, color.Y, color.Z);
    }

    public IEnumerable<Model> Models()
    {
        yield return HeroShelf.Head(Female);
        yield return HeroShelf.Eye(Female, left: true);
        yield return HeroShelf.Eye(Female, left: false);
        if (Hair >= 0)
            yield return HeroShelf.Hair(Female, Worn.Contains("head") && HeroShelf.HidesHair($"{Set}-head", Female, Hair) ? 0 : Hair);
        if (Beard >= 0) yield return HeroShelf.Beard(Beard);
        foreach (string place in Worn) yield return HeroShelf.Piece($"{Set}-{place}");
    }
}

/// <summary>The dyes that a player chooses from, in the order of their stored values.</summary>
public static class HeroColors
{
    public static IReadOnlyList<Vector3> Skin { get; } = Of(0xFCDCCC, 0xFDD0B0, 0xFBC59A, 0xF2CB8C, 0xD99E6C, 0xB87C54, 0x8E5E44);

    public static IReadOnlyList<Vector3> Hair { get; }
        = Of(0xF6F6FF, 0xA6AAB8, 0xFFCB52, 0xA4622E, 0x653C28, 0x38324A, 0x5CC04A, 0x34CCC4, 0x4478F0, 0xFF86BE, 0xDC4A24);

    public static IReadOnlyList<Vector3> Eyes { get; } = Of(0x4A4458, 0x3FA7F8, 0x3FC468, 0xA8642C, 0xF4C430, 0xE83C3C, 0x9A66FF, 0xFF7CC0);

    static Vector3[] Of(params int[] colors) => Array.ConvertAll(colors, Palette.Hex);
}
