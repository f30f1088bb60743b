using KYR.Online;

namespace BV.UI;

/// <summary>
/// What a new level brings, a page at a time: a tap ends the page's entrance, the next one turns it, and the last page has a button.
/// </summary>
public sealed class ScreenLevelUp : MenuScreen
{
    const float TransitionDelay = 0.5f;

    readonly List<Page_LevelUp> pages;
    readonly RewardRoom room;
    readonly RectNode pagesGroup = new();
    readonly PulsingHint tapToContinue = new("Click to continue");
    readonly Button okButton;
    int currentPage;
    Tween? transition;

    ScreenLevelUp(params IEnumerable<Page_LevelUp> pages)
    {
        this.pages = [.. pages];
        room = new RewardRoom(haloHeight: 330, Continue);
        okButton = Kit.Button("Ok", Theme.Go, CloseScreen, size: ButtonSize.Large);
        foreach (var page in this.pages) pagesGroup.Add(page).Hidden().Ended += ShowContinue;
        myCanvas.With(
            room, pagesGroup, tapToContinue.Strip(Point.Bottom, 70, 120).Hidden(),
            okButton.Centered(Point.Bottom, 0, 190, 520, (int)ButtonSize.Large).Hidden());
    }

    protected override Button WayOut => okButton;

    Page_LevelUp CurrentPage => pages[currentPage];
    bool IsLastPage => currentPage == pages.Count - 1;

    /// <summary>The hero's new statistics, and the monsters that he can meet from now on.</summary>
    public static IEnumerator ShowGlobal()
    {
        var hero = BVCharacterController.Hero;
        var api = SingletonBVAPI.API;
        var stats = api.objectMapper.Require<CharacterBaseStats>(api.gameParameters
            .GetDefaultHeroCharacterParameters((int)hero.CurrentActiveCareerType, api.objectMapper).GetCharacterBaseStatsID());
        var news = GameParametersScriptable.Instance!.SafeGetMonstersUnlockedAtRank(hero.GlobalLevel)
            .Select(monster => new Page_LevelUp_EntityUnlocked(monster));
        yield return new ScreenLevelUp([new Page_LevelUp_Global_Main(stats, hero.GlobalLevel), .. news]).Show();
    }

    /// <summary>The career's new level, and the spells and resources of all ranks that it has passed.</summary>
    public static IEnumerator ShowCareer(CareerType career, int rankBefore)
    {
        var rank = BVCharacterController.Hero.GetCareerRank(career);
        var ranks = Enumerable.Range(0, rank + 1).Where(passed => passed > rankBefore || passed == rank).ToArray();
        var spells = ranks.SelectMany(passed => GameParametersScriptable.GetUnlockedSpellsAtRank(career, passed))
            .Select(spell => new Page_LevelUp_EntityUnlocked(spell));
        var resources = ranks.SelectMany(passed => SingletonBVAPI.API.gameParameters.careerResourcesData!
            .GetUnlockedResourcesAtRank(career, passed, OnlineServicesInterface.Instance.GameAssetsService.Tables.Resources))
            .Select(resource => new Page_LevelUp_EntityUnlocked(resource));
        yield return new ScreenLevelUp([new Page_LevelUp_Job_Main(career, rank + 1), .. spells, .. resources]).Show();
    }

    public override void InitScreen() => ShowPage();

    void Continue()
    {
        if (transition is { IsRunning: true }) SkipTransition();
        else if (!CurrentPage.endPage) CurrentPage.EndPage();
        else if (!IsLastPage) GoToNextPage();
    }

    void SkipTransition() => transition!.Complete();

    void GoToNextPage()
    {
        tapToContinue.Active = false;
        var old = CurrentPage;
        transition = Tween.Run(old, nameof(transition), TransitionDelay, t => old.Opacity = 1 - t).Then(() =>
        {
            old.Active = false;
            currentPage++;
            ShowPage();
        });
    }

    void ShowPage()
    {
        room.SetMood(CurrentPage.Mood);
        room.Flash(CurrentPage.Mood.Light, 0.45f);
        CurrentPage.InitPage();
    }

    void ShowContinue()
    {
        okButton.Active = IsLastPage;
        tapToContinue.Active = !IsLastPage;
        if (!IsLastPage) return;
        okButton.Opacity = 0;
        okButton.FadeTo(1, 0.25f);
    }
}
