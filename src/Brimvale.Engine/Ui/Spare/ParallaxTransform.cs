/*
 * Shifts its node on each LateStep by the anchor's way since Initialize, times a factor per axis:
 * 100 units at 0.5 give 50. It reckons from the recorded start, not from the last frame, so no
 * error adds up.
 */
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Moves by a share of its anchor's way. Both may be places in the scene or rectangles.</summary>
public sealed class ParallaxTransform(Node anchor, Vector3 translateFactor) : Component
{
    Vector3 anchorStartPosition, startPosition;

    public Vector3? minLocalPosition { get; init; }
    public Vector3? maxLocalPosition { get; init; }

    Vector3 AnchorPosition => anchor is RectNode rect ? new(rect.Position / UiScale.Factor, 0) : ((SceneNode)anchor).Position;

    /// <summary>
    /// Calling it again makes the present places the new start.
    /// </summary>
    public void Initialize()
    {
        anchorStartPosition = AnchorPosition;
        startPosition = Node is RectNode rect ? new(rect.LocalPosition, 0) : Place.LocalPosition;
    }

    protected override void OnStart() => Initialize();

    protected override void LateStep()
    {
        var place = startPosition + (AnchorPosition - anchorStartPosition) * translateFactor;
        // A missing bound is replaced by the place itself and changes nothing.
        place = Vector3.Max(place, minLocalPosition ?? place);
        place = Vector3.Min(place, maxLocalPosition ?? place);
        if (Node is RectNode rect) rect.LocalPosition = place.AsVector2();
        else Place.LocalPosition = place;
    }
}
