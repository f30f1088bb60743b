using BV.Gameplay;
using BVModels;
using KYR;

namespace BV;

/// <summary>The client's own settings: the names of its scenes, and tables that only screens read.</summary>
public sealed partial class GameParametersScriptable : ScriptableObjectSingleton<GameParametersScriptable>
{
    /// <summary>The authored copy. The simulation reads the one in its context, which comes with the game's data.</summary>
    public GameParameters? gameplayParameters;

    public string splashScreenSceneName = "SplashScreen";
    public string loadingScreenSceneName = "LoadingScreen";
    public string preloadSceneName = "PreLoad";
    public string metaGameStartSceneName = "Start";
    public string FTUESceneName = "FTUEScene";
    public string OnBoardingSceneName = "OnBoardingScene";
    public string raidSceneViewName = "RaidSceneView";
    public string serverSceneName = "ServerScene";
    public string cleanToPreloadScene = "CleanToPreload";
    public string showroomBackgroundScene = "clearing";

    /// <summary>The career of the hero that the offline backend makes.</summary>
    public CareerType forcedOfflineRole = CareerType.Wizard;

    /// <summary>In the order of the spell book.</summary>
    public List<Spell> GetUnlockedSpellsAtRank(CareerType careerType, int careerLevel) =>
    [
        .. (gameplayParameters?.spellBook?.GetSpellsOfHero(careerType) ?? [])
            .Select(SingletonBVAPI.API.objectMapper.Require<Spell>)
            .Where(spell => spell.RequiredRankToUnlock == careerLevel),
    ];
}
