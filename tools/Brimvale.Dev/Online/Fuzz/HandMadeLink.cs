using System.Net;
using System.Net.Sockets;
using Brimvale.Net.Peers;
using KYR.Core.Records;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>A socket with the keys of a real token, and no library that would keep its packets in order.</summary>
sealed class HandMadeLink : IDisposable
{
    // The library's request for a link: kind, protocol, time, peer, an address of 16 bytes, and our watchword.
    public static readonly byte[] Request = [6, 13, 0, 0, 0, .. new byte[12], 16, .. new byte[16], .. "brimvale"u8];

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly UdpClient socket;
    readonly CallerSeals seals = new();
    IPEndPoint server;

    HandMadeLink(IPAddress from, int port, LinkPass pass)
    {
        socket = new(new IPEndPoint(from, 0));
        seals.Present(pass, server = new(IPAddress.Loopback, port));
    }

    public static async Task<HandMadeLink> For(ServerProcess server, IPAddress from)
    {
        var address = new Uri(server.Url, $"{Protocol.Account}/{Protocol.Application}/scenes/authenticator/token");
        using var answer = await Net.Web.WebAccess.Shared.For(address).PostAsync(address, null);
        var tokens = new TokenHandler(new MsgPackSerializer(Protocol.Codecs));
        return new(from, server.Port, tokens.DecodeToken(await answer.Content.ReadAsStringAsync()).Pass);
    }

    public byte[] Seal(byte[] packet)
    {
        var offset = 0;
        var length = packet.Length;
        byte[] datagram = [.. packet, .. new byte[SealLayer.Overhead]];
        seals.ProcessOutBoundPacket(ref server, ref datagram, ref offset, ref length);
        return datagram[..length];
    }

    public int Send(byte[] datagram) => socket.Send(datagram, server);

    /// <summary>Greets, takes the challenge and greets again. False if the server was too busy to answer.</summary>
    public async Task<bool> Open()
    {
        Send(Seal(Request));
        if (await Receive() is null) return false;
        Send(Seal(Request));
        return true;
    }

    /// <returns>The next packet, unsealed; null if none comes.</returns>
    public async Task<byte[]?> Receive()
    {
        var answer = socket.ReceiveAsync();
        if (await Task.WhenAny(answer, Task.Delay(Patience)) != answer) return null;
        var datagram = answer.Result.Buffer;
        var length = answer.Result.Buffer.Length;
        seals.ProcessInboundPacket(ref server, ref datagram, ref length);
        return datagram[..length];
    }

    /// <returns>The bytes that have come and were never looked at.</returns>
    public int Drain()
    {
        var bytes = 0;
        for (IPEndPoint? sender = null; socket.Available > 0;) bytes += socket.Receive(ref sender).Length;
        return bytes;
    }

    public void Dispose() => socket.Dispose();
}
