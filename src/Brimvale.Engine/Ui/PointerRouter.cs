namespace Brimvale.Engine.Ui;

/// <summary>A node that feels a press on itself or on what it holds.</summary>
public interface IPressable
{
    /// <summary>What the mouse looks like over it.</summary>
    CursorShape Cursor { get; }

    /// <summary>It keeps the pointer until that is let go, wherever it has slipped to.</summary>
    bool KeepsPointer => false;

    void Press(Vector2 pixel);

    /// <summary>The held pointer left the node, or came back.</summary>
    void Hover(bool inside) { }

    /// <param name="tapped">The pointer was still over the node and nobody took it for a drag.</param>
    void Release(bool tapped);
}

/// <summary>A node that takes a press over once the pointer moves its way. Distances are in the node's units.</summary>
public interface IDraggable
{
    /// <summary>False hands the drag on to the nodes above.</summary>
    bool TakesDrag(Vector2 movement);
    void BeginDrag();
    void Drag(Vector2 pixel, Vector2 movement);
    void EndDrag(Vector2 unitsPerSecond);

    /// <summary>False hands the wheel on to the nodes above.</summary>
    bool TakesWheel(Vector2 notches) => false;
}

/// <summary>Follows the primary pointer: finds the node under a press, and decides between tap and drag.</summary>
sealed class PointerRouter
{
    const float DragThreshold = 16;

    /// <summary>A hasty hand slips. So near to its press it still clicks, though the list or page below has begun to follow.</summary>
    const float ClickThreshold = 48;

    /// <summary>The speed at a release is that of about the last twentieth of a second.</summary>
    const float VelocitySmoothing = 22;

    RectNode? origin, pressed, dragged;
    Vector2 start, last, velocity;
    bool inside;

    /// <summary>A press that begins in this frame is not felt.</summary>
    public int DeafFrame { get; set; }

    public void Route(UiSystem ui)
    {
        var pixel = Input.Pointer;
        if (!ui.TakesInput)
        {
            Finish(tapped: false);
            return;
        }

        if (Input.PointerPressed && Time.FrameCount != DeafFrame) Begin(ui, pixel);
        else if (origin is not null) Follow(pixel);
        if (!Input.PointerHeld) Finish(inside);
        if (Input.Wheel != default) TurnWheel(ui.NodeAt(pixel));
    }

    /// <summary>The node that a press on this one is meant for.</summary>
    public static RectNode? TargetOf(RectNode? node)
    {
        while (node is not null && node is not IPressable && !node.BlocksTouches) node = node.ParentRect;
        return node;
    }

    static void TurnWheel(RectNode? node)
    {
        while (node is not null && !(node is IDraggable draggable && node.IsInteractable && draggable.TakesWheel(Input.Wheel)))
            node = node.ParentRect;
    }

    void Begin(UiSystem ui, Vector2 pixel)
    {
        Finish(tapped: false);
        origin = ui.NodeAt(pixel);
        start = pixel;
        last = pixel;
        velocity = default;
        inside = true;
        // A list that glides also stops under a finger on one of its cards.
        for (var node = origin; node is not null; node = node.ParentRect) (node as ScrollView)?.Velocity = 0;
        var target = TargetOf(origin);
        if (ui.Focus != target) ui.Focus?.EndEditing();
        if (target is not IPressable pressable || !target.IsInteractable) return;
        pressed = target;
        pressable.Press(pixel);
    }

    void Follow(Vector2 pixel)
    {
        if (Time.RealDelta > 0)
            velocity = Vector2.Lerp(velocity, (pixel - last) / Time.RealDelta, 1 - MathF.Exp(-VelocitySmoothing * Time.RealDelta));
        if (dragged is null && !IsNearStart(pixel, DragThreshold)) OfferDrag(pixel - start);
        if (dragged is not null && dragged != pressed && !IsNearStart(pixel, ClickThreshold)) ReleasePressed(tapped: false);
        if (dragged is { ActiveInTree: true }) ((IDraggable)dragged).Drag(pixel, dragged.ToLocal(pixel) - dragged.ToLocal(last));
        last = pixel;

        if (pressed is not IPressable pressable || inside == (pressable.KeepsPointer || Covers(pressed, pixel))) return;
        inside = !inside;
        pressable.Hover(inside);
    }

    /// <summary>A button shrinks under the finger, but the place where it was pressed stays its own.</summary>
    bool Covers(RectNode node, Vector2 pixel) => node.Contains(pixel) || IsNearStart(pixel, ClickThreshold);

    bool IsNearStart(Vector2 pixel, float units) => Vector2.Distance(pixel, start) <= units * UiScale.Factor;

    void OfferDrag(Vector2 movement)
    {
        for (var node = origin; node is not null; node = node.ParentRect)
        {
            if (node is not IDraggable draggable || !node.IsInteractable || !draggable.TakesDrag(movement)) continue;
            if (pressed != node && pressed is not Button) ReleasePressed(tapped: false);
            dragged = node;
            last = start;
            draggable.BeginDrag();
            return;
        }
    }

    void Finish(bool tapped)
    {
        var ended = dragged;
        tapped &= pressed is not null && pressed != ended;
        if (tapped) velocity = default;
        origin = null;
        dragged = null;
        if (ended.Exists()) ((IDraggable)ended).EndDrag(ended.ToLocal(velocity) - ended.ToLocal(Vector2.Zero));
        ReleasePressed(tapped);
    }

    void ReleasePressed(bool tapped)
    {
        var node = pressed;
        pressed = null;
        if (node.Exists()) ((IPressable)node).Release(tapped && node.ActiveInTree && node.IsInteractable);
    }
}
