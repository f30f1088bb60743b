using KYR.Core;

namespace BV.Gameplay;

// Where a character wants to go in a fight. Positions are local to the combat area, speeds game units per second.
public sealed partial class Character
{
    private const int AttractorCoreRadius = 49;
    private const int RimMargin = 5;
    private const int HastyRetreatDot = 500;

    private readonly record struct Move(Vector3i Destination, int Speed, bool Forward = true);

    private Move _priorityMove;
    private bool _priorityMoveIgnoresCollisions;

    // Null while the character is not on the run.
    private (Vector3i Direction, int TurnTick)? _flight;

    /// <summary>A spell moves the character. It does not end on arrival, but with any change of the combat state.</summary>
    public bool PriorityMovementEnabled { get; set; }

    private MinMaxRangeInt AttackRange => characterStats.AttackRange;

    public void StartPriorityMovement(Vector3i destination, int speed, bool ignoreCollisions) =>
        (_priorityMove, _priorityMoveIgnoresCollisions, PriorityMovementEnabled) = (new Move(destination, speed), ignoreCollisions, true);

    public void UpdatePriorityMovementDestination(Vector3i destination) => _priorityMove = _priorityMove with { Destination = destination };
    public void StopPriorityMovement() => PriorityMovementEnabled = false;

    /// <summary>From this character's centre to the edge of the other.</summary>
    public int IntDistanceWithCharacter(Character character) => _presence.DistanceBetweenCenterAndCircle(character._presence);

    public bool IsCharacterWithinMovementRange(Character character) => AttackRange.IsInRange(IntDistanceWithCharacter(character));
    public bool IsOutOfRange(Character character) => IntDistanceWithCharacter(character) > AttackRange.rangeEnd;
    public bool IsInTooCloseRange(Vector3i position) => DistanceTo(position) < AttackRange.rangeStart;

    public bool IsCloseToSweetSpot(Character character) =>
        BVExtensions.IsCloseTo(DistanceTo(character.localGamePosition), AttackRange.rangeMiddle, character.Radius);

    public bool IsNearOutOfRange(Character character) =>
        !IsOutOfRange(character) && BVExtensions.IsCloseTo(IntDistanceWithCharacter(character), AttackRange.rangeEnd, character.Radius);

    public bool IsNearTooCloseRange(Vector3i position)
    {
        var (distance, nearest) = (DistanceTo(position), AttackRange.rangeStart);
        return nearest > 0 && AttackRange.IsInRange(distance) && distance < nearest + _rules.nearOutOfRangeOffset;
    }

    /// <summary>The point just inside the rim that lies in the same direction from the centre.</summary>
    public Vector3i SnapLocalPointOnCombatArea(Vector3i point) => point.WithLength(_area.radius - RimMargin);

    internal int DistanceTo(Vector3i point) => Vector3i.IntDistance(_presence.position, point);

    private void CombatMovement()
    {
        if (characterStats.isRoot || characterStats.isStun) DontMove();
        else if (PriorityMovementEnabled) PriorityMovementUpdate();
        else if (_entities.FindAttractorOf(this) is { } attractor) YieldTo(attractor);
        else if (characterStats.isFear) FearMovement();
        else MoveFreely();
    }

    private void PriorityMovementUpdate()
    {
        if (_priorityMoveIgnoresCollisions) WalkStraight(_priorityMove);
        else WalkAroundOthers(_priorityMove);
    }

    private void YieldTo(IPhysicalPresenceEntity attractor)
    {
        var centre = attractor.GetPresence().position;
        if (DistanceTo(centre) > AttractorCoreRadius) StepTowards(centre, attractor.GetEntityPhysicalForce());
        else DontMove();
    }

