/*
 * Checks a palette and returns its first problem as text.
 */
namespace Brimvale.Content.Authoring;

public sealed partial class ColorPaletteScriptable
{
    public string DisplayInfosMethod()
    {
        if (colorPaletteName.Length == 0) return WarningMarker + "Color Palette MUST have a unique name!";
        if (colors.Length == 0) return WarningMarker + "Color Palette does not define any Color!";
        HashSet<string> used = [];
        // Add returns false for a name already in the set, so this finds the second entry of a
        // repeated name.
        return colors.FirstOrDefault(entry => !used.Add(entry.colorName)) is { } repeated
            ? $"{WarningMarker}Color name <b>'{repeated.colorName}'</b> has already been used in this Color Palette. Use a different name!"
            : "Fancy!";
    }
}
