using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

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
public sealed record HairStylesList(params HairStyleScriptable[] hairStyleScriptables)
{
    public int Count => hairStyleScriptables.Length;
    public int Length => Count;

    public HairStyleScriptable GetHairStyleScriptable(int index) => hairStyleScriptables[index];
}

/// <summary>Something that a hand holds for the length of a gesture.</summary>
public sealed record CharacterPropScriptable(ModelAsset mesh, Material material);

/// <summary>A whole look without a career, for people who only talk.</summary>
public sealed record CharacterAppearanceSetup
{
    public CharacterBodyGender gender { get; init; } = CharacterBodyGender.Male;
    public EyesColors eyesColor { get; init; } = EyesColors.Green;
    public AllSkinColors skinColor { get; init; } = AllSkinColors.Beige;
    public AllHairColors hairColor { get; init; } = AllHairColors.Brown;
    public int hairStyleID { get; init; }
    public int facialHairStyleID { get; init; } = CharacterBodyCusto.Bare;
    public EquipmentAppearanceScriptable? bottomEquipment { get; init; }
    public EquipmentAppearanceScriptable? topEquipment { get; init; }
    public EquipmentAppearanceScriptable? handsEquipment { get; init; }
    public FacialExpressionScriptable? facialExpression { get; init; }
}
