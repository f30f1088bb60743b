namespace Brimvale.Server.Hosting;

/// <summary>Brings what the connection layer reports into the server's log.</summary>
internal sealed partial class ServerLog(ILogger log) : Veltrane.ILogger
{
    public void Log(Veltrane.LogLevel logLevel, string category, string message, object? context = null)
    {
        if (logLevel <= Veltrane.LogLevel.Warn) Write(log, context as Exception, category, message);
    }

    public void Error(Exception ex) => Write(log, ex, "connection", ex.Message);

    [LoggerMessage(Level = LogLevel.Error, Message = "{Category}: {Text}")]
    private static partial void Write(ILogger log, Exception? failure, string category, string text);
}

internal static class ServerLogging
{
    public static void AddServerLog(this ILoggingBuilder logging) => logging
        .SetMinimumLevel(LogLevel.Warning)
        .AddFilter(nameof(Brimvale), LogLevel.Information)
        // Advice on the garbage collector, at every start.
        .AddFilter("Orleans.Runtime.Silo", LogLevel.Error)
        // Takes a busy machine for a deadlock.
        .AddFilter("Orleans.Runtime.Watchdog", LogLevel.Error)
        // A failed start is told once, in plain words, by whoever asked for it.
        .AddFilter("Microsoft.Extensions.Hosting", LogLevel.Critical)
        .AddSimpleConsole(console => (console.SingleLine, console.UseUtcTimestamp, console.TimestampFormat) = (true, true, "yyyy-MM-dd HH:mm:ss "));
}
