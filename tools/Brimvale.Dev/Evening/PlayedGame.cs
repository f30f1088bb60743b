using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Brimvale.Dev.Evening;

/// <summary>Something did not come, or came that should not have.</summary>
public sealed class JourneyEndedException(string message) : Exception(message);

/// <summary>The program as players get it, played by pointer and keys. A <see cref="Spyhole"/> only tells where things are.</summary>
public sealed class PlayedGame : IDisposable
{
    /// <summary>Nothing takes so long, even on a busy machine.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    /// <summary>What was tapped may need a slow frame or two to go.</summary>
    static readonly TimeSpan Reaction = TimeSpan.FromSeconds(0.3);

    static readonly TimeSpan Glance = TimeSpan.FromMilliseconds(100), Glide = TimeSpan.FromSeconds(1),
        BetweenRaidPictures = TimeSpan.FromSeconds(4);

    readonly VirtualDesk desk;
    readonly Film film;
    readonly Process process;
    readonly Stopwatch sinceRaidPicture = Stopwatch.StartNew();
    readonly BlockingCollection<string> answers = [];
    readonly ConcurrentQueue<string> faults = [], complaints = [];

    /// <param name="program">What the runtime starts, or a program for Windows.</param>
    public PlayedGame(string program, VirtualDesk desk, string home, Film film)
    {
        this.desk = desk;
        this.film = film;
        var isForWindows = Path.GetExtension(program) == ".exe";
        process = new Process
        {
            StartInfo = new(isForWindows ? "wine" : "dotnet", [program])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
                Environment =
                {
                    ["DISPLAY"] = desk.Name, ["BRIMVALE_HOME"] = Named(home), ["BRIMVALE_SERVER"] = "",
                    ["DOTNET_STARTUP_HOOKS"] = Named(typeof(Spyhole).Assembly.Location),
                },
            },
        };
        process.OutputDataReceived += (_, line) => Hear(line.Data);
        process.ErrorDataReceived += (_, line) => { if (line.Data is { } complaint) complaints.Enqueue(complaint); };
        process.Start();
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();

        // Wine's drive Z is this machine's root.
        string Named(string path) => isForWindows ? "Z:" + path.Replace('/', '\\') : path;
    }

    /// <summary>Something to tap, or a place to turn the wheel at before it can be tapped.</summary>
    public sealed record Spot(int X, int Y, int Wheel, string Name)
    {
        public bool IsNear(Spot? other) => other is not null && Wheel == other.Wheel && Math.Abs(X - other.X) + Math.Abs(Y - other.Y) < 6;
    }

    /// <summary>What can be tapped now.</summary>
    public Spot? Look(string question) => Ask(question).Split(' ', 4) is [var x, var y, var wheel, var name]
        ? new(int.Parse(x), int.Parse(y), int.Parse(wheel), name)
        : null;

    /// <summary>The game's answer to a question of <see cref="Spyhole"/>, or an empty line.</summary>
    public string Ask(string question)
    {
        CheckLog();
        try
        {
            process.StandardInput.WriteLine(question);
        }
        catch (IOException)
        {
            throw Ended($"The game has ended: {string.Join('\n', complaints)}");
        }
        return answers.TryTake(out var answer, Patience) ? answer : throw Ended("The game does not answer any more.");
    }

    public void Tap(params ReadOnlySpan<string> buttons)
    {
        foreach (var name in buttons) Tap(Await($"button {name}"));
    }

    public void Tap(Spot spot)
    {
        film.Take(spot.Name, Photograph);
        desk.Tap(spot.X, spot.Y);
        Thread.Sleep(Reaction);
    }

    /// <summary>In a fight, which waits for nobody.</summary>
    public void TapInHaste(Spot spot)
    {
        desk.Tap(spot.X, spot.Y);
        if (sinceRaidPicture.Elapsed < BetweenRaidPictures) return;
        film.Take("raid", Photograph, atOnce: true);
        sinceRaidPicture.Restart();
    }

    public void Type(string text)
    {
        desk.Type(text);
        film.Take(text, Photograph);
    }

    /// <summary>Until it is there and stands still; scrolls to it where that is needed.</summary>
    public Spot Await(string question)
    {
        Spot? last = null;
        for (var waiting = Stopwatch.StartNew(); waiting.Elapsed < Patience; Thread.Sleep(Glance))
        {
            var spot = Look(question);
            if (spot is { Wheel: not 0 })
            {
                desk.TurnWheel(spot.X, spot.Y, spot.Wheel);
                Thread.Sleep(Glide);
            }
            else if (spot is not null && spot.IsNear(last)) return spot;
            last = spot;
        }
        throw Ended($"In vain he waits for: {question}");
    }

    public void Until(Func<bool> condition, string what)
    {
        for (var waiting = Stopwatch.StartNew(); !condition(); Thread.Sleep(Glance))
            if (waiting.Elapsed > Patience) throw Ended($"In vain he waits for: {what}");
    }

    /// <summary>By the button on the window's frame.</summary>
    public void Quit()
    {
        desk.CloseFrontWindow();
        if (!process.WaitForExit(Patience)) throw Ended("The game does not quit.");
        if (process.ExitCode is not 0 and var code)
            throw Ended($"The game quit with {code}: {string.Join('\n', complaints)}");
        // Without a limit, this also waits for the last lines of the log.
        process.WaitForExit();
        CheckLog();
    }

    /// <summary>With a last picture of the whole screen.</summary>
    public JourneyEndedException Ended(string why)
    {
        film.Take("the end", () => desk.Photograph(new(0, 0, desk.Width, desk.Height)), atOnce: true);
        return new(why);
    }

    public SKBitmap Photograph() =>
        Ask("window").Split(' ') is [var x, var y, var width, var height]
            ? desk.Photograph(SKRectI.Create(int.Parse(x), int.Parse(y), int.Parse(width), int.Parse(height)))
            : desk.Photograph(new(0, 0, desk.Width, desk.Height));

    public void Dispose()
    {
        if (!process.HasExited) process.Kill(entireProcessTree: true);
        process.WaitForExit();
        process.Dispose();
        answers.Dispose();
    }

    void CheckLog()
    {
        if (faults.TryDequeue(out var fault)) throw Ended($"The game has logged an error: {fault}");
    }

    void Hear(string? line)
    {
        if (line is null) return;
        if (line.StartsWith(Spyhole.Seen, StringComparison.Ordinal)) answers.Add(line[Spyhole.Seen.Length..]);
        else if (line.StartsWith(Spyhole.Fault, StringComparison.Ordinal)) faults.Enqueue(line[Spyhole.Fault.Length..]);
    }
}
