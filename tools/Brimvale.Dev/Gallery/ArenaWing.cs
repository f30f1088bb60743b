using Brimvale.Art.Arenas;
using Brimvale.Art.Figures;
using Brimvale.Content.Game;

namespace Brimvale.Dev.Gallery;

/// <summary>Each arena with the heroes in it. Every second shows another view: the fight from six sides, the camp, the podium.</summary>
public sealed class ArenaWing : Wing
{
    /// <summary>As far back as the fight's camera goes: outside the rim, among the scenery.</summary>
    static readonly CameraSpot FarCamera = new(new(0, 5.5f, -17), new(16, 0, 0), 46);

    static readonly (CameraSpot Camera, float Turn, IReadOnlyList<Spot> Heroes)[] Views =
    [
        (GroundPlan.StartCamera, 0, GroundPlan.Start),
        .. ((float[])[-120, -60, 60, 120, 180]).Select(turn => (FarCamera, turn, GroundPlan.Start)),
        (GroundPlan.CampCamera, 0, GroundPlan.Camp),
        (GroundPlan.PodiumCamera, 0, GroundPlan.Podium),
    ];

    public override IEnumerable<Exhibit> Exhibits =>
        Arena.InEveryLight.Select(arena => new Exhibit($"arena-{arena.Name}", arguments => Tour(arguments, arena)) { Seconds = 0.5f });

    /// <summary>The option <c>--view N</c> stays with one view.</summary>
    static void Tour(Arguments arguments, Arena arena)
    {
        Studio.Set(arguments, arena);
        var camera = Studio.Camera(Vector3.Zero, Vector3.UnitZ);
        camera.PostProcessing = arena.PostProcessing;
        camera.Near = 1.5f;
        var heroes = HeroShelf.Careers.Select(HeroLook.Default)
            .Select(look => look.Dress(Studio.Show(look.Kind, look.Kind.Clips["idle"], default))).ToList();
        var stand = PodiumStand.Instantiate();
        int? chosen = arguments.Number("view");
        Studio.EachFrame(() =>
        {
            var (spot, turn, places) = Views[(chosen ?? (int)Time.Now) % Views.Length];
            camera.Place.Position = Vector3.Transform(spot.Position, Rotations.Euler(0, turn, 0));
            camera.Place.Rotation = Rotations.Euler(spot.Angles.X, turn, 0);
            camera.FieldOfView = spot.FieldOfView;
            bool won = places == GroundPlan.Podium;
            stand.Active = won;
            var lift = Vector3.UnitY * (won ? PodiumStand.Height : 0);
            for (int i = 0; i < heroes.Count; i++)
            {
                heroes[i].Place.Position = places[i].Position + lift;
                heroes[i].Place.Rotation = Rotations.Euler(0, places[i].Angles.Y, 0);
            }
        });
    }
}
