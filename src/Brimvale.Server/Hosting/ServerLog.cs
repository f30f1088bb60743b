namespace Brimvale.Server.Hosting;

/// <summary>Takes the lines of a server's log, on any thread.</summary>
public delegate void LogListener(Veltrane.LogLevel level, string line);

/// <summary>Brings what the connection layer reports into the server's log.</summary>
sealed partial class ServerLog(ILogger log) : Veltrane.ILogger
{
    public void Log(Veltrane.LogLevel logLevel, string category, string message, object? context = null)
    {
        if (logLevel <= Veltrane.LogLevel.Error) Write(log, context as Exception, category, message);
    }

    public void Error(Exception ex) => Write(log, ex, "connection", "An error occurred.");

    [LoggerMessage(Level = LogLevel.Error, Message = "{Category}: {Text}")]
    private static partial void Write(ILogger log, Exception? failure, string category, string text);
}

static class ServerLogging
{
    public static void AddServerLog(this ILoggingBuilder logging, LogListener? listener, Func<bool> isStopping) => logging
        .AddProvider(new Journal(listener is null ? Print : (level, line) => listener(level, $"Server: {line}"), isStopping))
        .KeepToWhatMatters();

    // On one line, so that no text from outside can pass for an entry of its own.
    static void Print(Veltrane.LogLevel level, string line) =>
        Console.WriteLine($"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss} {$"{level}".ToLowerInvariant()}: {line.ReplaceLineEndings(" ")}");

    static void KeepToWhatMatters(this ILoggingBuilder logging) => logging
        .SetMinimumLevel(LogLevel.Warning)
        .AddFilter(nameof(Brimvale), LogLevel.Information)
        // Advice on the garbage collector, at every start.
        .AddFilter("Orleans.Runtime.Silo", LogLevel.Error)
        // Takes a busy machine for a deadlock.
        .AddFilter("Orleans.Runtime.Watchdog", LogLevel.Error)
        // A failed start is told once, in plain words, by whoever asked for it.
        .AddFilter("Microsoft.Extensions.Hosting", LogLevel.Critical);

    sealed class Journal(LogListener listener, Func<bool> isStopping) : ILoggerProvider
    {
        readonly LogThrottle throttle = new(TimeProvider.System);

        public ILogger CreateLogger(string categoryName) => new Writer(categoryName, throttle, listener, isStopping);

        public void Dispose()
        {
        }
    }

    sealed class Writer(string category, LogThrottle throttle, LogListener listener, Func<bool> isStopping) : ILogger
    {
        const int MaxLineLength = 8000;

        public bool IsEnabled(LogLevel logLevel) => true;
        public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

        public void Log<TState>(
            LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
        {
            var cause = exception?.GetBaseException();
            // A silo that stops complains of every call still under way, of each grain that has no other silo to move to, and, if it was
            // only half way up, of each of its own parts.
            var isOfOrleans = category.StartsWith(nameof(Orleans)) && cause is (null or ObjectDisposedException);
            if ((isOfOrleans || cause is OrleansException or OperationCanceledException) && isStopping()) return;
            if (!throttle.Admits((category, eventId.Id, cause?.GetType(), cause?.TargetSite), out var leftOut)) return;
            var level = logLevel switch
            {
                >= LogLevel.Error => Veltrane.LogLevel.Error,
                LogLevel.Warning => Veltrane.LogLevel.Warn,
                _ => Veltrane.LogLevel.Info,
            };
            var line = $"{formatter(state, exception)}{(leftOut > 0 ? $" ({leftOut} like it were left out.)" : "")}\n{exception}".TrimEnd();
            try
            {
                listener(level, line[..Math.Min(line.Length, MaxLineLength)]);
            }
            catch (IOException)
            {
                // The log's disk is full, or its terminal was closed. Thrown further, this would leave a player without his answers.
            }
        }
    }
}
