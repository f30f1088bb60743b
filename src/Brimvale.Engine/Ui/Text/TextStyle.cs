using SkiaSharp;

namespace Brimvale.Engine.Ui;

public enum Align
{
    Left,
    Center,
    Right,

    /// <summary>Where reading begins: left, but right for Hebrew or Arabic.</summary>
    Start,
}

/// <summary>A typeface in its two weights.</summary>
/// <param name="Fallbacks">Asked in order for the characters that it lacks; after them, the fonts of the system.</param>
public sealed record Font(SKTypeface Regular, SKTypeface Bold, SKTypeface[] Fallbacks);

/// <summary>How a text looks. Sizes in units.</summary>
public sealed record TextStyle(Font Font, float Size, Color Color)
{
    public bool Bold { get; init; } = true;
    public bool Italic { get; init; }

    /// <summary>Width of the line around the letters; 0: none.</summary>
    public float Outline { get; init; }
    public Color OutlineColor { get; init; } = Color.Black;

    /// <summary>How far the outline reaches further down, as if the letters had a thickness.</summary>
    public float Drop { get; init; }

    /// <summary>The colour that the letters turn to at their foot, for large titles.</summary>
    public Color? Foot { get; init; }
    public float LineHeight { get; init; } = 1;

    /// <summary>What a tag's colour means here, where a name would otherwise give a colour that cannot be read on this ground.</summary>
    public IReadOnlyDictionary<string, Color>? NamedColors { get; init; }

    public TextStyle Sized(float size) => this with { Size = size, Outline = Outline * size / Size, Drop = Drop * size / Size };

    public TextStyle Colored(Color color) => this with { Color = color, Foot = null };
}
