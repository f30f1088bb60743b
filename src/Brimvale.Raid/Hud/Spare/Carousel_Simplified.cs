namespace HUD.Spare;

/// <summary>The strip of targets as a plain row, which can be dragged, and then glides back to the one in the focus.</summary>
public sealed class Carousel_Simplified : TargetStrip
{
    const float GlideRate = 8;

    readonly Row row = new() { Alignment = Point.Left };
    ScrollView scrollRect = null!;

    protected override RectNode CarouselLifebarsParent => row;

    /// <summary>Towards the focused bar, or else the first, by a share of the way in each frame.</summary>
    public void UpdateLifebarsViewportXPos()
    {
        if (entityCount == 0 || scrollRect.IsDragged) return;
        var bar = Lifebars[Math.Max(0, GetLifebarIndexOfFocusedCharacter())].rectTransform;
        scrollRect.Offset += scrollRect.ToLocal(bar.ScreenRect.Center).X * MathF.Min(1, GlideRate * Time.Delta);
    }

    protected override void Arrange(bool instantPos) => row.Padding = new(scrollRect.Size.X / 2, 0);

    protected override void OnCreate()
    {
        base.OnCreate();
        scrollRect = Panel.Add(new ScrollView(Axis.Horizontal, row));
    }

    protected override void LateStep() => UpdateLifebarsViewportXPos();
}
