using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Brimvale.Net.Peers;

/// <summary>Lies between the library and its socket: the library sees only what a known key has sealed, and each datagram once.</summary>
public abstract class SealLayer() : PacketLayerBase(Overhead)
{
    /// <summary>The bytes that a seal adds to each datagram.</summary>
    public const int Overhead = Seal.Overhead;

    static readonly NoAddress Nowhere = new();

    internal ConcurrentDictionary<(IPAddress, int), Line> Lines { get; } = new();

    /// <summary>Sends a datagram as it is.</summary>
    internal Action<byte[], IPEndPoint> SendPlain { get; set; } = (_, _) => { };

    public sealed override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length) =>
        length = Open(endPoint, Find(endPoint), data.AsSpan(0, length));

    public sealed override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        // A link keeps its own line: by now its address may be somebody else's.
        var link = (endPoint as LiteNetPeer)?.Tag as UdpLink;
        var line = link is null ? Find(endPoint) : link.Line;
        if (line is null || (link is not null && Withholds(link, data.AsSpan(0, length)))) endPoint = Nowhere;
        else line.Close(ref data, ref length);
    }

    internal Line? Find(IPEndPoint remote) => Lines.GetValueOrDefault((remote.Address, remote.Port));

    internal virtual bool Withholds(UdpLink link, ReadOnlySpan<byte> packet) => false;

    /// <returns>The length of the packet, which now stands at the datagram's start; 0 to drop it.</returns>
    internal abstract int Open(IPEndPoint sender, Line? line, Span<byte> datagram);

    /// <summary>The library would send even an empty datagram. It takes this failure for a datagram that was lost.</summary>
    sealed class NoAddress() : IPEndPoint(IPAddress.IPv6None, 0)
    {
        public override SocketAddress Serialize() => throw new SocketException((int)SocketError.MessageSize);
    }
}

/// <summary>What is kept for one address. It carries one link, and outlasts it for the goodbyes.</summary>
class Line(Seal seal)
{
    long heardAt = Environment.TickCount64;

    public Seal Seal { get; protected set; } = seal;
    public UdpLink? Link { get; set; }
    public bool IsOpen => Link is { IsOpen: true };
    public TimeSpan Silence => TimeSpan.FromMilliseconds(Environment.TickCount64 - Volatile.Read(ref heardAt));

    /// <summary>The buffer has room for the seal.</summary>
    public virtual void Close(ref byte[] data, ref int length) => Seal.Close(data.AsSpan(0, length += Seal.Overhead));

    public int Open(Span<byte> datagram, Span<byte> packet)
    {
        var length = Seal.Open(datagram, packet);
        if (length > 0 && IsOpen) Volatile.Write(ref heardAt, Environment.TickCount64);
        // The library would go on collecting for a closed link. All that it still needs is the byte that confirms the goodbye.
        return (length > 1 && Link is { IsOpen: false }) || NestsBundles(packet[..length]) ? 0 : length;
    }

    /// <summary>The library never puts one bundle of packets into another, and reads past the end of one that is there.</summary>
    static bool NestsBundles(ReadOnlySpan<byte> packet)
    {
        if (packet.IsEmpty || !packet.IsBundle) return false;
        for (var at = 1; at + 2 < packet.Length; at += 2 + (packet[at] | packet[at + 1] << 8))
            if (packet[(at + 2)..].IsBundle) return true;
        return false;
    }
}
