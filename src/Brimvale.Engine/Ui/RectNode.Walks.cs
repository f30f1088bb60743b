/*
 * Steps, paints and hit-tests a tree of nodes. DrawApart and HitApart start at one node and first
 * gather from its ancestors what a descent from the root would have brought along; DrawTree and
 * Hit then recurse. Both take a node's rectangle and matrix from Settle and skip hidden children
 * and those that stand apart, so that drawing and touching agree. PaintAhead sends the same Draw
 * calls to a rehearsal list instead.
 */
namespace Brimvale.Engine.Ui;

// The walks down the tree that each frame makes. They hand rectangles and matrices down, rather than have every node ask upwards.
public partial class RectNode
{
    const float Invisible = 0.004f;

    /// <summary>Drawn and touched in its own turn, not in its parent's.</summary>
    internal virtual bool StandsApart => false;
    internal virtual bool IsShown => Active;

    float DetailInTree => Detail * (ParentRect?.DetailInTree ?? 1);

    /// <summary>
    /// Has the pictures and texts below it painted on worker threads, hidden ones too. A routine can wait for the result.
    /// </summary>
    public IWait PaintAhead()
    {
        var system = FrameLoop.Use<UiSystem>();
        Rehearse(system.Rehearsal);
        return Wait.While(() => system.Atlas.Shop.IsBusy);
    }

    internal void StepTree(float realSeconds)
    {
        Step(realSeconds);
        for (int i = 0; i < Children.Count; i++)
            if (Children[i] is RectNode { IsShown: true } child) child.StepTree(realSeconds);
    }

    internal void DrawApart(DrawList list)
    {
        // Only the ancestors count here, as DrawTree multiplies in the node's own Opacity and
        // Detail: parents at 0.5 and 0.8 give 0.4.
        float opacity = 1;
        for (var above = ParentRect; above is not null; above = above.ParentRect) opacity *= above.Opacity;
        list.Clip = UiScale.Pixels;
        list.Detail = ParentRect?.DetailInTree ?? 1;
        DrawTree(list, Frame, ParentWorld, opacity);
    }

    /// <summary>The topmost node that catches a touch at this pixel.</summary>
    internal RectNode? HitApart(Vector2 pixel)
    {
        for (var above = ParentRect; above is not null; above = above.ParentRect)
            if (!above.Touchable) return null;
        return Hit(pixel, Frame, ParentWorld);
    }

    private protected void Rehearse(DrawList rehearsal)
    {
        Arrange(Axis.Horizontal, includeInactive: true);
        Arrange(Axis.Vertical, includeInactive: true);
        foreach (var node in AllBelow<RectNode>(includeInactive: true))
        {
            rehearsal.Detail = node.DetailInTree;
            node.Draw(rehearsal, node.Rect);
        }
        // The commands are thrown away; the rehearsal is run only for the painting that Draw asks
        // for.
        rehearsal.Truncate(0);
    }

    private protected virtual void Draw(DrawList list, Rect rect) { }

    private protected virtual void DrawTree(DrawList list, Rect frame, in Matrix3x2 parentWorld, float opacity)
    {
        opacity *= Opacity;
        // Skips the whole branch: 0.05 inside 0.05 gives 0.0025.
        if (opacity < Invisible) return;
        var (rect, world) = Settle(frame, parentWorld);
        list.Matrix = world;
        list.Opacity = opacity;
        var outerDetail = list.Detail;
        list.Detail *= Detail;
        Draw(list, rect);

        var outerClip = list.Clip;
        // Set after Draw, so the node's own picture is not cut, only its children.
        if (Clips) list.Clip = outerClip.Intersect(rect.Transform(world));
        for (int i = 0; i < Children.Count && list.Clip.Width * list.Clip.Height > 0; i++)
            if (Children[i] is RectNode { IsShown: true, StandsApart: false } child) child.DrawTree(list, rect, world, opacity);
        // The next sibling shares this list. Matrix and Opacity need no restoring, since each
        // DrawTree sets its own before it draws.
        list.Clip = outerClip;
        list.Detail = outerDetail;
    }

    RectNode? Hit(Vector2 pixel, Rect frame, in Matrix3x2 parentWorld)
    {
        if (!Touchable) return null;
        var (rect, world) = Settle(frame, parentWorld);
        bool inside = Invert(world, pixel) is { } local && rect.Contains(local);
        if (Clips && !inside) return null;
        // Backwards, because later children are drawn on top.
        for (int i = Children.Count - 1; i >= 0; i--)
            if (Children[i] is RectNode { IsShown: true, StandsApart: false } child && child.Hit(pixel, rect, world) is { } hit) return hit;
        return inside && (BlocksTouches || this is IPressable or IDraggable) ? this : null;
    }

    (Rect Rect, Matrix3x2 World) Settle(Rect frame, in Matrix3x2 parentWorld)
    {
        // Must match Frame. DrawApart and HitApart pass a frame already widened, which a second
        // widening leaves as it is.
        frame = AnchorsToWindow ? WindowFrame : Widened(frame);
        return (RectOf(SizeIn(frame)), LocalIn(frame) * parentWorld);
    }
}
