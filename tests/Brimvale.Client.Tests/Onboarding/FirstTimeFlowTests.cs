using Brimvale.Client.Onboarding;
using Brimvale.Online;
using BV.UI;

namespace Brimvale.Client.Tests.Onboarding;

public sealed class FirstTimeFlowTests
{
    [Fact]
    public void It_leads_from_the_first_word_through_the_making_of_a_hero_into_his_first_raid()
    {
        using var game = new RunningGame(() => Newcomer.Start(OnBoardingPhases.OnBoardingPhase_IntroSlides).Enabled = false);
        UI_FTUE.Launch();
        TapOnUntil(() => Find.First<Popup_CharacterCreation>() is not null);
        game.Tap("Wizard");
        Find.First<TextField>()!.Text = new string('x', HeroName.MaxLength + 1);
        Assert.False(((RectNode)Find.Named("Create")!).IsInteractable);
        Find.First<TextField>()!.Text = "Rowan";
        game.Tap("Create");
        TapOnUntil(() => Find.First<Popup_Matchmaking>() is not null);

        Assert.Equal(("Rowan", CareerType.Wizard), (RunningGame.Hero!.Name, RunningGame.Hero.CurrentActiveCareerType));
        game.Until(() => RunningGame.World.RaidStarted);
        Assert.False(UI_FTUE.IsInFTUE);
        Assert.Empty(game.Errors);

        void TapOnUntil(Func<bool> reached) => game.Until(() =>
        {
            if (Find.First<Screen_RPDialog>() is { } dialogue && LoadingScreen.Instance!.IsHidden) game.Tap((RectNode)dialogue.Node);
            return reached();
        });
    }
}
