namespace BV.UI;

/// <summary>A bottom bar with a light behind its toggles, which glides to the chosen page.</summary>
public sealed class BottomBar : RectNode
{
    const float SelectedWidthRatio = 10 / 7f, BackgroundMovingSpeed = 0.1f;

    /// <summary>What every bar at the menu's foot is called.</summary>
    internal const string NodeName = nameof(BottomBar);

    readonly Image movingBackground = new(Frames.Button(Theme.Plain));
    RectNode? goToThere;

    public BottomBar(PagesLayout snapper) : base(NodeName)
    {
        float width = Size.X / (snapper.Count + SelectedWidthRatio - 1);
        var toggleGroup = new ToggleGroup();
        var toggles = new Row();
        this.Strip(Point.Bottom, Kit.BottomBar).With(
            new Image(Frames.BottomBar) { BlocksTouches = true }.Fill(-30, 0, -30, -40),
            movingBackground.Sized(width * SelectedWidthRatio, Kit.BottomBar - 2 * Gap.Tight),
            toggles);
        foreach (var (index, page) in snapper.pages.Index())
        {
            var toggle = toggles.Add(new PageToggle { Name = page.pageTitle });
            toggle.SetUp(
                toggleGroup, Icons.Get(page.pageIcon), width, SelectedWidthRatio, OnSelected, index == 0, index == snapper.Count - 1);
            toggle.Clicked += () => snapper.GoToPage(index);
        }
        Show(snapper.Current);
        snapper.PageChanged += Show;
        this.WhenOver(() => snapper.PageChanged -= Show);

        // Until the frame ends, a bar that was replaced hears of pages for which it has no toggle.
        void Show(int page)
        {
            if (page < toggles.Children.Count) ((PageToggle)toggles.Children[page]).IsOn = true;
        }
    }

    /// <summary>Puts another bar in the place of the menu's.</summary>
    public static void Replace(Func<PagesLayout, RectNode> make)
    {
        var pages = PagesLayout.Instance!;
        var window = PagesLayout.Instance!.ParentRect!;
        window.Child(NodeName)?.Destroy();
        window.Add(make(pages));
    }

    public void OnSelected(RectNode selectedTransform) => goToThere = selectedTransform;

    protected override void Step(float realSeconds)
    {
        if (goToThere is null) return;
        // So much of the way in each fixed step, however long the frame was.
        float share = 1 - MathF.Pow(1 - BackgroundMovingSpeed, realSeconds / Time.FixedDelta);
        movingBackground.Position = Vector2.Lerp(movingBackground.Position, goToThere.Position, share);
    }
}

/// <summary>A page's place in that bar.</summary>
public sealed class PageToggle : Toggle
{
    const float IconSide = 128, NormalScale = 0.74f, ScaleSeconds = 0.2f;

    readonly Image iconImage = new Image().Sized(IconSide, IconSide),
        rightArrow = Widgets.Icon("arrow-right", 48), leftArrow = Widgets.Icon("arrow-left", 48);
    int unselectedWidth, selectedWidth;

    public PageToggle() => this.With(
        iconImage, leftArrow.Centered(Point.Left, 14, 0, 48, 48), rightArrow.Centered(Point.Right, -14, 0, 48, 48));

    /// <param name="onSelected">Hears of it when it is switched on.</param>
    public void SetUp(
        ToggleGroup toggleGroup, Picture pageButtonSprite, float unselectedSize, float selectedRatio, Action<RectNode> onSelected,
        bool isFirst, bool isLast)
    {
        unselectedWidth = (int)unselectedSize;
        selectedWidth = (int)(unselectedSize * selectedRatio);
        Group = toggleGroup;
        SetIcon(pageButtonSprite);
        leftArrow.Opacity = isFirst ? 0 : 1;
        rightArrow.Opacity = isLast ? 0 : 1;
        Changed += on =>
        {
            if (on) onSelected(this);
        };
        OnChanged();
    }

    public void SetIcon(Picture icon) => iconImage.Picture = icon;

    protected override void OnChanged()
    {
        this.Sized(IsOn ? selectedWidth : unselectedWidth, 0);
        leftArrow.Active = rightArrow.Active = IsOn;
        iconImage.ScaleTo(IsOn ? 1 : NormalScale, ScaleSeconds);
    }
}
