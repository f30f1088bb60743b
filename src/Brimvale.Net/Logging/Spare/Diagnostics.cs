/*
 * Provides a log whose lines carry a data object, a logger that drops them, and extension methods
 * for both uses. Trace to Error format a text and attach an empty object, while Step attaches an
 * id and a time to a pair of lines.
 */
namespace Veltrane.Diagnostics;

/// <summary>A log for measurements: each line carries data beside its text.</summary>
public interface ILogger
{
    void Log(LogLevel level, string category, string message, object data);
}

public sealed class NullLogger : ILogger
{
    public void Log(LogLevel level, string category, string message, object data)
    {
    }
}

public static class LoggerExtensions
{
    extension(ILogger logger)
    {
        public void Trace(string category, string message, params object?[] args) => logger.Format(LogLevel.Trace, category, message, args);
        public void Debug(string category, string message, params object?[] args) => logger.Format(LogLevel.Debug, category, message, args);
        public void Info(string category, string message, params object?[] args) => logger.Format(LogLevel.Info, category, message, args);
        public void Warn(string category, string message, params object?[] args) => logger.Format(LogLevel.Warn, category, message, args);
        public void Error(string category, string message, params object?[] args) => logger.Format(LogLevel.Error, category, message, args);

        /// <summary>Logs the start of a step, and under the same id its end, when the result is disposed.</summary>
        public IDisposable Step(string message)
        {
            // Shared by both lines, so that overlapping steps with the same message can still be
            // told apart.
            var id = Guid.NewGuid().ToString();
            // The time is taken anew at each call, so the difference between the two lines is the
            // step's duration.
            void Mark(string category) => logger.Log(LogLevel.Trace, category, message, new { id, time = DateTime.UtcNow });
            Mark("step.start");
            // The end is logged only on disposal, so hold the result in a using statement.
            return new DisposableAction(() => Mark("step.complete"));
        }

        // Formats before the logger is called, so even NullLogger bears that cost and a malformed
        // format string throws there too.
        private void Format(LogLevel level, string category, string message, object?[] args) =>
            logger.Log(level, category, string.Format(message, args), new { });
    }
}
