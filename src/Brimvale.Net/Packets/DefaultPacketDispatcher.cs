using Brimvale.Net.Tasks;

namespace Veltrane;

public interface IPacketDispatcher
{
    void AddProcessor(IPacketProcessor processor);
    void DispatchPacket(Packet packet);

    /// <summary>Runs the action once every packet that has arrived so far is handled.</summary>
    void AfterPackets(Action action);
}

public interface IPacketProcessor
{
    void RegisterProcessor(PacketProcessorConfig config);
}

/// <summary>A dispatcher's tables. A handler answers whether it consumed the packet.</summary>
public sealed class PacketProcessorConfig
{
    internal Dictionary<byte, Func<Packet, bool>> Handlers { get; } = [];
    internal List<Func<byte, Packet, bool>> CatchAll { get; } = [];

    public void AddProcessor(byte msgId, Func<Packet, bool> handler)
    {
        if (!Handlers.TryAdd(msgId, handler)) throw new ArgumentException($"An handler is already registered for id {msgId}");
    }

    public void AddCatchAllProcessor(Func<byte, Packet, bool> handler) => CatchAll.Add(handler);
}

/// <summary>
/// Hands each packet to the processor of its first byte: in arrival order, off the transport's thread. Handlers must not block.
/// </summary>
/// <param name="isPrompt">On the transport's thread after all: the cheapest way for thousands of clients whose handlers do little.</param>
public sealed class DefaultPacketDispatcher(Action<Exception> reportFailure, bool isPrompt = false) : IPacketDispatcher
{
    const int MaxIdBytes = 40;

    readonly PacketProcessorConfig tables = new();
    readonly SerialQueue queue = new(reportFailure, isPrompt);

    public void AddProcessor(IPacketProcessor processor) => processor.RegisterProcessor(tables);

    public void DispatchPacket(Packet packet) => AfterPackets(() => Dispatch(packet));

    public void AfterPackets(Action action) => queue.Add(() =>
    {
        action();
        return Task.CompletedTask;
    });

    void Dispatch(Packet packet)
    {
        var id = packet.Stream.ReadUInt8();
        for (var read = 1; tables.Handlers.TryGetValue(id, out var handler); read++)
        {
            if (handler(packet)) return;
            if (read == MaxIdBytes) break;
            id = packet.Stream.ReadUInt8();
        }
        foreach (var handler in tables.CatchAll)
            if (handler(id, packet)) return;

        throw new NotSupportedException(
            $"Couldn't process message. msgId: {id}, content: {Convert.ToBase64String([id, .. packet.Stream.ReadToEnd()])}");
    }
}
