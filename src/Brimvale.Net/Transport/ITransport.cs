using Brimvale.Net.Peers;

namespace Veltrane;

public enum AddressType
{
    NotYetDefined,
    Ipv4,
    Ipv6,
    Undefined,
}

public interface ITransport
{
    /// <summary>The key of this transport's address among a token's endpoints.</summary>
    string Name { get; }

    bool IsRunning { get; }

    /// <summary>The number that the server gave this client; null until it has arrived.</summary>
    long? Id { get; }

    Action<Packet>? PacketReceived { get; set; }
    Action<IConnection>? ConnectionOpened { get; set; }
    Action<IConnection>? ConnectionClosed { get; set; }

    /// <summary>Runs until the token is cancelled or it is started again.</summary>
    Task Start(string type, IConnectionManager handler, ushort? port, ushort maxConnections, AddressType addressType,
        CancellationToken token);

    /// <param name="endpoint">Host and port, joined by a colon.</param>
    /// <param name="pass">From the token that names the endpoint.</param>
    Task<IConnection> Connect(string endpoint, LinkPass pass);
}
