using Brimvale.Art.Arenas;
using Brimvale.Art.Figures;
using Brimvale.Content;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;

namespace Brimvale.Client.QuickPlay;

/// <summary>
/// The picture behind the start screen: the three heroes, the chosen one in front, in the arena where the chosen raid ends.
/// </summary>
public sealed class StartStage(Outing first) : Component
{
    const float BackRow = 2.2f, BackSpacing = 1.35f, FrontRow = 0.7f, FrontSpacing = 0.85f, MakingRoom = 0.2f, InwardDegrees = 18;
    const float StepSeconds = 0.45f, VeilSeconds = 0.2f, SwayDegrees = 4, SwaySeconds = 18;

    readonly Image veil = new(Picture.Solid) { Tint = Theme.Ink, Opacity = 0 };
    readonly List<Animator> heroes = [];
    readonly SceneNode crane = new("Crane") { LocalPosition = new(0, 0, BackRow) };
    Camera camera = null!;
    (Arena Arena, Node Scenery)? shown;
    Routine? moving;

    /// <summary>Sculpts in the background what the first picture needs.</summary>
    public static Task Prepare(Outing outing) => Task.WhenAll(HeroShelf.Careers
        .Select(Task (_, role) => Task.Run(() => LookOf(role).Models().ToList()))
        .Append(ArenaOf(outing.Destination).Load()));

    public void Choose(CareerType career)
    {
        foreach (var (role, hero) in heroes.Index())
        {
            var (position, rotation) = PlaceOf(role, career);
            if (hero.Place.LocalPosition == position) continue;
            hero.Place.MoveLocallyTo(position, StepSeconds).Eased(Ease.InOutSine);
            hero.Place.TurnTo(rotation, StepSeconds);
            hero.SetTrigger(role == (int)career ? "cheer" : "step back");
        }
    }

    public void MoveTo(Destination destination) => this.StopAndStartCoroutine(ref moving, Show(ArenaOf(destination)));

    protected override void OnCreate()
    {
        Node.Add(new Canvas { SortingLayer = CanvasLayer.Background }.With(veil.FillWindow()));
        var eye = Node.Add(crane).Add(new SceneNode("Camera")
        {
            LocalPosition = new(0, 1.9f, -8.2f), LocalRotation = Rotations.Euler(10, 0, 0),
        });
        camera = eye.Attach(new Camera { FieldOfView = 50 });
        for (var role = 0; role < HeroShelf.Careers.Count; role++)
        {
            var look = LookOf(role);
            var figure = look.Dress(Figure.Create(look.Kind), "happy");
            (figure.Place.LocalPosition, figure.Place.LocalRotation) = PlaceOf(role, first.Career);
            heroes.Add(Node.Add(figure.Node).Attach(new Animator(Manners(look.Kind))));
            heroes[^1].Play("idle", normalizedTime: role / 3f);
        }
        MoveTo(first.Destination);
    }

    protected override void Step() =>
        crane.LocalRotation = Rotations.Euler(0, SwayDegrees * MathF.Sin(MathF.Tau * Time.Now / SwaySeconds), 0);

    IEnumerator Show(Arena arena)
    {
        if (arena != shown?.Arena)
        {
            var building = arena.Load();
            if (!building.IsCompleted) yield return building;
            if (shown != null) yield return veil.FadeTo(1, VeilSeconds);
            shown?.Scenery.Destroy();
            shown = (arena, Node.Add(building.Result.Instantiate()));
            (Lighting.Current, camera.PostProcessing) = (arena.Lighting, arena.PostProcessing);
        }
        veil.FadeTo(0, 2 * VeilSeconds);
    }

    /// <summary>They stand in the order of their cards; the chosen one comes forward.</summary>
    static (Vector3, Quaternion) PlaceOf(int role, CareerType chosen)
    {
        var side = role - 1;
        return role == (int)chosen
            ? (new(side * FrontSpacing, 0, FrontRow), Rotations.Euler(0, 180 + side * InwardDegrees / 2, 0))
            : (new(side * BackSpacing - (side == 0 ? ((int)chosen - 1) * MakingRoom : 0), 0, BackRow),
                Rotations.Euler(0, 180 + side * InwardDegrees, 0));
    }

    static Arena ArenaOf(Destination destination) => Arena.Named(destination.LastArena(SingletonBVAPI.API.objectMapper)) ?? Arena.All[0];

    static HeroLook LookOf(int role)
    {
        var body = Authored.Game.Tutorial.Bodies[role];
        return HeroLook.Default(HeroShelf.Careers[role]) with
        {
            Female = body.IsFemale(),
            Hair = body.HairStyleID,
            Beard = body.FacialHairStyleID,
            SkinColor = HeroColors.Skin[body.SkinColor],
            HairColor = HeroColors.Hair[body.HairColor],
            EyeColor = HeroColors.Eyes[body.EyesColor],
        };
    }

    static AnimatorController Manners(FigureKind kind)
    {
        var layer = new AnimatorLayer(
            new AnimatorState("idle", kind.Clips["idle"]),
            new AnimatorState("step back", kind.Clips["back"])
            {
                Transitions = [new("idle") { After = StepSeconds / kind.Clips["back"].Seconds }],
            },
            new AnimatorState("step up", kind.Clips["run"])
            {
                Transitions = [new("cheer") { After = StepSeconds / kind.Clips["run"].Seconds }],
            },
            new AnimatorState("cheer", kind.Clips["victory"]) { Transitions = [new("idle", Fade: 0.3f) { After = 1 }] })
        {
            FromAnyState = [new("step back") { Trigger = "step back" }, new("step up") { Trigger = "cheer" }],
        };
        return new AnimatorController(layer) { Triggers = ["step back", "cheer"] };
    }
}
