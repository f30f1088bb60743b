using System.Net;
using System.Net.Sockets;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>Stands between one client and its server on loopback, and decides what becomes of each datagram.</summary>
public sealed class Relay : IClientPlugin, IDisposable
{
    /// <returns>How long to hold the datagram back; null to lose it.</returns>
    public delegate TimeSpan? Weather(byte[] datagram, bool toServer);

    readonly UdpClient socket = new(new IPEndPoint(IPAddress.Loopback, 0));
    readonly IPEndPoint server;
    readonly Weather weather;
    IPEndPoint? client;

    public Relay(int serverPort, Weather weather)
    {
        server = new IPEndPoint(IPAddress.Loopback, serverPort);
        this.weather = weather;
        // Not on the thread that makes it, which may be a game's and step its frames slowly.
        _ = Task.Run(Carry);
    }

    public void Build(PluginBuildContext ctx) => new Detour($"{socket.Client.LocalEndPoint}").Build(ctx);

    /// <summary>It arrives as if the other end had sent it.</summary>
    public ValueTask<int> Inject(byte[] datagram, bool toServer) => socket.SendAsync(datagram, toServer ? server : client);

    public void Dispose() => socket.Dispose();

    async Task Carry()
    {
        while (true)
        {
            var received = await socket.ReceiveAsync();
            var datagram = received.Buffer;
            var sender = received.RemoteEndPoint;
            var toServer = !sender.Equals(server);
            if (toServer) client = sender;
            if (weather(datagram, toServer) is { } delay) _ = Deliver(datagram, toServer, delay);
        }
    }

    async Task Deliver(byte[] datagram, bool toServer, TimeSpan delay)
    {
        await Task.Delay(delay);
        await Inject(datagram, toServer);
    }
}
