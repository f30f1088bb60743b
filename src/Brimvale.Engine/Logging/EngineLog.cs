using System.Text.RegularExpressions;

namespace Brimvale.Engine;

public enum LogType { Log, Warning, Error, Exception }

public readonly record struct LogLine(LogType Type, string Text);

/// <summary>The client's log. Any thread may write; lines may hold rich-text tags.</summary>
public static partial class EngineLog
{
    /// <summary>Called on the writer's thread.</summary>
    public static Action<LogLine> Sink { get; set; } = WriteToConsole;

    /// <summary>Every line, whatever the sink does with it; on the writer's thread.</summary>
    public static event Action<LogLine>? Written;

    public static void Info(string text) => Write(LogType.Log, text);
    public static void Warning(string text) => Write(LogType.Warning, text);
    public static void Error(string text) => Write(LogType.Error, text);
    public static void Exception(Exception exception) => Write(LogType.Exception, exception.ToString());
    public static void Write(LogType type, string text)
    {
        var line = new LogLine(type, text);
        Sink(line);
        Written?.Invoke(line);
    }

    /// <summary>Runs somebody else's code: what it throws is logged and ends only that call.</summary>
    public static void Guard<T>(T subject, Action<T> call)
    {
        try
        {
            call(subject);
        }
        catch (Exception exception)
        {
            Exception(exception);
        }
    }

    public static void Guard(Action? call) => Guard(call, static action => action?.Invoke());

    /// <summary>Brings in the lines of code that knows no engine.</summary>
    public static void TakeOverCoreLog()
    {
        CoreDebug.SetLogFunction(Info);
        CoreDebug.SetLogWarningFunction(Warning);
        CoreDebug.SetLogErrorFunction(Error);
    }

    public static void WriteToConsole(LogLine line)
    {
        try
        {
            (line.Type == LogType.Log ? Console.Out : Console.Error).WriteLine(WithoutTags(line.Text));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The terminal was closed, or there was none, or the log's disk is full. The game goes on.
        }
    }

    public static void WriteComplaintsToConsole(LogLine line)
    {
        if (line.Type != LogType.Log) WriteToConsole(line);
    }

    /// <summary>And without control characters: a line may quote a stranger's server, and a terminal obeys them.</summary>
    public static string WithoutTags(string text) => TagsAndControls().Replace(text, "");

    [GeneratedRegex(@"</?(b|i|color|size|pos)(=[^<>]*)?>|[\p{Cc}-[\t\n]]")]
    private static partial Regex TagsAndControls();
}
