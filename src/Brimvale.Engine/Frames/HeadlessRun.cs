using System.Collections.Concurrent;
using System.Diagnostics;

namespace Brimvale.Engine;

/// <summary>A fresh run without a window, stepped by hand. There is one engine in a process, so one run at a time.</summary>
public sealed class HeadlessRun : IDisposable
{
    const float MostRealSeconds = 5;

    readonly ConcurrentQueue<LogLine> log = new();

    public HeadlessRun(int width = 1080, int height = 1920)
    {
        FrameLoop.Reset();
        Screen.Resize(width, height);
        EngineLog.Sink = log.Enqueue;
    }

    public float FrameSeconds { get; set; } = 1 / 40f;

    /// <summary>The engine logs exceptions and goes on; unless this is set, the next step throws them at the test.</summary>
    public bool ToleratesExceptions { get; set; }

    public IReadOnlyCollection<LogLine> Log => log;
    public IEnumerable<string> Logged(LogType type) => log.Where(line => line.Type == type).Select(line => line.Text);

    /// <summary>Logged exceptions too.</summary>
    public IEnumerable<string> Errors => Logged(LogType.Exception).Concat(Logged(LogType.Error));

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) FrameLoop.Step(FrameSeconds);
        if (!ToleratesExceptions && !log.IsEmpty && Logged(LogType.Exception).FirstOrDefault() is { } thrown)
            throw new InvalidOperationException(thrown);
    }

    public void Run(float seconds) => Step((int)MathF.Round(seconds / FrameSeconds));

    public void RunUntil(Func<bool> condition, float atMostSeconds = 60)
    {
        if (!TryRunUntil(condition, atMostSeconds)) throw new TimeoutException($"It did not happen within {atMostSeconds} s.");
    }

    /// <summary>Stepped seconds are over long before other threads have had theirs, so at the limit time stands still for them.</summary>
    public bool TryRunUntil(Func<bool> condition, float atMostSeconds)
    {
        var began = Stopwatch.GetTimestamp();
        for (var end = Time.RealNow + atMostSeconds; !condition();)
        {
            if (Time.RealNow < end) Step();
            else if (Stopwatch.GetElapsedTime(began).TotalSeconds < Math.Min(atMostSeconds, MostRealSeconds)) FrameLoop.Step(0);
            else return false;
        }
        return true;
    }

    /// <summary>A press and its release, a frame each. Pixels count from the lower left corner.</summary>
    public void Tap(Vector2 pixel)
    {
        Input.Feed.Press(pixel);
        Input.Feed.Release(pixel);
        Step(2);
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Input.Feed.Press(from);
        for (var i = 1; i <= frames; i++)
        {
            Step();
            Input.Feed.Move(Vector2.Lerp(from, to, i / (float)frames));
        }
        Step();
        Input.Feed.Release(to);
        Step();
    }

    public void Dispose()
    {
        FrameLoop.Reset();
        EngineLog.Sink = EngineLog.WriteToConsole;
    }
}
