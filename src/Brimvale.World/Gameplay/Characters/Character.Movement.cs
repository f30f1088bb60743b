/*
 * Decides once per call of CombatMovement who controls the character: a root or stun, a spell, an
 * attractor, fear, or its own wish to keep its range. The branches that move produce a destination
 * and a speed, and WalkStraight, WalkAroundOthers or StepTowards takes one step from them.
 * Priority movement, the flight and the moving flag last between ticks, and DontMove clears all
 * three. The order of the branches is therefore a rule of the game, not a matter of style.
 */
namespace BV.Gameplay;

// Where a character wants to go in a fight. Positions are local to the combat area, speeds game units per second.
public sealed partial class Character
{
    /// <summary>
    /// An attractor stops pulling within this distance of its centre, and the character stands
    /// there.
    /// </summary>
    const int AttractorCoreRadius = 49;
    const int RimMargin = 5;
    const int HastyRetreatDot = 500;
    const int ShortestFlight = 100;

    /// <summary>
    /// Forward selects which start event WalkStraight raises; the step itself leads to the
    /// destination either way.
    /// </summary>
    readonly record struct Move(Vector3i Destination, int Speed, bool Forward = true);

    Move priorityMove;
    bool priorityMoveIgnoresCollisions;

    // Null while the character is not on the run.
    (Vector3i Direction, int TurnTick)? flight;

    /// <summary>A spell moves the character. It does not end on arrival, but with any change of the combat state.</summary>
    public bool PriorityMovementEnabled { get; set; }

    MinMaxRangeInt AttackRange => characterStats.AttackRange;

    /// <summary>
    /// Takes no step itself; CombatMovement picks the movement up.
    /// </summary>
    public void StartPriorityMovement(Vector3i destination, int speed, bool ignoreCollisions)
    {
        priorityMove = new Move(destination, speed);
        priorityMoveIgnoresCollisions = ignoreCollisions;
        PriorityMovementEnabled = true;
    }

    /// <summary>
    /// Speed and collision setting stay, and a movement that has been stopped is not started again.
    /// </summary>
    public void UpdatePriorityMovementDestination(Vector3i destination) => priorityMove = priorityMove with { Destination = destination };
    public void StopPriorityMovement() => PriorityMovementEnabled = false;

    /// <summary>From this character's centre to the edge of the other.</summary>
    public int IntDistanceWithCharacter(Character character) => presence.DistanceBetweenCenterAndCircle(character.presence);

    public bool IsCharacterWithinMovementRange(Character character) => AttackRange.IsInRange(IntDistanceWithCharacter(character));
    public bool IsOutOfRange(Character character) => IntDistanceWithCharacter(character) > AttackRange.rangeEnd;

    public bool IsCloseToSweetSpot(Character character) =>
        BVExtensions.IsCloseTo(DistanceTo(character.localGamePosition), AttackRange.rangeMiddle, character.Radius);

    public bool IsNearOutOfRange(Character character) =>
        !IsOutOfRange(character) && BVExtensions.IsCloseTo(IntDistanceWithCharacter(character), AttackRange.rangeEnd, character.Radius);

    /// <summary>
    /// With a range that starts at 200 and an offset of 50, a distance of 230 is near the limit and
    /// 250 is not. Below the range the answer is false, because KeepRangeTo handles that case
    /// first. A range that starts at 0 has no too-close side.
    /// </summary>
    public bool IsNearTooCloseRange(Vector3i position)
    {
        var distance = DistanceTo(position);
        var nearest = AttackRange.rangeStart;
        return nearest > 0 && AttackRange.IsInRange(distance) && distance < nearest + rules.nearOutOfRangeOffset;
    }

    /// <summary>The point just inside the rim that lies in the same direction from the centre.</summary>
    public Vector3i SnapLocalPointOnCombatArea(Vector3i point) => point.WithLength(area.radius - RimMargin);

    internal int DistanceTo(Vector3i point) => Vector3i.IntDistance(presence.position, point);

    IPhysicalPresenceEntity? AttractorHere =>
        entities.PresenceInteractsWithAnyEntityWithFilter(this, presence, EntityPhysicalInteractionType.Attractor);

    void CombatMovement()
    {
        // DontMove also cancels a priority movement, so a spell's push or dash does not resume
        // when the root or stun ends.
        if (characterStats.isRoot || characterStats.isStun) DontMove();
        else if (PriorityMovementEnabled) PriorityMovementUpdate();
        else if (AttractorHere is { } attractor) YieldTo(attractor);
        else if (characterStats.isFear) FearMovement();
        else MoveFreely();
    }

    void PriorityMovementUpdate()
    {
        if (priorityMoveIgnoresCollisions) WalkStraight(priorityMove);
        else WalkAroundOthers(priorityMove);
    }

    void YieldTo(IPhysicalPresenceEntity attractor)
    {
        var centre = attractor.GetPresence().position;
        // The attractor's force serves as the speed of the pull, whatever the character's own move
        // speed is.
        if (DistanceTo(centre) > AttractorCoreRadius) StepTowards(centre, attractor.GetEntityPhysicalForce());
        else DontMove();
    }

