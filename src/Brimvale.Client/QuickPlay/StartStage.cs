using System.Collections;
using System.Numerics;
using Brimvale.Art.Arenas;
using Brimvale.Art.Figures;
using Brimvale.Content;
using Brimvale.Engine;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Tweens;
using BV;
using BVModels;
using KYR;

namespace Brimvale.Client.QuickPlay;

/// <summary>The picture behind the start screen: the three heroes, the chosen one in front, in the arena where the chosen raid ends.</summary>
public sealed class StartStage(Outing first) : Component
{
    private const float Spacing = 1.4f, BackRow = 2.2f, FrontRow = 0.9f, InwardDegrees = 18;
    private const float StepSeconds = 0.4f, SwayDegrees = 5, SwaySeconds = 18;

    private readonly List<Animator> heroes = [];
    private readonly SceneNode crane = new("Crane") { LocalPosition = new(0, 0, BackRow) };
    private Camera camera = null!;
    private (Arena Arena, Node Scenery)? shown;
    private Routine? moving;

    /// <summary>Sculpts in the background what the first picture needs.</summary>
    public static Task Prepare(Outing outing) => Task.WhenAll(
        [ArenaOf(outing.Destination).Load(), .. Enumerable.Range(0, HeroShelf.Careers.Count).Select(role => Task.Run(() => LookOf(role).Models().ToList()))]);

    public void Choose(CareerType career)
    {
        foreach (var (role, hero) in heroes.Index())
        {
            var (position, rotation) = PlaceOf(role, career);
            hero.Place.MoveLocallyTo(position, StepSeconds).Eased(Engine.Tweens.Ease.InOutSine);
            hero.Place.TurnTo(rotation, StepSeconds);
            hero.SetTrigger(role == (int)career ? "cheer" : "walk");
        }
    }

    public void MoveTo(Destination destination) => this.StopAndStartCoroutine(ref moving, Show(ArenaOf(destination)));

    protected override void OnCreate()
    {
        var eye = Node.Add(crane).Add(new SceneNode("Camera") { LocalPosition = new(0, 1.9f, -8.2f), LocalRotation = Rotations.Euler(10, 0, 0) });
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

    protected override void Step() => crane.LocalRotation = Rotations.Euler(0, SwayDegrees * MathF.Sin(MathF.Tau * Time.Now / SwaySeconds), 0);

    private IEnumerator Show(Arena arena)
    {
        if (arena == shown?.Arena) yield break;
        var building = arena.Load();
        if (!building.IsCompleted) yield return building;
        shown?.Scenery.Destroy();
        shown = (arena, Node.Add(building.Result.Instantiate()));
        (Lighting.Current, camera.PostProcessing) = (arena.Lighting, arena.PostProcessing);
    }

    /// <summary>The chosen one takes the middle, and the others keep their order round it.</summary>
    private static (Vector3, Quaternion) PlaceOf(int role, CareerType chosen)
    {
        var count = HeroShelf.Careers.Count;
        var side = (role - (int)chosen + count + 1) % count - 1;
        return (new(side * Spacing, 0, side == 0 ? FrontRow : BackRow), Rotations.Euler(0, 180 + side * InwardDegrees, 0));
    }

    private static Arena ArenaOf(Destination destination) => Arena.Named(destination.LastArena(SingletonBVAPI.API.objectMapper)) ?? Arena.All[0];

    private static HeroLook LookOf(int role)
    {
        var body = Authored.Game.Tutorial.Bodies[role];
        return HeroLook.Default(HeroShelf.Careers[role]) with
        {
            Female = body.IsFemale(), Hair = body.HairStyleID, Beard = body.FacialHairStyleID,
            SkinColor = HeroColors.Skin[body.SkinColor], HairColor = HeroColors.Hair[body.HairColor], EyeColor = HeroColors.Eyes[body.EyesColor],
        };
    }

    private static AnimatorController Manners(FigureKind kind)
    {
        var walked = StepSeconds / kind.Clips["run"].Seconds;
        var layer = new AnimatorLayer(
            new AnimatorState("idle", kind.Clips["idle"]),
            new AnimatorState("walk", kind.Clips["run"]) { Transitions = [new("idle") { After = walked }] },
            new AnimatorState("step up", kind.Clips["run"]) { Transitions = [new("cheer") { After = walked }] },
            new AnimatorState("cheer", kind.Clips["victory"]) { Transitions = [new("idle", Fade: 0.3f) { After = 1 }] })
        {
            FromAnyState = [new("walk") { Trigger = "walk" }, new("step up") { Trigger = "cheer" }],
        };
        return new AnimatorController(layer) { Triggers = ["walk", "cheer"] };
    }
}
