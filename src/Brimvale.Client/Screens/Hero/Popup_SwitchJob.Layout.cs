using Brimvale.Art.Dioramas;
using Brimvale.Art.Sounds;
using Brimvale.Engine.Rendering;

namespace BV.UI;

public sealed partial class Popup_SwitchJob
{
    const float Radius = 0.78f, ArrowSide = 132, SetDrop = 150, HeroesHeight = 1040, HeroesMiddle = 110,
        WidestAngle = 180, RestingAngle = 80;

    static readonly Vector3 DuskBehind = new(0.16f, 0.1f, 0.3f);

    readonly SceneNode carousel = new("Carousel");
    readonly StagedHero[] instantiatedCharacters = new StagedHero[JobCount];
    readonly RectNode heroes = new RectNode().Centered(Point.Center, 0, HeroesMiddle, 1080, HeroesHeight);
    readonly Image ribbon = new(), rankImage = Widgets.Icon("medal-knight", 84);
    readonly Label job = new("", Texts.LargeTitle), rank = new("", Texts.SmallTitle);

    public void SetJobText()
    {
        var career = (CareerType)currentJob;
        job.Text = $"{career}";
        ribbon.Picture = Frames.Ribbon(career.Ramp);
        rankImage.Picture = UISettings.Instance!.GetCareerRankSprite(career);
        rank.Text = $"Level {BVCharacterController.Hero.GetCareerRank(career) + 1}";
    }

    /// <summary>The heroes come in from afar, as if a wide lens were closing on them.</summary>
    protected override void UpdatePopupCanvas(float value)
    {
        base.UpdatePopupCanvas(value);
        heroes.Scale = new(Reach(RestingAngle) / Reach(float.Lerp(WidestAngle, RestingAngle, value)));

        static float Reach(float degrees) => MathF.Tan(float.DegreesToRadians(degrees / 2));
    }

    void Build()
    {
        var model = Terrace.Empty(HeroesHeight, HeroesMiddle);
        // Whoever stands behind is in the dusk.
        model.Stage.Lighting = Diorama.Dusk with
        {
            FogMode = FogMode.Linear,
            Fog = DuskBehind,
            FogTowardsSun = DuskBehind,
            FogStart = 7.7f,
            FogEnd = 9.6f,
        };
        model.Stage.Add(carousel);
        for (var career = 0; career < JobCount; career++)
        {
            var anchor = carousel.Add(new SceneNode { LocalRotation = Rotations.Euler(0, -360f / JobCount * career, 0) })
                .Add(new SceneNode { LocalPosition = new(0, 0, -Radius) });
            instantiatedCharacters[career] = new(anchor, 176);
        }
        Mount(new RectNode { Clips = true, BlocksTouches = true }.FillWindow()).With(
            new Image(Backdrops.Valley),
            new Set().At(Point.Center, 0, Terrace.Apron / 2 - SetDrop, 1080, 1440).With(
                Kit.Halo(Theme.Play.Base, 1200, 0.45f).Centered(Point.Center, 0, 120, 1200, 1200),
                ShowroomStudio.Instance.TerracePicture(),
                heroes.With(model.Inked())),
            new Image(Frames.TopBar).Strip(Point.Top, Kit.TopBar + 40, 40, -30),
            new RectNode().FillColumn().With(
                Arrow("arrow-left", SelectPreviousJob).Centered(Point.Left, 90, -60, ArrowSide, ArrowSide),
                Arrow("arrow-right", SelectNextJob).Centered(Point.Right, -90, -60, ArrowSide, ArrowSide),
                new Motes(14, Theme.Sun).Fill(0, 300, 0, 600),
                new RectNode().Strip(Point.Top, Kit.TopBar).With(
                    new Label("Choose your career", Texts.LargeTitle),
                    Kit.IconButton("close", Theme.Danger, Close, size: ButtonSize.Small).Pinned(Point.Right, Gap.Group)),
                new Column(Gap.Usual) { Fit = Fit.Height }.Strip(Point.Bottom, 0, 2 * Gap.Group, 4 * Gap.Group).With(
                    ribbon.Sized(620, 124).With(job.Fill(96, 0, 96, 8)),
                    Kit.Chip(new Row(Gap.Tight).With(rankImage, rank)),
                    Kit.Button("Select", Theme.Go, OnSelectJobClicked).Sized(700, (int)ButtonSize.Large))));
        heroes.Add(model.Stage);
    }

    static Button Arrow(string icon, Action turn) => new(Icons.Get(icon), turn) { Name = icon, Sound = MenuSounds.Swipe };

    /// <summary>A tall window gives its room to the scene.</summary>
    sealed class Set : RectNode
    {
        protected override void Step(float realSeconds) => Scale = new(ParentRect!.Size.Y / Screen.Reference.Y);
    }
}
