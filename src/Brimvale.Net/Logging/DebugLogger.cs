namespace Veltrane;

/// <summary>Writes to the game's log from the main thread, since an error there is also an event of the game.</summary>
public sealed class DebugLogger : ILogger
{
    public static ILogger Instance { get; } = new DebugLogger();

    public void Log(LogLevel logLevel, string category, string message, object? context = null) =>
        GameLog.Write(logLevel, $"{logLevel}: {category}: {message}");

    public void Error(Exception ex) => GameLog.Write(ex);
}
