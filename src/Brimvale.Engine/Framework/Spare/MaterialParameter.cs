/*
 * Carries one named float, colour, int or keyword between rendering state and a blend. The
 * constructors read it from a material or from overrides, Zero and Add accumulate weighted shares,
 * and the two SetMaterial methods write the result back. Ints and keywords belong to materials,
 * floats and colours to overrides. The name must be one of the constants below for a read or write
 * to reach a real property.
 */
using Brimvale.Engine.Rendering;

namespace KYR;

/// <summary>A named value that can be read from a material or a renderer's overrides, blended with others, and written back.</summary>
public record struct MaterialParameter(string name, MaterialParameter.EPameterType parameterType)
{
    public enum EPameterType { Float, Color, Int, Keyword }

    const string Emission = "_EmissionColor", Skin = "_SkinColor", Hair = "_HairColor", Opacity = "_GlobalAlpha",
        Shade = "_Shading", Shadow = "_CastsShadow", Outline = "_Outlined";

    /// <summary>
    /// parameterType decides which of these four counts; the others keep their defaults.
    /// </summary>
    public float floatValue;
    public Color colorValue;
    public int intValue;
    public bool keywordValue;

    /// <summary>The same parameter, as <paramref name="block"/> has it.</summary>
    public MaterialParameter(MaterialParameter other, MaterialOverrides block) : this(other.name, other.parameterType)
    {
        // IsFloat throws for ints and keywords. An unknown name reads as 0 or the default colour.
        if (IsFloat()) floatValue = name == Opacity ? block.Opacity : 0;
        else colorValue = name switch { Emission => block.Emission, Skin => block.SkinColor, Hair => block.HairColor, _ => default };
    }

    /// <summary>The same parameter, as <paramref name="material"/> has it.</summary>
    public MaterialParameter(MaterialParameter other, Material material) : this(other.name, other.parameterType)
    {
        // Reads by name without looking at parameterType, and leaves floats and colours at their
        // defaults.
        intValue = name == Shade ? (int)material.Shading : 0;
        keywordValue = name switch { Shadow => material.CastsShadow, Outline => material.Outlined, _ => false };
    }

    /// <summary>Materials are shared, so this gives another. Floats and colours are a matter of the overrides.</summary>
    public readonly Material SetMaterial(Material material) => (parameterType, name) switch
    {
        (EPameterType.Int, Shade) => material with { Shading = (Shading)intValue },
        (EPameterType.Keyword, Shadow) => material with { CastsShadow = keywordValue },
        (EPameterType.Keyword, Outline) => material with { Outlined = keywordValue },
        _ => material,
    };

    public readonly string GetMaterialStatus(Material material) => $"{name} = {new MaterialParameter(this, material).ValueText()}";

    /// <summary>
    /// Changes the block in place. IsFloat throws for ints and keywords before anything is written,
    /// and a name that does not fit the kind, such as a colour called _GlobalAlpha, matches no case
    /// and is ignored.
    /// </summary>
    public readonly void SetMaterial(MaterialOverrides block)
    {
        switch (IsFloat(), name)
        {
            case (true, Opacity): block.Opacity = floatValue; break;
            case (false, Emission): block.Emission = colorValue; break;
            case (false, Skin): block.SkinColor = colorValue; break;
            case (false, Hair): block.HairColor = colorValue; break;
        }
    }

    public readonly string GetMaterialPropertyBlockStatus(MaterialOverrides block) =>
        $"{name} = {new MaterialParameter(this, block).ValueText()}";

    /// <summary>
    /// Clears the values of this very variable but keeps name and type, then returns a copy. A
    /// weighted sum starts from here, because Add builds on what is already held.
    /// </summary>
    public MaterialParameter Zero() => this = new MaterialParameter(name, parameterType);

    /// <summary>Adds the share <paramref name="f"/> of another; a keyword follows the other beyond a half.</summary>
    public void Add(MaterialParameter p1, float f)
    {
        // The type of this parameter, not that of p1, picks the field to blend, so both should be
        // of the same type.
        var own = colorValue;
        var other = p1.colorValue;
        switch (parameterType)
        {
            case EPameterType.Float: floatValue += p1.floatValue * f; break;
            case EPameterType.Color:
                colorValue = new(own.r + other.r * f, own.g + other.g * f, own.b + other.b * f, own.a + other.a * f);
                break;
            // Each share is cut toward zero before it is added: 3 at 0.5 adds 1, so two such
            // shares make 2, not 3.
            case EPameterType.Int: intValue += (int)(p1.intValue * f); break;
            // At exactly 0.5 the present value stays. No sum is kept, so the outcome depends on
            // the order of the calls.
            case EPameterType.Keyword: keywordValue = f > 0.5f ? p1.keywordValue : keywordValue; break;
            default: throw Unsupported(parameterType);
        }
    }

    public override readonly string ToString() => $"{parameterType} {name} = {ValueText()}";

    readonly string ValueText() => parameterType switch
    {
        EPameterType.Float => $"{floatValue:0.00}",
        EPameterType.Color => $"{colorValue}",
        EPameterType.Int => $"{intValue}",
        EPameterType.Keyword => $"{keywordValue}",
        _ => throw Unsupported(parameterType),
    };

    /// <summary>Overrides hold only floats and colours.</summary>
    readonly bool IsFloat() =>
        parameterType is EPameterType.Float or EPameterType.Color ? parameterType == EPameterType.Float : throw Unsupported(parameterType);

    static ArgumentOutOfRangeException Unsupported(EPameterType type) => new(nameof(type), type, null);
}
