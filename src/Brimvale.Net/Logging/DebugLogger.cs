using KYR.Core;

namespace Veltrane;

/// <summary>Writes to the game's log from the main thread, since an error there is also an event of the game.</summary>
public sealed class DebugLogger : ILogger
{
    public static ILogger Instance { get; } = new DebugLogger();

    public void Log(LogLevel logLevel, string category, string message, object? context = null) =>
        GameLog.Write(logLevel, $"{logLevel}: {category}: {message}");

    public void Error(Exception ex) => GameLog.Write(ex);
}

/// <summary>The game's log for code on any thread.</summary>
public static class GameLog
{
    public static void Write(Exception failure) => Write(LogLevel.Error, failure.ToString());

    public static void Write(LogLevel level, string line) => MainThread.Post(() =>
    {
        if (level <= LogLevel.Error) CoreDebug.LogError(line);
        else if (level == LogLevel.Warn) CoreDebug.LogWarning(line);
        else CoreDebug.Log(line);
    });
}
