using System.Net;
using System.Net.Sockets;
using System.Text;
using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Online;

/// <summary>They ask for the largest data file and read nothing of it, for hours. The server must not hold it for each of them.</summary>
static class Sleepers
{
    const int Count = 200, MostKilobytesEach = 500;

    public static async Task Run(ServerProcess server, Aims aims)
    {
        var before = await server.Memory();
        var sleepers = await Task.WhenAll(Enumerable.Range(0, Count).Select(_ => Ask(server.Port)));
        var after = await server.Memory();
        Array.ForEach(sleepers, sleeper => sleeper.Dispose());
        var each = (after.Heap - before.Heap) / 1000 / Count;
        aims.Report($"{Count} guests who ask for the largest data file and never read it hold {each} kB each", $"under {MostKilobytesEach}",
            each < MostKilobytesEach);
    }

    static async Task<Socket> Ask(int port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 1 << 12 };
        await socket.ConnectAsync(IPAddress.Loopback, port);
        await socket.SendAsync(Encoding.ASCII.GetBytes(
            $"GET /{Protocol.GameDataBranch}/{GameDataReader.CatalogueFile} HTTP/1.1\r\nHost: vale\r\n\r\n"));
        await socket.ReceiveAsync(new byte[1]);
        return socket;
    }
}
