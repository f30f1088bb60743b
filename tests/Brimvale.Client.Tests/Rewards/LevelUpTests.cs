using BV.UI;

namespace Brimvale.Client.Tests.Rewards;

public sealed class LevelUpTests
{
    [Fact]
    public void A_new_level_of_the_hero_and_of_his_career_is_told_page_by_page_however_hastily_the_player_taps()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var hero = RunningGame.Hero!;
        hero.GlobalLevel++;
        // A hard raid can bring several ranks at once: these have two spells.
        hero.ActiveCareer!.Rank += 3;
        SingletonBVAPI.Events.playerGlobalLevelChanged.Invoke();
        SingletonBVAPI.Events.careerLevelChanged.Invoke(hero.ActiveCareer.Type);
        for (var screens = 0; screens < 2; screens++)
        {
            game.Until(() => Find.First<ScreenLevelUp>() is not null);
            var screen = Find.First<ScreenLevelUp>()!;
            game.Until(() =>
            {
                if (Find.All<Button>().Exists(button => button.Name == "Ok")) return true;
                game.Tap(screen.myCanvas);
                return false;
            });
            Assert.Equal(screens == 0, Find.All<Page_LevelUp_Global_Main>(includeInactive: true).Count > 0);
            if (screens == 1) Assert.Equal(2, Find.All<Page_LevelUp_EntityUnlocked>(includeInactive: true).Count);
            game.Tap("Ok");
            game.Until(() => !screen.Exists());
        }
        // No later menu tells it again.
        SingletonBVAPI.Events.metagameStarted.Invoke();
        game.Pass(1);
        Assert.Null(Find.First<ScreenLevelUp>());
        game.Tap("Chests");
        Assert.Empty(game.Errors);
    }
}
