using System.Buffers.Binary;
using System.Net;
using System.Text;
using Brimvale.Net.Peers;
using KYR.Online;
using Veltrane;

namespace Brimvale.Raid;

/// <summary>A socket on the local network. What happens on its connections lands in a mailbox.</summary>
public sealed partial class LanEndpoint : IPeerListener, IDisposable
{
    const int TypeSize = sizeof(ushort);

    /// <summary>In characters: minutes of ticks. A peer that fills the mailbox beyond this is flooding it.</summary>
    const int LongestMail = 8_000_000;

    // Equally long, so that nobody can make a server send more than he has sent. Another version's raid would not be the same.
    static readonly byte[] Question = Encoding.UTF8.GetBytes($"brimvale raid? {OnlineConstantValues.GameVersionNumber}");
    static readonly byte[] Answer = Encoding.UTF8.GetBytes($"brimvale raid! {OnlineConstantValues.GameVersionNumber}");

    readonly Mailbox mailbox;
    readonly UdpPeer peer;
    volatile IPEndPoint? found;
    volatile bool isInviting;

    /// <exception cref="IOException">The port is taken.</exception>
    public LanEndpoint(Mailbox mailbox, PeerOptions options)
    {
        this.mailbox = mailbox;
        peer = new UdpPeer(this, options);
    }

    /// <summary>The first raid server that has answered a <see cref="Search"/>; null until then.</summary>
    public IPEndPoint? Found => found;

    /// <summary>Whether it answers those who look for a raid.</summary>
    public bool IsInviting { get => isInviting; set => isInviting = value; }

    public Task Connect(IPEndPoint server) => peer.Connect(server);

    /// <summary>Asks for raid servers at that port of the whole network and of this device, which has not always a network.</summary>
    public void Search(int port)
    {
        peer.Announce(Question, new IPEndPoint(IPAddress.Broadcast, port));
        peer.Announce(Question, new IPEndPoint(IPAddress.Loopback, port));
    }

    public void Dispose() => peer.Dispose();

    void IPeerListener.Opened(IPeerLink link) => mailbox.Put(new Letter((LocalLink)(link.Tag = new Link(link)), MyMsgType.Connect));

    void IPeerListener.Received(IPeerLink link, ReadOnlySpan<byte> message)
    {
        if (!BinaryPrimitives.TryReadUInt16LittleEndian(message, out var type) || mailbox.Length > LongestMail) link.Close();
        else mailbox.Put(new Letter((LocalLink)link.Tag!, (MyMsgType)type, Encoding.UTF8.GetString(message[TypeSize..])));
    }

    void IPeerListener.Closed(IPeerLink link, string reason) => mailbox.Put(new Letter((LocalLink)link.Tag!, MyMsgType.Disconnect));

    void IPeerListener.Announced(IPEndPoint sender, ReadOnlySpan<byte> message)
    {
        if (isInviting && message.SequenceEqual(Question)) peer.Announce(Answer, sender);
        else if (message.SequenceEqual(Answer)) found ??= sender;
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
