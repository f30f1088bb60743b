using BVModels;
using Color = KYR.Core.Color;

namespace Brimvale.Content.Authoring;

public sealed record ColorScriptable(string colorName, Color color);

public sealed class ColorPaletteScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int colorPaletteID { get => Identifier; init => Identifier = value; }
    public string colorPaletteName { get; init; } = name;
    public required ColorScriptable[] colors { get; init; }

    public override object GenerateDataObject()
    {
        if (colors.Length == 0) Report($"Color Palette {name} does not define any Color!", "list at least one.");
        HashSet<string> used = [];
        return new ColorPalette
        {
            colorPaletteID = colorPaletteID,
            colorPaletteName = colorPaletteName,
            colors = [.. colors.Select(entry => used.Add(entry.colorName) ? Convert(entry) : Repeated(entry))],
        };
    }

    public string DisplayInfosMethod()
    {
        if (colorPaletteName.Length == 0) return WarningMarker + "Color Palette MUST have a unique name!";
        if (colors.Length == 0) return WarningMarker + "Color Palette does not define any Color!";
        HashSet<string> used = [];
        return colors.FirstOrDefault(entry => !used.Add(entry.colorName)) is { } repeated
            ? $"{WarningMarker}Color name <b>'{repeated.colorName}'</b> has already been used in this Color Palette. Use a different name!"
            : "Fancy!";
    }

    static ColorPalette.Color Convert(ColorScriptable entry) =>
        ColorPalette.Color.FromFloatValues(entry.colorName, entry.color.r, entry.color.g, entry.color.b, entry.color.a);

    ColorPalette.Color Repeated(ColorScriptable entry)
    {
        Report($"Color name '{entry.colorName}' has already been used in '{name}' Color Palette. Color names must be unique "
            + $"within a Color Palette!",
            "rename one of the two.");
        return default;
    }
}
