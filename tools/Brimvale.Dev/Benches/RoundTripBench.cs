/*
 * Compares the median time of a remote call to a game server in this process with that of a bare
 * echo over the same network library. Run warms both up, lets them take turns and judges the ratio
 * as well as the call's own time. Echo holds both ends of a connection: Open waits until they are
 * joined, and each Call sends a question and completes when the answer arrives.
 */
using System.Diagnostics;
using System.Net;
using Brimvale.Net.Peers;
using Brimvale.Server;
using KYR.Online;
using LiteNetLib;

namespace Brimvale.Dev.Benches;

/// <summary>What scenes, routes, queues and records add to the library's own round trip.</summary>
public static class RoundTripBench
{
    const int Rounds = 30_000, WarmUps = 10_000;
    const double MostRatio = 1.7;

    // Scene, route and call id go out; the same with a value, and a completion, come back.
    const int CallBytes = 5, AnswerBytes = 12;

    public static Probe Bench { get; } = new(
        "roundtrip", "", 1, "a remote call beside a bare echo of the same size", (aims, _) => Run(aims));

    static async Task Run(Aims aims)
    {
        using var scratch = new Scratch();
        // One bot makes 40,000 calls in a row, warm-ups included, so the limit for a player is
        // lifted out of the way.
        await using var server = await GameServer.Start(
            new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], MaxCallsOfPlayer = int.MaxValue });
        using var bot = new Bot(server.Url);
        await bot.Enter();
        var profiles = await bot.Get<ProfileService>();
        using var echo = await Echo.Open();

        // The medians below rely on this order: the echo is 0, the remote call 1.
        Func<Task>[] contenders = [echo.Call, profiles.GetServerGameVersionNumber];
        var microseconds = Array.ConvertAll(contenders, _ => new List<double>());
        // In turn, or the shorter would keep the processor's caches to itself.
        for (var round = -WarmUps; round < Rounds; round++)
        {
            foreach (var (index, call) in contenders.Index())
            {
                var start = Stopwatch.GetTimestamp();
                await call();
                // Negative rounds are the warm-up: they run like the others but leave no figure.
                if (round >= 0) microseconds[index].Add(Stopwatch.GetElapsedTime(start).TotalMicroseconds);
            }
        }

        var bare = microseconds[0].Percentile(50);
        var remote = microseconds[1].Percentile(50);
        aims.Report($"median: echo {bare:F0} µs, remote call {remote:F0} µs, {remote / bare:F2} times", $"at most {MostRatio} times",
            remote <= bare * MostRatio);
        // The figures are in microseconds, so the limit of 1000 is one millisecond.
        aims.Report($"a call takes {remote / 1000:F2} ms, the peer's idle round {UdpManager.UpdateMilliseconds} ms", "packets wake it",
            remote < 1000);
    }

    /// <summary>Two of the library's managers with the game's settings, and nothing on top.</summary>
    sealed class Echo : IDisposable
    {
        /// <summary>
        /// The receiving handlers ignore the contents, so the same two buffers serve every round.
        /// </summary>
        readonly byte[] question = new byte[CallBytes], answer = new byte[AnswerBytes];
        readonly UdpManager client, server;
        /// <summary>
        /// Completed first by the connection, then by each answer. Its continuations run elsewhere,
        /// so the caller's next round does not run inside the network event.
        /// </summary>
        TaskCompletionSource awaited = new(TaskCreationOptions.RunContinuationsAsynchronously);

        Echo()
        {
            // These locals are the listeners and hide the fields of the same names, which hold the
            // managers.
            EventBasedLiteNetListener client = new(), server = new();
            server.ConnectionRequestEvent += request => request.Accept();
            server.NetworkReceiveEvent += (peer, _, _) => Send(peer, answer);
            client.PeerConnectedEvent += _ => awaited.SetResult();
            client.NetworkReceiveEvent += (_, _, _) => awaited.SetResult();
            this.server = new UdpManager(server, new() { Address = IPAddress.Loopback, MaxIncoming = 1 });
            this.client = new UdpManager(client, new());
            this.client.Call(new IPEndPoint(IPAddress.Loopback, this.server.LocalPort), []);
        }

        public static async Task<Echo> Open()
        {
            var echo = new Echo();
            await echo.awaited.Task;
            return echo;
        }

        public Task Call()
        {
            // The new source must stand in the field before the question leaves, as the answer may
            // arrive before Send returns. Calls must not overlap: a second one would replace the
            // source that the first still waits for.
            var awaited = this.awaited = new(TaskCreationOptions.RunContinuationsAsynchronously);
            Send(client.FirstPeer, question);
            return awaited.Task;
        }

        public void Dispose()
        {
            client.Close();
            server.Close();
        }

        static void Send(LiteNetPeer peer, byte[] message)
        {
            peer.Send(message, DeliveryMethod.ReliableOrdered);
            ((UdpManager)peer.NetManager).Flush(peer);
        }
    }
}
