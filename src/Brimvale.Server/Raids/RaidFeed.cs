using KYR.Core.Records;
using Veltrane;

namespace Brimvale.Server.Raids;

/// <summary>
/// One client's messages, numbered without gaps. A tick travels once reliably, and again with the next three in a datagram that may be
/// lost: a loss is then made good by the next tick, long before a resend could, and the client's queue drops the repeats.
/// </summary>
sealed class RaidFeed(SceneMember member)
{
    const int RepeatedTicks = 4;

    readonly List<MessageForClient> recent = new(RepeatedTicks);
    int nextIndex;

    public SceneMember Member => member;

    public void Send(MyMsgType type, string body)
    {
        var message = new MessageForClient { idx = nextIndex++, msgType = (byte)type, msgBody = body };
        if (type != MyMsgType.ServerTick)
        {
            if (type == MyMsgType.StartGame) member.Send(Routes.GameSession.ServerStarted, static _ => { });
            // In order, or the first could overtake the answer that lets the client into the scene.
            Send(Bundle([message]), PacketPriority.MEDIUM_PRIORITY, PacketReliability.RELIABLE_ORDERED);
            return;
        }

        if (recent.Count == RepeatedTicks) recent.RemoveAt(0);
        recent.Add(message);
        var repeats = Bundle(recent);
        for (; repeats.Length > SceneMember.MaxUnreliablePayload; repeats = Bundle(recent)) recent.RemoveAt(0);
        // At low priority the reliable one waits for the repeats, and both leave together.
        Send(Bundle([message]), recent is [] ? PacketPriority.MEDIUM_PRIORITY : PacketPriority.LOW_PRIORITY, PacketReliability.RELIABLE);
        if (recent is not []) Send(repeats, PacketPriority.MEDIUM_PRIORITY, PacketReliability.UNRELIABLE);
    }

    byte[] Bundle(List<MessageForClient> messages) =>
        member.Serializer().Serialize(new MessageBundleForClient { Version = MessageBundleForClient.CurrentVersion, MsgList = messages });

    void Send(byte[] bundle, PacketPriority priority, PacketReliability reliability) =>
        member.Send(Routes.RaidSession.ServerBundle, frame => frame.Write(bundle), priority, reliability);
}