    private void FearMovement()
    {
        var nextTurnTick = Now + Math.Max(1, _rules.delayBetweenDirectionChangeWhenFear.MilliToTick(_rules));
        var (direction, turnTick) = _flight ?? (-_presence.direction, nextTurnTick);
        if (Now >= turnTick)
        {
            direction = Vector3i.Rotate45CounterClockwise(direction);
            if (_rand.Next(0, 1) == 0) direction = -direction;
            turnTick = nextTurnTick;
        }

        var position = _presence.position;
        var inside = _area.IsLocalPosInsideCombatArea(position);
        var atRim = _area.radius - position.intMagnitude <= 1;
        if (inside && atRim && !_area.IsLocalPosInsideCombatArea(position + direction * 2)) direction = -direction;

        _flight = (direction, turnTick);
        WalkAroundOthers(new Move(inside ? position + direction * 2 : Vector3i.zero, moveSpeed));
    }

    private void MoveFreely()
    {
        _flight = null;
        var position = _presence.position;
        if (IsCastingSpell()) DontMove();
        else if (!_area.IsLocalPosInsideCombatArea(position)) WalkStraight(BackwardsTo(SnapLocalPointOnCombatArea(position)));
        else if (currentTarget is { } target && target != this && KeepRangeTo(target) is { } move) WalkAroundOthers(move);
        else DontMove();
    }

    // Starting takes the edge of the range and stopping its middle, so that nobody jitters at a threshold. Null: stand.
    private Move? KeepRangeTo(Character target)
    {
        if (!IsCharacterWithinMovementRange(target)) return IsOutOfRange(target) ? Approach(target) : BackAwayFrom(target);
        return _moving ? KeepMoving(target) : StartMoving(target);
    }

    private Move? StartMoving(Character target)
    {
        if (IsNearOutOfRange(target)) return Approach(target);
        if (IsNearTooCloseRange(target.localGamePosition)) return BackAwayFrom(target);
        return RetreatOf(target) > 0 ? new Move(target.localGamePosition, PaceOf(target)) : null;
    }

    private Move? KeepMoving(Character target)
    {
        if (RetreatOf(target) > 0) return Follow(target);
        if (IsCloseToSweetSpot(target)) return null;
        return DistanceTo(target.localGamePosition) > AttackRange.rangeMiddle ? Approach(target) : BackAwayFrom(target);
    }

    private Move Follow(Character target)
    {
        var (distance, middle, speed) = (DistanceTo(target.localGamePosition), AttackRange.rangeMiddle, PaceOf(target));
        if (distance > middle) speed = CoreMath.IntLerp(0, moveSpeed, PerMilleBetween(middle, AttackRange.rangeEnd, distance));
        else if (distance < middle) speed = CoreMath.IntLerp(0, speed, PerMilleBetween(AttackRange.rangeStart, middle, distance));
        return new Move(target.localGamePosition, RetreatOf(target) < HastyRetreatDot ? speed / 2 : speed);
    }

    private Move Approach(Character target) => new(target.localGamePosition, moveSpeed);
    private Move BackwardsTo(Vector3i destination) => new(destination, characterStats.BackwardMoveSpeed, Forward: false);
    private int PaceOf(Character target) => Math.Clamp(target.currentSpeed, 0, moveSpeed);

    private Move BackAwayFrom(Character target)
    {
        var mirrored = _presence.position * 2 - target.localGamePosition;
        return BackwardsTo(_area.IsLocalPosInsideCombatArea(mirrored) ? mirrored : SnapLocalPointOnCombatArea(mirrored));
    }

    // Positive while the target walks away from this character.
    private int RetreatOf(Character target) =>
        target.currentSpeed == 0 ? 0 : Vector3i.Dot(target.localGamePosition - _presence.position, target.CurrentDirection);

    private static int PerMilleBetween(int from, int to, int value) =>
        from == to ? (value > to ? 1000 : 0) : CoreMath.IntInverseLerp(from, to, value).ToMilli();

    private void OnCharacterTakesActiveSpell(CharacterActiveSpell characterActiveSpell)
    {
        if (characterActiveSpell.character == this && characterStats.isFear) StopPriorityMovement();
    }
}
