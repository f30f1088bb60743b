namespace BV;

// From the game's values to the engine's, and back.
public static partial class BVViewExtensions
{
    /// <summary>Clear for one with a component outside 0 to 255.</summary>
    public static Color ToEngineColor(this BVModels.ColorPalette.Color color) =>
        color is { r: >= 0 and <= 255, g: >= 0 and <= 255, b: >= 0 and <= 255, a: >= 0 and <= 255 }
            ? new(color.r / 255f, color.g / 255f, color.b / 255f, color.a / 255f)
            : Color.Clear;
}
