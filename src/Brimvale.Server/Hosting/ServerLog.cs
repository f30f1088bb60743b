namespace Brimvale.Server.Hosting;

/// <summary>Takes the lines of a server's log, on any thread.</summary>
public delegate void LogListener(Veltrane.LogLevel level, string line);

/// <summary>Brings what the connection layer reports into the server's log.</summary>
sealed partial class ServerLog(ILogger log) : Veltrane.ILogger
{
    public void Log(Veltrane.LogLevel logLevel, string category, string message, object? context = null)
    {
        if (logLevel <= Veltrane.LogLevel.Warn) Write(log, context as Exception, category, message);
    }

    public void Error(Exception ex) => Write(log, ex, "connection", ex.Message);

    [LoggerMessage(Level = LogLevel.Error, Message = "{Category}: {Text}")]
    private static partial void Write(ILogger log, Exception? failure, string category, string text);
}

static class ServerLogging
{
    const string TimeFormat = "yyyy-MM-dd HH:mm:ss ";

    public static void AddServerLog(this ILoggingBuilder logging, LogListener? listener)
    {
        logging.KeepToWhatMatters();
        if (listener is not null) logging.AddProvider(new Forwarder(listener));
        else logging.AddSimpleConsole(
            console => (console.SingleLine, console.UseUtcTimestamp, console.TimestampFormat) = (true, true, TimeFormat));
    }

    static void KeepToWhatMatters(this ILoggingBuilder logging) => logging
        .SetMinimumLevel(LogLevel.Warning)
        .AddFilter(nameof(Brimvale), LogLevel.Information)
        // Advice on the garbage collector, at every start.
        .AddFilter("Orleans.Runtime.Silo", LogLevel.Error)
        // Takes a busy machine for a deadlock.
        .AddFilter("Orleans.Runtime.Watchdog", LogLevel.Error)
        // A failed start is told once, in plain words, by whoever asked for it.
        .AddFilter("Microsoft.Extensions.Hosting", LogLevel.Critical);

    sealed class Forwarder(LogListener listener) : ILoggerProvider, ILogger
    {
        public ILogger CreateLogger(string categoryName) => this;
        public bool IsEnabled(LogLevel logLevel) => true;
        public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

        public void Log<TState>(
            LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
        {
            var level = logLevel switch
            {
                >= LogLevel.Error => Veltrane.LogLevel.Error,
                LogLevel.Warning => Veltrane.LogLevel.Warn,
                _ => Veltrane.LogLevel.Info,
            };
            listener(level, $"Server: {formatter(state, exception)}\n{exception}".TrimEnd());
        }

        public void Dispose()
        {
        }
    }
}
