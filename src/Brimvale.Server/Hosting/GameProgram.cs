namespace Brimvale.Server.Hosting;

public static class GameProgram
{
    /// <summary>
    /// In a folder that was handed out, game and server are programs of their own; the scripts of the sources start them with dotnet.
    /// </summary>
    public static bool IsPackaged { get; } = Path.GetFileNameWithoutExtension(Environment.ProcessPath) != "dotnet";

    /// <summary>What starts the game when it is entered in its folder.</summary>
    public static string Command { get; } = !IsPackaged ? "./play"
        // PowerShell wants the folder named, and cmd wants it named this way.
        : OperatingSystem.IsWindows() ? @".\brimvale"
        : "./brimvale";
}
