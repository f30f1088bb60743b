using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>How one piece of equipment looks on a hero.</summary>
public sealed class EquipmentAppearanceScriptable(EquipmentType equipmentType, ModelAsset mesh)
{
    public EquipmentType equipmentType { get; } = equipmentType;
    public ModelAsset mesh { get; } = mesh;
    public Material material { get; init; } = Material.Figure;
    /// <summary>Of head gear: the styles that would poke through it.</summary>
    public HairStyleScriptable[] incompatibleHairStyles { get; init; } = [];

    public bool IsCompatibleWithHairStyle(HairStyleScriptable hairStyleScriptable) =>
        equipmentType != EquipmentType.HeadGear || !incompatibleHairStyles.Contains(hairStyleScriptable);
}

public sealed class HairStyleScriptable(ModelAsset hairStyleMesh)
{
    public string hairStyleName { get; init; } = "HairStyle";
    public ModelAsset hairStyleMesh { get; } = hairStyleMesh;
    public Material hairStyleMaterial { get; init; } = Material.Figure;
}

/// <summary>A style's identifier is its index here.</summary>
public sealed partial record HairStylesList(params HairStyleScriptable[] hairStyleScriptables)
{
    public int Count => hairStyleScriptables.Length;

    public HairStyleScriptable GetHairStyleScriptable(int index) => hairStyleScriptables[index];
}

/// <summary>Something that a hand holds for the length of a gesture.</summary>
public sealed record CharacterPropScriptable(ModelAsset mesh, Material material);
