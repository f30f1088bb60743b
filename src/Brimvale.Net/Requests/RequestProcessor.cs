using System.Collections.Concurrent;

namespace Veltrane;

/// <summary>
/// Numbers the requests to the other end itself (not to one of its scenes), matches the replies, and answers that end's requests.
/// </summary>
public sealed class RequestProcessor : IPacketProcessor
{
    sealed record Request(IConnection Peer, TaskCompletionSource<Packet?> Reply);

    readonly ISerializer errorSerializer;
    readonly ILogger logger;
    readonly ConcurrentDictionary<ushort, Request> pending = new();
    readonly Dictionary<byte, Func<RequestContext, Task>> _handlers = [];
    bool _isRegistered;

    /// <param name="errorSerializer">Reads and writes error texts until the connection has a serializer.</param>
    /// <param name="modules">Each adds the requests of the other end that it answers.</param>
    public RequestProcessor(ISerializer errorSerializer, ILogger logger, params ReadOnlySpan<Action<RequestModuleBuilder>> modules)
    {
        this.errorSerializer = errorSerializer;
        this.logger = logger;
        foreach (var register in modules) register(new(this));
    }

    public void AddSystemRequestHandler(byte msgId, Func<RequestContext, Task> handler)
    {
        if (_isRegistered) throw new InvalidOperationException("Can only add handler before 'RegisterProcessor' is called.");
        _handlers.Add(msgId, handler);
    }

    public void RegisterProcessor(PacketProcessorConfig config)
    {
        _isRegistered = true;
        foreach (var (id, handler) in _handlers)
            Consume(id, packet => _ = Answer(new RequestContext(packet), handler, errorSerializer, logger.Error));
        Consume((byte)MessageIDTypes.ID_REQUEST_RESPONSE_MSG, packet => Take(packet.Stream.ReadUInt16(), packet)?.SetResult(packet));
        Consume((byte)MessageIDTypes.ID_REQUEST_RESPONSE_COMPLETE, OnComplete);
        Consume((byte)MessageIDTypes.ID_REQUEST_RESPONSE_ERROR, packet =>
            Take(packet.Stream.ReadUInt16(), packet)?.SetException(new ClientException(ReadError(packet))));

        void Consume(byte id, Action<Packet> handler) => config.AddProcessor(id, packet =>
        {
            handler(packet);
            return true;
        });
    }

    /// <returns>The reply, standing at its value; null when the request was completed without one.</returns>
    public Task<Packet?> SendSystemRequest(IConnection peer, byte msgId, Action<Stream> writer,
        PacketPriority priority = PacketPriority.MEDIUM_PRIORITY)
    {
        var request = new Request(peer, new(TaskCreationOptions.RunContinuationsAsynchronously));
        var id = Reserve(request);
        try
        {
            peer.SendSystem((byte)MessageIDTypes.ID_SYSTEM_REQUEST, frame =>
            {
                frame.WriteByte(msgId);
                frame.WriteUInt16(id);
                writer(frame);
            }, priority);
        }
        catch
        {
            pending.TryRemove(KeyValuePair.Create(id, request));
            throw;
        }
        return request.Reply.Task;
    }

    /// <summary>Ends what still waits for an answer from a connection that has closed.</summary>
    public void FailPending(IConnection peer, string reason)
    {
        foreach (var entry in pending)
            if (entry.Value.Peer == peer && pending.TryRemove(entry)) entry.Value.Reply.SetException(new DisconnectedException(reason));
    }

    /// <summary>Runs the handler and ends the request. Only the text of a <see cref="ClientException"/> reaches the other end.</summary>
    internal static async Task Answer(RequestContext request, Func<RequestContext, Task> handler, ISerializer errorSerializer,
        Action<Exception> report)
    {
        try
        {
            await handler(request).ConfigureAwait(false);
            if (!request.IsComplete) request.Complete();
        }
        catch (Exception failure) when (!request.IsComplete)
        {
            if (failure is not ClientException) report(failure);
            var text = failure is ClientException ? failure.Message : "An error occured on the server.";
            var serializer = request.Packet.Connection.GetComponent<ISerializer>() ?? errorSerializer;
            request.Error(frame => serializer.Serialize(text, frame));
        }
    }

    ushort Reserve(Request request)
    {
        for (ushort id = 0; id < ushort.MaxValue; id++)
            if (pending.TryAdd(id, request)) return id;
        logger.Error("Unable to create a new request: Too many pending requests.");
        throw new InvalidOperationException("Unable to create new request: Too many pending requests.");
    }

    void OnComplete(Packet packet)
    {
        var id = packet.Stream.ReadUInt16();
        // The value has ended this request already, and a new one may have its id by now.
        if (packet.Stream.ReadUInt8() != 1) Take(id, packet)?.SetResult(null);
    }

    TaskCompletionSource<Packet?>? Take(ushort id, Packet packet)
    {
        if (!pending.TryRemove(id, out var request))
        {
            logger.Trace("Unknown request id.");
            return null;
        }
        packet.Metadata["request"] = request;
        return request.Reply;
    }

    string ReadError(Packet packet) => (packet.Connection.GetComponent<ISerializer>() ?? errorSerializer).ReadErrorText(packet.Stream)
        ?? "An error occured on a Veltrane system request, and a serializer could not be found.";
}

public sealed class RequestModuleBuilder(RequestProcessor processor)
{
    public void Service(byte msgId, Func<RequestContext, Task> handler) => processor.AddSystemRequestHandler(msgId, handler);
}

/// <summary>A request or call was cut off: the server may or may not have carried it out.</summary>
public sealed class DisconnectedException(string reason) : IOException($"The connection ended before the answer came: {reason}")
{
    public string Reason => reason;
}
