using System.Net;
using Brimvale.Net.Peers;

namespace Brimvale.Net.Tests;

public sealed class PeerTests
{
    [Fact]
    public async Task A_link_is_handed_out_only_when_its_listener_has_taken_it_up()
    {
        var (opening, proceed) = (new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously), new TaskCompletionSource());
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

    sealed class Listener(Action opened) : IPeerListener
    {
        public void Opened(IPeerLink link) => opened();
        public void Received(IPeerLink link, ReadOnlySpan<byte> message) { }
        public void Closed(IPeerLink link, string reason) { }
    }
}
