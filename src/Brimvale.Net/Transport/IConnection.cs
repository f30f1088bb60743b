namespace Veltrane;

public enum ConnectionState
{
    Disconnected,
    Connecting,
    Connected,
    Disconnecting,
}

/// <summary>One end of a link that carries frames.</summary>
public interface IConnection
{
    long Id { get; }
    string IpAddress { get; }
    DateTime ConnectionDate { get; }
    Dictionary<string, string> Metadata { get; }
    string? Account { get; }
    string? Application { get; }
    ConnectionState State { get; }
    Action<string>? ConnectionClosed { get; set; }
    int Ping { get; }

    /// <summary>For the client during a raid: a lost input is repeated after 40 ms, without waiting out the round trip.</summary>
    bool ResendsEagerly { get; set; }

    void RegisterComponent<T>(T component) where T : class;
    T? GetComponent<T>() where T : class;
    void Close();
    void SendSystem(byte msgId, Action<Stream> writer, PacketPriority priority = PacketPriority.MEDIUM_PRIORITY);
    void SendToScene(byte sceneHandle, ushort route, Action<Stream> writer, PacketPriority priority, PacketReliability reliability);
    void SetApplication(string account, string application);
    RakNetConnectionStatistics GetConnectionStatistics();
}

public readonly partial record struct RakNetConnectionStatistics(float PacketLossRate, int QueuedPackets, int Ping);

public interface IConnectionManager
{
    long GenerateNewConnectionId();
    void NewConnection(IConnection connection);
    void CloseConnection(IConnection connection, string reason);

    /// <summary>Null: it is closed.</summary>
    IConnection? GetConnection(long id);
}

/// <summary>Lets a plug-in see, and replace, each connection that the transport opens.</summary>
public sealed class IConnectionHandler
{
    public Action<PeerConnectedContext>? PeerConnected { get; set; }
}

public sealed class PeerConnectedContext(IConnection connection)
{
    public IConnection Connection { get; set; } = connection;
}