    void FearMovement()
    {
        // At least one tick, so a very short delay cannot place the next turn in the current tick.
        var nextTurnTick = Now + Math.Max(1, rules.delayBetweenDirectionChangeWhenFear.MilliToTick(rules));
        var (direction, turnTick) = flight ?? (WayOfFlight(), nextTurnTick);
        if (Now >= turnTick)
        {
            direction = Vector3i.Rotate45CounterClockwise(direction);
            // The rotated direction may be negated, so a turn goes either 45 degrees
            // counterclockwise or 135 degrees clockwise.
            if (rand.Next(0, 1) == 0) direction = -direction;
            turnTick = nextTurnTick;
        }

        var position = presence.position;
        // With a radius of 1000, this holds from a distance of 999 outwards. Positions beyond the
        // rim are taken by the first branch below, whose halved vector puts the doubled
        // destination at about the centre.
        var atRim = area.radius - position.intMagnitude <= 1;
        // Once over the rim he keeps running inwards: there and back would look like trembling.
        if (!area.IsLocalPosInsideCombatArea(position)) direction = -position / 2;
        else if (atRim && !area.IsLocalPosInsideCombatArea(position + direction * 2)) direction = -direction;

        // Stores a course changed at the rim too; otherwise the next tick would start from the old
        // one.
        flight = (direction, turnTick);
        WalkAroundOthers(new Move(position + direction * 2, moveSpeed));
    }

    // Turning rounds, and would soon leave nothing of a shorter one.
    Vector3i WayOfFlight()
    {
        // A character without a direction would have no way to run, so it gets a fixed one.
        var away = presence.direction == Vector3i.zero ? Vector3i.forward : -presence.direction;
        return away.intMagnitude < ShortestFlight ? away.WithLength(ShortestFlight) : away;
    }

    void MoveFreely()
    {
        // Forgotten as soon as the character moves freely, so the next fear starts again from
        // where it is facing.
        flight = null;
        var position = presence.position;
        // Comes before the rim check: a caster outside the area stays put until the cast is over.
        if (IsCastingSpell()) DontMove();
        else if (!area.IsLocalPosInsideCombatArea(position)) WalkStraight(BackwardsTo(SnapLocalPointOnCombatArea(position)));
        else if (currentTarget is { } target && target != this && KeepRangeTo(target) is { } move) WalkAroundOthers(move);
        else DontMove();
    }

    // Starting takes the edge of the range and stopping its middle, so that nobody jitters at a threshold. Null: stand.
    Move? KeepRangeTo(Character target)
    {
        // With a range of 200 to 600, a standing character starts to approach when the target's
        // edge is near 600, and once moving it stops only near 400, with the target's radius as
        // tolerance.
        if (!IsCharacterWithinMovementRange(target)) return IsOutOfRange(target) ? Approach(target) : BackAwayFrom(target);
        return moving ? KeepMoving(target) : StartMoving(target);
    }

    Move? StartMoving(Character target)
    {
        if (IsNearOutOfRange(target)) return Approach(target);
        if (IsNearTooCloseRange(target.localGamePosition)) return BackAwayFrom(target);
        return RetreatOf(target) > 0 ? new Move(target.localGamePosition, PaceOf(target)) : null;
    }

    Move? KeepMoving(Character target)
    {
        // Checked before the sweet spot, so the character does not stop beside a target that is
        // walking away.
        if (RetreatOf(target) > 0) return Follow(target);
        if (IsCloseToSweetSpot(target)) return null;
        return DistanceTo(target.localGamePosition) > AttackRange.rangeMiddle ? Approach(target) : BackAwayFrom(target);
    }

    Move Follow(Character target)
    {
        var distance = DistanceTo(target.localGamePosition);
        var middle = AttackRange.rangeMiddle;
        var speed = PaceOf(target);
        // With a range of 200 to 600 and a move speed of 300, a distance of 500 is halfway from
        // the middle to the end and gives 150. On the near side the target's pace is scaled down
        // in the same way.
        if (distance > middle) speed = CoreMath.IntLerp(0, moveSpeed, PerMilleBetween(middle, AttackRange.rangeEnd, distance));
        else if (distance < middle) speed = CoreMath.IntLerp(0, speed, PerMilleBetween(AttackRange.rangeStart, middle, distance));
        return new Move(target.localGamePosition, RetreatOf(target) < HastyRetreatDot ? speed / 2 : speed);
    }

    Move Approach(Character target) => new(target.localGamePosition, moveSpeed);
    Move BackwardsTo(Vector3i destination) => new(destination, characterStats.BackwardMoveSpeed, Forward: false);
    /// <summary>
    /// Never faster than this character can walk, even if the target is.
    /// </summary>
    int PaceOf(Character target) => Math.Clamp(target.currentSpeed, 0, moveSpeed);

    Move BackAwayFrom(Character target)
    {
        // The target's position mirrored at this character: standing at 100 with the target at 300
        // gives -100. A point outside the area is pulled back inside the rim, which lets the
        // character slide along it.
        var mirrored = presence.position * 2 - target.localGamePosition;
        return BackwardsTo(area.IsLocalPosInsideCombatArea(mirrored) ? mirrored : SnapLocalPointOnCombatArea(mirrored));
    }

    // Positive while the target walks away from this character.
    int RetreatOf(Character target) =>
        target.currentSpeed == 0 ? 0 : Vector3i.Dot(target.localGamePosition - presence.position, target.CurrentDirection);

    /// <summary>
    /// From 400 to 600, a value of 450 gives 250. An empty span has no fraction, so it counts as
    /// fully passed above it and as 0 otherwise.
    /// </summary>
    static int PerMilleBetween(int from, int to, int value) =>
        from == to ? (value > to ? 1000 : 0) : CoreMath.IntInverseLerp(from, to, value).ToMilli();

    void OnCharacterTakesActiveSpell(CharacterActiveSpell characterActiveSpell)
    {
        // Priority movement ranks above fear in CombatMovement, so without this a feared character
        // would first go on with its dash.
        if (characterActiveSpell.character == this && characterStats.isFear) StopPriorityMovement();
    }
}
