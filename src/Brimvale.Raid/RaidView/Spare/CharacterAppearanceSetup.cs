using BV.CharacterCusto;

namespace BV;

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
