namespace Brimvale.Engine.Ui;

/// <summary>A value between two limits, chosen from left to right. Writing another value notifies, as dragging does.</summary>
public class Slider(float min = 0, float max = 1) : RectNode, IPressable, IDraggable
{
    float value = min;

    public event Action<float>? Changed;

    public float Min { get; private set; } = min;
    public float Max { get; private set; } = max;
    public bool WholeNumbers { get; init; }

    /// <summary>Filled up to the value.</summary>
    public Image? Bar { get; set; }

    /// <summary>Anchored at the value; its parent is the stretch that it travels.</summary>
    public RectNode? Handle { get; set; }

    public float Value
    {
        get => value;
        set
        {
            float before = this.value;
            SetWithoutNotice(value);
            if (this.value != before) Changed?.Invoke(this.value);
        }
    }

    /// <summary>0 at the lower limit, 1 at the upper.</summary>
    public float Share => Max > Min ? (value - Min) / (Max - Min) : 0;

    public void SetWithoutNotice(float wanted) => value = Math.Clamp(WholeNumbers ? MathF.Round(wanted) : wanted, Min, Max);

    public void SetLimits(float lower, float upper)
    {
        (Min, Max) = (lower, MathF.Max(lower, upper));
        Value = value;
    }

    CursorShape IPressable.Cursor => CursorShape.Hand;

    void IPressable.Press(Vector2 pixel) => MoveTo(pixel);
    void IPressable.Release(bool tapped) { }
    bool IDraggable.TakesDrag(Vector2 movement) => true;
    void IDraggable.BeginDrag() { }
    void IDraggable.Drag(Vector2 pixel, Vector2 movement) => MoveTo(pixel);
    void IDraggable.EndDrag(Vector2 unitsPerSecond) { }

    protected override void Step(float realSeconds)
    {
        Bar?.FillAmount = Share;
        Handle?.AnchorMin = Handle.AnchorMax = new(Share, 0.5f);
    }

    void MoveTo(Vector2 pixel)
    {
        var track = Handle?.ParentRect ?? this;
        if (track.Size.X > 0) Value = float.Lerp(Min, Max, (track.ToLocal(pixel).X - track.Rect.Min.X) / track.Size.X);
    }
}
