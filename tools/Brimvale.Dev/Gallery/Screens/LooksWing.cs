using Brimvale.Art.Dioramas;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;
using BV.UI;
using KYR;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The hero's looks, his careers and his pantry.</summary>
public sealed class LooksWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        .. BVModels.Career.AllTypes.Select(Mixed),
        MenuWing.Menu("home-mixed", NamedPlayer.Armed),
        Career("career", _ => { }),
        Career("career-equipment", page => page.ExpandPanels(0)),
        Career("career-spells", page => page.ExpandPanels(1)),
        .. BVModels.Career.AllTypes.Select(career => MenuWing.Menu($"career-switch-{career}".ToLowerInvariant(), NamedPlayer.Armed, () =>
        {
            Popup_SwitchJob.Show();
            Find.First<Popup_SwitchJob>()!.Fill(career);
        })),
        Pantry("craft", _ => { }),
        Pantry("craft-potions", page => page.GoToPotionsPanel()),
        Resource("resource", _ => { }),
        Resource("resource-all", popup => popup.OnSellPlusButtonValueChanged(1e6f)),
        Resource("resource-none", popup => popup.OnSellMinusButtonValueChanged(1e6f)),
        Resource("resource-selling", popup => popup.OnSellButtonClicked()) with { Seconds = 0.45f },
        Resource("resource-most", popup =>
        {
            BVCharacterController.Hero.Inventory.Resources.ForEach(held => held.amount = int.MaxValue);
            SingletonBVAPI.Events.resourceInventoryChanged.Invoke();
            popup.OnSellInputFieldSet("9999999999");
        }),
        Pantry("potion", _ => PopupManager.PopWindow<Popup_Potion>()!.Fill(BVCharacterController.Hero.ActiveCareer!.ItemsDeck[0])),
        Look("look", _ => { }),
        Look("look-changed", view => view.SetHairStyle(4)),
        Look("look-body", view => view.SetEditFrame(0)),
        Look("look-eyes", view => view.SetEditFrame(1)),
        Look("look-face", view => view.SetEditFrame(2)),
        Look("look-beard", view => view.SetEditFrame(4)),
        Look("look-gear", view => view.SetEditFrame(5)),
        Look("look-heroine", view => view.SetGender(CharacterBodyGender.Female)),
    ];

    /// <summary>Every piece from any set, as AI team-mates wear them. <c>--seed</c> draws others, <c>--yaw</c> turns them.</summary>
    static Exhibit Mixed(CareerType career) => new($"figures-mixed-{career}".ToLowerInvariant(), arguments =>
    {
        const int Rows = 3, Columns = 7;
        const float Across = 1.7f, Up = 2.35f, Lens = 6;
        LocalRaids.BuildGame(Packaged.Tables);
        LoadingScreen.Instance!.ShowInstantly(false);
        Lighting.Current = Diorama.Dusk;
        for (var i = 0; i < Rows * Columns; i++)
        {
            var recruit = new Recruiter(Packaged.Tables.Parameters, Packaged.Tables.Catalogue, (arguments.Number("seed") ?? 1) * 100 + i)
                .Recruit(career, level: 1);
            var (row, column) = Math.DivRem(i, Columns);
            var place = new SceneNode { Position = new((column - (Columns - 1) / 2f) * Across, (Rows - 1 - row) * Up, 0) };
            new StagedHero(place, arguments.Number("yaw") ?? 168).Dress(
                career, recruit.characterBodyCusto!,
                EquipmentAppearanceSet.FromData(recruit.equipmentAppearanceSetData, recruit.characterBodyCusto!.GetGender()));
        }
        var middle = new Vector3(0, Rows * Up / 2 - 0.1f, 0);
        Studio.Camera(middle - new Vector3(0, 0, Rows * Up / 2 / MathF.Tan(float.DegreesToRadians(Lens / 2))), middle, Lens).Near = 30;
    })
    { Size = (1700, 1000) };

    static Exhibit Career(string name, Action<Page_Job> then) => MenuWing.Menu(name, NamedPlayer.Armed, () =>
    {
        PagesLayout.Instance!.GoToPage("Page_Job");
        then(PagesLayout.Instance.GetPageOfType<Page_Job>()!);
    });

    static Exhibit Pantry(string name, Action<Page_Craft> then) => MenuWing.Menu(name, NamedPlayer.Rich, () =>
    {
        PagesLayout.Instance!.GoToPage("Page_Craft");
        then(PagesLayout.Instance.GetPageOfType<Page_Craft>()!);
    });

    static Exhibit Resource(string name, Action<Popup_Resource> then) => Pantry(name, _ =>
    {
        SingletonBVAPI.Events.inspectResourceRequest.Invoke(BVCharacterController.Hero.Inventory.Resources[1]);
        then(Find.First<Popup_Resource>()!);
    });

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
