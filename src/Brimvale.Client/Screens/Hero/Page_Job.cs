namespace BV.UI;

/// <summary>The active career: its level, what it makes of the hero, what it wears and casts, and the way to another one.</summary>
public sealed partial class Page_Job : Page
{
    public Page_Job() : base("Page_Job", "Career", "book")
    {
        Build();
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshPanelCareerLevelWithCurrentCareer,
            events.characterLoaded, events.careerChanged, events.careerExperienceChanged, events.careerLevelChanged);
        this.Listen(GameEventSystem.Events.OnBackButtonPressed, ShrinkPanels);
    }

    public bool IsExpanded { get; private set; }

    public override void ResetPage()
    {
        foreach (var catalogue in catalogues) catalogue.Active = false;
        IsExpanded = false;
        switchJobButton.Interactable = true;
        SingletonBVAPI.Events.spellReplaceModeOff.Invoke();
    }

    public void RefreshPanelCareerLevelWithCurrentCareer() => RefreshPanelCareerLevel(BVCharacterController.Hero.ActiveCareer!);

    public void RefreshPanelCareerLevel(Career career)
    {
        careerLevelText.Text = $"{career.Rank + 1}";
        Topbar.ShowExperience(careerXp, career);
        Colour(career.Type);
    }

    /// <param name="newPanelType">0: the equipment; 1: the spells.</param>
    public void ExpandPanels(int newPanelType)
    {
        if (!IsExpanded) MovePanel(catalogues[newPanelType], open: true);
    }

    public void ShrinkPanels()
    {
        if (IsExpanded) MovePanel(catalogues.First(each => each.Active), open: false);
    }

    void MovePanel(RectNode panel, bool open)
    {
        SingletonBVAPI.Events.spellReplaceModeOff.Invoke();
        IsExpanded = open;
        panel.Active = true;
        panel.Interactable = false;
        switchJobButton.Interactable = !open;
        var below = new Vector2(0, -panel.Measure(Axis.Vertical).Preferred);
        if (open) panel.AnchoredPosition = below;
        panel.SlideTo(open ? default : below, ExpansionSeconds).Eased(Ease.OutCubic).Then(() =>
        {
            panel.Interactable = true;
            if (!open) panel.Active = false;
        });
    }
}
