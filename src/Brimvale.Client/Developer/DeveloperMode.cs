using KYR.Online;

namespace Brimvale.Client.Developer;

/// <summary>On when the game was started with <c>--developer</c>, and never otherwise.</summary>
public static class DeveloperMode
{
    static DeveloperMode() => FrameLoop.Resetting += () => IsOn = false;

    public static bool IsOn { get; private set; }

    /// <summary>Once the server is chosen, and before the own one starts, which then takes cheats. Another one wants its own key.</summary>
    public static void Enter()
    {
        IsOn = true;
        if (OnlineConstantValues.ServerEndpoints.Count == 0) OnlineConstantValues.SecretKey ??= Guid.NewGuid().ToString();
    }

    /// <summary>The menu goes with each hard restart.</summary>
    public static void BuildMenu()
    {
        if (BaseCheatManager.cheatProfileName is { } name) PlayerData.CurrentProfileName = name;
        var menu = BrimvaleCheatManager.Instance;
        if (IsOn) menu.Node.Attach<DebugConsole>();
    }
}
