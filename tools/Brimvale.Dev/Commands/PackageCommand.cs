using System.Diagnostics;

namespace Brimvale.Dev.Commands;

/// <summary>Folders for players who have neither the SDK nor a shell.</summary>
public static class PackageCommand
{
    /// <summary>The folder of all that nobody clicks.</summary>
    const string Inside = "game";

    static readonly string[] Systems = ["linux-x64", "win-x64", "osx-arm64"];

    public static DevCommand Command { get; } = new(
        "package",
        $"[{string.Join("|", Systems)}]... [--out FOLDER]",
        "Writes a folder for each system, with a game and a server that need nothing else installed.",
        Run);

    static int Run(Arguments arguments)
    {
        if (arguments.Words.FirstOrDefault(word => !Systems.Contains(word)) is { } unknown)
            throw new UsageException($"There is no package for \"{unknown}\".");
        var root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../.."));
        var folder = Path.GetFullPath(arguments.Text("out") ?? Path.Combine(root, "artifacts", "package"));
        foreach (var system in arguments.Words is [] ? Systems : arguments.Words)
        {
            var package = Path.Combine(folder, $"brimvale-{system}");
            if (Directory.Exists(package)) Directory.Delete(package, recursive: true);
            if (!Publish(root, system, package)) return 1;
            Finish(package, system);
            var size = Directory.EnumerateFiles(package, "*", SearchOption.AllDirectories).Sum(file => new FileInfo(file).Length);
            Console.WriteLine($"{package}: {size / 1_000_000} MB");
        }
        return 0;
    }

    /// <summary>Each system builds in a place of its own: else it would get another one's launcher.</summary>
    static bool Publish(string root, string system, string package)
    {
        var build = Directory.CreateDirectory(Path.Combine(root, "artifacts", "systems", system)).FullName;
        var icon = Path.Combine(build, "brimvale.ico");
        if (!File.Exists(icon)) ProgramIcon.Write(icon);
        using var publish = Process.Start("dotnet",
        [
            "publish", Path.Combine(root, "src", "Brimvale.Client"), "-r", system, "--self-contained", "-o", Path.Combine(package, Inside),
            "--artifacts-path", build, $"-p:GameIcon={icon}", $"-p:ProgramAbove={Inside}",
            "-p:PublishReadyToRun=true", "-p:ValidateExecutableReferencesMatchSelfContained=false", "-p:PlatformTarget=AnyCPU",
            "-v", "quiet", "-tl:off", "-clp:NoSummary",
        ]);
        publish.WaitForExit();
        return publish.ExitCode == 0;
    }

    static void Finish(string package, string system)
    {
        // The compiler's notes for debuggers and editors, some of them larger than the game.
        var inside = Path.Combine(package, Inside);
        foreach (var file in Directory.GetFiles(inside, "*.pdb", SearchOption.AllDirectories)) File.Delete(file);
        foreach (var file in Directory.GetFiles(inside, "*.xml")) if (File.Exists(Path.ChangeExtension(file, ".dll"))) File.Delete(file);

        SpareAssemblies.Delete(inside);

        var isWindows = system.StartsWith("win", StringComparison.Ordinal);
        var (game, server) = isWindows ? ("brimvale.exe", "serve.cmd") : ("./brimvale", "./serve");
        var serve = Path.Combine(package, Path.GetFileName(server));
        File.WriteAllText(serve, isWindows
            // A window that closes at once would take the reason with it.
            ? $"@\"%~dp0{Inside}\\brimvale-server.exe\" --Listen 0.0.0.0 %* || pause\r\n"
            : $"#!/bin/sh\nexec \"$(dirname \"$0\")/{Inside}/brimvale-server\" --Listen 0.0.0.0 \"$@\"\n");
        const UnixFileMode ForAll = (UnixFileMode)0b111_101_101;
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(serve, ForAll);
        File.WriteAllText(Path.Combine(package, "README.txt"), $"""
            Brimvale, a cooperative action role-playing game

            {game,-14} starts the game.
            {server,-14} starts a server for the friends on your network, and prints how to join it.
                           Your firewall must let port 8081 through, for TCP and UDP.

            To play on a friend's server, open a terminal in this folder and enter
            {(isWindows ? @".\brimvale" : "./brimvale")} --server ADDRESS
            His server prints the address: all that follows "--server" there.
            {Warning(system)}
            """);
    }

    static string Warning(string system) => system switch
    {
        "win-x64" => """

            Windows warns of programs whose maker it does not know, and this is one: "Windows protected your PC".
            "More info" and then "Run anyway" start it all the same. It asks only once.

            """,
        "osx-arm64" => """

            macOS blocks programs whose maker it does not know, and this is one. To allow it, enter in a terminal in this folder:
            xattr -dr com.apple.quarantine .

            """,
        _ => "",
    };
}
