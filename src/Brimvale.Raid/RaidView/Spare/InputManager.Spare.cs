namespace BV;

public sealed partial class InputManager
{
    /// <summary>Where the first finger was when the latest finger came down; likewise the second.</summary>
    public Vector2 onTouchedFirstFingerPosition { get; set; }
    public Vector2 onTouchedSecondFingerPosition { get; set; }

    // HUD units over pixels: these span 0 to 1 only in a window of the reference size.
    public Vector2 secondFingerNormalizedPosition => secondFingerPosition / Screen.Size;
    public Vector2 onTouchedFirstFingerNormalizedPosition => onTouchedFirstFingerPosition / Screen.Size;
    public Vector2 onTouchedSecondFingerNormalizedPosition => onTouchedSecondFingerPosition / Screen.Size;

    public bool bothFingersTouched => firstFingerTouched && secondFingerTouched;
    public bool isTouched => firstFingerTouched || secondFingerTouched;

    partial void NoteTouchDown()
    {
        onTouchedFirstFingerPosition = firstFingerPosition;
        onTouchedSecondFingerPosition = secondFingerPosition;
    }
}
