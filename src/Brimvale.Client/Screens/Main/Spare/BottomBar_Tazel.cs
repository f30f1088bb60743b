namespace BV.UI;

/// <summary>A bottom bar whose chosen page is twice as wide as the others, between two arrows.</summary>
public sealed class BottomBar_Tazel : RectNode
{
    readonly PagesLayout horizontalScrollSnap;
    readonly PageToggle_Tazel[] pages;
    int currentPage;

    public BottomBar_Tazel(PagesLayout horizontalScrollSnap) : base(BottomBar.NodeName)
    {
        if (Instance != this) EngineLog.Error("Multiple instances of BottomBar_Tazel!");
        this.horizontalScrollSnap = horizontalScrollSnap;
        this.Strip(Point.Bottom, Kit.BottomBar).With(new Image(Frames.BottomBar) { BlocksTouches = true }.Fill(-30, 0, -30, -40));
        // The bar holds the others at one such width each, and the chosen one at two.
        float width = Size.X / (horizontalScrollSnap.Count + 1);
        pages = [.. horizontalScrollSnap.pages.Select((page, index) => Add(new PageToggle_Tazel(page, index, width, SelectPage)))];
        UpdateToggles(horizontalScrollSnap.Current);
        horizontalScrollSnap.PageChanged += OnPageSelected;
        this.WhenOver(() => horizontalScrollSnap.PageChanged -= OnPageSelected);
    }

    /// <summary>Null while there is none.</summary>
    public static BottomBar_Tazel? Instance => field.Exists() ? field : field = Find.First<BottomBar_Tazel>();

    public void SelectPage(int newPage) => horizontalScrollSnap.GoToPage(newPage);

    public void UpdateToggles(int newPage)
    {
        currentPage = Math.Clamp(newPage, 0, pages.Length - 1);
        foreach (var (index, page) in pages.Index())
        {
            page.SelectToggle(index == currentPage);
            page.UpdateFrameXPos(currentPage);
        }
    }

    void OnPageSelected(int newPage)
    {
        if (newPage != currentPage) SingletonBVAPI.Events.spellReplaceModeOff.Invoke();
        UpdateToggles(newPage);
    }
}

/// <summary>A page's place in that bar.</summary>
public sealed class PageToggle_Tazel : Button
{
    const float IconSide = 104, IconYPos = 0, SelectedIconYPos = 34, ArrowXPos = 120, ArrowYPos = 16, ArrowSide = 56;

    static readonly AnimationCurve AnimCurve = AnimationCurve.EaseInOut(0, 0, 0.25f, 1);
    static readonly Color FrameColor = Color.White, SelectedFrameColor = Theme.Sun, OffColor = Color.White.WithAlpha(0);

    readonly int pageNumber;
    readonly float width;
    readonly Image icon, leftArrow = Widgets.Icon("arrow-left", ArrowSide), rightArrow = Widgets.Icon("arrow-right", ArrowSide);
    readonly Label pageName;
    bool selected;

    public PageToggle_Tazel(Page page, int pageNumber, float width, Action<int> select)
        : base(Frames.Hollow, () => select(pageNumber))
    {
        this.pageNumber = pageNumber;
        this.width = width;
        Name = page.pageTitle;
        icon = Widgets.Icon(page.pageIcon, IconSide);
        pageName = new Label(page.pageTitle, Texts.Label).Strip(Point.Bottom, 44, 12);
        this.Centered(Point.Left, 0, 0, width, Kit.BottomBar - 2 * Gap.Tight).With(leftArrow, rightArrow, icon, pageName);
        UpdateHierarchy(0);
    }

    public void SelectToggle(bool sel)
    {
        if (sel != selected) SwapToggle();
    }

    public void SwapToggle()
    {
        selected = !selected;
        PlayAnim();
    }

    public void PlayAnim() =>
        Tween.Run(this, nameof(PlayAnim), AnimCurve.GetDuration(), t => UpdateHierarchy(selected ? t : 1 - t)).Eased(AnimCurve);

    public void UpdateHierarchy(float lerp)
    {
        Tint = Color.Lerp(FrameColor, SelectedFrameColor, lerp);
        SizeDelta = SizeDelta with { X = float.Lerp(width, 2 * width, lerp) };
        icon.AnchoredPosition = new(0, float.Lerp(IconYPos, SelectedIconYPos, lerp));
        leftArrow.AnchoredPosition = new(-ArrowXPos * lerp, ArrowYPos);
        rightArrow.AnchoredPosition = new(ArrowXPos * lerp, ArrowYPos);
        leftArrow.Tint = rightArrow.Tint = Color.Lerp(OffColor, FrameColor, lerp);
        pageName.Tint = Color.Lerp(OffColor, Color.White, lerp);
    }

    public void UpdateFrameXPos(int currentPage) =>
        AnchoredPosition = new(width * (pageNumber + (selected ? 1 : pageNumber < currentPage ? 0.5f : 1.5f)), 0);
}
