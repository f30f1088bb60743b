using Brimvale.Art.Arenas;
using Brimvale.Art.Dioramas;

namespace BV.UI;

/// <summary>
/// Takes the still picture of the showroom's terrace, and keeps it through raids. That takes a software renderer a third of a second,
/// which is spent while the game waits for its server.
/// </summary>
public sealed class TerraceStudio : AutoSingleton<TerraceStudio>
{
    static readonly SavedInt LastCareer = new("Showroom-Career");

    readonly Canvas unseen = new(nameof(TerraceStudio)) { Opacity = 0 };
    Task<Scenery> wanted = Sculpt();
    Task<Scenery>? shown;
    CameraView? view;

    /// <summary>The career whose colours it wore last, and will most likely wear again.</summary>
    public static CareerType Career => (CareerType)Math.Clamp(LastCareer, (int)CareerType.Knight, (int)CareerType.Cook);

    public static Task<Scenery> Sculpt() => Terrace.Sculpt((int)Career);

    /// <returns>Ends when the terrace is sculpted; until then the one before is shown.</returns>
    public Task Dress(CareerType career)
    {
        LastCareer.Value = (int)career;
        return wanted = Sculpt();
    }

    /// <summary>For a place of 1080 × 1440 units; it reaches below that, and to the sides of a wide window.</summary>
    public RectNode Picture() => CameraView.Repeating(() => view).FillSides().Fill(0, -Terrace.Headroom, 0, -Terrace.Apron);

    protected override void OnEnable() => Node.Add(unseen);

    protected override void Step()
    {
        if (wanted == shown || !wanted.IsCompleted) return;
        view?.Destroy();
        view = unseen.Add(Terrace.View((shown = wanted).Result).FillSides().Strip(Point.Center, Terrace.Headroom + 1440 + Terrace.Apron));
    }
}
