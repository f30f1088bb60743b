namespace HUD.Spare;

/// <summary>The strip of targets, with a wide slot for the one in the focus, which is always in the middle of the window.</summary>
public class Carousel : TargetStrip
{
    const float PanelWidth = 960, PanelWidthThresold = 40, FocusedEntitySpacing = 300, SlideDuration = 0.35f, ArrowSide = 72;

    /// <summary>The width of a usual slot: four of them fit beside the wide one.</summary>
    public const float entitySpacing = (PanelWidth - 2 * PanelWidthThresold - FocusedEntitySpacing) / 4;

    /// <summary>With so many bars on a side, some of them are out of sight.</summary>
    const int Many = 3;

    readonly RectNode carouselPanel = new RectNode("Window") { Clips = true }.Sized(PanelWidth, Height);
    readonly RectNode entitiesPanel = new RectNode("Band") { Pivot = Point.Left, AnchorMin = Point.Center, AnchorMax = Point.Center };
    readonly Image insideCarouselFrame = new Image(Frames.Hollow) { Opacity = 0.55f }.Fill(20, 0, 20, 0);
    readonly Image leftArrow = new Image(Icons.Get("arrow-left")).Hidden(), rightArrow = new Image(Icons.Get("arrow-right")).Hidden();
    readonly RectNode lifebarsParent = new("Bars");

    protected override RectNode CarouselLifebarsParent => lifebarsParent;

    /// <summary>Everybody is in sight.</summary>
    public bool IsCarouselStretched() => GetLifebarIndexOfFocusedCharacter() is >= 0 and var focus
        && (entityCount <= Many || (entityCount - 1 - focus < Many && focus < Many));

    public void SetCarouselPanelLength()
    {
        carouselPanel.SetWidth(IsCarouselStretched() ? PanelWidth : PanelWidth + 2 * entitySpacing);
        entitiesPanel.SetWidth(2 * PanelWidthThresold + FocusedEntitySpacing + (entityCount - 1) * entitySpacing);
    }

    /// <summary>Of the strip. While nobody on it is aimed at, its own middle is in the window's.</summary>
    public void SetPosition(bool instantPos)
    {
        int focus = GetLifebarIndexOfFocusedCharacter();
        bool overflows = focus >= 0 && !IsCarouselStretched();
        bool manyBefore = overflows && focus >= Many, manyAfter = overflows && entityCount - 1 - focus >= Many;
        leftArrow.Active = manyBefore;
        rightArrow.Active = manyAfter;

        // The strip's window leans towards the side that has more to show.
        var lean = new Vector2(manyBefore == manyAfter ? 0 : manyAfter ? entitySpacing : -entitySpacing, 0);
        var middle = new Vector2(focus < 0 ? PanelWidthThresold + entityCount * entitySpacing / 2 : PlaceOf(focus, focus), 0);
        carouselPanel.SlideTo(lean, instantPos ? 0 : SlideDuration);
        entitiesPanel.SlideTo(-middle - lean, instantPos ? 0 : SlideDuration);
    }

    public void SetLifebarsPosition(bool instantPos)
    {
        int focus = GetLifebarIndexOfFocusedCharacter();
        for (int i = 0; i < entityCount; i++)
            Lifebars[i].rectTransform.SlideTo(new(PlaceOf(i, focus), UI_CarouselLifebar.Lowering), instantPos ? 0 : SlideDuration);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        entitiesPanel.SizeDelta = new(0, Height);
        Panel.With(carouselPanel.With(entitiesPanel.With(insideCarouselFrame, lifebarsParent)), leftArrow, rightArrow);
    }

    /// <summary>The arrows stand where the window of the strip, or that of the game, ends.</summary>
    protected override void SetShape(bool wide)
    {
        base.SetShape(wide);
        float toArrow = wide ? PanelWidth / 2 + entitySpacing + ArrowSide / 2 : (1080 - ArrowSide) / 2;
        leftArrow.Centered(Point.Center, -toArrow, 0, ArrowSide, ArrowSide);
        rightArrow.Centered(Point.Center, toArrow, 0, ArrowSide, ArrowSide);
    }

    protected override void Arrange(bool instantPos)
    {
        SetCarouselPanelLength();
        SetPosition(instantPos);
        SetLifebarsPosition(instantPos);
    }

    /// <summary>From the strip's left end.</summary>
    static float PlaceOf(int index, int focus)
    {
        float toOwnMiddle = index == focus ? FocusedEntitySpacing / 2
            : index > focus && focus >= 0 ? FocusedEntitySpacing - entitySpacing / 2 : entitySpacing / 2;
        return PanelWidthThresold + index * entitySpacing + toOwnMiddle;
    }
}
