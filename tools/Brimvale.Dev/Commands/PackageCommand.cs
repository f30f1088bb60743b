using System.Diagnostics;
using System.Runtime.InteropServices;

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
            if (system == RuntimeInformation.RuntimeIdentifier && !ServerStarts(package)) return 1;
            var size = Directory.EnumerateFiles(package, "*", SearchOption.AllDirectories).Sum(file => new FileInfo(file).Length);
            Console.WriteLine($"{package}: {size / 1_000_000} MB");
        }
        return 0;
    }

    /// <summary>Builds apart from ./play and the tests, which may be built meanwhile.</summary>
    static bool Publish(string root, string system, string package)
    {
        var build = Directory.CreateDirectory(Path.Combine(root, "artifacts", "systems", system)).FullName;
        var icon = Path.Combine(build, "brimvale.ico");
        if (!File.Exists(icon)) ProgramIcon.Write(icon);
        using var publish = Process.Start("dotnet",
        [
            "publish", Path.Combine(root, "src", "Brimvale.Client"), "-r", system, "--self-contained",
            "-o", ForBuild(Path.Combine(package, Inside)), "--artifacts-path", ForBuild(build),
            $"-p:GameIcon={ForBuild(icon)}", $"-p:ProgramAbove={Inside}",
            "-p:PublishReadyToRun=true", "-p:ValidateExecutableReferencesMatchSelfContained=false",
            "-v", "quiet", "-tl:off", "-clp:NoSummary",
        ]);
        publish.WaitForExit();
        if (publish.ExitCode != 0) return false;
        Licences.Write(build, Path.Combine(package, Inside));
        return true;

        // MSBuild would take an apostrophe or a comma in the path for the end of a text.
        static string ForBuild(string path) =>
            path.Replace("'", "%27", StringComparison.Ordinal).Replace(",", "%2C", StringComparison.Ordinal);
    }

    /// <summary>The client's package brings the server along, and what it lacks would first be missed by a player.</summary>
    static bool ServerStarts(string package)
    {
        using var server = Process.Start(new ProcessStartInfo(Path.Combine(package, Inside, "brimvale-server"), "--help")
        {
            RedirectStandardOutput = true,
        })!;
        server.StandardOutput.ReadToEnd();
        server.WaitForExit();
        return server.ExitCode == 0;
    }

    static void Finish(string package, string system)
    {
        // The compiler's notes for debuggers and editors, some of them larger than the game.
        var inside = Path.Combine(package, Inside);
        foreach (var file in Directory.GetFiles(inside, "*.pdb", SearchOption.AllDirectories)) File.Delete(file);
        foreach (var file in Directory.GetFiles(inside, "*.xml")) if (File.Exists(Path.ChangeExtension(file, ".dll"))) File.Delete(file);

        SpareAssemblies.Delete(inside);

        foreach (var (name, text) in Launchers(system))
        {
            var launcher = Path.Combine(package, name);
            File.WriteAllText(launcher, text);
            const UnixFileMode ForAll = (UnixFileMode)0b111_101_101;
            if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(launcher, ForAll);
        }
        File.WriteAllText(Path.Combine(package, "README.txt"), ReadMe(system));
    }

    /// <summary>What is clicked for an evening with friends.</summary>
    static (string Name, string Text)[] Launchers(string system)
    {
        const string Join = "#!/bin/sh\nexec \"$(dirname \"$(readlink -f \"$0\")\")/brimvale\" --join \"$@\"\n";
        return system switch
        {
            "win-x64" =>
            [
                // A window that closes at once would take the reason with it.
                ("serve.cmd", $"@\"%~dp0{Inside}\\brimvale-server.exe\" --Listen 0.0.0.0 %* || pause\r\n"),
                ("join.cmd", "@start \"\" \"%~dp0brimvale.exe\" --join\r\n"),
            ],
            // The only scripts that the Finder runs.
            "osx-arm64" => [("serve.command", $"#!/bin/sh\n{Serve}"), ("join.command", Join)],
            _ => [("serve", $"#!/bin/sh\n{OpenWindow}{Serve}"), ("join", Join)],
        };
    }

    /// <summary>Most desktops run a clicked script out of sight, and the address that the server prints with it.</summary>
    const string OpenWindow = """
        if [ ! -t 0 ] && [ ! -t 1 ] && [ -n "$DISPLAY$WAYLAND_DISPLAY" ]; then
            for terminal in x-terminal-emulator konsole xterm; do
                if command -v "$terminal" >/dev/null; then exec "$terminal" -e "$0" "$@"; fi
            done
        fi

        """;

    /// <summary>
    /// A window that closes at once would take the reason with it. Ctrl+C is the server's to answer, and the window stays until it has.
    /// </summary>
    const string Serve = $"""
        set -- "$(dirname "$(readlink -f "$0")")/{Inside}/brimvale-server" --Listen 0.0.0.0 "$@"
        [ -t 0 ] || exec "$@"
        trap : INT
        "$@" && exit
        echo "Press Enter to close this."
        read -r _
        exit 1

        """;

    static string ReadMe(string system)
    {
        var (end, saves, clicking, firewall) = system switch
        {
            "win-x64" => (".cmd", @"%LOCALAPPDATA%\Brimvale", "",
                """
                Windows asks whether the server may use the network. Allow it for private networks, and click "Allow access".
                """),
            "osx-arm64" => (".command", "~/Library/Application Support/Brimvale", "",
                """
                macOS asks whether the server may accept connections. Click "Allow".
                """),
            _ => ("", "~/.local/share/Brimvale", """

                Some desktops open "serve" and "join" as texts when you click them. There a right click offers "Run as a program".

                """,
                """
                If your friends' games say that the server does not answer, your firewall must let port 8081 through, for TCP and UDP.
                """),
        };
        return $"""
            Brimvale, a cooperative action role-playing game

            If this came as one file, such as a ZIP, unpack it first: nothing starts without the folder "{Inside}" beside it.
            Click "brimvale" to play. Alone you need nothing else.
            {clicking}
            An evening with friends on one network:

            1. One of you clicks "serve{end}". A window opens and shows two addresses. Leave it open while you play.
               {firewall}
            2. He sends the address for friends to the others: all of it, from "https://" on.
            3. Everybody clicks "join{end}" and pastes it. He himself takes the one for his own computer.
            4. Make friends on the friends page, and set out together from there.

            A new computer: take {saves} along. Your heroes are in it, and the only key to those on friends' servers.
            If that computer already has such a folder, move it away first.
            A new version: put its folder in the place of this one. Your heroes stay.
            {Warning(system)}
            The folder "{Inside}/licences" names those whose work the game is built on, with their terms.

            """;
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
