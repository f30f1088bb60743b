namespace BV.UI;

/// <summary>The swiped pages of the main window. It announces each move, and keeps the top bar and the showroom in step.</summary>
public sealed class PagesLayout : Pager
{
    readonly Topbar topbar;
    readonly Showroom showroom;
    int lastSentUiNavPage = -1;

    public PagesLayout(IReadOnlyList<Page> pages, Topbar topbar, Showroom showroom)
    {
        (this.pages, this.topbar, this.showroom, showroom.pagesLayout) = (pages, topbar, showroom, this);
        foreach (var page in pages) AddPage(page).ResetPage();
    }

    /// <summary>Null outside the menu.</summary>
    public static PagesLayout? Instance => field.Exists() ? field : field = Find.First<PagesLayout>();

    public IReadOnlyList<Page> pages { get; }

    /// <summary>Where the pages last came to rest.</summary>
    public int startDragPage { get; private set; }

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
