using Brimvale.Art.Arenas;
using Brimvale.Content.Game;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>All that films a raid and stays from its first arena to its last: the arenas share one ground plan.</summary>
public sealed record RaidStage(Podium podium, RaidViewBlackOverlay blackOverlay)
{
    /// <summary>Above the HUD.</summary>
    const int OverlayOrder = 1000;

    public List<RaidSceneDataScriptable> raidSceneDataScriptables { get; } = ArenaScenes.Data;

    /// <summary>Builds the stage's nodes in the current scene.</summary>
    /// <param name="addCameras">What moves the game's camera: <see cref="AddCameras"/>, or another layout.</param>
    public static RaidStage Build(Action<SceneNode, Camera> addCameras)
    {
        var root = new SceneNode(nameof(RaidStage));
        root.Attach<InputManager>();
        root.Add(VFXManager.Build().Node);
        addCameras(root, AddGameCamera(root));

        TargetManager targets = null!;
        targets = root.Attach(
            new TargetManager(root.Add(GroundMarkers.Target(() => targets.currentTarget)), root.Add(GroundMarkers.Player())));

        root.Attach<ElbowRoom>();
        root.Attach<LeadMarks>();
        root.Attach<ClearView>();

        var canvas = new Canvas("Black overlay") { CoversWindow = true, Order = OverlayOrder };
        var overlay = canvas.Attach(new RaidViewBlackOverlay(canvas.Add(new Image(Picture.Solid))));
        return new(AddPodium(root, overlay), overlay);
    }

    public static void AddCameras(SceneNode root, Camera camera)
    {
        AddCombatCamera(root, camera);
        var transition = AddTransition(root);
        root.Add(new SceneNode("Travel camera")).Attach(new NewInterCombatCameraBehaviour(transition)
        {
            preparationToCombatCameraTransitionDuration = 2400, preparationToCombatCameraTransitionCurve = Gently,
            moveOutOfCombatCameraLerpDuration = 1.6f, moveOutOfCombatCameraLerpCurve = Gently,
        });
    }

    /// <summary>Moves the heroes from the camp to the fight, and the anchor that a camera may follow.</summary>
    internal static PreparationToCombatTransitionManager AddTransition(SceneNode root) =>
        root.Add(new SceneNode("Transition")).Attach(new PreparationToCombatTransitionManager
        {
            startCameraStep = Step(GroundPlan.CampCamera), endCameraStep = Step(GroundPlan.StartCamera),
            startKnightStep = Step(GroundPlan.Camp[0]), startWizardStep = Step(GroundPlan.Camp[1]),
            startCookStep = Step(GroundPlan.Camp[2]),
            endKnightStep = Step(GroundPlan.Start[0]), endWizardStep = Step(GroundPlan.Start[1]), endCookStep = Step(GroundPlan.Start[2]),
            animationMillisecondsDuration = GroundPlan.TravelDuration,
            cameraCurve = Gently,
            // Runners are up to speed in a step or two, and stop as quickly.
            charactersCurve = new(new(0, 0), new(0.1f, 0.056f, 1.11f, 1.11f), new(0.9f, 0.944f, 1.11f, 1.11f), new(1, 1)),
        });

    /// <summary>Makes the heroes' meshes and the effects' stamps on worker threads. Without a window there is nothing to make.</summary>
    public static Task Preload(TeamMate[] teamMates) => Window.IsOpen
        ? Task.WhenAll([VFXManager.Preload(), PodiumStand.Preload(), .. teamMates.Select(CharacterTemplates.Preload)])
        : Task.CompletedTask;

    static Camera AddGameCamera(SceneNode root)
    {
        var mount = root.Add(new SceneNode("Game camera"));
        var lens = new SceneNode("Lens");
        var camera = mount.Add(lens).Attach<Camera>();
        lens.Attach(new RaidLens(camera, root.Add(new SceneNode("Shaker")).Attach<CameraShaker>()));
        mount.Attach(new GameCamera(camera));
        mount.Position = GroundPlan.CampCamera.Position;
        mount.Rotation = Rotations.Euler(GroundPlan.CampCamera.Angles);
        return camera;
    }

    static void AddCombatCamera(SceneNode root, Camera camera)
    {
        var turntable = root.Add(new SceneNode("Combat camera"));
        var lean = turntable.Add(new SceneNode("Lean"));
        var pitch = lean.Add(new SceneNode("Pitch"));
        var framing = pitch.Add(new SceneNode("Framing"));
        var arm = framing.Add(new SceneNode("Arm"));
        var rig = turntable.Attach(new CombatCameraBehaviour_Tazel(pitch, arm)
        {
            minMaxTransformsDistance = new(2, 12), minMaxCameraDistance = new(11, 16), minMaxCameraXRot = new(15, 42),
            mainLerpRate = 4, aimLerpRate = 1.2f, zoom = 0.85f, zenithZOffsetCurve = AnimationCurve.Linear(0, 0.8f, 1, 0),
        });
        lean.Attach(new FightAngle(rig));
        framing.Attach(new FightFraming(camera, arm));
    }

    static Podium AddPodium(SceneNode root, RaidViewBlackOverlay overlay)
    {
        var node = root.Add(new SceneNode(nameof(Podium)));
        SceneNode At(Vector3 position, Vector3 angles) =>
            node.Add(new SceneNode { LocalPosition = position, LocalRotation = Rotations.Euler(angles) });
        if (Window.IsOpen) node.Listen(SingletonBVAPI.Events.podiumDisplayed, () => node.Add(PodiumStand.Instantiate()));
        return node.Attach(new Podium
        {
            heroPositions = [.. GroundPlan.Podium.Select(spot => At(spot.Position + Vector3.UnitY * PodiumStand.Height, spot.Angles))],
            cameraPosition = At(GroundPlan.PodiumCamera.Position, GroundPlan.PodiumCamera.Angles),
            cameraFOV = GroundPlan.PodiumCamera.FieldOfView,
            delayBeforePodium = 1500,
            blackOverlay = overlay,
        });
    }

    static AnimationCurve Gently => AnimationCurve.EaseInOut(0, 0, 1, 1);

    static AnchorTransitionStep Step(Spot spot) => new(spot.Position, spot.Angles);

    static CameraTransitionStep Step(CameraSpot spot) => new(spot.Position, spot.Angles, spot.FieldOfView);
}
