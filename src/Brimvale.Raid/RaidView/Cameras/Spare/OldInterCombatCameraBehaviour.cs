namespace BV;

/// <summary>
/// Between fights it flies the game camera along one spline while looking at a point that runs along another, and it hands the camera to
/// the combat camera before and after. The flight is the travel from the camp to the fight.
/// </summary>
public sealed class OldInterCombatCameraBehaviour(NewCombatCameraBehaviour combatCameraBehaviour, InterCombatPathData flight)
    : CameraCarrier
{
    /// <summary>Milliseconds in which the camera glides into the combat camera's pose, at least.</summary>
    const int ShortestArrival = 1000;

    /// <summary>Where it waits while the heroes prepare: the whole group stands before it.</summary>
    public required Vector3 campPosition, campAngles;
    /// <summary>Milliseconds from the start of a travel to the start of the flight.</summary>
    public int delayBeforeFlight;
    public AnimationCurve combatToPathLerpRate = AnimationCurve.Linear(0, 0, 1, 1);

    SplinePath cameraPath = new(), cameraLookAtPath = new();
    int delayBeforePath, pathStartTime, pathEndTime, cameraEndTime;
    bool flies;
    Vector3 originalCombatCameraPosition;
    Quaternion originalCombatCameraRotation;

    public void OnInterCombatPhaseStarted(InterCombatPhase interCombatPhase)
    {
        var path = interCombatPhase.path;
        var data = interCombatPhase.path.interCombatPathData;
        cameraPath = new(data.cameraPath);
        cameraLookAtPath = new(data.cameraLookAtPath);
        cameraPath.GenerateSpline();
        cameraLookAtPath.GenerateSpline();
        delayBeforePath = interCombatPhase.delay;
        pathStartTime = TimeExtensions.timeMilli + delayBeforePath;
        pathEndTime = pathStartTime + path.travelDuration;
        cameraEndTime = Math.Min(pathStartTime + data.cameraPathDuration, pathEndTime - ShortestArrival);
        if (!HoldsCamera)
        {
            desiredPosition = combatCameraBehaviour.GetCurrentPosition();
            desiredRotation = combatCameraBehaviour.GetCurrentRotation();
        }
        originalCombatCameraPosition = desiredPosition;
        originalCombatCameraRotation = desiredRotation;
        flies = true;
        CheckGameCameraOwnership();
        ApplyDesiredPositionAndRotation();
    }

    public void OnInterCombatPhaseEnded() => combatCameraBehaviour.CheckGameCameraOwnership();

    protected override void OnEnable()
    {
        base.OnEnable();
        var events = SingletonBVAPI.Events;
        this.Listen(events.preparationPhaseStarted, () =>
        {
            CheckGameCameraOwnership();
            desiredPosition = campPosition;
            desiredRotation = Rotations.Euler(campAngles);
            flies = false;
            ApplyDesiredPositionAndRotation();
        });
        this.Listen(events.travelInWorldPhaseStarted,
            phase => OnInterCombatPhaseStarted(new(new(phase.GetPhaseDuration() - delayBeforeFlight, flight), delayBeforeFlight)));
        this.Listen(events.travelInWorldPhaseEnded, OnInterCombatPhaseEnded);
    }

    protected override void LateStep()
    {
        if (!HoldsCamera || !flies) return;
        int now = TimeExtensions.timeMilli, time = Math.Max(0, now - pathStartTime);
        Vector3 onPath = cameraPath.GetPositionAtTime(Math.Min(time, cameraEndTime - pathStartTime));
        Vector3 subject = cameraLookAtPath.GetPositionAtTime(time);
        if (now < pathStartTime)
        {
            float share = Math.Clamp(combatToPathLerpRate.Evaluate(1 - (pathStartTime - now) / (float)delayBeforePath), 0, 1);
            desiredPosition = Vector3.Lerp(originalCombatCameraPosition, onPath, share);
            desiredRotation = Quaternion.Lerp(originalCombatCameraRotation, Rotations.Look(subject - onPath), share);
        }
        else
        {
            float share = Math.Clamp((now - cameraEndTime) / (float)(pathEndTime - cameraEndTime), 0, 1);
            desiredPosition = Vector3.Lerp(onPath, combatCameraBehaviour.GetCurrentPosition(), share);
            desiredRotation =
                Quaternion.Lerp(Rotations.Look(subject - desiredPosition), combatCameraBehaviour.GetCurrentRotation(), share);
        }
        ApplyDesiredPositionAndRotation();
    }
}
