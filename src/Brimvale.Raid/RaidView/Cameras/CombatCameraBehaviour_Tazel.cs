namespace BV;

public interface ICombatCamera
{
    void SetActive(bool active);

    /// <summary>Where the game camera stands in a fight; kept up to date also while another behaviour holds it.</summary>
    Vector3 GetCurrentPosition();
    Quaternion GetCurrentRotation();
}

/// <summary>
/// Frames the hero and its target. The component's node is a turntable midway between the two; on it a pitch group tilts an arm,
/// whose length grows with their distance and whose end carries the game camera.
/// </summary>
public sealed partial class CombatCameraBehaviour_Tazel(SceneNode xRotationGroup, SceneNode gameCameraParent) : Component, ICombatCamera
{
    /// <summary>
    /// A portrait frame is too narrow to show the two side by side, and from straight behind the hero would hide its target.
    /// </summary>
    const float DegreesOffTheLine = 30;
    /// <summary>Degrees a second; faster swings make people dizzy.</summary>
    const float FastestAim = 70;

    public float noTargetForwardLength = 1;
    /// <summary>The share of what is left that every following step makes up in a second.</summary>
    public int mainLerpRate = 8;
    /// <summary>The same for the yaw that is aimed at; set, it lets a swing to a new target start gently. null: aimed at once.</summary>
    public float? aimLerpRate;
    public required MinMaxRangeInt minMaxCameraDistance;
    /// <summary>The distances between hero and target that ask for the shortest and for the longest arm.</summary>
    public required MinMaxRangeInt minMaxTransformsDistance;
    /// <summary>The pitch at full zoom, and zoomed out over a close fight.</summary>
    public required MinMaxRangeInt minMaxCameraXRot;
    /// <summary>From the zoom to how far the turntable stands back.</summary>
    public AnimationCurve zenithZOffsetCurve = AnimationCurve.Linear(0, 0, 1, 1);

    SceneNode? playerTransform, targetTransform, nextTarget;
    float currentCameraDistance, currentTransformsDistanceLerp;
    /// <summary>
    /// With the line to the target on this side of the view, the eye is behind the team: monsters face it and team-mates show.
    /// </summary>
    float homeSide = 1;
    bool seeksHomeSide;

    public bool cameraFollowsTargets { get; private set; }

    public float yRotation { get; set => field = value < 0 ? value + 360 : value > 360 ? value - 360 : value; }

