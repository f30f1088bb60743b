/*
 * Defines the game's logging interface and a logger that discards everything. The overloads that
 * take a format string have default bodies that format the text and pass it to Log under one fixed
 * category, so an implementer has to supply only Log and Error(Exception).
 */
namespace Veltrane;

/// <summary>
/// Ordered from gravest to least: GameLog compares with &lt;=, so a new level must stand at its
/// rank.
/// </summary>
public enum LogLevel
{
    Fatal,
    Error,
    Warn,
    Info,
    Debug,
    Trace,
}

public interface ILogger
{
    private const string OwnCategory = "client";

    void Log(LogLevel logLevel, string category, string message, object? context = null);
    void Error(Exception ex);

    void Trace(string message, params object?[] p) => Log(LogLevel.Trace, OwnCategory, string.Format(message, p));
    void Debug(string message, params object?[] p) => Log(LogLevel.Debug, OwnCategory, string.Format(message, p));
    void Info(string format, params object?[] p) => Log(LogLevel.Info, OwnCategory, string.Format(format, p));
    void Error(string format, params object?[] p) => Log(LogLevel.Error, OwnCategory, string.Format(format, p));
}

/// <summary>Does not even look at the values of a line.</summary>
public sealed class NullLogger : ILogger
{
    public static ILogger Instance { get; } = new NullLogger();

    public void Log(LogLevel logLevel, string category, string message, object? context = null)
    {
    }

    public void Error(Exception ex)
    {
    }

    /// <summary>
    /// Replaces the default body, which would run string.Format before reaching the empty Log.
    /// </summary>
    public void Trace(string message, params object?[] p)
    {
    }

    public void Debug(string message, params object?[] p)
    {
    }

    public void Info(string format, params object?[] p)
    {
    }

    public void Error(string format, params object?[] p)
    {
    }
}
