namespace BV.UI;

/// <summary>The swiped pages of the main window. It announces each move, and keeps the top bar and the showroom in step.</summary>
public sealed class PagesLayout : Pager
{
    readonly List<Page> allPages = [];
    readonly Topbar topbar;
    readonly Showroom showroom;
    int lastSentUiNavPage = -1;

    public PagesLayout(IEnumerable<Page> pages, Topbar topbar, Showroom showroom)
    {
        this.FillSides();
        this.topbar = topbar;
        this.showroom = showroom;
        showroom.pagesLayout = this;
        foreach (var page in pages) Append(page);
    }

    /// <summary>Null outside the menu.</summary>
    public static PagesLayout? Instance => field.Exists() ? field : field = Find.First<PagesLayout>();

    public IReadOnlyList<Page> pages => allPages;

    /// <summary>Where the pages last came to rest.</summary>
    public int startDragPage { get; private set; }

    /// <summary>Behind the others. The bottom bar has no slot for a page that comes later.</summary>
    public void Append(Page page)
    {
        allPages.Add(page);
        AddPage(page).ResetPage();
    }

    /// <summary>Once all stands that listens for the first page.</summary>
    public void InitPagesLayout(int startPage)
    {
        startDragPage = Math.Clamp(startPage, 0, pages.Count - 1);
        GoTo(startDragPage, animated: false);
        showroom.GoToPageAnchor(startDragPage, quickLerp: true);
    }

    public Page GetCurrentPage() => pages[Current];
    public T? GetPageOfType<T>() where T : Page => pages.OfType<T>().FirstOrDefault();

    /// <param name="fromClick">The player has tapped its slot: on the page that is shown, that resets it.</param>
    public void GoToPage(int pageIndex, bool fromClick = false)
    {
        if (fromClick && pageIndex == startDragPage && PagePosition == pageIndex) pages[pageIndex].ResetPage();
        else GoTo(pageIndex);
    }

    public void GoToPage(string name) => GoToPage(pages.Index().First(entry => entry.Item.Name == name).Index);

    /// <summary>From wherever the player is: what lies over the pages goes. Behind what has to stay, no page turns.</summary>
    public void ShowPage(string name)
    {
        if (PopupManager.CloseAll() is MainWindow) GoToPage(name);
    }

    protected override void OnLeavingFor(int page)
    {
        if (pages[page].ShowsTopBar) topbar.ShowTopBar(quickShow: false);
        else topbar.HideTopBar(quickHide: false);
        if (page != lastSentUiNavPage) SingletonBVAPI.Events.uiNavigation.Invoke(pages[lastSentUiNavPage = page].Name);
    }

    protected override void OnArrivedAt(int page)
    {
        if (page == startDragPage) return;
        pages[startDragPage].ResetPage();
        showroom.GoToPageAnchor(startDragPage = page, quickLerp: true);
    }
}
