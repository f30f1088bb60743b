using Brimvale.Art.Sounds;

namespace BV.UI;

/// <summary>A page's place in the bottom bar. It follows the finger: the nearer its page, the wider and higher it is.</summary>
public sealed class BottomBarSlot : Button
{
    const float IconYPos = 40, IconSide = 132, RestingScale = 0.8f;

    readonly PagesLayout pagesLayout;
    readonly int slotIndex;
    readonly Image light, pageIcon;
    readonly Label pageTitle;

    public BottomBarSlot(PagesLayout pagesLayout, int slotIndex) : base(null, () => pagesLayout.GoToPage(slotIndex, fromClick: true))
    {
        var page = pagesLayout.pages[slotIndex];
        this.pagesLayout = pagesLayout;
        this.slotIndex = slotIndex;
        Name = $"BottomBar_Slot_{page.pageTitle}";
        Sound = MenuSounds.Swipe;
        light = Add(new Image(Frames.Tab).Fill(4, -14, 4, -30));
        pageIcon = Add(Widgets.Icon(page.pageIcon, IconSide));
        pageTitle = Add(new Label(page.pageTitle, Texts.Label).At(Point.Bottom, 0, 12, 200, 44));
        Moving = Add(new RectNode()).With(pageIcon);
        pageIcon.Add(new NotificationPellet(page.pelletListName));
    }

    public static RectNode BuildBar(PagesLayout layout) => new RectNode("BottomBar") { BlocksTouches = true }
        .Strip(Point.Bottom, Kit.BottomBar).With(
            new Image(Frames.BottomBar) { AnchorsToSides = true }.Fill(-30, 0, -30, -40),
            new Row().With([.. layout.pages.Select((_, index) => new BottomBarSlot(layout, index))]));

    protected override void Step(float realSeconds)
    {
        var near = Math.Clamp(1 - MathF.Abs(slotIndex - Math.Clamp(pagesLayout.PagePosition, 0, pagesLayout.Count - 1)), 0, 1);
        light.Opacity = near;
        pageTitle.Opacity = Math.Max(0, 2 * near - 1);
        Flexible = new(1 + near / 2, 1);
        pageIcon.AnchoredPosition = new(0, near * IconYPos - 4);
        pageIcon.Scale = new(float.Lerp(RestingScale, 1, near));
        base.Step(realSeconds);
    }
}
