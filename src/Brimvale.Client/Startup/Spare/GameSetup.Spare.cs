using Brimvale.Client.Onboarding;

namespace Brimvale.Client.Startup;

public static partial class GameSetup
{
    static partial void DefineSpare(GameParametersScriptable names) => Scenes.Define(names.FTUESceneName, UI_FTUE.BuildScene);
}
