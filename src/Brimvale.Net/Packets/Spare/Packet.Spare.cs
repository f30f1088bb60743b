namespace Veltrane;

public partial class Packet<T>
{
    public TValue? GetMetadata<TValue>(string key) => (TValue?)Metadata[key];
}

public static partial class PacketExtensions
{
    public static T ToObject<T>(this Packet packet) => packet.Connection.Serializer().Deserialize<T>(packet.Stream);

    public static ISerializer Serializer(this IConnection connection) => connection.GetComponent<ISerializer>() ?? throw NoSerializer();
}
