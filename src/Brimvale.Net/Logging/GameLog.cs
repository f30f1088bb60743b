/*
 * Posts each line to the main thread and picks the CoreDebug call there by severity, so callers
 * need not be on that thread.
 */
using KYR.Core;

namespace Veltrane;

/// <summary>The game's log for code on any thread.</summary>
public static class GameLog
{
    public static void Write(Exception failure) => Write(LogLevel.Error, failure.ToString());

    public static void Write(LogLevel level, string line) => MainThread.Post(() =>
    {
        // Graver levels have lower values, so this takes Fatal and Error.
        if (level <= LogLevel.Error) CoreDebug.LogError(line);
        else if (level == LogLevel.Warn) CoreDebug.LogWarning(line);
        else CoreDebug.Log(line);
    });
}