    /// <summary>1 lets the arm follow the fight, 0 holds it at its longest.</summary>
    public float zoom { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    public Vector3 playerPos => playerTransform.Exists() ? playerTransform.Position : Place.Position;
    public Vector3 targetPos =>
        targetTransform.Exists() ? targetTransform.Position : playerPos + (playerTransform?.Forward ?? default) * noTargetForwardLength;
    /// <summary>Between their true places: the views move aside as the camera sees them, and would turn it round and round.</summary>
    public Vector3 transformsVector => targetPos - AsideOf(targetTransform) - playerPos + AsideOf(playerTransform);
    public float transformsDistance => transformsVector.Length();
    public Vector3 barycenter => (playerPos + targetPos) / 2;
    public float zenithOffset => zenithZOffsetCurve.Evaluate(zoom);
    public Vector3 targetCameraPosition => barycenter - Place.Forward * zenithOffset * (1 - transformsDistanceLerp);

    public float transformsDistanceLerp =>
        Math.Clamp(CoreMath.InverseLerp(minMaxTransformsDistance.rangeStart, minMaxTransformsDistance.rangeEnd, transformsDistance), 0, 1);

    public float cameraDistance => CoreMath.Lerp(minMaxCameraDistance.rangeEnd, Within(minMaxCameraDistance, transformsDistanceLerp), zoom);

    protected override LateOrder LateOrder => LateOrder.Cameras;

    static bool InFight => SingletonBVAPI.API.gameScheduler.phase == GameScheduler.Phase.Combat;

    public static SceneNode? GetCharacterTransform(Character? character) =>
        CharacterBehaviour.FindCharacterBehaviourFromCharacter(character)?.Place;

    public void SetActive(bool active) => Enabled = active;
    public Vector3 GetCurrentPosition() => gameCameraParent.Position;
    public Quaternion GetCurrentRotation() => xRotationGroup.Rotation;

    public void SetTargetTransform(SceneNode? node)
    {
        nextTarget = node;
        cameraFollowsTargets = true;
    }

    protected override void OnEnable()
    {
        var events = SingletonBVAPI.Events;
        this.Listen(events.gameInitialization, OnGameInitialization);
        this.Listen(events.playerChangedRoleInRaid, BindHero);
        this.Listen(events.firstFingerTouchedLate, OnFirstFingerTouched);
        this.Listen(events.firstFingerReleased, () => swipe = null);
        this.Listen(events.playerWantsToChangeTarget, OnTargetNamed);
        this.Listen(events.playerTargetAutoChanged, OnTargetNamed);
        this.Listen(events.characterChangedTarget, OnCharacterChangedTarget);
        this.Listen(events.combatAreaInitialized, OnCombatAreaInitialized);
        // A new arena is entered looking along the path. Between two waves this would be a jerk in plain sight.
        this.Listen(events.preparationPhaseStarted, () => yRotation = 0);
        this.Listen(events.combatPhaseStarted, OnCombatPhaseStarted);
        this.Listen(events.combatPhaseEnded, () => SetTargetTransform(null));
    }

    protected override void LateStep()
    {
        if (!playerTransform.Exists() || BossFall.Current is not null) return;
        if (!targetTransform.Exists() || targetTransform.Get<CharacterBehaviour>() is not { IsFalling: true }) targetTransform = nextTarget;
        HandleInputs();
        if (cameraFollowsTargets) Aim();
        Follow(Math.Min(1, mainLerpRate * Time.Delta));
    }

    static Vector3 AsideOf(SceneNode? view) => view.Exists() ? view.Get<CharacterBehaviour>()?.Aside ?? default : default;

    static float Within(MinMaxRangeInt range, float share) => CoreMath.Lerp(range.rangeStart, range.rangeEnd, share);

    void OnGameInitialization()
    {
        BindHero();
        GameSchedulerView.Instance?.SetCombatCamera(this);
        GameCamera.Instance?.SetOwner(this);
    }

    void BindHero() => playerTransform = Player.Instance?.myCharacterBehaviour?.Place;

    void OnTargetNamed(CharacterTarget named) => SetTargetTransform(GetCharacterTransform(named.targetCharacter));

    void OnCharacterChangedTarget(CharacterTarget change)
    {
        if (Player.Instance?.IsNewTarget(change) != true) return;
        if (GetCharacterTransform(change.targetCharacter) is var node && node != nextTarget) SetTargetTransform(node);
    }

    void OnCombatAreaInitialized(CombatArea area)
    {
        if (area != SingletonBVAPI.API.gameScheduler.CurrentCombatArea || Player.Instance?.myCharacter is not { } hero) return;
        SetTargetTransform(GetCharacterTransform(area.GetInitialCharacterTargetForHero(hero.characterRole)));
        homeSide = area.GetHeroLocalStartPosition(hero.characterRole).x > 0 ? -1 : 1;
        seeksHomeSide = true;
    }

    void OnCombatPhaseStarted()
    {
        cameraFollowsTargets = true;
        if (GameCamera.Instance is not { } gameCamera) return;
        gameCamera.SetOwner(this);
        gameCamera.SetParent(this, gameCameraParent, worldPositionStays: false);
        gameCamera.SetLocalPositionAndRotation(this, Vector3.Zero, Quaternion.Identity);
    }

    void Aim()
    {
        float way = (ComputeTargetAngle() - yRotation).NormalizeAngleInDegrees(-180);
        yRotation += aimLerpRate is { } rate ? Math.Clamp(way * rate, -FastestAim, FastestAim) * Time.Delta : way;
    }

    /// <summary>
    /// The line stays on the side of the view where it already is, so the camera never swings across it. Only a new wave and a friend
    /// as the target call it home: one look at the wizard would leave the cook watching the rest of the fight from the wings.
    /// </summary>
    float ComputeTargetAngle()
    {
        // The next wave comes down the path.
        if (!InFight && !targetTransform.Exists()) return 0;
        var line = transformsVector;
        float side = Vector3.Cross(Place.Forward, line).Y >= 0 ? 1 : -1;
        if (side == homeSide && InFight) seeksHomeSide = false;
        if (seeksHomeSide || Player.Instance?.currentTarget is { IsTeamHero: true }) side = homeSide;
        return float.RadiansToDegrees(MathF.Atan2(line.X, line.Z)) - DegreesOffTheLine * side;
    }

    void Follow(float share)
    {
        ApplyTransformsDistanceLerp(share);
        // Turned first: the place stands back along the new direction.
        ApplyCameraRotation(share);
        ApplyCameraGroupPosition(share);
        ApplyCameraDistance(share);
    }

    void ApplyTransformsDistanceLerp(float share) =>
        currentTransformsDistanceLerp = float.Lerp(currentTransformsDistanceLerp, transformsDistanceLerp, share);

    void ApplyCameraRotation(float share)
    {
        Place.Rotation = Quaternion.Slerp(Place.Rotation, Rotations.Euler(0, yRotation, 0), share);
        float pitch = Within(minMaxCameraXRot, (1 - zoom) * (1 - currentTransformsDistanceLerp));
        xRotationGroup.LocalRotation = Quaternion.Slerp(xRotationGroup.LocalRotation, Rotations.Euler(pitch, 0, 0), share);
    }

    void ApplyCameraGroupPosition(float share) => Place.Position = Vector3.Lerp(Place.Position, targetCameraPosition, share);

    void ApplyCameraDistance(float share)
    {
        currentCameraDistance = float.Lerp(currentCameraDistance, cameraDistance, share);
        gameCameraParent.LocalPosition = new(0, 0, -currentCameraDistance);
    }
}
