namespace BV.Gameplay;

// How a character gets there: steps, side steps and teleports.
public sealed partial class Character
{
    const int LargeBodyRadius = 71;
    const int SideStepProbes = 2;
    const int WidestSideStep = 2;
    const int CrossingDot = 500;
    const int FarthestFromAreaCentre = 100;

    bool moving;
    bool movingForward = true;

    /// <summary>The speed of the last step, in game units per second; 0 when standing.</summary>
    public int currentSpeed { get; private set; }

    /// <summary>The world position of the last few ticks, for the views.</summary>
    public Vector3iInterpolable worldGamePositionIP { get; private set; } = null!;

    public void SetDirection(Vector3i direction) => presence.direction = direction;

    /// <summary>Makes the views jump instead of slide. The place in the combat area stays.</summary>
    public void InstantMoveToWorldPosition(Vector3i worldPosition) => worldGamePositionIP.ReInitializeTo(RecordOf(worldPosition));

    public void TeleportToLocalPosition(Vector3i localPosition, bool stopPriorityMovement = true)
    {
        events.characterTeleportation.Invoke(new CharacterMovement(this, worldGamePosition, localPosition + area.gamePosition));
        presence.position = localPosition;
        InstantMoveToWorldPosition(worldGamePosition);
        if (stopPriorityMovement) StopPriorityMovement();
    }

    /// <summary>Lands near the centre, on the side where the character stood, so that several do not land on one spot.</summary>
    public void TeleportToAOECenter(AOEEntity aoe, bool stopPriorityMovement = true)
    {
        var offset = (presence.position - aoe.GetLocalPosition()).WithLength(Math.Clamp(aoe.GetRadius(), 1, FarthestFromAreaCentre));
        TeleportToLocalPosition(aoe.GetLocalPosition() + offset, stopPriorityMovement);
    }

    /// <summary>
    /// From the target's centre to where a spell that jumps there puts this character down: body to body, before it or beyond it as the
    /// spell's forward offset says. The point that came with the cast cannot tell, for the target has moved since.
    /// </summary>
    public Vector3i LandingOffset(ISpellData spell, Character? target)
    {
        if (target is null || target == this) return Vector3i.zero;
        var way = target.localGamePosition - presence.position;
        var side = Math.Sign(spell.WhenNotDraggedTargetPositionForwardOffset);
        return (way == Vector3i.zero ? Vector3i.forward : way).WithLength(side * (target.Radius + Radius));
    }

    public void DontMove()
    {
        StopPriorityMovement();
        flight = null;
        if (moving) events.characterStoppedMoving.Invoke(this);
        moving = false;
        currentSpeed = 0;
        if (currentTarget is not null) presence.direction = currentTarget.localGamePosition - presence.position;
    }

    RecordedValue<Vector3i> RecordOf(Vector3i worldPosition) => new(worldPosition, Now);

    // The step is never shortened: a character can pass a destination that is nearer than one step.
    void StepTowards(Vector3i destination, int speed)
    {
        currentSpeed = speed;
        if (destination.Equals(presence.position)) return;
        presence.direction = (destination - presence.position).WithLength(speed / rules.ticksPerSecond);
        presence.position += presence.direction;
    }

    void WalkStraight(Move move)
    {
        StepTowards(move.Destination, move.Speed);
        if (!moving || movingForward != move.Forward)
            (move.Forward ? events.characterStartedMovingForward : events.characterStartedMovingBackward).Invoke(this);
        moving = true;
        movingForward = move.Forward;
    }

    void WalkAroundOthers(Move move) =>
        WalkStraight(SideStepOnWayTo(move.Destination) is { } aside ? new Move(aside, move.Speed / 2, move.Forward) : move);

    // Null when the way is free, and also when no side step is: the character then keeps its course.
    Vector3i? SideStepOnWayTo(Vector3i destination)
    {
        var probes = Radius < LargeBodyRadius ? 3 : 2;
        if (DistanceTo(destination) < probes * Radius || ObstacleOnWayTo(destination, probes) is not { } obstacle) return null;

        var forward = (destination - presence.position).WithLength(2 * Radius);
        var ahead = presence.position + forward;
        var side = Vector3i.Rotate90Clockwise(forward);
        if (Vector3i.Dot(side, obstacle.GetPresence().direction) > CrossingDot) side = -side;

        for (var width = 1; width <= WidestSideStep; width++)
        {
            if (ObstacleOnWayTo(ahead + side * width, SideStepProbes) is null) return ahead + side * width;
            if (ObstacleOnWayTo(ahead - side * width, SideStepProbes) is null) return ahead - side * width;
        }
        return null;
    }

    // Looks only a few radii ahead. The target is never an obstacle.
    IPhysicalPresenceEntity? ObstacleOnWayTo(Vector3i destination, int probes)
    {
        for (var i = 1; i <= probes; i++)
        {
            var centre = presence.position + (destination - presence.position).WithLength(i * Radius);
            var probe = new PhysicalPresence(centre, Vector3i.zero, Radius, 0);
            var obstacle = entities.PresenceOverlapsAnyEntityWithFilter(probe, EntityPhysicalInteractionType.Blocking, this, currentTarget);
            if (obstacle is not null) return obstacle;
        }
        return null;
    }
}
