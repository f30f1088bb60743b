using System.Buffers.Binary;
using System.Net;
using System.Text;
using Brimvale.Net.Peers;
using Veltrane;

namespace Brimvale.Client.Session;

/// <summary>A socket on the local network. What happens on its connections lands in a mailbox.</summary>
public sealed class LanEndpoint : IPeerListener, IDisposable
{
    const int TypeSize = sizeof(ushort);

    /// <summary>Minutes of ticks. A peer that fills the mailbox beyond this is flooding it.</summary>
    const int MostLetters = 10_000;

    readonly Mailbox mailbox;
    readonly UdpPeer peer;
    volatile IPAddress? announcer;

    /// <exception cref="IOException">The port is taken.</exception>
    public LanEndpoint(Mailbox mailbox, PeerOptions options)
    {
        this.mailbox = mailbox;
        peer = new UdpPeer(this, options);
    }

    public int Port => peer.Port;

    /// <summary>The first raid server that was heard; null until then.</summary>
    public IPAddress? Announcer => announcer;

    static ReadOnlySpan<byte> Announcement => "brimvale raid"u8;

    public Task Connect(IPEndPoint server) => peer.Connect(server);

    /// <summary>Tells those who listen there that a raid is served here.</summary>
    public void Announce(IPEndPoint listeners) => peer.Announce(Announcement, listeners);

    public void Dispose() => peer.Dispose();

    void IPeerListener.Opened(IPeerLink link) => mailbox.Put(new Letter((LocalLink)(link.Tag = new Link(link)), MyMsgType.Connect));

    void IPeerListener.Received(IPeerLink link, ReadOnlySpan<byte> message)
    {
        if (!BinaryPrimitives.TryReadUInt16LittleEndian(message, out var type) || mailbox.Count > MostLetters) link.Close();
        else mailbox.Put(new Letter((LocalLink)link.Tag!, (MyMsgType)type, Encoding.UTF8.GetString(message[TypeSize..])));
    }

    void IPeerListener.Closed(IPeerLink link, string reason) => mailbox.Put(new Letter((LocalLink)link.Tag!, MyMsgType.Disconnect));

    void IPeerListener.Announced(IPEndPoint sender, ReadOnlySpan<byte> message)
    {
        if (message.SequenceEqual(Announcement))
            announcer ??= sender.Address.IsIPv4MappedToIPv6 ? sender.Address.MapToIPv4() : sender.Address;
    }

    sealed class Link(IPeerLink link) : LocalLink
    {
        public override string Address => link.Remote.Address.ToString();

        public override void Send(MyMsgType type, string body)
        {
            var message = new byte[TypeSize + Encoding.UTF8.GetByteCount(body)];
            BinaryPrimitives.WriteUInt16LittleEndian(message, (ushort)type);
            Encoding.UTF8.GetBytes(body, message.AsSpan(TypeSize));
            // A raid cannot do without any one of its messages.
            if (!link.Send(message, PacketReliability.RELIABLE_ORDERED, PacketPriority.IMMEDIATE_PRIORITY)) Close();
        }

        public override void Close() => link.Close();
    }
}
