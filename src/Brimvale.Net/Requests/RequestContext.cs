/*
 * Answers one system request by sending frames that begin with the id read from its packet. A
 * handler may call Send, then ends with Complete or Error. RequestProcessor.Answer calls Complete
 * if the handler returns without ending the request, and Error if it throws before that.
 */
namespace Veltrane;

public enum SystemRequestIDTypes : byte
{
    ID_SET_METADATA = 0,
    ID_SCENE_READY = 1,
    ID_PING = 2,
    ID_CONNECT_TO_SCENE = 134,
    ID_DISCONNECT_FROM_SCENE = 135,
    ID_GET_SCENE_INFOS = 136,
}

/// <summary>A failure whose message is meant for the other end, or came from there.</summary>
public sealed class ClientException(string message) : Exception(message);

/// <summary>A system request that the other end sent, and the means to answer it.</summary>
public sealed class RequestContext(Packet packet)
{
    /// <summary>
    /// Reading the id on construction leaves InputStream at the content behind it.
    /// </summary>
    readonly ushort id = packet.Stream.ReadUInt16();
    bool sentValues;

    public Packet Packet => packet;
    public Stream InputStream => packet.Stream;
    public bool IsComplete { get; private set; }

    public void Send(Action<Stream> writer)
    {
        ArgumentNullException.ThrowIfNull(writer);
        if (IsComplete) throw new InvalidOperationException("The request is already completed.");
        Reply(MessageIDTypes.ID_REQUEST_RESPONSE_MSG, writer);
        sentValues = true;
    }

    public void Complete()
    {
        // Set before sending, so that Answer doesn't follow a Complete that threw with an Error.
        IsComplete = true;
        // On 1 the asker's OnComplete does nothing, as the value has ended the request; on 0 it
        // yields null.
        Reply(MessageIDTypes.ID_REQUEST_RESPONSE_COMPLETE, frame => frame.WriteByte(sentValues ? (byte)1 : (byte)0));
    }

    public void Error(Action<Stream> writer)
    {
        IsComplete = true;
        Reply(MessageIDTypes.ID_REQUEST_RESPONSE_ERROR, writer);
    }

    void Reply(MessageIDTypes kind, Action<Stream> writer) => packet.Connection.SendSystem((byte)kind, frame =>
    {
        frame.WriteUInt16(id);
        writer(frame);
    });
}
