using BV.CharacterCusto;

namespace BV.UI;

/// <summary>A hero in a scene of the menu. He is made anew only for another gender.</summary>
public sealed partial class StagedHero(SceneNode place, float yaw)
{
    CharacterBodyGender gender;

    /// <summary>Null until he has been dressed.</summary>
    public CharacterAppearance? Appearance { get; private set; }

    /// <returns>Ends when the workers have made all that he needs.</returns>
    public Task Dress(CareerType career, CharacterBodyCusto body, EquipmentAppearanceSet worn)
    {
        var appearance = BodyOf(body.GetGender());
        appearance.ApplyCustomization(body, worn, career);
        appearance.GetCharacterExpressionBehaviour()
            .SetFacialExpression(FacialExpressionScriptable.Named("happy"), smoothtransition: false);
        return CharacterTemplates.Preload(career, body, worn);
    }

    /// <summary>As the player's own hero is, in what that career wears. Nothing happens before his looks are loaded.</summary>
    public Task DressAsPlayer(CareerType career) => BVCharacterController.Instance.GetCharacterCusto() is { } body
        ? Dress(career, body, EquipmentAppearanceSet.FromData(
            BVCharacterController.Instance.EquipmentController.GetEquipmentAppearanceSetOfCareer(career), body.GetGender()))
        : Task.CompletedTask;

    CharacterAppearance BodyOf(CharacterBodyGender wanted)
    {
        if (Appearance is not null && gender == wanted) return Appearance;
        Appearance?.Node.Destroy();
        gender = wanted;
        var view = Templates.Instantiate(() => CharacterTemplates.Hero(female: gender == CharacterBodyGender.Female), place);
        view.Place.LocalRotation = Rotations.Euler(0, yaw, 0);
        return Appearance = view.Node.Get<CharacterAppearance>()!;
    }
}
