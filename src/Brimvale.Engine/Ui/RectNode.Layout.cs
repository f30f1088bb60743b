namespace Brimvale.Engine.Ui;

/// <summary>The values index a vector.</summary>
public enum Axis { Horizontal, Vertical }

[Flags]
public enum Fit { None = 0, Width = 1, Height = 2, Both = Width | Height }

/// <summary>What a node asks of a layout along one axis. Spare room is shared in proportion to <paramref name="Flexible"/>.</summary>
public readonly record struct LayoutSize(float Min, float Preferred, float Flexible = 0);

public enum AspectMode { HeightFromWidth, WidthFromHeight, InsideParent, CoverParent }

/// <param name="Ratio">Width over height.</param>
public readonly record struct Aspect(float Ratio, AspectMode Mode);

// Layouts never write a node's own numbers: what they give is kept beside them. So a child can be tweened while it stands in a row.
public partial class RectNode
{
    float? givenWidth, givenHeight;

    /// <summary>From the parent's top left corner to the own, y downwards.</summary>
    Vector2? givenCorner;

    /// <summary>On these axes it takes the size of its content.</summary>
    public Fit Fit { get; set; }
    public Aspect? Aspect { get; set; }

    /// <summary>A crowded row or column shrinks it no further; a fitted size is at least this.</summary>
    public Vector2 MinSize { get; set; }

    /// <summary>Its weight when a row or column shares out spare room.</summary>
    public Vector2 Flexible { get; set; }

    /// <summary>Keeps to its anchors even as the child of a layout, and takes no room there.</summary>
    public bool IgnoresLayout { get; set; }

    public LayoutSize Measure(Axis axis)
    {
        int index = (int)axis;
        var asked = SizeDelta[index] > 0 && !Fits(axis) ? new LayoutSize(SizeDelta[index], SizeDelta[index]) : MeasureContent(axis);
        float min = MinSize[index] > 0 ? MinSize[index] : asked.Min;
        return new(min, MathF.Max(min, asked.Preferred), Flexible[index] > 0 ? Flexible[index] : asked.Flexible);
    }

    /// <summary>Lays out everything below now, for a caller that needs the sizes. Shown nodes are laid out in every frame anyway.</summary>
    public void RebuildLayout()
    {
        // Widths first: they decide where texts break, and so the heights.
        Arrange(Axis.Horizontal, includeInactive: false);
        Arrange(Axis.Vertical, includeInactive: false);
    }

    protected virtual LayoutSize MeasureContent(Axis axis) => default;

    /// <summary>Layouts call <see cref="Give"/> for their children here. The own size along the axis is settled.</summary>
    protected virtual void PlaceChildren(Axis axis) { }

    /// <param name="start">From the left or the top edge.</param>
    protected static void Give(RectNode child, Axis axis, float start, float length)
    {
        child.givenCorner = (child.givenCorner ?? default).WithElement((int)axis, start);
        child.GivenLength(axis) = length;
    }

    /// <summary>The child at an index, if it takes room in a layout.</summary>
    protected RectNode? LaidOutChild(int index) => Children[index] is RectNode { Active: true, IgnoresLayout: false } child ? child : null;

    ref float? GivenLength(Axis axis) => ref axis == Axis.Horizontal ? ref givenWidth : ref givenHeight;

    internal bool Fits(Axis axis) => (Fit & (axis == Axis.Horizontal ? Fit.Width : Fit.Height)) != 0;

    void ForgetLayout()
    {
        givenWidth = null;
        givenHeight = null;
        givenCorner = null;
    }

    void Arrange(Axis axis, bool includeInactive)
    {
        if (IgnoresLayout) givenCorner = null;
        if (givenCorner is null) GivenLength(axis) = Fits(axis) ? Measure(axis).Preferred : LengthByAspect(axis);
        PlaceChildren(axis);
        for (int i = 0; i < Children.Count; i++)
            if (Children[i] is RectNode child && (child.Active || includeInactive)) child.Arrange(axis, includeInactive);
    }

    float? LengthByAspect(Axis axis)
    {
        if (Aspect is not var (ratio, mode)) return null;
        if (mode == AspectMode.HeightFromWidth) return axis == Axis.Vertical ? Size.X / ratio : null;
        if (mode == AspectMode.WidthFromHeight) return axis == Axis.Horizontal ? Size.Y * ratio : null;

        var room = Frame.Size;
        float width = mode == AspectMode.InsideParent ? MathF.Min(room.X, room.Y * ratio) : MathF.Max(room.X, room.Y * ratio);
        return axis == Axis.Horizontal ? width : width / ratio;
    }
}
