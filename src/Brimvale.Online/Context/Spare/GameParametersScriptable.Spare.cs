using Brimvale.Content;
using Brimvale.Content.Authoring;

namespace BV;

public sealed partial class GameParametersScriptable
{
    public string serverSceneName = "ServerScene";
    public ProfileInitializationDataScriptable profileInitializationDataScriptable => field ??= Authored.Game.StartingProfile;
}
