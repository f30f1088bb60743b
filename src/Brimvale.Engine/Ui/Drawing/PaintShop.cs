using System.Diagnostics;
using SkiaSharp;

namespace Brimvale.Engine.Ui;

/// <summary>
/// Paints sprites on threads of its own, which long jobs in the thread pool cannot hold up: urgent ones first, small ones first.
/// </summary>
sealed class PaintShop
{
    static readonly int MostPainters = Math.Clamp(Environment.ProcessorCount - 2, 1, 4);

    readonly object gate = new();
    readonly PriorityQueue<(Sprite Sprite, bool Urgent), (bool CanWait, int Pixels)> waiting = new();
    readonly Queue<(Sprite, SKBitmap)> finished = new();
    int painters, unfinished, unfinishedUrgent;

    public bool IsBusy => Volatile.Read(ref unfinished) > 0;

    public void Add(Sprite sprite, bool urgent)
    {
        lock (gate)
        {
            waiting.Enqueue((sprite, urgent), (!urgent, sprite.Width * sprite.Height));
            unfinished++;
            if (urgent) unfinishedUrgent++;
            if (painters < Math.Min(unfinished, MostPainters))
                new Thread(Work) { IsBackground = true, Name = $"Painter {++painters}" }.Start();
            Monitor.PulseAll(gate);
        }
    }

    /// <summary>Returns when the urgent sprites are painted, or the patience is at its end.</summary>
    public void WaitForUrgent(TimeSpan patience)
    {
        long start = Stopwatch.GetTimestamp();
        lock (gate)
        {
            for (var left = patience; unfinishedUrgent > 0 && left > TimeSpan.Zero; left = patience - Stopwatch.GetElapsedTime(start))
                Monitor.Wait(gate, left);
        }
    }

    public void WaitForAll()
    {
        lock (gate)
        {
            while (unfinished > 0) Monitor.Wait(gate);
        }
    }

    public bool TryTake(out (Sprite Sprite, SKBitmap Pixels) painted)
    {
        lock (gate) return finished.TryDequeue(out painted);
    }

    void Work()
    {
        while (true)
        {
            (Sprite Sprite, bool Urgent) job;
            lock (gate)
            {
                while (!waiting.TryDequeue(out job, out _)) Monitor.Wait(gate);
            }
            var pixels = job.Sprite.Paint();
            lock (gate)
            {
                finished.Enqueue((job.Sprite, pixels));
                unfinished--;
                if (job.Urgent) unfinishedUrgent--;
                Monitor.PulseAll(gate);
            }
        }
    }
}
