using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Brimvale.Net.Peers;

/// <summary>
/// One thread that sleeps on the sockets of several managers, reads what arrives, and keeps their time. It ends with the last of them.
/// A game needs one. A thousand clients in one process would spend their processors on waking two threads each.
/// </summary>
sealed class UdpPump
{
    /// <summary>Every wake-up asks the system about all the pump's sockets, so a few dozen is the cheapest.</summary>
    const int MaxManagers = 32;

    static readonly TimeSpan Round = TimeSpan.FromMilliseconds(UdpManager.UpdateMilliseconds);

    /// <summary>If a round takes longer, the machine has slept or had no time for us. That is no silence of the others.</summary>
    static readonly TimeSpan LongestRound = TimeSpan.FromSeconds(0.5);

    static readonly List<UdpPump> Running = [];

    volatile UdpManager[] managers = [];

    /// <summary>The pump takes the manager up at its next wake-up.</summary>
    public static UdpPump Serve(UdpManager manager)
    {
        lock (Running)
        {
            var roomy = Running.Find(pump => pump.managers.Length < MaxManagers);
            var pump = roomy ?? new UdpPump();
            pump.managers = [.. pump.managers, manager];
            if (roomy is not null) return pump;
            Running.Add(pump);
            new Thread(pump.Run) { Name = "UDP pump", IsBackground = true }.Start();
            return pump;
        }
    }

    public void Release(UdpManager manager)
    {
        lock (Running)
        {
            managers = Array.FindAll(managers, other => other != manager);
            if (managers.Length == 0) Running.Remove(this);
        }
    }

    void Run()
    {
        List<Socket> sockets = [];
        var sinceRound = Stopwatch.StartNew();
        while (this.managers is [_, ..] managers)
        {
            try
            {
                Receive(managers, sockets, Round - sinceRound.Elapsed);
                if (sinceRound.Elapsed is var elapsed && elapsed < Round) continue;
                sinceRound.Restart();
                foreach (var manager in managers) manager.Advance(elapsed < LongestRound ? elapsed : LongestRound);
            }
            catch (Exception failure) when (failure is ObjectDisposedException or SocketException)
            {
                // A manager has closed its sockets; it is no longer on the list.
            }
            catch (Exception failure)
            {
                // One listener's fault must not end the links of the others.
                GameLog.Write(failure);
            }
        }
    }

    static void Receive(UdpManager[] managers, List<Socket> sockets, TimeSpan patience)
    {
        sockets.Clear();
        foreach (var manager in managers) sockets.AddRange(manager.Sockets);
        // The system waits in whole milliseconds, and would spin through the rest.
        Socket.Select(sockets, null, null, TimeSpan.FromMilliseconds(Math.Max(Math.Ceiling(patience.TotalMilliseconds), 0)));
        var ready = CollectionsMarshal.AsSpan(sockets);
        // Both lists are in the same order.
        foreach (var manager in managers)
            foreach (var socket in manager.Sockets)
            {
                if (ready is [] || ready[0] != socket) continue;
                manager.Receive(socket);
                ready = ready[1..];
            }
    }
}
