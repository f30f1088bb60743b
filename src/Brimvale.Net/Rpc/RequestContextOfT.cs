using static Veltrane.RpcClientPlugin;

namespace Veltrane;

/// <summary>One call of a procedure, at the end that runs it. Once the caller has cancelled, nothing more is sent.</summary>
public class RequestContext<T>(T peer, ushort id, bool ordered, Stream inputStream, CancellationToken cancellationToken)
    where T : IScenePeer
{
    bool valueSent;

    public T RemotePeer => peer;
    public Stream InputStream => inputStream;
    public CancellationToken CancellationToken => cancellationToken;

    /// <summary>Reads the next argument.</summary>
    public TData ReadObject<TData>() => peer.Serializer().Deserialize<TData>(inputStream);

    public void SendValue<TData>(TData data, PacketPriority priority = PacketPriority.MEDIUM_PRIORITY) =>
        SendValue(frame => peer.Serializer().Serialize(data, frame), priority);

    public void SendValue(Action<Stream> writer, PacketPriority priority = PacketPriority.MEDIUM_PRIORITY)
    {
        Reply(NextRouteName, priority, frame =>
        {
            frame.WriteUInt16(id);
            writer(frame);
        });
        valueSent = true;
    }

    public void SendError(string errorMsg) => Reply(ErrorRouteName, PacketPriority.MEDIUM_PRIORITY, frame =>
    {
        frame.WriteUInt16(id);
        peer.Serializer().Serialize(errorMsg, frame);
    });

    public void SendCompleted() => Reply(CompletedRouteName, PacketPriority.MEDIUM_PRIORITY, frame =>
    {
        frame.WriteByte(valueSent ? (byte)1 : (byte)0);
        frame.WriteUInt16(id);
    });

    /// <summary>Runs the procedure and ends the call. Only the texts of <see cref="ClientException"/>s reach the caller.</summary>
    internal async Task Run(string route, Func<RequestContext<T>, Task> procedure, ILogger logger)
    {
        Task running;
        try
        {
            running = procedure(this);
        }
        catch (Exception failure)
        {
            running = Task.FromException(failure);
        }
        await running.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (running.IsCompletedSuccessfully) SendCompleted();
        else if (running.Exception is { } failures) Fail(route, failures, logger);
        else SendError("The call was cancelled.");
    }

    void Fail(string route, AggregateException failures, ILogger logger)
    {
        var told = failures.InnerExceptions.OfType<ClientException>().Select(failure => failure.Message).ToList();
        var reference = told.Count == 0 ? $"Error {Guid.NewGuid():N}." : null;
        if (told.Count < failures.InnerExceptions.Count)
            logger.Log(LogLevel.Error, "rpc.server",
                $"{reference} An error occured while executing procedure '{route}'.".TrimStart(), failures);
        SendError(reference is null ? string.Join('|', told) : $"An exception occurred on the remote peer. {reference}");
    }

    // The end of an ordered call is ordered too, or it could overtake the last of several values.
    void Reply(string route, PacketPriority priority, Action<Stream> writer)
    {
        if (!cancellationToken.IsCancellationRequested)
            peer.Send(route, writer, priority, ordered ? PacketReliability.RELIABLE_ORDERED : PacketReliability.RELIABLE);
    }
}
