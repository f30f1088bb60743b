namespace BV;

/// <summary>
/// Keeps the game camera from the first camp to the podium. A finger turns the picture about the hero, two turn it about each other;
/// once they are lifted, it swings back.
/// </summary>
public sealed class CombatCameraBehaviour : OrbitCamera
{
    /// <summary>Milliseconds.</summary>
    public int circleRotationOffsetAngleResetDelay = 1000;

    public override void OnGameInitialization()
    {
        base.OnGameInitialization();
        CheckGameCameraOwnership();
    }

    protected override void OnFirstFingerReleased()
    {
        base.OnFirstFingerReleased();
        SwingBack(circleRotationOffsetAngleResetDelay);
    }

    protected override float TurnOf(Grip start, Grip now, bool bothFingers)
    {
        if (bothFingers) return Between(start.Span, now.Span);
        var hero = gameCamera!.WorldToScreenPoint(Player.Instance!.myCharacterBehaviourPosition).AsVector2() / UiScale.Factor;
        return Between(start.First - hero, now.First - hero);
    }

    /// <summary>Degrees clockwise.</summary>
    static float Between(Vector2 from, Vector2 to) =>
        float.RadiansToDegrees(MathF.Atan2(from.Y * to.X - from.X * to.Y, Vector2.Dot(from, to)));
}
