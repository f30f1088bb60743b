namespace BV;

/// <summary>A place in the world; the rotation is in degrees of pitch, yaw and roll.</summary>
public record AnchorTransitionStep(Vector3 worldPosition, Vector3 worldRotation);

public sealed record CameraTransitionStep(Vector3 worldPosition, Vector3 worldRotation, int FOV)
    : AnchorTransitionStep(worldPosition, worldRotation);

/// <summary>A pose that a camera can take.</summary>
public sealed class CameraAnchor : SceneNode
{
    public float FieldOfView { get; set; }
}

/// <summary>Moves four anchors from the camp to the fight. The camera and the heroes' views copy them; it moves nothing else.</summary>
public sealed partial class PreparationToCombatTransitionManager : Component
{
    public required CameraTransitionStep startCameraStep, endCameraStep;
    public required AnchorTransitionStep startKnightStep, startWizardStep, startCookStep, endKnightStep, endWizardStep, endCookStep;
    public int animationMillisecondsDuration = 5000;
    /// <summary>Each curve is stretched over the whole duration, whatever its own length.</summary>
    public AnimationCurve cameraCurve = AnimationCurve.Linear(0, 0, 1, 1), charactersCurve = AnimationCurve.Linear(0, 0, 1, 1);

    readonly CameraAnchor cameraAnchor = new();
    readonly SceneNode knightAnchor = new("Knight"), wizardAnchor = new("Wizard"), cookAnchor = new("Cook");
    Routine? transitionCoroutine;

    public CameraAnchor GetCameraCurrentState() => cameraAnchor;
    public SceneNode GetCharacterTransform(int characterIndex) =>
        characterIndex switch { 2 => cookAnchor, 1 => wizardAnchor, _ => knightAnchor };

    public void BeginTransition() => this.StopAndStartCoroutine(ref transitionCoroutine, Animate());
    public void ResetTransition() => RestAt(0);
    public void EndTransition() => RestAt(1);

    protected override void OnCreate()
    {
        foreach (var anchor in (SceneNode[])[cameraAnchor, knightAnchor, wizardAnchor, cookAnchor]) Node.Add(anchor);
        ResetTransition();
    }

    protected override void OnEnable()
    {
        // Before any camera that follows the anchor, which is made after it.
        var events = SingletonBVAPI.Events;
        this.Listen(events.preparationPhaseStarted, ResetTransition);
        this.Listen(events.travelInWorldPhaseStarted, BeginTransition);
        this.Listen(events.travelInWorldPhaseEnded, EndTransition);
    }

    /// <summary>Angles are blended as three numbers, and a share beyond 0 or 1 overshoots.</summary>
    static void Put(SceneNode anchor, AnchorTransitionStep start, AnchorTransitionStep end, float share)
    {
        anchor.Position = Vector3.Lerp(start.worldPosition, end.worldPosition, share);
        anchor.Rotation = Rotations.Euler(Vector3.Lerp(start.worldRotation, end.worldRotation, share));
    }

    void RestAt(float progress)
    {
        this.DestroyCoroutine(ref transitionCoroutine);
        LerpAllSteps(progress, progress);
    }

    IEnumerator Animate()
    {
        for (float seconds = 0, duration = animationMillisecondsDuration / 1000f; seconds < duration;)
        {
            float share = (seconds += Time.Delta) / duration;
            LerpAllSteps(cameraCurve.Evaluate(share * cameraCurve.GetDuration()),
                charactersCurve.Evaluate(share * charactersCurve.GetDuration()));
            yield return null;
        }
        LerpAllSteps(1, 1);
    }

    void LerpAllSteps(float cameraLerp, float charactersLerp)
    {
        Put(cameraAnchor, startCameraStep, endCameraStep, cameraLerp);
        cameraAnchor.FieldOfView = float.Lerp(startCameraStep.FOV, endCameraStep.FOV, cameraLerp);
        Put(knightAnchor, startKnightStep, endKnightStep, charactersLerp);
        // In the tutorial these two stand on each other's side.
        bool swapped = RunState.CurrentlyInOnBoarding;
        Put(swapped ? cookAnchor : wizardAnchor, startWizardStep, endWizardStep, charactersLerp);
        Put(swapped ? wizardAnchor : cookAnchor, startCookStep, endCookStep, charactersLerp);
    }
}
