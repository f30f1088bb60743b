namespace BV;

// In a fight the view stands where the simulation says, or a little aside. Between fights that only waits, and the view does the walking.
public sealed partial class CharacterBehaviour
{
    /// <summary>The hero whose starting place new monsters look at.</summary>
    const int WatchedHero = 1;
    /// <summary>From the last blow until a monster lies and its ghost rises.</summary>
    const float FallSeconds = 0.6f;

    /// <summary>The share of the way to its goal that the facing makes in a second.</summary>
    public float turnSpeed = 3;

    Vector3 desiredPosition, desiredForward;
    /// <summary>
    /// What the simulation last said of its legs. It only tells of changes, and whoever ran when a fight ended may run on in the next.
    /// </summary>
    int gait;
    /// <summary>null: not leaving an arena.</summary>
    (Vector3 Direction, float Speed)? wayOut;
    /// <summary>null: not travelling.</summary>
    SceneNode? travelAnchor;
    /// <summary>null: not leaping.</summary>
    (Vector3 Aside, float Time)? landing;
    bool teleportPhaseRuns;

    /// <summary>Where the simulation has the character in a fight, and the way from there to where it is shown.</summary>
    public Vector3 TruePlace { get; private set; }
    public Vector3 Aside { get; set; }

    /// <summary>null: it stands.</summary>
    public float? FellAt { get; private set; }

    /// <summary>A monster that has not come down yet: the picture stays with it.</summary>
    public bool IsFalling => myCharacter is { IsTeamEnemy: true } && Time.Now < FellAt + FallSeconds;

    static GameScheduler Scheduler => SingletonBVAPI.API.gameScheduler;

    protected override void Step()
    {
        if (myCharacter is not { Allocated: true } character || !Scheduler.GameInitialized || Scheduler.RaidFinished) return;
        animator?.SetBool(Parameter.Stunned, character.characterStats.isStun && !character.isDead);
        if (character.isDead)
        {
            SetGait(0);
            SetAnimatorTrigger(Parameter.Death);
            return;
        }

        if (Scheduler.phase == GameScheduler.Phase.Combat)
        {
            SetGait(gait);
            FollowSimulation(character, FacingInFight(character));
        }
        else if (wayOut is var (direction, speed))
        {
            desiredPosition = Place.Position + direction * speed * Time.Delta;
            desiredForward = direction;
        }
        else if (travelAnchor.Exists())
        {
            desiredPosition = travelAnchor.Position;
            desiredForward = travelAnchor.Forward;
        }
        else if (teleportPhaseRuns) FollowSimulation(character, DirectionOf(character));
        Place.Position = desiredPosition;
        Place.Forward = desiredForward;

        TimeAutoAttack(character);
        ShowWish(character);
        BeginBlow();
        if (travelAnchor is not null) SetMotion(1);
    }

    static Vector3 DirectionOf(Character character) => character.CurrentDirection.ToEngineWorld().normalized;

    void TakeFirstPlace(Character character)
    {
        desiredPosition = TruePlace = character.worldGamePositionIP.GetConcreteValue().ToEngineWorld();
        desiredForward = Place.Forward;
        if (character.IsTeamEnemy && Scheduler.CurrentCombatArea is { } area)
            desiredForward = (Vector3)(area.gamePosition + area.GetHeroLocalStartPosition(WatchedHero)).ToEngineWorld() - desiredPosition;
        // A monster is made in the middle of a frame, and must not be drawn at the origin first.
        if (character.IsTeamEnemy)
        {
            Place.Position = desiredPosition;
            Place.Forward = desiredForward;
        }
    }

    /// <summary>null: the facing stays.</summary>
    Vector3? FacingInFight(Character character)
    {
        if (animator?.StateOf(CharacterAnimations.FateLayer) == CharacterAnimations.Cheering) return null;
        if (character.characterStats.isFear) return DirectionOf(character);
        if (Player.Instance is { HasPassingTarget: true } player && player.myCharacter == character) return null;
        if (FindCharacterBehaviourFromCharacter(character.currentTarget) is not { } target || target == this) return null;
        var line = target.Place.Position - desiredPosition;
        return line == Vector3.Zero ? Place.Forward : line;
    }

    void FollowSimulation(Character character, Vector3? facing)
    {
        TruePlace = character.worldGamePositionIP.GetInterpolatedWorldValue(DriftingClock.cursorTime);
        bool jumped = Vector3.Distance(Place.Position, TruePlace + Aside) > CharacterBody.GreatestSpeed * Time.Delta;
        if (jumped && landing is var (aside, _))
        {
            Aside = aside;
            landing = null;
        }
        desiredPosition = TruePlace + Aside;
        if (facing is { } goal) desiredForward = Vector3.Lerp(desiredForward, goal, Time.Delta * turnSpeed);
    }

    void OnPreparationPhaseStarted(IPreparationPhase phase, int role)
    {
        desiredPosition = phase.GetHeroWorldPosition(role);
        desiredForward = Vector3.Transform(Vector3.UnitZ, Rotations.Euler(phase.GetHeroWorldOrientation(role)));
        SetMotion(0);
        SetAnimatorLayerWeight(CharacterAnimations.StandingLayer, 0);
    }

    void OnMoveOutOfCombatPhaseStarted(IMoveOutOfCombatPhase phase, int role)
    {
        var way = (Vector3)phase.GetHeroDestinationWorldPosition(role) - Place.Position;
        wayOut = (way.OrZeroNormalized(), phase.GetCharactersSpeed().ToEngineWorld());
        // No pulse: its end would also take the end of a cast that came too late for the fight, and the hero would go on gesturing.
        SetAnimatorTrigger(Parameter.SpellEnd);
        SetGait(1);
    }

    void OnMoveOutOfCombatPhaseEnded()
    {
        wayOut = null;
        SetGait(0);
    }

    void OnTravelInWorldPhaseStarted(int role)
    {
        travelAnchor = Find.First<PreparationToCombatTransitionManager>()?.GetCharacterTransform(role);
        SetGait(1);
    }

    void OnTravelInWorldPhaseEnded()
    {
        // The simulation never saw the hero run, so it will not say that the hero has stopped.
        if (travelAnchor is not null) SetGait(0);
        travelAnchor = null;
        SetAndResetAnimatorTrigger(Parameter.GetUp);
    }

    void OnTeleportCharactersPhaseStarted()
    {
        teleportPhaseRuns = true;
        SetGait(0);
    }
}
