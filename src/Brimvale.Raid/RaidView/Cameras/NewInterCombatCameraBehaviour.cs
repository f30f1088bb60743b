namespace BV;

/// <summary>
/// Holds the game camera between fights: at the transition's anchor while the heroes prepare and travel, gliding into the combat camera's
/// pose as they arrive, and looking after the hero as they leave.
/// </summary>
public sealed class NewInterCombatCameraBehaviour(PreparationToCombatTransitionManager transition) : CameraCarrier
{
    /// <summary>Seconds.</summary>
    public float moveOutOfCombatCameraLerpDuration = 1;
    public AnimationCurve moveOutOfCombatCameraLerpCurve = AnimationCurve.Linear(0, 0, 1, 1);
    /// <summary>Milliseconds.</summary>
    public int preparationToCombatCameraTransitionDuration = 1000;
    public AnimationCurve preparationToCombatCameraTransitionCurve = AnimationCurve.Linear(0, 0, 1, 1);

    /// <summary>Metres down for each metre ahead: a hero who runs by beneath the eye does not turn it to the floor.</summary>
    const float Steepest = 0.6f;

    ICombatCamera? combatCamera;
    /// <summary>null: no travel runs.</summary>
    int? travelEndTime;
    /// <summary>null: the heroes are not leaving.</summary>
    (float StartTime, Quaternion Orientation)? moveOut;

    public void SetDesiredPositionRotationAndFOVToCurrentCamState()
    {
        var anchor = transition.GetCameraCurrentState();
        desiredPosition = anchor.Position;
        desiredRotation = anchor.Rotation;
        gameCamera?.SetFOV(this, anchor.FieldOfView);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        var events = SingletonBVAPI.Events;
        this.Listen(events.gameInitialized, () => combatCamera = GameSchedulerView.Instance?.GetCombatCamera());
        this.Listen(events.preparationPhaseStarted, StandAtAnchor);
        this.Listen(events.travelInWorldPhaseStarted, OnTravelInWorldPhaseStarted);
        this.Listen(events.travelInWorldPhaseEnded, OnTravelInWorldPhaseEnded);
        this.Listen(events.moveOutOfCombatPhaseStarted, OnMoveOutOfCombatPhaseStarted);
        this.Listen(events.moveOutOfCombatPhaseEnded, () => moveOut = null);
    }

    protected override void LateStep()
    {
        if (!HoldsCamera) return;
        // Scenery makes way for it where a fight has left it, but not in the camp, which is built round its view.
        var camera = gameCamera.GetCamera();
        camera.Roams = moveOut is not null;
        camera.Follows = null;
        if (travelEndTime is { } end) FollowTravel(end - TimeExtensions.timeMilli);
        else if (moveOut is { } leaving) LookAfterHero(leaving.Orientation, Time.Now - leaving.StartTime);
        ApplyDesiredPositionAndRotation();
    }

    void OnTravelInWorldPhaseStarted(ITravelInWorldPhase phase)
    {
        travelEndTime = TimeExtensions.timeMilli + phase.GetPhaseDuration();
        StandAtAnchor();
    }

    void OnTravelInWorldPhaseEnded()
    {
        travelEndTime = null;
        gameCamera?.SetFOV(this, transition.GetCameraCurrentState().FieldOfView);
    }

    void OnMoveOutOfCombatPhaseStarted()
    {
        if (!gameCamera.Exists()) return;
        // Read before the token is taken: this is where the fight left the camera.
        desiredPosition = gameCamera.GetPosition();
        desiredRotation = gameCamera.GetWorldRotation();
        moveOut = (Time.Now, desiredRotation);
        CheckGameCameraOwnership();
        ApplyDesiredPositionAndRotation();
    }

    void StandAtAnchor()
    {
        CheckGameCameraOwnership();
        SetDesiredPositionRotationAndFOVToCurrentCamState();
        ApplyDesiredPositionAndRotation();
    }

    void FollowTravel(int millisecondsLeft)
    {
        SetDesiredPositionRotationAndFOVToCurrentCamState();
        if (combatCamera is null) return;
        float share =
            preparationToCombatCameraTransitionCurve.Evaluate(1 - millisecondsLeft / (float)preparationToCombatCameraTransitionDuration);
        desiredPosition = Vector3.Lerp(desiredPosition, combatCamera.GetCurrentPosition(), share);
        desiredRotation = Quaternion.Lerp(desiredRotation, combatCamera.GetCurrentRotation(), share);
    }

    void LookAfterHero(Quaternion original, float seconds)
    {
        if (Player.Instance?.myCharacterBehaviour is not { } hero) return;
        gameCamera!.GetCamera().Follows = hero.GetFeetPosition() + Vector3.UnitY * hero.UITargetBounds.Y;
        var way = hero.Place.Position - desiredPosition;
        way.Y = Math.Max(way.Y, -Steepest * way.ToXZ().Length());
        float share = Math.Clamp(moveOutOfCombatCameraLerpCurve.Evaluate(seconds / moveOutOfCombatCameraLerpDuration), 0, 1);
        desiredRotation = Quaternion.Lerp(original, Rotations.Look(way), share);
    }
}
