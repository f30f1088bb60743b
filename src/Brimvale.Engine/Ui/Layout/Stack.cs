namespace Brimvale.Engine.Ui;

public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float all) : this(all, all, all, all) { }
    public Padding(float horizontal, float vertical) : this(horizontal, vertical, horizontal, vertical) { }

    internal float Before(Axis axis) => axis == Axis.Horizontal ? Left : Top;
    internal float Total(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}

/// <summary>A node that places its active children.</summary>
public abstract class LayoutGroup : RectNode
{
    public Padding Padding { get; set; }

    /// <summary>The <see cref="Point"/> that the children gather at when there is room to spare.</summary>
    public Vector2 Alignment { get; set; } = Point.Center;

    /// <summary>Where something of this length begins, from the left or top edge.</summary>
    protected float StartOf(Axis axis, float length, float room) =>
        Padding.Before(axis) + (room - length) * (axis == Axis.Horizontal ? Alignment.X : 1 - Alignment.Y);

    protected float RoomAlong(Axis axis) => Size[(int)axis] - Padding.Total(axis);
}

/// <summary>Children from left to right.</summary>
public class Row(float spacing = 0) : Stack(Axis.Horizontal, spacing);

/// <summary>Children from top to bottom.</summary>
public class Column(float spacing = 0) : Stack(Axis.Vertical, spacing);

/// <summary>
/// Children one after another, each at the size that it asks for. Spare room goes to the flexible ones; with too little they shrink towards
/// their minimum, and only then the others. Across, a child without a size of its own fills the room, and a text breaks its lines there.
/// </summary>
public abstract class Stack(Axis direction, float spacing) : LayoutGroup
{
    public float Spacing { get; set; } = spacing;

    protected override LayoutSize MeasureContent(Axis axis)
    {
        var children = MeasureChildren(axis);
        return children with { Min = children.Min + Padding.Total(axis), Preferred = children.Preferred + Padding.Total(axis) };
    }

    protected override void PlaceChildren(Axis axis)
    {
        if (axis == direction) PlaceAlong(RoomAlong(axis));
        else PlaceAcross(axis, RoomAlong(axis));
    }

    LayoutSize MeasureChildren(Axis axis)
    {
        LayoutSize total = default;
        float gap = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            if (LaidOutChild(i)?.Measure(axis) is not { } asked) continue;
            total = axis == direction
                ? new(total.Min + gap + asked.Min, total.Preferred + gap + asked.Preferred, total.Flexible + asked.Flexible)
                : new(MathF.Max(total.Min, asked.Min), MathF.Max(total.Preferred, asked.Preferred));
            gap = Spacing;
        }
        return total;
    }

    void PlaceAlong(float room)
    {
        var total = MeasureChildren(direction);
        float lacking = MathF.Max(0, total.Preferred - room), yielding = lacking > 0 ? WhatTheFlexibleCanYield() : 0;
        float fromFlexible = Share(lacking, yielding), fromOthers = Share(lacking - yielding, total.Preferred - total.Min - yielding);
        float spare = total.Flexible > 0 ? MathF.Max(0, room - total.Preferred) : 0;
        float at = StartOf(direction, MathF.Max(total.Min, total.Preferred - lacking) + spare, room);
        for (int i = 0; i < Children.Count; i++)
        {
            if (LaidOutChild(i) is not { } child) continue;
            var asked = child.Measure(direction);
            float length = float.Lerp(asked.Preferred, asked.Min, asked.Flexible > 0 ? fromFlexible : fromOthers)
                + (spare > 0 ? spare * asked.Flexible / total.Flexible : 0);
            Give(child, direction, at, length);
            at += length + Spacing;
        }

        static float Share(float part, float whole) => whole > 0 ? Math.Clamp(part / whole, 0, 1) : 0;
    }

    float WhatTheFlexibleCanYield()
    {
        float room = 0;
        for (int i = 0; i < Children.Count; i++)
            if (LaidOutChild(i)?.Measure(direction) is { Flexible: > 0 } asked) room += asked.Preferred - asked.Min;
        return room;
    }

    void PlaceAcross(Axis axis, float room)
    {
        for (int i = 0; i < Children.Count; i++)
        {
            if (LaidOutChild(i) is not { } child) continue;
            float length = child.SizeDelta[(int)axis] > 0 || child.Fits(axis) ? child.Measure(axis).Preferred : room;
            Give(child, axis, StartOf(axis, length, room), length);
        }
    }
}
