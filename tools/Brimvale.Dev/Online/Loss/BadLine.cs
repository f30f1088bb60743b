using System.Diagnostics;

namespace Brimvale.Dev.Online;

/// <summary>A player's way to the server, with a round trip of 100 ms. Each direction has its own luck and its own queue.</summary>
/// <param name="BitsEachSecond">Null: as many as come.</param>
/// <param name="InterruptedEvery">Then nothing gets through for a second. Null: never.</param>
public sealed record BadLine(string Name, double Loss = 0, int? BitsEachSecond = null, TimeSpan? InterruptedEvery = null)
{
    /// <summary>Of IP and UDP.</summary>
    public const int HeaderBytes = 28;

    public static readonly TimeSpan OneWay = TimeSpan.FromMilliseconds(50);

    static readonly TimeSpan Interruption = TimeSpan.FromSeconds(1), LongestQueue = TimeSpan.FromSeconds(1);

    public static BadLine Lossy { get; } = new("10 % loss", Loss: 0.10);
    public static BadLine Thin { get; } =
        new("256 kbit/s, interrupted", BitsEachSecond: 256_000, InterruptedEvery: TimeSpan.FromSeconds(8));

    public Relay.Weather NewWeather()
    {
        var watch = Stopwatch.StartNew();
        var phase = Random.Shared.NextDouble();
        var busyUntil = new TimeSpan[2];
        return (datagram, toServer) =>
        {
            var now = watch.Elapsed;
            if (Random.Shared.NextDouble() < Loss) return null;
            if (InterruptedEvery is { } period && (now / period + phase) % 1 * period < Interruption) return null;
            if (BitsEachSecond is not { } rate) return OneWay;
            ref var busy = ref busyUntil[toServer ? 1 : 0];
            if (busy - now > LongestQueue) return null;
            busy = (busy > now ? busy : now) + TimeSpan.FromSeconds(8.0 * (datagram.Length + HeaderBytes) / rate);
            return busy - now + OneWay;
        };
    }
}
