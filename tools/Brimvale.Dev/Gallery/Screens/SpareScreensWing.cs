using Brimvale.Client.Onboarding;
using Brimvale.Engine.Ui;
using BV.UI;
using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The first-time flow and the local raid page, to which only the developer menu leads.</summary>
public sealed class SpareScreensWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        Flow("dialogue") with { Seconds = 1 },
        Flow("dialogue-picture", () => Tap(2)) with { Seconds = 1.6f },
        Flow("hero-creation", MeetThePopup),
        Flow("hero-creation-ready", () => MakeHero("Rowan")),
        Flow("hero-creation-refused", () => MakeHero("Rowan the Magnificent")),
        Flow("dialogue-after", () =>
        {
            MakeHero("Rowan");
            MenuWing.Press("Create");
            GameWing.SkipUntil(() => Find.First<Screen_RPDialog>() is not null, "the second dialogue");
            Stepping.Pass(1);
            Tap(2);
        }) with { Seconds = 2 },
        Page("raid-page", UI_RaidPage.Open),
        Page("raid-page-searching", UI_RaidPage.Open, "Local raid"),
        Page("raid-page-host", UI_RaidPage.OpenAsHost, port: 0),
        Page("raid-page-ready", UI_RaidPage.OpenAsHost, "Local raid", port: 0),
    ];

    static Exhibit Flow(string name, Action? then = null) => new($"spare-{name}", _ =>
    {
        Newcomer.Start(OnBoardingPhase_IntroSlides).Enabled = false;
        UI_FTUE.Launch();
        GameWing.SkipUntil(() => Find.First<Screen_RPDialog>() is not null && LoadingScreen.Instance!.IsHidden, "the first dialogue");
        then?.Invoke();
    });

    /// <param name="port">Another program may be at the game's own. 0: any free one; nobody serves raids at the first.</param>
    static Exhibit Page(string name, Action open, string? pressed = null, int port = 1) => new($"spare-{name}", _ =>
    {
        Install.OpenMenuAs(NamedPlayer.Rich);
        SingletonBVAPI.API.gameParameters.serverPortNumber = port;
        open();
        Stepping.Pass(0.5f);
        if (pressed is not null) MenuWing.Press(pressed);
    });

    static void Tap(int times)
    {
        for (; times > 0; times--)
        {
            Find.First<Screen_RPDialog>()!.TapScreen();
            Stepping.Skip();
        }
    }

    static void MeetThePopup()
    {
        for (; Find.First<Popup_CharacterCreation>() is not { IsOpened: true }; Stepping.Skip()) Find.First<Screen_RPDialog>()?.TapScreen();
    }

    static void MakeHero(string name)
    {
        MeetThePopup();
        Find.First<TextField>()!.Text = name;
        MenuWing.Press("Wizard");
    }
}
