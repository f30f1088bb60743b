using BV.CharacterCusto;
using BV.UI;
using KYR;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The hero's looks, his careers and his pantry.</summary>
public sealed class LooksWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        Look("look", _ => { }),
        Look("look-changed", view => view.SetHairStyle(4)),
        Look("look-body", view => view.SetEditFrame(0)),
        Look("look-eyes", view => view.SetEditFrame(1)),
        Look("look-face", view => view.SetEditFrame(2)),
        Look("look-beard", view => view.SetEditFrame(4)),
        Look("look-gear", view => view.SetEditFrame(5)),
        Look("look-heroine", view => view.SetGender(CharacterBodyGender.Female)),
    ];

    static Exhibit Look(string name, Action<CharacterCreation> then) => MenuWing.Menu(name, NamedPlayer.Rich, () =>
    {
        BVCharacterController.Instance.SetCharacterCustoWithoutSaving(new()
        {
            HairStyleID = 2, FacialHairStyleID = 1, SkinColor = 3, HairColor = 10, EyesColor = 2,
        });
        PopupManager.PopWindow<Popup_CharacterCustomization>();
        then(Find.First<CharacterCreation>()!);
    });
}
