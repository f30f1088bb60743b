using Brimvale.Art.Arenas;
using Brimvale.Art.Figures;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Particles;
using HUD;
using KYR;

namespace Brimvale.Dev.Gallery;

/// <summary>The cameras of the second raid layout, and what else of the cameras nothing in the game uses.</summary>
public sealed class SpareCameraWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("spare-camera-orbit", arguments => Fight(arguments, Finger)) { Seconds = 2.5f },
        new("spare-camera-pinch", arguments => Fight(arguments, TwoFingers)) { Seconds = 2.5f },
        new("spare-camera-rig", arguments => Fight(arguments, ShowRig)),
        new("spare-camera-earliest", arguments => Fight(arguments, () =>
        {
            OrbitCameras.UseEarliestCamera();
            Finger();
        })) { Seconds = 2.5f },
        new("spare-camera-shake", Shake),
        new("spare-camera-lines", Lines),
    ];

    static void Fight(Arguments arguments, Action then)
    {
        SecondLayout.IsChosen = true;
        Matching("raid").Single().Build(arguments);
        then();
    }

    /// <summary>Drags from the left to the right in three seconds, and lifts.</summary>
    static void Finger() => Gesture(share => [new(0.2f + 0.6f * share, 0.45f)]);

    static void TwoFingers() => Gesture(share => [new(0.5f - 0.4f * (1 - share), 0.45f), new(0.5f + 0.4f * (1 - share), 0.55f)]);

    static void Gesture(Func<float, Vector2[]> fingers)
    {
        const float Seconds = 3;
        float start = Time.Now;
        bool down = false;
        Studio.EachFrame(() =>
        {
            float share = (Time.Now - start) / Seconds;
            if (share >= 1 && !down) return;
            var places = fingers(Math.Min(1, share));
            for (int i = 0; i < places.Length; i++)
            {
                var pixel = places[i] * Screen.Size;
                if (!down) Input.Feed.Press(pixel, i);
                else if (share < 1) Input.Feed.Move(pixel, i);
                else Input.Feed.Release(pixel, i);
            }
            down = share < 1;
        });
    }

    /// <summary>From outside: the way that the zoom takes, and the circle on which the camera turns.</summary>
    static void ShowRig()
    {
        GameCamera.Instance!.EnableCamera(false);
        Find.First<UI_MainCanvas>()!.Node.Active = false;
        Studio.Camera(new(-9, 8, 7), new(1, 4.5f, -8), fieldOfView: 65);
        new Node().Attach<DebugLines>();
        var rig = Find.First<OrbitCamera>()!;
        Studio.EachFrame(rig.DrawGizmos);
    }

    static void Shake(Arguments arguments)
    {
        Studio.Set(arguments, Clearing.Arena);
        var camera = Studio.Camera(new(0, 3, -9), Vector3.UnitY);
        camera.Node.Attach<CameraShaker>();
        Stand();
        Studio.Every(0.7f, () => GameEventSystem.Events.cameraShake.Invoke(Jolts.Quake));
    }

    static void Lines(Arguments arguments)
    {
        Studio.Set(arguments, Clearing.Arena);
        var camera = Studio.Camera(new(0, 3, -9), Vector3.UnitY);
        var pen = camera.Node.Attach(new PostRender(camera));
        var hero = Stand();
        Studio.EachFrame(() =>
        {
            var heart = camera.WorldToScreenPoint(hero.At(Socket.Heart)).AsVector2();
            pen.DrawScreenCircle(heart, Screen.Width / 4f, Color.Yellow);
            pen.DrawScreenLine(Vector2.Zero, heart, Color.Cyan);
            pen.DrawScreenLine(new(Screen.Width, 0), heart, Color.Red);
        });
    }

    static Figure Stand()
    {
        var look = HeroLook.Default("knight");
        var figure = Studio.Show(look.Kind, look.Kind.Clips["idle"], Vector3.Zero);
        look.Dress(figure);
        return figure;
    }
}
