namespace BV;

/// <summary>The fingers on the fight, at most two. Positions are in HUD units from the lower left corner of the window.</summary>
public sealed partial class InputManager : Singleton<InputManager>
{
    /// <summary>Where touches count; null: everywhere. A touch that a widget catches never does.</summary>
    public RectNode? gameView;

    public bool IsListening { get; set; } = true;

    public Vector2 firstFingerPosition { get; set; }
    public Vector2 secondFingerPosition { get; set; }

    /// <summary>HUD units over pixels: it spans 0 to 1 only in a window of the reference size.</summary>
    public Vector2 firstFingerNormalizedPosition => firstFingerPosition / Screen.Size;

    public bool firstFingerTouched { get; set; }
    public bool secondFingerTouched { get; set; }
    /// <summary>The first finger came down on something to tap, and is not meant for the camera.</summary>
    public bool firstFingerCaptured { get; set; }

    public static bool PositionIsInsideRectTransform(Vector2 position, RectNode rectangle) =>
        rectangle.ScreenPositionIsInsideRectTransform(position);
    public bool PositionIsInsideGameView(Vector2 position) => gameView is null || PositionIsInsideRectTransform(position, gameView);
    public bool FirstFingerIsInside(RectNode rectangle) => PositionIsInsideRectTransform(firstFingerPosition, rectangle);

    public void CaptureFirstFinger() => firstFingerCaptured = true;

    /// <summary>Switching off lifts the fingers; switching on forgets them without a word.</summary>
    public void SetIsListening(bool listening)
    {
        if (listening) firstFingerTouched = secondFingerTouched = false;
        LiftFirstFinger();
        LiftSecondFinger();
        IsListening = listening;
    }

    protected override void Step()
    {
        if (!IsListening) return;
        if (Input.Touches.Count < 1) LiftFirstFinger();
        else if (PositionOf(Input.Touches[0], firstFingerTouched) is { } first) MoveFirstFinger(first);
        if (Input.Touches.Count < 2) LiftSecondFinger();
        else if (PositionOf(Input.Touches[1], secondFingerTouched) is { } second) MoveSecondFinger(second);

        // Not a frame later: a press that follows at once would pass for the same finger sliding away, and the tap would be lost.
        if (Input.Touches is [{ Phase: TouchPhase.Ended }]) LiftFirstFinger();
    }

    /// <summary>null: the touch does not count at the moment.</summary>
    Vector2? PositionOf(Touch touch, bool alreadyDown)
    {
        var position = touch.Position / UiScale.Factor;
        return PositionIsInsideGameView(position) && (alreadyDown || UiSystem.Current.NodeAt(touch.Position) is null) ? position : null;
    }

    void MoveFirstFinger(Vector2 position)
    {
        firstFingerPosition = position;
        if (firstFingerTouched) return;
        NoteTouchDown();
        // Twice, so that the things to tap have captured the finger before the camera hears of it.
        SingletonBVAPI.Events.firstFingerTouchedEarly.Invoke();
        SingletonBVAPI.Events.firstFingerTouchedLate.Invoke();
        firstFingerTouched = true;
    }

    void MoveSecondFinger(Vector2 position)
    {
        secondFingerPosition = position;
        if (secondFingerTouched) return;
        NoteTouchDown();
        SingletonBVAPI.Events.secondFingerTouched.Invoke();
        secondFingerTouched = true;
    }

    partial void NoteTouchDown();

    void LiftFirstFinger()
    {
        if (firstFingerTouched) SingletonBVAPI.Events.firstFingerReleased.Invoke();
        firstFingerTouched = firstFingerCaptured = false;
    }

    void LiftSecondFinger()
    {
        if (secondFingerTouched) SingletonBVAPI.Events.secondFingerReleased.Invoke();
        secondFingerTouched = false;
    }
}
