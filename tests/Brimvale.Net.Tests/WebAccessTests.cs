using System.Net;
using System.Net.Sockets;
using Brimvale.Net.Web;

namespace Brimvale.Net.Tests;

public sealed class WebAccessTests
{
    [Fact]
    public async Task An_address_that_leads_nowhere_does_not_keep_a_player_from_the_next()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var port = ((IPEndPoint)server.LocalEndpoint).Port;
        // Whose queue is full, he says nothing to further calls.
        using var nowhere = new TcpListener(IPAddress.Parse("127.0.0.2"), port);
        nowhere.Start(backlog: 0);
        using TcpClient first = new(), second = new();
        await first.ConnectAsync((IPEndPoint)nowhere.LocalEndpoint);
        _ = second.ConnectAsync((IPEndPoint)nowhere.LocalEndpoint);

        using var reached = await WebAccess.Call([((IPEndPoint)nowhere.LocalEndpoint).Address, IPAddress.Loopback], port, default)
            .WaitAsync(TimeSpan.FromSeconds(10));

        Assert.Equal(server.LocalEndpoint, reached.RemoteEndPoint);
    }
}
