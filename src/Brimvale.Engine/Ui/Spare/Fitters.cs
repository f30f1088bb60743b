using System.Collections;
using Brimvale.Engine.Ui;

namespace KYR;

// Sizes that follow other rectangles. Rows, columns and Fit do nearly all of this by themselves.

/// <summary>A component of a rectangle that does its work now, or when the layout has had time to settle.</summary>
public abstract class RectFitter : Component
{
    Routine? adaptRoutine;

    protected RectNode Self => (RectNode)Node;
    protected override LateOrder LateOrder => LateOrder.Interface;

    protected abstract void Adapt();

    /// <summary>It replaces a request that still waits. A hidden node ignores it.</summary>
    protected void AdaptInFrames(int frames)
    {
        if (Node.ActiveInTree) this.StopAndStartCoroutine(ref adaptRoutine, AdaptAfter(null, frames));
    }

    protected void AdaptAtEndOfFrame()
    {
        if (Node.ActiveInTree) StartRoutine(AdaptAfter(Wait.EndOfFrame, 1));
    }

    IEnumerator AdaptAfter(object? wait, int times)
    {
        for (int i = 0; i < times; i++) yield return wait;
        Adapt();
    }
}

/// <summary>Copies another rectangle's place or size.</summary>
public sealed class RectTransformReference(RectNode referenceRectTransform) : RectFitter
{
    public bool copyPosition, copySize;
    public Vector2 positionOffset, sizeOffset, minSize;

    public void AdaptRectTransform() => Adapt();
    public void AdaptRectTransformAtEndOfFrame() => AdaptAtEndOfFrame();
    public void UpdateRectTransformRefInNFrames(int nbFrames) => AdaptInFrames(nbFrames);
    public void UpdateRectTransformRefNextFrame() => AdaptInFrames(1);

    protected override void OnEnable() => AdaptAtEndOfFrame();

    protected override void Adapt()
    {
        if (copyPosition) Self.AnchoredPosition = referenceRectTransform.AnchoredPosition + positionOffset;
        if (copySize) Self.SizeDelta = Vector2.Max(referenceRectTransform.SizeDelta + sizeOffset, minSize);
    }
}

/// <summary>As large as some chosen rectangles together.</summary>
public sealed class CustomContentSizeFitter(Fit fit) : RectFitter
{
    readonly List<RectNode?> content = [];

    public Vector2 offset, spacing;
    public bool executeInUpdate;

    public void AddContent(RectNode? rectTransform) => content.Add(rectTransform);
    public void ClearContent() => content.Clear();

    public void AdaptSize() => Adapt();
    public void AdaptSizeInNFrames(int nbFrames) => AdaptInFrames(nbFrames);
    public void AdaptSizeNextFrame() => AdaptInFrames(1);

    protected override void LateStep()
    {
        if (executeInUpdate) Adapt();
    }

    protected override void Adapt()
    {
        var total = offset;
        for (int i = 0; i < content.Count; i++)
            if (content[i] is { } part && part.Exists()) total += part.Size * part.Scale + (i > 0 ? spacing : default);
        Self.SizeDelta = new((fit & Fit.Width) != 0 ? total.X : Self.SizeDelta.X, (fit & Fit.Height) != 0 ? total.Y : Self.SizeDelta.Y);
    }
}

/// <summary>Scales its rectangle to another's size.</summary>
public sealed class RectTransformScaler(RectNode sourceRectTransform) : RectFitter
{
    public enum Fit { In, Out }

    public Vector2 scaleFactor = Vector2.One;
    public bool uniformScale, executeInUpdate = true;

    /// <summary>With a uniform scale: whether it stays inside the other, or covers it.</summary>
    public Fit fit;

    public void CalculateScale() => Adapt();
    public void CalculateScaleNextFrame() => AdaptAtEndOfFrame();

    protected override void LateStep()
    {
        if (executeInUpdate) Adapt();
    }

    protected override void Adapt()
    {
        if (Self.SizeDelta.X * Self.SizeDelta.Y == 0) return;
        var scale = sourceRectTransform.Size / Self.SizeDelta;
        if (uniformScale) scale = new(fit == Fit.In ? MathF.Min(scale.X, scale.Y) : MathF.Max(scale.X, scale.Y));
        Self.Scale = scale * scaleFactor;
    }
}

/// <summary>As large as its content asks, within bounds; a bound of 0 is none.</summary>
public sealed class EnhancedContentSizeFitter : RectFitter
{
    public enum FitMode { Unconstrained, MinSize, PreferredSize }

    public FitMode horizontalFit, verticalFit;
    public Vector2 minSize, maxSize;

    protected override void LateStep() => Adapt();

    protected override void Adapt()
    {
        SetLayout(Axis.Horizontal, horizontalFit);
        SetLayout(Axis.Vertical, verticalFit);
    }

    void SetLayout(Axis axis, FitMode mode)
    {
        int index = (int)axis;
        float length = Self.SizeDelta[index];
        if (mode != FitMode.Unconstrained)
        {
            // Only a node without a size of its own tells that of its content.
            Self.SizeDelta = Self.SizeDelta.WithElement(index, 0);
            length = (mode == FitMode.MinSize ? Self.Measure(axis).Min : Self.Measure(axis).Preferred) - Self.Size[index];
        }
        if (minSize[index] > 0) length = MathF.Max(length, minSize[index]);
        if (maxSize[index] > 0) length = MathF.Min(length, maxSize[index]);
        Self.SizeDelta = Self.SizeDelta.WithElement(index, length);
    }
}

/// <summary>On the axes of its <see cref="RectNode.Fit"/>, as long as its children together and a margin.</summary>
public sealed class EasyFitter(Vector2 margins) : RectNode
{
    protected override LayoutSize MeasureContent(Axis axis)
    {
        float length = margins[(int)axis];
        for (int i = 0; i < Children.Count; i++)
            if (Children[i] is RectNode child) length += child.Size[(int)axis];
        return new(length, length);
    }
}
