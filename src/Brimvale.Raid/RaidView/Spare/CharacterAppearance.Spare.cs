using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace BV;

public partial class CharacterAppearance
{
    MeshRenderer[] Slots =>
    [
        headGearMeshRenderer, bodyChestMeshRenderer, bodyGlovesMeshRenderer, bodyGreavesMeshRenderer,
        propRightHandMeshRenderer, propLeftHandMeshRenderer, backpackMeshRenderer,
    ];

    public void SetHeadGear(EquipmentAppearanceScriptable? equipment) => Wear(headGearMeshRenderer, equipment);
    public void SetBodyTop(EquipmentAppearanceScriptable? equipment) => Wear(bodyChestMeshRenderer, equipment);
    public void SetBodyHands(EquipmentAppearanceScriptable? equipment) => Wear(bodyGlovesMeshRenderer, equipment);
    public void SetBodyBottom(EquipmentAppearanceScriptable? equipment) => Wear(bodyGreavesMeshRenderer, equipment);
    public void SetRightHandWeapon(EquipmentAppearanceScriptable? equipment) => Wear(propRightHandMeshRenderer, equipment);
    public void SetBackpackAccessory(EquipmentAppearanceScriptable? equipment) => Wear(backpackMeshRenderer, equipment);
    public void SetLeftHandAccessory(EquipmentAppearanceScriptable? equipment) => Wear(propLeftHandMeshRenderer, equipment);

    public void ShowBodyTop(bool show) => bodyChestMeshRenderer.Enabled = show;
    public void ShowBodyHands(bool show) => bodyGlovesMeshRenderer.Enabled = show;
    public void ShowBodyBottom(bool show) => bodyGreavesMeshRenderer.Enabled = show;
    public void ShowRightHandWeapon(bool show) => propRightHandMeshRenderer.Enabled = show;
    public void ShowBackpackAccessory(bool show) => backpackMeshRenderer.Enabled = show;
    public void ShowLeftHandAccessory(bool show) => propLeftHandMeshRenderer.Enabled = show;

    public void SetLeftHandPropFromIndex(int index) => SetLeftHandProp(ArchetypeParameters.characterProps.ElementAtOrDefault(index));
    public void SetLeftHandProp(CharacterPropScriptable? prop) => Hold(propLeftHandMeshRenderer, prop);

    public void ResetLeftHandToCurrentAccessory() =>
        WearOrHide(propLeftHandMeshRenderer, currentCareerType == CareerType.Cook
            ? null
            : currentEquipmentAppearanceSet?.accessoryEquipment);

    /// <summary>Career, head gear, weapon and accessory stay as they are.</summary>
    public void SetupCharacter(CharacterAppearanceSetup setup)
    {
        // The figure's build follows the gender.
        currentCusto.Gender = (byte)setup.gender;
        SetCareerType(currentCareerType);
        SetBody(setup.eyesColor, setup.skinColor, setup.hairColor, setup.hairStyleID, hideHeadGear: false, setup.facialHairStyleID);
        WearOrHide(bodyGreavesMeshRenderer, setup.bottomEquipment);
        WearOrHide(bodyChestMeshRenderer, setup.topEquipment);
        WearOrHide(bodyGlovesMeshRenderer, setup.handsEquipment);
        characterExpressionBehaviour.SetGender(setup.gender);
        if (setup.facialExpression is not null)
            characterExpressionBehaviour.SetFacialExpression(setup.facialExpression, smoothtransition: false);
    }

    public void ResetCharacterSetup()
    {
        SetBody(EyesColors.Green, AllSkinColors.Beige, AllHairColors.Brown, 0, hideHeadGear: false, CharacterBodyCusto.Bare);
        foreach (var slot in Slots) slot.Enabled = false;
        characterExpressionBehaviour.ResetFacialExpression();
    }
}
