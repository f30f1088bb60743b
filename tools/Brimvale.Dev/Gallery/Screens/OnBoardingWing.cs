using Brimvale.Client.Onboarding;
using KYR;
using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>What a new player meets before his home page.</summary>
public sealed class OnBoardingWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("screen-tutorial", arguments =>
        {
            Newcomer.Start(OnBoardingPhase_CombatWizard).Reads = 2.5f;
            SingletonBVAPI.Instance!.Listen(SingletonBVAPI.Events.onFTUEStep, name => Console.WriteLine($"{Time.Now,6:0.0} {name}"));
        })
        { Seconds = 3 },
        new("screen-intro", _ => Newcomer.Start(OnBoardingPhase_IntroSlides).Reads = 2) { Seconds = 4 },
        MenuWing.Menu("infos", NamedPlayer.New, () => PopupManager.PopWindow<Popup_Infos>()),
        MenuWing.Menu("tutorials", NamedPlayer.New, () => PopupManager.PopWindow<Popup_TutorialsList>()),
        MenuWing.Menu("tutorials-chests", NamedPlayer.New, () =>
            PopupManager.PopWindow(() => new Popup_Tutorial(Popup_TutorialsList.Tutorials[2]))),
        Creation("look", _ => { }),
        Creation("name", creation => creation.GoToTab(1)),
        Creation("creating", creation => { creation.GoToTab(1); creation.Name = "x"; }),
    ];

    static Exhibit Creation(string state, Action<ProfileCreation> then) => new($"screen-hero-creation-{state}", _ =>
    {
        Newcomer.Start(OnBoardingPhase_ProfileCreation);
        Stepping.Pass(3);
        then(Find.First<ProfileCreation>()!);
    })
    { Seconds = 1 };
}
