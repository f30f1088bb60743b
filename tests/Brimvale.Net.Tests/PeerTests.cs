using System.Net;
using Brimvale.Net.Peers;

namespace Brimvale.Net.Tests;

public sealed class PeerTests
{
    [Fact]
    public async Task A_link_is_handed_out_only_when_its_listener_has_taken_it_up()
    {
        var opening = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        var proceed = new TaskCompletionSource();
        // Peers that take calls have threads of their own, so holding one up disturbs no other test.
        var options = new PeerOptions { Address = IPAddress.Loopback, MaxIncoming = 1 };
        using UdpPeer server = new(new Listener(() => { }), options), client = new(new Listener(Dawdle), options);
        var address = new IPEndPoint(IPAddress.Loopback, server.Port);
        var first = Task.Run(() => client.Connect(address));
        await opening.Task.WaitAsync(TimeSpan.FromSeconds(30));

        var meanwhile = client.Connect(address);
        var early = meanwhile.IsCompleted;
        proceed.SetResult();

        Assert.False(early);
        Assert.Same(await first, await meanwhile);

        void Dawdle()
        {
            opening.SetResult();
            proceed.Task.Wait(TimeSpan.FromSeconds(30));
        }
    }

    [Fact]
    public async Task A_fault_on_the_receiving_thread_is_reported_and_the_link_goes_on()
    {
        var fault = Signal.Of<Exception>();
        var heard = Signal.Of<byte>();
        var options = new PeerOptions { Address = IPAddress.Loopback, MaxIncoming = 1, ReportFailure = fault.SetResult };
        using UdpPeer server = new(new Listener(() => { }, Hear), options), client = new(new Listener(() => { }), new());
        var link = await client.Connect(new IPEndPoint(IPAddress.Loopback, server.Port));

        link.Send([0], PacketReliability.RELIABLE_ORDERED);
        Assert.IsType<DivideByZeroException>(await fault.Soon());
        link.Send([2], PacketReliability.RELIABLE_ORDERED);
        Assert.Equal(3, await heard.Soon());

        void Hear(byte divisor) => heard.SetResult((byte)(6 / divisor));
    }

    [Fact]
    public async Task A_machine_that_sleeps_loses_no_link_inside_one_process()
    {
        TimeSpan patience = TimeSpan.FromSeconds(2), sleep = TimeSpan.FromSeconds(2.5);
        var woken = Signal.Of<byte>();
        var options = new PeerOptions { Address = IPAddress.Loopback, MaxIncoming = 1, IsPrivate = true, Timeout = patience };
        using UdpPeer server = new(new Listener(() => { }, Hear), options),
            client = new(new Listener(() => { }), new() { Timeout = patience });
        var link = await client.Connect(new IPEndPoint(IPAddress.Loopback, server.Port));

        link.Send([0], PacketReliability.RELIABLE_ORDERED);
        link.Send([1], PacketReliability.RELIABLE_ORDERED);
        Assert.Equal(1, await woken.Soon());
        Assert.True(link.IsOpen);

        // All that the process does for its links stands still, as when the machine sleeps.
        void Hear(byte message)
        {
            if (message == 0) Thread.Sleep(sleep);
            else woken.SetResult(message);
        }
    }

    sealed class Listener(Action opened, Action<byte>? received = null) : IPeerListener
    {
        public void Opened(IPeerLink link) => opened();
        public void Received(IPeerLink link, ReadOnlySpan<byte> message) => received?.Invoke(message[0]);
        public void Closed(IPeerLink link, string reason) { }
    }
}
