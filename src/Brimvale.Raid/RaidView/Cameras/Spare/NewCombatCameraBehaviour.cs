namespace BV;

/// <summary>
/// Holds its direction where the player leaves it, and swings behind the hero for a new target. It never takes the game camera:
/// <see cref="OldInterCombatCameraBehaviour"/> hands it over.
/// </summary>
public sealed class NewCombatCameraBehaviour : OrbitCamera
{
    /// <summary>Degrees for a swipe across the window.</summary>
    public float swipeFactor = 1;
    /// <summary>Milliseconds.</summary>
    public int circleRotationOffsetAngleResetDelayAfterClick = 200;

    protected override Vector2 FingerUnit => UiScale.Window.Size;

    protected override void OnEnable()
    {
        base.OnEnable();
        var events = SingletonBVAPI.Events;
        this.Listen(events.playerWantsToChangeTarget, PlayerChangedTarget);
        this.Listen(events.playerTargetAutoChanged, PlayerChangedTarget);
        this.Listen(events.characterChangedTarget, change =>
        {
            if (Player.Instance?.IsNewTarget(change) == true) PlayerChangedTarget();
        });
        this.Listen(events.combatPhaseEnded, PlayerChangedTarget);
    }

    protected override float TurnOf(Grip start, Grip now, bool bothFingers) =>
        bothFingers ? 0 : (now.First.X - start.First.X) * swipeFactor;

    void PlayerChangedTarget() => SwingBack(circleRotationOffsetAngleResetDelayAfterClick);
}
