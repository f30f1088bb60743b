namespace Brimvale.Engine.Ui;

/// <summary>
/// Shows a part of a longer <see cref="Content"/>: it follows the finger, glides on, and springs back at its ends. A drag across its axis
/// goes to the views above it.
/// </summary>
public class ScrollView : RectNode, IDraggable, IPressable
{
    const float Friction = 3.2f, Spring = 12, BeyondFriction = 28, RubberBand = 0.4f, Standstill = 8, WheelSpeed = 700;

    /// <summary>What a layout has measured can be longer than its view by a hair.</summary>
    const float Rounding = 0.5f;

    readonly Axis axis;

    /// <param name="content">A row, column or grid makes itself as long as it needs; any other node is as long as its size delta.</param>
    public ScrollView(Axis axis, RectNode content)
    {
        this.axis = axis;
        Clips = true;
        Content = Add(content);
        bool vertical = axis == Axis.Vertical;
        content.Pivot = Point.TopLeft;
        content.AnchoredPosition = Vector2.Zero;
        (content.AnchorMin, content.AnchorMax) = vertical ? (Point.TopLeft, Point.TopRight) : (Point.BottomLeft, Point.TopLeft);
        content.SizeDelta *= vertical ? Vector2.UnitY : Vector2.UnitX;
        content.Fit = content is LayoutGroup ? vertical ? Fit.Height : Fit.Width : Fit.None;
    }

    public event Action? DragBegan, Dragged, DragEnded;

    /// <summary>The content has moved, for whatever reason.</summary>
    public event Action? Scrolled;

    public RectNode Content { get; }
    public bool IsDragged { get; private set; }

    /// <summary>Content that is wholly in view does not even give under the finger.</summary>
    public bool RestsWhileAllFits { get; init; }

    /// <summary>Of the content, in units a second: positive to the right or upwards.</summary>
    public float Velocity { get; set; }

    /// <summary>How far the content has moved from its start, the top or the left.</summary>
    public float Offset
    {
        get => Content.AnchoredPosition[(int)axis] * Forward;
        set
        {
            if (value == Offset) return;
            Content.AnchoredPosition = Vector2.Zero.WithElement((int)axis, value * Forward);
            Scrolled?.Invoke();
        }
    }

    /// <summary>0 at the left or the bottom, 1 at the right or the top; beyond them while an end is stretched.</summary>
    public float NormalizedPosition
    {
        get => Flip(MaxOffset > 0 ? Offset / MaxOffset : 0);
        set
        {
            RebuildLayout();
            Offset = Flip(value) * MaxOffset;
        }
    }

    /// <summary>The share of the content that is in view: the size of a scroll bar's handle.</summary>
    public float VisibleShare => MaxOffset > 0 ? ViewLength / (ViewLength + MaxOffset) : 1;

    protected float ViewLength => Size[(int)axis];
    protected float MaxOffset => Content.Size[(int)axis] - ViewLength is >= Rounding and var beyond ? beyond : 0;

    /// <summary>The way that the content goes as the offset grows.</summary>
    float Forward => axis == Axis.Vertical ? 1 : -1;

    /// <summary>Jumps to where that part of the content is as near to the view's middle as the ends allow.</summary>
    public void Reveal(RectNode part)
    {
        float fromMiddle = (ToLocal(part.ScreenRect.Center) - Rect.Center)[(int)axis];
        Offset = Math.Clamp(Offset - fromMiddle * Forward, 0, MaxOffset);
        Velocity = 0;
    }

    CursorShape IPressable.Cursor => CursorShape.Arrow;

    void IPressable.Press(Vector2 pixel) { }
    void IPressable.Release(bool tapped) { }

    bool IDraggable.TakesDrag(Vector2 movement) =>
        (MaxOffset > 0 || !RestsWhileAllFits) && MathF.Abs(movement.Y) > MathF.Abs(movement.X) == (axis == Axis.Vertical);

    void IDraggable.BeginDrag()
    {
        IsDragged = true;
        Velocity = 0;
        DragBegan?.Invoke();
    }

    void IDraggable.Drag(Vector2 pixel, Vector2 movement)
    {
        // The finger moves a place on an endless band, of which only a share shows beyond the ends.
        float inside = Math.Clamp(Offset, 0, MaxOffset), band = inside + (Offset - inside) / RubberBand + movement[(int)axis] * Forward;
        Offset = float.Lerp(Math.Clamp(band, 0, MaxOffset), band, RubberBand);
        Dragged?.Invoke();
    }

    void IDraggable.EndDrag(Vector2 unitsPerSecond)
    {
        IsDragged = false;
        Velocity = unitsPerSecond[(int)axis];
        DragEnded?.Invoke();
    }

    /// <summary>A plain wheel, which only goes up and down, moves what lies sideways as well.</summary>
    public virtual bool TakesWheel(Vector2 notches)
    {
        if (MaxOffset == 0) return false;
        Velocity -= (axis == Axis.Vertical ? notches.Y : MathF.MaxMagnitude(notches.X, notches.Y)) * WheelSpeed * Forward;
        return true;
    }

    protected override void Step(float realSeconds)
    {
        if (IsDragged) return;
        float next = Offset + Velocity * Forward * realSeconds, inside = Math.Clamp(next, 0, MaxOffset);
        Velocity *= MathF.Exp(-(next == inside ? Friction : BeyondFriction) * realSeconds);
        if (MathF.Abs(Velocity) < Standstill) Velocity = 0;
        float beyond = (next - inside) * MathF.Exp(-Spring * realSeconds);
        Offset = inside + (MathF.Abs(beyond) < 0.3f ? 0 : beyond);
    }

    float Flip(float share) => axis == Axis.Vertical ? 1 - share : share;
}
