namespace BV.UI;

/// <summary>The pantry: resources on the shelves of one tab, each career's potions on those of the other.</summary>
public sealed partial class Page_Craft : Page
{
    readonly TabBar tabs = new();

    public Page_Craft() : base("Page_Craft", "Pantry", "resource-bag")
    {
        var frameResources = new FrameResources();
        var framePotions = new FramePotions();
        tabs.AddTab("ingot", "Resources", frameResources);
        tabs.AddTab("potion-heal", "Potions", framePotions);
        var page = Kit.Page();
        page.Spacing = Gap.Usual;
        this.With(
            new Image(Fittings.Wall(Theme.Materials["teal"])).FillSides(),
            new Image(Fittings.Vignette).FillSides(),
            page.With(tabs, new RectNode().Stretched().With(frameResources, framePotions)));
    }

    public void GoToResourcesPanel() => tabs.Current = 0;

    public override void ResetPage() => GoToResourcesPanel();
}
