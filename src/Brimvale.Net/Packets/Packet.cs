namespace Veltrane;

/// <summary>One received message. Each stage reads its header and leaves <see cref="Stream"/> just behind it.</summary>
public partial class Packet<T>(T source, Stream stream, Dictionary<string, object?>? metadata = null)
{
    public T Connection => source;
    public Stream Stream => stream;

    /// <summary>What the stages found out: "request", "scene", "routeId".</summary>
    public Dictionary<string, object?> Metadata { get; } = metadata ?? [];
}

public sealed class Packet(IConnection source, Stream stream) : Packet<IConnection>(source, stream);

/// <summary>Payloads are read and written with the serializer that the server chose for the connection.</summary>
public static partial class PacketExtensions
{
    public static ISerializer Serializer(this IScenePeer peer) => peer.GetComponent<ISerializer>() ?? throw NoSerializer();
    public static ISerializer Serializer(this Packet<IScenePeer> packet) => packet.Connection.Serializer();

    public static T ReadObject<T>(this Packet<IScenePeer> packet) => packet.Serializer().Deserialize<T>(packet.Stream);

    static InvalidOperationException NoSerializer() => new("No serializer selected.");
}
