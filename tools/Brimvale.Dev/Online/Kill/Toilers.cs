using System.Diagnostics;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>Players who do one thing over and over, and each time check what the server holds against what it has confirmed.</summary>
public abstract class Toilers : IAsyncDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2), Pause = TimeSpan.FromMilliseconds(20);

    long[] lastSuccessBegan = [];
    Task toiling = Task.CompletedTask;
    volatile bool stopped;
    int confirmed, wrong, cutOff;

    /// <summary>Rounds that found a confirmed change missing, or one that was never asked for.</summary>
    public int Wrong => wrong;

    public int CutOff => cutOff;

    /// <summary>The ways in which a call ends when the server is gone, overwhelmed or unwilling.</summary>
    public static bool IsCutOff(Exception failure) =>
        failure is IOException or InvalidOperationException or TimeoutException or ClientException;

    /// <summary>Waits until each player has ended a round that began after this moment; false if that takes too long.</summary>
    public async Task<bool> AllAtWork()
    {
        for (var now = Stopwatch.GetTimestamp(); lastSuccessBegan.Min() < now; await Task.Delay(Pause))
            if (Stopwatch.GetElapsedTime(now) > Patience) return false;
        return true;
    }

    public override string ToString() => $"{confirmed} confirmed, {cutOff} cut off, {wrong} lost";

    public async ValueTask DisposeAsync()
    {
        stopped = true;
        GC.SuppressFinalize(this);
        // A call may be waiting for a server that is gone for good.
        await Task.WhenAny(toiling, Task.Delay(TimeSpan.FromSeconds(1)));
    }

    /// <param name="rounds">One for each player. It answers whether all was right, and throws when it is cut off.</param>
    /// <param name="pause">Between two rounds of one player.</param>
    protected void Begin(IReadOnlyList<Func<Task<bool>>> rounds, TimeSpan pause = default)
    {
        lastSuccessBegan = new long[rounds.Count];
        toiling = Task.WhenAll(rounds.Select((round, index) => Task.Run(() => Toil(round, index, pause))));
    }

    async Task Toil(Func<Task<bool>> round, int index, TimeSpan pause)
    {
        while (!stopped)
        {
            var began = Stopwatch.GetTimestamp();
            try
            {
                if (!await round()) Interlocked.Increment(ref wrong);
                lastSuccessBegan[index] = began;
                Interlocked.Increment(ref confirmed);
                await Task.Delay(pause);
            }
            catch (Exception failure) when (IsCutOff(failure))
            {
                Interlocked.Increment(ref cutOff);
                await Task.Delay(Pause);
            }
        }
    }

    /// <summary>Counts one player's changes. One that was cut off may have been carried out or not.</summary>
    protected sealed class Ledger(long? start)
    {
        long? known = start;
        int tried, confirmed;

        public async Task<T> Count<T>(Func<Task<T>> change)
        {
            tried++;
            var answer = await change();
            confirmed++;
            return answer;
        }

        /// <summary>Whether the server's count can be true. From now on it is the one to go by.</summary>
        public bool Agrees(long stored)
        {
            var agrees = !(stored < known + confirmed || stored > known + tried);
            known = stored;
            tried = 0;
            confirmed = 0;
            return agrees;
        }
    }
}
