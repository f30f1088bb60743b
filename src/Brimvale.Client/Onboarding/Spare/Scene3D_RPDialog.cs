using Brimvale.Art.Dioramas;
using BV.CharacterCusto;
using BV.UI;

namespace Brimvale.Client.Onboarding;

/// <summary>The small world behind a dialogue: somebody who speaks, and the camera that his eyes are on.</summary>
public sealed class Scene3D_RPDialog : Component
{
    /// <summary>In degrees, for each step of orientation.</summary>
    const float Turn = 20;

    readonly Diorama studio;
    readonly StagedHero character;

    Scene3D_RPDialog(Diorama studio)
    {
        this.studio = studio;
        character = new(studio.Stage, yaw: 180);
    }

    public CharacterAppearanceSetup? characterSetup { get; private set; }
    public CharacterAppearance? currentCharacter => character.Appearance;
    public bool genderMale => characterSetup?.gender == CharacterBodyGender.Male;

    CharacterExpressionBehaviour? Face => currentCharacter?.GetCharacterExpressionBehaviour();

    public static Scene3D_RPDialog Create(Node parent)
    {
        var studio = new Diorama(new(0, 1.14f, 0), 1.5f, pitch: 3);
        return parent.Add(studio.Stage).Attach(new Scene3D_RPDialog(studio));
    }

    /// <summary>What its camera sees.</summary>
    public CameraView View() => studio.Inked();

    public void SetupCharacter(CharacterAppearanceSetup characterSetup) => character.Dress(this.characterSetup = characterSetup);

    public void SetCharacterOrientation(int orientation) =>
        studio.CameraAnchor.LocalRotation = Rotations.Euler(0, orientation * Turn, 0);

    public void SetCharacterEyesFocusOnCamera() => Face?.SetEyesFocus((SceneNode)studio.CameraAnchor.Children[0]);
    public void SetCharacterSpeaking(bool isSpeaking) => Face?.SetSpeaking(isSpeaking);

    public void SetCharacterFacialExpression(FacialExpressionScriptable? facialExpression) =>
        Face?.SetFacialExpression(facialExpression, smoothtransition: true);

    public FacialExpressionScriptable? GetCharacterFacialExpression() => Face?.GetCurrentFacialExpression();
}
