using Brimvale.Content;
using Brimvale.Content.Authoring;

namespace BV;

/// <summary>The client's own settings: the names of its scenes, and tables that only screens read.</summary>
public sealed partial class GameParametersScriptable : ScriptableObjectSingleton<GameParametersScriptable>
{
    public string splashScreenSceneName = "SplashScreen";
    public string loadingScreenSceneName = "LoadingScreen";
    public string preloadSceneName = "PreLoad";
    public string metaGameStartSceneName = "Start";
    public string FTUESceneName = "FTUEScene";
    public string OnBoardingSceneName = "OnBoardingScene";
    public string raidSceneViewName = "RaidSceneView";
    public string cleanToPreloadScene = "CleanToPreload";
    public string showroomBackgroundScene = "jungle-clearing";

    // What is authored is looked up when it is first needed: the start must not wait for all of Content to be built.

    /// <summary>By global level.</summary>
    public MonsterDescriptionScriptable[]?[] monstersUnlockedPerLevel => field ??= Authored.Game.MonstersUnlockedPerLevel;

    /// <summary>By career: the icon and the colour of its experience. The client fills in its colours.</summary>
    public string[] careerXPSprites = ["medal-knight", "medal-wizard", "medal-cook"];
    public Color[] careerXPFillColors = [];

    public AllResourcesRarityScriptable allResourcesRarityScriptable => field ??= Authored.Game.ResourceRarities;
    public AllEquipmentsRarityScriptable allEquipmentsRarityScriptable => field ??= Authored.Game.EquipmentRarities;

    /// <summary>The career of the hero that the offline backend makes.</summary>
    public CareerType forcedOfflineRole = CareerType.Wizard;

    /// <summary>As the server has them: a copy of the client's own could differ.</summary>
    public static GameParameters gameplayParameters => SingletonBVAPI.API.gameParameters;

    public MonsterDescriptionScriptable[] SafeGetMonstersUnlockedAtRank(int globalLevel) =>
        monstersUnlockedPerLevel.ElementAtOrDefault(globalLevel) ?? [];

    /// <summary>In the order of the spell book.</summary>
    public static List<Spell> GetUnlockedSpellsAtRank(CareerType careerType, int careerLevel) =>
    [
        .. (gameplayParameters.spellBook?.GetSpellsOfHero(careerType) ?? [])
            .Select(SingletonBVAPI.API.objectMapper.Require<Spell>)
            .Where(spell => spell.RequiredRankToUnlock == careerLevel),
    ];
}
