using Brimvale.Art.Arenas;
using Brimvale.Art.Dioramas;

namespace BV.UI;

/// <summary>
/// Takes the still pictures of the terrace and of the armoury, and keeps them through raids. Each costs a software renderer a third of a
/// second: the terrace's is taken while the game waits for its server, the armoury's behind the loading screen.
/// </summary>
public sealed class ShowroomStudio : AutoSingleton<ShowroomStudio>
{
    static readonly SavedInt LastCareer = new("Showroom-Career") { Limits = ((int)CareerType.Knight, (int)CareerType.Cook) };

    /// <summary>A device forgets what it has saved when its next hero is made, and he is standing there.</summary>
    static CareerType? dressedFor;

    static ShowroomStudio() => FrameLoop.Resetting += () => dressedFor = null;

    readonly Canvas unseen = new(nameof(ShowroomStudio)) { Opacity = 0 };
    readonly Still terrace = new(Terrace.Sculpt, Terrace.View), armoury = new(Armoury.Sculpt, Armoury.View);

    /// <summary>The career whose colours they wore last, and will most likely wear again.</summary>
    public static CareerType Career => dressedFor ?? (CareerType)LastCareer.Value;

    /// <summary>For a place of 1080 × 1440 units, as the others; it reaches beyond that on all sides that the window has.</summary>
    public RectNode TerracePicture() => terrace.Picture();

    public RectNode ArmouryPicture() => armoury.Picture();

    public static Task Sculpt() => Task.WhenAll(Terrace.Sculpt((int)Career), Armoury.Sculpt((int)Career));

    /// <returns>Ends when both are sculpted; until then the ones before are shown.</returns>
    public static Task Dress(CareerType career)
    {
        LastCareer.Value = (int)career;
        dressedFor = career;
        return Sculpt();
    }

    protected override void OnEnable() => Node.Add(unseen);

    protected override void Step()
    {
        // One in a frame.
        if (!terrace.Take(unseen)) armoury.Take(unseen);
    }

    sealed class Still(Func<int, Task<Scenery>> sculpt, Func<Scenery, CameraView> film)
    {
        CareerType? shown;
        CameraView? view, next;

        /// <summary>The old picture until the new one has been taken, or the hero would stand in the dark for a moment.</summary>
        CameraView? Latest => view is null || next is { IsFilmed: true } ? next : view;

        public Graphic Picture() =>
            CameraView.Repeating(() => Latest).FillSides().Fill(0, -Terrace.Headroom, 0, -Terrace.Apron);

        public bool Take(RectNode unseen)
        {
            if (next is { IsFilmed: true })
            {
                view?.Destroy();
                view = next;
                next = null;
            }
            if (shown == Career || sculpt((int)Career) is not { IsCompleted: true } scenery) return false;
            shown = Career;
            next?.Destroy();
            next = unseen.Add(film(scenery.Result).FillSides().Strip(Point.Center, Terrace.Headroom + 1440 + Terrace.Apron));
            return true;
        }
    }
}
