namespace KYR.Core;

/// <summary>Where the game and its server keep their files.</summary>
public static class Folders
{
    public const string HomeVariable = "BRIMVALE_HOME";

    /// <summary>What this install writes.</summary>
    public static string User => Environment.GetEnvironmentVariable(HomeVariable) is { Length: > 0 } chosen
        ? chosen
        : Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Brimvale");

    /// <summary>The game-data files that came with the program.</summary>
    public static string PackagedGameData => Path.Combine(AppContext.BaseDirectory, "gamedata");
}
