namespace Brimvale.Engine.Rendering;

public enum Shading
{
    /// <summary>Lit for each pixel, with rim light and gloss; the only one that follows bones and takes dyes and emission.</summary>
    Figure,
    /// <summary>Lit at the vertices, with shadows and brush strokes.</summary>
    Scenery,
    /// <summary>Scenery whose brush share blends from the lighting's earth to the vertices' colour.</summary>
    Ground,
    /// <summary>Seen from both sides and takes no shadow: the cheapest.</summary>
    Foliage,
    /// <summary>Unlit; a pattern of the vertices' colour and their lamplight drifts over it, as fast as their brush share says.</summary>
    Liquid,
}

/// <summary>How a mesh is drawn. Shared; what differs from one renderer to the next is in its <see cref="MaterialOverrides"/>.</summary>
public sealed record Material(Shading Shading, bool CastsShadow = false, bool Outlined = false)
{
    public static readonly Material Figure = new(Shading.Figure, CastsShadow: true, Outlined: true);
    public static readonly Material Scenery = new(Shading.Scenery, CastsShadow: true);
    /// <summary>Scenery that is too flat or too far away to throw a shadow on the fight.</summary>
    public static readonly Material Backdrop = new(Shading.Scenery);
    public static readonly Material Ground = new(Shading.Ground);
    public static readonly Material Foliage = new(Shading.Foliage);
    public static readonly Material Liquid = new(Shading.Liquid);
}

public sealed class MaterialOverrides
{
    /// <summary>Light that the figure gives off; alpha is its strength.</summary>
    public Color Emission { get; set; } = Color.Clear;
    public Color SkinColor { get; set; } = Color.White;
    public Color HairColor { get; set; } = Color.White;
    public Color EyesColor { get; set; } = Color.White;
    public float Opacity { get; set; } = 1;

    /// <summary>A line round the whole figure, which effects do not cover; alpha is its strength.</summary>
    public Color Contour { get; set; } = Color.Clear;

    /// <summary>Effects only tinge the figure, and its contour is cut by nothing but figures that stand before it.</summary>
    public bool StandsOut { get; set; }
}
