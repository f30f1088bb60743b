namespace BV;

// A swipe to the side turns the camera, one up or down zooms. Distances are in the input manager's normalised units.
public sealed partial class CombatCameraBehaviour_Tazel
{
    const float ZoomForEachWheelNotch = 0.15f;
    /// <summary>The sensitivities are tuned for frames of this many seconds; a swipe must turn as far at any frame rate.</summary>
    const float SwipeGain = 1 / 30f;

    public float swipeHorizontalSensitivity = 1000, swipeVerticalSensitivity = 100;
    public bool inverseVerticalSwipeDirection;
    /// <summary>A finger that came down on a character is a tap until it has been this far away.</summary>
    public float minFingerDistanceToCancelCapture = 0.2f;
    public float minFingerDistanceToDecideDirectionHorizontal = 0.15f, minFingerDistanceToDecideDirectionVertical = 0.15f;

    /// <summary>null: no finger is down.</summary>
    Swipe? swipe;

    /// <summary>The yaw that the player swipes to holds until the next change of target or phase.</summary>
    void OnFirstFingerTouched()
    {
        cameraFollowsTargets = false;
        if (InputManager.Instance is { } input) swipe = new(input, input.firstFingerNormalizedPosition);
    }

    void HandleInputs()
    {
        if (Input.Wheel.Y != 0 && InputManager.Instance is { IsListening: true }) zoom += Input.Wheel.Y * ZoomForEachWheelNotch;
        if (swipe is null) return;

        var finger = swipe.Input.firstFingerNormalizedPosition;
        var way = Vector2.Abs(finger - swipe.Start);
        swipe.Furthest = Math.Max(swipe.Furthest, way.Length());
        if (swipe.Input.firstFingerCaptured && swipe.Furthest < minFingerDistanceToCancelCapture) return;
        if (way.X < minFingerDistanceToDecideDirectionHorizontal && way.Y < minFingerDistanceToDecideDirectionVertical) return;

        var step = (finger - swipe.Last) * SwipeGain;
        if (swipe.Horizontal ??= way.X >= minFingerDistanceToDecideDirectionHorizontal) yRotation += step.X * swipeHorizontalSensitivity;
        else zoom += step.Y * swipeVerticalSensitivity * (inverseVerticalSwipeDirection ? -1 : 1);
        swipe.Last = finger;
    }

    sealed record Swipe(InputManager Input, Vector2 Start)
    {
        public Vector2 Last { get; set; } = Start;
        public float Furthest { get; set; }
        /// <summary>null: not decided yet.</summary>
        public bool? Horizontal { get; set; }
    }
}
