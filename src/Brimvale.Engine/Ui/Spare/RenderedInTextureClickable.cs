namespace KYR;

/// <summary>Lets a thing in the scene be clicked where a view shows it.</summary>
/// <param name="radius">In the view's units.</param>
public sealed class RenderedInTextureClickable(SetupRenderTexture view, float radius) : Component
{
    (bool Inside, Vector2 Position, float Time)? press;

    /// <summary>A release is told wherever its press began.</summary>
    public event Action? onClick, onPressed, onReleased;

    /// <summary>How far it must face the camera: from -1, its back, to 1.</summary>
    public float facingCamera { get; init; }

    /// <summary>How far the pointer may travel during a click, in radii.</summary>
    public float maxMouseMoveRatio { get; init; } = 1;
    public float maxDownDurationForClick { get; init; } = float.MaxValue;

    protected override void Step()
    {
        if (Input.PointerHeld == press.HasValue) return;
        var pointer = view.ImageTransform.ToLocal(Input.Pointer);
        var shown = view.ImageTransform.ToLocal(view.GetWorldPositionInImage(Place.Position));
        bool inside = Vector2.Distance(pointer, shown) < radius;

        if (press is { } began)
        {
            press = null;
            if (inside && began.Inside && Time.Now - began.Time < maxDownDurationForClick
                && Vector2.Distance(pointer, began.Position) < maxMouseMoveRatio * radius) onClick?.Invoke();
            onReleased?.Invoke();
        }
        else if (view.GetFacingCameraFactor(Place) >= facingCamera)
        {
            press = (inside, pointer, Time.Now);
            if (inside) onPressed?.Invoke();
        }
    }
}
