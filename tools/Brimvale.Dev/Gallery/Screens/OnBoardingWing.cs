using Brimvale.Client.Onboarding;
using KYR;
using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>What a new player meets before his home page, and the tutorials that he finds there.</summary>
public sealed class OnBoardingWing : Wing
{
    /// <summary>The step before which each kind of instruction is up.</summary>
    static readonly (string Kind, string After)[] Instructions =
    [
        ("welcome", "start_phase_CombatWizard"), ("spell", "10_automove_instructions"), ("friend", "50_cook_first_spell"),
        ("potion", "80_welcome_knight"), ("foe", "100_knight_first_spell"), ("last", "110_enemies_carousel_instructions"),
    ];

    public override IEnumerable<Exhibit> Exhibits =>
    [
        // The whole way: --frames 90 --every 2.5.
        new("screen-first-day", _ => Newcomer.Start(OnBoardingPhase_IntroSlides).Reads = 2.5f) { Seconds = 3 },
        new("screen-intro-1", _ => Newcomer.Start(OnBoardingPhase_IntroSlides).Enabled = false) { Seconds = 5 },
        .. Enumerable.Range(0, 3).Select(seen => new Exhibit($"screen-intro-{seen + 2}", _ =>
            Newcomer.Start(OnBoardingPhase_IntroSlides).ObeyUntil($"slide_{seen}"))
        { Seconds = 5 }),
        .. Instructions.Select(shown => new Exhibit($"screen-tutorial-{shown.Kind}", _ =>
        {
            Newcomer.Start(OnBoardingPhase_CombatWizard).ObeyUntil(shown.After);
            while (Newcomer.Wanted is null) Stepping.Skip();
        })
        { Seconds = 3.6f }),
        Creation("look", _ => { }),
        Creation("name", creation => creation.GoToTab(1)),
        Creation("creating", Create),
        Creation("created", Create) with { Seconds = 2.5f },
        Creation("failed", _ => ProfileCreation.TellOfFailure()),
        MenuWing.Menu("infos", NamedPlayer.New, () => PopupManager.PopWindow<Popup_Infos>()),
        MenuWing.Menu("tutorials", NamedPlayer.New, () => PopupManager.PopWindow<Popup_TutorialsList>()),
        MenuWing.Menu("tutorials-chests", NamedPlayer.New, () =>
            PopupManager.PopWindow(() => new Popup_Tutorial(Popup_TutorialsList.Tutorials[2]))),
    ];

    static Exhibit Creation(string state, Action<ProfileCreation> then) => new($"screen-hero-creation-{state}", _ =>
    {
        Newcomer.Start(OnBoardingPhase_ProfileCreation).Enabled = false;
        Stepping.Pass(3);
        then(Find.First<ProfileCreation>()!);
    })
    { Seconds = 1 };

    static void Create(ProfileCreation creation)
    {
        creation.GoToTab(1);
        creation.GetBelow<Brimvale.Engine.Ui.TextField>()!.Text = "Rowan";
        Stepping.Pass(1);
        creation.AllBelow<Brimvale.Engine.Ui.Button>().First(button => button.Name == "Create").Click();
    }
}
