using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Lets a thing in the scene be clicked where a view shows it.</summary>
/// <param name="radius">In the view's units.</param>
public sealed class RenderedInTextureClickable(RectNode view, Camera camera, float radius) : Component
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
        var shown = camera.WorldToScreenPoint(Place.Position).AsVector2() / camera.PixelSize;
        var pointer = view.ToLocal(Input.Pointer);
        bool inside = Vector2.Distance(pointer, view.Rect.At(Vector2.Clamp(shown, Vector2.Zero, Vector2.One))) < radius;

        if (press is { } began)
        {
            press = null;
            if (inside && began.Inside && Time.Now - began.Time < maxDownDurationForClick
                && Vector2.Distance(pointer, began.Position) < maxMouseMoveRatio * radius) onClick?.Invoke();
            onReleased?.Invoke();
        }
        else if (Vector3.Dot(Vector3.Normalize(camera.Place.Position - Place.Position), Place.Forward) >= facingCamera)
        {
            press = (inside, pointer, Time.Now);
            if (inside) onPressed?.Invoke();
        }
    }
}
