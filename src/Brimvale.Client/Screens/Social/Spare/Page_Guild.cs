using Brimvale.Client.Onboarding;

namespace BV.UI;

/// <summary>The guild's hall, where heroes look up what the first fights do not explain.</summary>
public sealed class Page_Guild : Page
{
    public Page_Guild() : base(nameof(Page_Guild), "Guild", "book")
    {
        var tutorialButton = Kit.Button("Tutorials", Theme.Go, OpenTutorialsPopup, icon: "book", size: ButtonSize.Large);
        this.With(
            new Image(Fittings.Wall(Theme.Wood)), new Image(Fittings.Vignette),
            Kit.Page().With(Kit.Section("Guild", Theme.Play), Kit.Showcase("book", Theme.Plain), tutorialButton));
    }

    /// <summary>Gives it a place behind the menu's pages, and goes there.</summary>
    public static void Open()
    {
        var pages = PagesLayout.Instance!;
        if (pages.GetPageOfType<Page_Guild>() is null)
        {
            pages.Append(new Page_Guild());
            BottomBar.Replace(BottomBarSlot.BuildBar);
        }
        pages.GoToPage(nameof(Page_Guild));
    }

    static void OpenTutorialsPopup() => PopupManager.PopWindow<Popup_TutorialsList>();
}
