namespace KYR.Online;

public static class OnlineConstantValues
{
    public const int GameVersionNumber = Protocol.GameVersion, DataAnalyticsVersion = 4;
    public const string SERVICES_SCENE_ID = Protocol.ServicesScene;
    public const string VeltraneAccountID = Protocol.Account, VeltraneApplicationName = Protocol.Application;

    /// <summary>What tells this build from others of its version, for players to read.</summary>
    public static readonly string Subversion = "";

    static OnlineConstantValues()
    {
        ReadEnvironment();
        FrameLoop.Resetting += ReadEnvironment;
    }

    /// <summary>
    /// The addresses of the chosen server, separated by commas in BRIMVALE_SERVER. Empty: the game runs a server of its own.
    /// </summary>
    public static List<string> ServerEndpoints { get; set; } = [];

    /// <summary>The developers' key. Null for players; with one, the game's own server runs in developer mode.</summary>
    public static string? SecretKey { get; set; }

    /// <summary>What cheats are sent with: that key, if the server has shown that it knows it.</summary>
    public static string? SharedKey { get; set; }

    static void ReadEnvironment()
    {
        const StringSplitOptions Tidily = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;
        ServerEndpoints = [.. Variable("BRIMVALE_SERVER")?.Split(',', Tidily) ?? []];
        SecretKey = Variable("BRIMVALE_DEVELOPER_KEY");
        SharedKey = null;
    }

    static string? Variable(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;
}
