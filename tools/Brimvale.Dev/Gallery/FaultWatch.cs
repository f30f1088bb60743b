using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Gallery;

/// <summary>
/// Keeps the log of a tool short, each complaint once and no chatter, and counts the errors: a run with errors has failed.
/// </summary>
public sealed class FaultWatch : IDisposable
{
    readonly HashSet<LogLine> seen = [];

    public FaultWatch() => EngineLog.Sink = Note;

    public int Count { get; private set; }

    public void Report(Aims aims) => aims.Report($"{Count} errors were logged", "none", Count == 0);

    public void Dispose() => EngineLog.Sink = EngineLog.WriteToConsole;

    void Note(LogLine line)
    {
        lock (seen)
        {
            if (line.Type == LogType.Log || !seen.Add(line)) return;
            if (line.Type != LogType.Warning) Count++;
            EngineLog.WriteToConsole(line);
        }
    }
}
