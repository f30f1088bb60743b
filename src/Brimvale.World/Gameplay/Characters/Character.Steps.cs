namespace BV.Gameplay;

// How a character gets there: steps, side steps and teleports.
public sealed partial class Character
{
    private const int LargeBodyRadius = 71;
    private const int SideStepProbes = 2;
    private const int WidestSideStep = 2;
    private const int CrossingDot = 500;
    private const int FarthestFromAreaCentre = 100;

    private bool _moving;
    private bool _movingForward = true;

    /// <summary>The speed of the last step, in game units per second; 0 when standing.</summary>
    public int currentSpeed { get; private set; }

    /// <summary>The world position of the last few ticks, for the views.</summary>
    public Vector3iInterpolable worldGamePositionIP { get; private set; } = null!;

    public void SetDirection(Vector3i direction) => _presence.direction = direction;

    /// <summary>Makes the views jump instead of slide. The place in the combat area stays.</summary>
    public void InstantMoveToWorldPosition(Vector3i worldPosition) => worldGamePositionIP.ReInitializeTo(RecordOf(worldPosition));

    public void TeleportToLocalPosition(Vector3i localPosition, bool stopPriorityMovement = true)
    {
        _events.characterTeleportation.Invoke(new CharacterMovement(this, worldGamePosition, localPosition + _area.gamePosition));
        _presence.position = localPosition;
        InstantMoveToWorldPosition(worldGamePosition);
        if (stopPriorityMovement) StopPriorityMovement();
    }

    /// <summary>Lands near the centre, on the side where the character stood, so that several do not land on one spot.</summary>
    public void TeleportToAOECenter(AOEEntity aoe, bool stopPriorityMovement = true)
    {
        var offset = (_presence.position - aoe.GetLocalPosition()).WithLength(Math.Clamp(aoe.GetRadius(), 1, FarthestFromAreaCentre));
        TeleportToLocalPosition(aoe.GetLocalPosition() + offset, stopPriorityMovement);
    }

    public void DontMove()
    {
        StopPriorityMovement();
        _flight = null;
        if (_moving) _events.characterStoppedMoving.Invoke(this);
        (_moving, currentSpeed) = (false, 0);
        if (currentTarget is not null) _presence.direction = currentTarget.localGamePosition - _presence.position;
    }

    private RecordedValue<Vector3i> RecordOf(Vector3i worldPosition) => new(worldPosition, Now);

    // The step is never shortened: a character can pass a destination that is nearer than one step.
    private void StepTowards(Vector3i destination, int speed)
    {
        currentSpeed = speed;
        if (destination.Equals(_presence.position)) return;
        _presence.direction = (destination - _presence.position).WithLength(speed / _rules.ticksPerSecond);
        _presence.position += _presence.direction;
    }

    private void WalkStraight(Move move)
    {
        StepTowards(move.Destination, move.Speed);
        if (!_moving || _movingForward != move.Forward)
            (move.Forward ? _events.characterStartedMovingForward : _events.characterStartedMovingBackward).Invoke(this);
        (_moving, _movingForward) = (true, move.Forward);
    }

    private void WalkAroundOthers(Move move) =>
        WalkStraight(SideStepOnWayTo(move.Destination) is { } aside ? new Move(aside, move.Speed / 2, move.Forward) : move);

    // Null when the way is free, and also when no side step is: the character then keeps its course.
    private Vector3i? SideStepOnWayTo(Vector3i destination)
    {
        var probes = Radius < LargeBodyRadius ? 3 : 2;
        if (DistanceTo(destination) < probes * Radius || ObstacleOnWayTo(destination, probes) is not { } obstacle) return null;

        var forward = (destination - _presence.position).WithLength(2 * Radius);
        var ahead = _presence.position + forward;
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
    private IPhysicalPresenceEntity? ObstacleOnWayTo(Vector3i destination, int probes)
    {
        for (var i = 1; i <= probes; i++)
        {
            var centre = _presence.position + (destination - _presence.position).WithLength(i * Radius);
            var probe = new PhysicalPresence(centre, Vector3i.zero, Radius, 0);
            if (_entities.FindObstacle(probe, this, currentTarget) is { } obstacle) return obstacle;
        }
        return null;
    }
}
