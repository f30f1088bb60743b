using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>The cameras of the second raid layout, and their tuned values.</summary>
public static class OrbitCameras
{
    const float FieldOfView = 42;

    /// <summary>Behind the runners and over their heads, while the eye goes ahead to where the fight will be.</summary>
    static InterCombatPathData Flight
    {
        get
        {
            var camera = new SplinePath(
            [
                new(new(-2.5f, 6, -24), new(2, 1, 5), MyVector3.forward, 0, 0),
                new(new(0, 8.5f, -18.5f), new(3, 0, 3), MyVector3.forward, 0, 300),
            ]);
            var subject = new SplinePath(
            [
                new(new(0, 1, -12), new(0, 0, 8), MyVector3.forward, 0, 0),
                new(new(0, 1, -1), new(0, 0, 8), MyVector3.forward, 0, 600),
            ]);
            camera.GenerateSpline();
            subject.GenerateSpline();
            return new()
            {
                cameraPath = camera.path, cameraPathDuration = camera.GetTotalDuration(),
                cameraLookAtPath = subject.path, cameraLookAtPathDuration = subject.GetTotalDuration(),
            };
        }
    }

    static AnimationCurve Distance => AnimationCurve.Linear(0, 5, 10, 13);
    static AnimationCurve Height => AnimationCurve.Linear(0, 3.4f, 10, 10);
    static AnimationCurve Pitch => AnimationCurve.Linear(0, 26, 10, 32);

    public static void Add(SceneNode root, Camera camera)
    {
        RaidStage.AddTransition(root);
        camera.FieldOfView = FieldOfView;
        var combat = root.Add(new SceneNode("Combat camera")).Attach(new NewCombatCameraBehaviour
        {
            cameraDistanceWithZoom = Distance, cameraHeightWithZoom = Height, cameraAngleWithZoom = Pitch,
            currentZoom = 7, zoomFactor = 10, swipeFactor = -240,
        });
        root.Add(new SceneNode("Travel camera")).Attach(new OldInterCombatCameraBehaviour(combat, Flight)
        {
            campPosition = new(0, 3.8f, -27), campAngles = new(13, 0, 0), delayBeforeFlight = 900,
        });
    }

    /// <summary>Has the earliest camera of all film the running raid up to the podium, between its fights too.</summary>
    [CheatFunction(CheatCategory.InGame, autoClose: true)]
    public static void UseEarliestCamera()
    {
        if (GameSchedulerView.Instance is not { } raid || GameCamera.Instance is not { } camera) return;
        raid.GetCombatCamera()?.SetActive(false);
        foreach (var other in Find.All<CameraCarrier>()) other.Enabled = false;
        var earliest = raid.Node.Add(new SceneNode("Earliest camera")).Attach(new CombatCameraBehaviour
        {
            cameraDistanceWithZoom = Distance, cameraHeightWithZoom = Height, cameraAngleWithZoom = Pitch,
            currentZoom = 7, zoomFactor = 0.01f,
        });
        earliest.OnGameInitialization();
        camera.SetFOV(earliest, FieldOfView);
    }
}
