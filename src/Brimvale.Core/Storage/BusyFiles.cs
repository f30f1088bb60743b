using System.Diagnostics;

namespace KYR.Core;

/// <summary>A virus scanner or a backup may hold a file for a moment, and meanwhile Windows refuses to open, move or replace it.</summary>
public static class BusyFiles
{
    public static readonly TimeSpan UsualPatience = TimeSpan.FromSeconds(1);

    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(20);

    /// <summary>Tries again until the system takes it, or patience ends with its refusal.</summary>
    /// <param name="work">It may be called many times.</param>
    public static T Insist<T>(Func<T> work, TimeSpan? patience = null)
    {
        for (var waiting = Stopwatch.StartNew(); ; Thread.Sleep(Pause))
        {
            try
            {
                return work();
            }
            catch (Exception refusal)
                when (refusal is IOException or UnauthorizedAccessException && waiting.Elapsed < (patience ?? UsualPatience))
            {
                // Whoever has it will be done soon.
            }
        }
    }
}
