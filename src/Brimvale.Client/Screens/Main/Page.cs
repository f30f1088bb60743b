namespace BV.UI;

/// <summary>One of the pages that lie side by side in the main window. All are made when the menu opens.</summary>
/// <param name="name">What <c>uiNavigation</c> announces.</param>
public abstract class Page(string name, string title, string icon) : RectNode(name)
{
    /// <summary>What <c>uiNavigation</c> announces when a panel or pop-up has closed again.</summary>
    public const string PreviousScreen = "[PREVIOUS_SCREEN]";

    public string pageTitle => title;
    public string pageIcon => icon;

    /// <summary>The pellets of this list light the page's slot in the bottom bar.</summary>
    public virtual string pelletListName => Name;

    public virtual bool ShowsTopBar => true;

    /// <summary>False: it has a ground of its own, which hides the hero.</summary>
    public virtual bool ShowsShowroom => false;

    public virtual bool DimsShowroom => false;

    /// <summary>Back to how it opens: at its making, when it has been left, and when its own slot is tapped.</summary>
    public virtual void ResetPage() { }
}
