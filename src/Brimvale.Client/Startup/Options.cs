using System.Diagnostics.CodeAnalysis;
using Brimvale.Client.Developer;
using Brimvale.Server.Hosting;
using KYR.Online;

namespace Brimvale.Client.Startup;

/// <summary>What the command line asks for.</summary>
public sealed record Options(
    string? Server = null, bool Join = false, bool Offline = false, bool Verbose = false, bool Developer = false, bool Help = false)
{
    public static readonly string Usage = $"""
        {GameProgram.Command} [OPTION...]

          --server ADDRESS   play on that server; without it the game runs a server of its own
          --join             ask for that address in the window
          --offline          look around without any server, as a hero of its own; yours is safe and waits.
                             There are no raids, no shop and no friends.
          --verbose          print the whole log, not only its complaints
          --developer        the developer menu (F1), and cheats on the game's own server
          --help             this text

        BRIMVALE_SERVER stands in for --server. BRIMVALE_HOME is the folder for saves and settings.
        In the window, F11 switches to full screen.
        """;

    public static bool TryParse(ReadOnlySpan<string> arguments, out Options options, [NotNullWhen(false)] out string? complaint)
    {
        options = new();
        complaint = null;
        for (var i = 0; i < arguments.Length && complaint is null; i++)
        {
            switch (arguments[i].Split('=', 2))
            {
                case ["--server", { Length: > 0 } address]: options = options with { Server = address }; break;
                case ["--server"] when i + 1 < arguments.Length: options = options with { Server = arguments[++i] }; break;
                case ["--server", ..]: complaint = "--server needs an address."; break;
                case ["--join"]: options = options with { Join = true }; break;
                case ["--offline"]: options = options with { Offline = true }; break;
                case ["--verbose"]: options = options with { Verbose = true }; break;
                case ["--developer"]: options = options with { Developer = true }; break;
                case ["--help" or "-h"]: options = options with { Help = true }; break;
                default: complaint = $"There is no option \"{arguments[i]}\"."; break;
            }
        }
        if ((options.Server is null ? 0 : 1) + (options.Join ? 1 : 0) + (options.Offline ? 1 : 0) > 1)
            complaint ??= "Of --server, --join and --offline only one can be.";
        return complaint is null;
    }

    /// <summary>Once the run has begun.</summary>
    public void Apply()
    {
        if (Server is not null) OnlineConstantValues.ServerEndpoints = [Server.Trim()];
        if (Offline)
        {
            OnlineServicesInterface.StaticInit(NetworkModeType.Offline);
            StartupNotices.Add("Offline",
                "This hero is only for looking around. Whom you have made online is safe, and waits for you there.");
        }
        if (Developer) DeveloperMode.Enter();
    }
}
