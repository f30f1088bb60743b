using Brimvale.Harness;
using Brimvale.Net.Login;

/// <summary>
/// The runtime runs this inside a game that <c>./dev journey</c> has started, before the game itself; it insists on this name, outside
/// any namespace. So the program that players get has no way in.
/// </summary>
static class StartupHook
{
    public static void Initialize()
    {
        // The journey plays the Windows game under Wine, which has no such keys.
        if (OperatingSystem.IsWindows()) InstallIdentity.KeyMaker = static () => new PlainKey();
        Spyhole.Open();
    }
}
