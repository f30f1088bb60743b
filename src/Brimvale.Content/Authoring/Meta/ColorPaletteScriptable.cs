/*
 * Turns named colours into a ColorPalette record, which equipment refers to by identifier.
 * GenerateDataObject reports an empty palette and repeated names, but gives a record in either
 * case.
 */
using BVModels;
using Color = KYR.Core.Color;

namespace Brimvale.Content.Authoring;

public sealed record ColorScriptable(string colorName, Color color);

public sealed partial class ColorPaletteScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int colorPaletteID { get => Identifier; init => Identifier = value; }
    public string colorPaletteName { get; init; } = name;
    public required ColorScriptable[] colors { get; init; }

    public override object GenerateDataObject()
    {
        if (colors.Length == 0) Report($"Color Palette {name} does not define any Color!", "list at least one.");
        HashSet<string> used = [];
        // Add returns false for a name already seen, so the first of that name is converted and
        // later ones go to Repeated. Case counts: "Red" and "red" are two names.
        return new ColorPalette
        {
            colorPaletteID = colorPaletteID,
            colorPaletteName = colorPaletteName,
            colors = [.. colors.Select(entry => used.Add(entry.colorName) ? Convert(entry) : Repeated(entry))],
        };
    }

    static ColorPalette.Color Convert(ColorScriptable entry) =>
        ColorPalette.Color.FromFloatValues(entry.colorName, entry.color.r, entry.color.g, entry.color.b, entry.color.a);

    ColorPalette.Color Repeated(ColorScriptable entry)
    {
        Report($"Color name '{entry.colorName}' has already been used in '{name}' Color Palette. Color names must be unique "
            + $"within a Color Palette!",
            "rename one of the two.");
        // The default value fills the place, so the colours after it keep their positions: Red,
        // Blue, Red, Green still gives four entries.
        return default;
    }
}
