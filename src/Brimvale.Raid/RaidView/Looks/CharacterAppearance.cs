using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;

namespace BV;

/// <summary>Dresses a hero's figure. It keeps a copy of the customisation, so callers' records never change.</summary>
public partial class CharacterAppearance(
    Figure figure, Animator characterAnimator, CharacterExpressionBehaviour characterExpressionBehaviour)
    : Component
{
    public required MeshRenderer headMeshRenderer, leftEyeRenderer, rightEyeRenderer, hairMeshRenderer;
    public MeshRenderer? facialHairMeshRenderer;
    /// <summary>Those of this model's gender.</summary>
    public HairStylesList? hairStylesList, facialHairStylesList;

    CharacterBodyCusto currentCusto = new();
    EquipmentAppearanceSet? currentEquipmentAppearanceSet = new();
    CareerType currentCareerType;

    /// <summary>null: none is worn, or it is hidden.</summary>
    EquipmentAppearanceScriptable? WornHeadGear => currentCusto.HideHeadGear ? null : currentEquipmentAppearanceSet?.headGearEquipment;

    public EyesColors GetEyesColor() => (EyesColors)currentCusto.EyesColor;
    public AllSkinColors GetSkinColor() => (AllSkinColors)currentCusto.SkinColor;
    public AllHairColors GetHairColor() => (AllHairColors)currentCusto.HairColor;
    public int GetHairStyleID() => currentCusto.HairStyleID;
    public int GetFacialHairStyleID() => currentCusto.FacialHairStyleID;
    public Animator GetAnimator() => characterAnimator;
    public CharacterExpressionBehaviour GetCharacterExpressionBehaviour() => characterExpressionBehaviour;

    public void ApplyCustomization(
        CharacterBodyCusto? characterBodyCusto, EquipmentAppearanceSet? equipmentAppearanceSet, CareerType careerType)
    {
        if (characterBodyCusto is null)
        {
            EngineLog.Error($"Tried to apply null CharacterBodyCusto on '{Node.Name}'");
            return;
        }
        // The set comes first: which hair shows depends on its head gear.
        currentCusto = characterBodyCusto.CreateCopy();
        currentEquipmentAppearanceSet = equipmentAppearanceSet;
        characterExpressionBehaviour.SetGender(currentCusto.GetGender());
        SetBody(GetEyesColor(), GetSkinColor(), GetHairColor(), GetHairStyleID(), currentCusto.HideHeadGear, GetFacialHairStyleID());
        ApplyEquipmentAppearanceSet(careerType);
    }

    public void SetCareerType(CareerType careerType)
    {
        currentCareerType = careerType;
        figure.Kind = ArchetypeParameters.KindOf(careerType, female: !currentCusto.IsMale());
        var controller = ArchetypeParameters.ControllerOf(figure.Kind);
        characterAnimator.Run(controller);
        Node.Get<CharacterBehaviour>()?.AssignAOC(controller);
    }

    public void SetEyesColor(EyesColors eyesColor)
    {
        currentCusto.EyesColor = (byte)eyesColor;
        leftEyeRenderer.Overrides.EyesColor = rightEyeRenderer.Overrides.EyesColor = ArchetypeParameters.ColorOf(eyesColor);
    }

    public void SetSkinColor(AllSkinColors skinColor)
    {
        currentCusto.SkinColor = (byte)skinColor;
        foreach (var part in Parts) part.Overrides.SkinColor = ArchetypeParameters.ColorOf(skinColor);
    }

    public void SetHairColor(AllHairColors hairColor)
    {
        currentCusto.HairColor = (byte)hairColor;
        foreach (var part in Parts) part.Overrides.HairColor = ArchetypeParameters.ColorOf(hairColor);
    }

    /// <returns>The style that is stored: the nearest that there is.</returns>
    public int SetHairStyle(int hairStyleID)
    {
        if (hairStylesList is null) return currentCusto.HairStyleID;
        currentCusto.HairStyleID = Clamp(hairStyleID, hairStylesList);
        ApplyHairStyle();
        return currentCusto.HairStyleID;
    }

    /// <summary>Changes the hair to fit; the head gear itself is shown by <see cref="ShowHeadGear"/>.</summary>
    public void SetHideHeadGear(bool hideHeadGear)
    {
        currentCusto.HideHeadGear = hideHeadGear;
        ApplyHairStyle();
    }

    public virtual void SetFacialHairStyle(int facialHairStyleID)
    {
        if (facialHairStylesList is null) return;
        currentCusto.FacialHairStyleID = Clamp(facialHairStyleID, facialHairStylesList);
        ApplyFacialHairStyle();
    }

    static int Clamp(int id, HairStylesList styles) => Math.Clamp(id, CharacterBodyCusto.Bare, styles.Count - 1);

    static HairStyleScriptable? StyleOf(int id, HairStylesList styles) => id < 0 || id >= styles.Count
        ? null
        : styles.GetHairStyleScriptable(id);

    static void Grow(MeshRenderer renderer, HairStyleScriptable? style)
    {
        renderer.Enabled = style is not null;
        if (style is not null)
        {
            renderer.Asset = style.hairStyleMesh;
            renderer.Material = style.hairStyleMaterial;
        }
    }

    bool FitsHeadGear(HairStyleScriptable style) => WornHeadGear?.IsCompatibleWithHairStyle(style) != false;

    void SetBody(EyesColors eyes, AllSkinColors skin, AllHairColors hair, int hairStyle, bool hideHeadGear, int facialHairStyle)
    {
        SetEyesColor(eyes);
        SetSkinColor(skin);
        SetHairColor(hair);
        SetHairStyle(hairStyle);
        SetHideHeadGear(hideHeadGear);
        SetFacialHairStyle(facialHairStyle);
    }

    /// <summary>Under head gear that it would poke through, a style gives way to the first; the choice itself is kept.</summary>
    void ApplyHairStyle()
    {
        if (hairStylesList is null) return;
        var style = StyleOf(currentCusto.HairStyleID, hairStylesList);
        Grow(hairMeshRenderer, style is null || FitsHeadGear(style) ? style : hairStylesList.GetHairStyleScriptable(0));
    }

    /// <summary>A beard gives way altogether.</summary>
    void ApplyFacialHairStyle()
    {
        if (facialHairStylesList is null || facialHairMeshRenderer is null) return;
        var style = StyleOf(currentCusto.FacialHairStyleID, facialHairStylesList);
        Grow(facialHairMeshRenderer, style is not null && FitsHeadGear(style) ? style : null);
    }
}
