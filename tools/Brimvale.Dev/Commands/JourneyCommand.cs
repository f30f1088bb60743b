using System.Net.NetworkInformation;
using Brimvale.Dev.Evening;

namespace Brimvale.Dev.Commands;

public static class JourneyCommand
{
    public static DevCommand Command { get; } = new(
        "journey",
        "[--film FOLDER] [--sound FOLDER] [--screen WxH] [--full-screen] [--without-spare | --windows]",
        "Plays a new player's first evening by pointer and keys, in the real program on a screen of its own.",
        Run);

    /// <summary>This program lies in artifacts/bin/PROJECT/release.</summary>
    static readonly string Artifacts = Path.GetFullPath("../../..", AppContext.BaseDirectory);

    static int Run(Arguments arguments)
    {
        // ./dev sees to that. There, whatever wants to leave the machine is counted.
        if (NetworkInterface.GetAllNetworkInterfaces().Any(network => network.NetworkInterfaceType != NetworkInterfaceType.Loopback))
            throw new UsageException("The journey needs a network that has only loopback.");
        var (width, height) = arguments.Size("screen") ?? (1920, 1080);
        var program = Path.GetFullPath(
            arguments.Has("windows") ? "package/brimvale-win-x64/brimvale.exe"
            : arguments.Has("without-spare") ? "without-spare/play/brimvale.dll"
            : "play/brimvale.dll", Artifacts);
        var film = new Film(arguments.Text("film"));
        var strays = CountStrays();
        using var scratch = new Scratch();
        using var desk = new VirtualDesk(width, height);
        var soundFolder = arguments.Text("sound");
        using var ears = soundFolder is null ? null : new HeardEvening(scratch["sound"], desk);
        var isHeard = false;
        try
        {
            string left;
            using (var game = Start())
            {
                new FirstEvening(game, ears).Play();
                left = game.Ask("belongings");
                game.Quit();
            }
            ears?.HangServer();
            using (var game = Start())
            {
                game.Await("button Play");
                if (game.Ask("belongings") is var found && found != left) throw game.Ended($"He had left\n{left}\nand finds\n{found}");
                game.Tap("Settings");
                game.Await("button close");
                desk.Press(XKey.Escape);
                game.Await("button Play");
                game.Quit();
            }
            if (CountStrays() is var all && all > strays)
                throw new JourneyEndedException($"The game has tried {all - strays} times to reach another machine.");
            isHeard = true;
            if (ears?.Report(soundFolder!) is { Count: > 0 } faults) throw new JourneyEndedException(string.Join('\n', faults));
            return 0;
        }
        catch (JourneyEndedException ended)
        {
            if (!isHeard) ears?.Report(soundFolder!);
            Console.Error.WriteLine(ended.Message);
            return 1;
        }

        PlayedGame Start()
        {
            var game = new PlayedGame(program, desk, scratch["home"], film);
            if (!arguments.Has("full-screen")) return game;
            game.Until(() => game.Ask("window") != "", "a window");
            desk.Press(XKey.F11);
            return game;
        }
    }

    /// <summary>What the kernel had no route for, so that it was never sent.</summary>
    static long CountStrays()
    {
        string[] names = [], values = [];
        foreach (var line in File.ReadLines("/proc/net/snmp").Where(line => line.StartsWith("Ip:", StringComparison.Ordinal)))
        {
            names = values;
            values = line.Split(' ');
        }
        var newer = File.ReadLines("/proc/net/snmp6").First(line => line.StartsWith("Ip6OutNoRoutes", StringComparison.Ordinal));
        return long.Parse(values[Array.IndexOf(names, "OutNoRoutes")]) + long.Parse(newer["Ip6OutNoRoutes".Length..]);
    }
}
