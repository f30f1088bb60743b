namespace BV;

/// <summary>
/// Stands behind the player's hero, on the far side from its target. Fingers turn it round the hero and zoom, and in the end it swings
/// back. The zoom, which is the curves' axis, goes from 0 to 10.
/// </summary>
public abstract class OrbitCamera : CameraCarrier, ICombatCamera
{
    const float ZoomMax = 10;
    const float ZoomForEachWheelNotch = 0.8f;

    /// <summary>The share of what is left that the swing back makes up in a second, at its full rate.</summary>
    const float FollowRate = 3;
    /// <summary>Metres by which the target shows beside the hero, who would hide it, and the widest turn for that in radians.</summary>
    const float Aside = 0.9f, WidestAside = 0.6f;

    /// <summary>From the way that two fingers come together to the zoom.</summary>
    public float zoomFactor = 0.02f;
    public required AnimationCurve cameraHeightWithZoom, cameraDistanceWithZoom, cameraAngleWithZoom;
    /// <summary>Milliseconds until the swing back is at its full rate.</summary>
    public int circleRotationOffsetAngleResetDuration = 1000;

    /// <summary>null: no finger steers.</summary>
    Grip? grip;
    /// <summary>From the hero to the camera, without the fingers' turn. null: behind the hero, at once.</summary>
    float? yaw;
    /// <summary>When it begins to swing back. null: it stays where it is held.</summary>
    int? swingStart = 0;
    Vector3 centre;

    public float currentZoom { get; set => field = Math.Clamp(value, 0, ZoomMax); } = 1;

    /// <summary>Degrees by which the fingers have turned the picture clockwise.</summary>
    public float circleRotationOffsetAngle { get; set => field = value.NormalizeAngleInDegrees(-180); }

    /// <summary>What a finger's way is measured in.</summary>
    protected virtual Vector2 FingerUnit => Vector2.One;

    float Yaw => (yaw ?? 0) - circleRotationOffsetAngle;

    public void SetActive(bool active) => Enabled = active;
    public Vector3 GetCurrentPosition() => desiredPosition;
    public Quaternion GetCurrentRotation() => desiredRotation;
    public GameCamera? GetGameCamera() => gameCamera;

    public virtual void OnGameInitialization() => GameSchedulerView.Instance?.SetCombatCamera(this);

    /// <summary>After a wait the camera swings behind the hero, and stays there until it is held.</summary>
    public void SwingBack(int millisecondsBefore)
    {
        Hold();
        swingStart = TimeExtensions.timeMilli + millisecondsBefore;
    }

    /// <summary>Draws the way that the zoom takes, and the circle round the hero.</summary>
    public void DrawGizmos()
    {
        const float Step = 0.2f, Ball = 0.3f;
        for (float zoom = Step; zoom <= ZoomMax; zoom += Step) GizmosExtensions.DrawLine(At(zoom - Step), At(zoom), Color.Yellow);
        foreach (float end in (float[])[0, ZoomMax])
            Geometry.DrawLineSphere(At(end), Ball, (from, to) => GizmosExtensions.DrawLine(from, to, Color.Red), lineSegments: 16);
        var middle = centre with { Y = desiredPosition.Y };
        Geometry.DrawCircleGizmo(middle, Vector3.Distance(middle, desiredPosition), Color.Cyan, segments: 100);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        var events = SingletonBVAPI.Events;
        this.Listen(events.gameInitialization, OnGameInitialization);
        this.Listen(events.preparationPhaseStarted, () =>
        {
            yaw = null;
            swingStart = 0;
        });
        this.Listen(events.firstFingerTouchedEarly, TakeGrip);
        this.Listen(events.firstFingerReleased, OnFirstFingerReleased);
        this.Listen(events.secondFingerTouched, TakeGrip);
        this.Listen(events.secondFingerReleased, () =>
        {
            if (grip is not null) TakeGrip();
        });
    }

    protected virtual void OnFirstFingerReleased() => grip = null;

    protected override void Step()
    {
        if (!HoldsCamera || InputManager.Instance is not { IsListening: true } input) return;
        currentZoom -= Input.Wheel.Y * ZoomForEachWheelNotch;
        if (grip is not { } start) return;
        var now = GripOf(input);
        if (input.bothFingersTouched) currentZoom = start.Zoom + (start.Span.Length() - now.Span.Length()) * zoomFactor;
        circleRotationOffsetAngle = TurnOf(start, now, input.bothFingersTouched);
    }

    protected abstract float TurnOf(Grip start, Grip now, bool bothFingers);

    protected override void LateStep()
    {
        if (Player.Instance is not { myCharacterBehaviour: { } hero } player) return;
        centre = hero.Place.Position;
        Follow(player.currentTargetPosition - centre, player.currentTarget ? Aside : 0);
        desiredPosition = At(currentZoom);
        desiredRotation = Rotations.Euler(cameraAngleWithZoom.Evaluate(currentZoom), Yaw + 180, 0);
        ApplyDesiredPositionAndRotation();
    }

    void Follow(Vector3 line, float aside)
    {
        float length = float.Hypot(line.X, line.Z);
        if (length == 0) return;
        float goal = float.RadiansToDegrees(MathF.Atan2(-line.X, -line.Z) + Math.Min(WidestAside, aside / length));
        yaw ??= goal;
        if (swingStart is not { } start || TimeExtensions.timeMilli < start) return;
        float rate = FollowRate * Math.Min(1, (TimeExtensions.timeMilli - start) / (float)circleRotationOffsetAngleResetDuration);
        yaw += (goal - yaw.Value).NormalizeAngleInDegrees(-180) * (1 - MathF.Exp(-rate * Time.Delta));
    }

    /// <summary>Keeps the direction that the camera has now.</summary>
    void Hold()
    {
        yaw = yaw is null ? null : Yaw;
        circleRotationOffsetAngle = 0;
        swingStart = null;
    }

    void TakeGrip()
    {
        if (!HoldsCamera || InputManager.Instance is not { } input) return;
        grip = GripOf(input);
        Hold();
    }

    Grip GripOf(InputManager input) => new(input.firstFingerPosition / FingerUnit, input.secondFingerPosition / FingerUnit, currentZoom);

    Vector3 At(float zoom)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Yaw));
        float distance = cameraDistanceWithZoom.Evaluate(zoom);
        return centre + new Vector3(sin * distance, cameraHeightWithZoom.Evaluate(zoom), cos * distance);
    }

    /// <summary>Where the fingers are, and the zoom.</summary>
    protected readonly record struct Grip(Vector2 First, Vector2 Second, float Zoom)
    {
        public Vector2 Span => Second - First;
    }
}
