using BV.UI;

namespace Brimvale.Client.Onboarding;

/// <summary>One thing that the first fights do not explain: a picture and three lines.</summary>
public sealed record UI_TutorialPopupClass(string Icon, Ramp Color, string Name, string Summary, params string[] Lines);

/// <summary>All that can be looked up.</summary>
public sealed class Popup_TutorialsList : BaseBrimvalePopup
{
    public static readonly IReadOnlyList<UI_TutorialPopupClass> Tutorials =
    [
        new("target-area", Theme.Play, "Markers", "Things to click in a fight.",
            "Some spells leave a marker with a ring round it.", "Click it before the ring has run out.",
            "It is nearly always a good idea."),
        new("key", Theme.Gold, "Keys", "What opens a raid.",
            "Most raids take keys. The map says how many.", "They come back by themselves, also while you sleep.",
            "None left? The gate sells you more."),
        new("chest-wood", Theme.Wood, "Chests", "What a raid leaves behind.",
            "Win a raid, and a chest comes home with you.", "You have room for four. A fifth stays in the jungle.",
            "Open them on the home page."),
        new("helmet", Theme.Plain, "Equipment", "What to wear, and how to mend it.",
            "Chests hold hats, coats and things to hit with.", "Feed a piece with resources, and it gains levels.",
            "Pieces that you already own become shards, which raise its rank."),
        new("friends", Theme.Go, "Groups", "Raids with people you know.",
            "Three friends can raid together: a knight, a wizard and a cook.", "Make a group on the friends' page, or join one.",
            "Its leader chooses the raid and sets out."),
    ];

    public Popup_TutorialsList() => Frame("Tutorials").Body.With([.. Tutorials.Select(Row)]);

    static RectNode Row(UI_TutorialPopupClass tutorial) =>
        Kit.ListRow(Widgets.Icon(tutorial.Icon, Side.Small), tutorial.Name, tutorial.Summary, () => OpenTutorialPopup(tutorial));

    static void OpenTutorialPopup(UI_TutorialPopupClass tutorial) => PopupManager.PopWindow(() => new Popup_Tutorial(tutorial));
}

public sealed class Popup_Tutorial : BaseBrimvalePopup
{
    public Popup_Tutorial(UI_TutorialPopupClass tutorial) => Frame(tutorial.Name, wide: true)
        .AddButtons(Kit.Button("Got it!", Theme.Go, Close)).Body
        .With(Kit.Showcase(tutorial.Icon, tutorial.Color))
        .With([.. tutorial.Lines.Select(line => Kit.Paragraph(line, Texts.PaperBody))]);
}
