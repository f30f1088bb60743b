using System.Collections.Concurrent;
using Brimvale.Net.Peers;

namespace Veltrane;

/// <summary>Writes frames onto a link. Client and server use the same.</summary>
public sealed partial class RakNetConnection(IPeerLink link, long id) : IConnection
{
    readonly ConcurrentDictionary<Type, object> components = new(concurrencyLevel: 1, capacity: 1);

    public long Id => id;
    public string IpAddress => link.Remote.Address.ToString();
    public DateTime ConnectionDate { get; } = DateTime.UtcNow;
    public Dictionary<string, string> Metadata { get; } = [];
    public string? Account { get; private set; }
    public string? Application { get; private set; }
    public ConnectionState State => link.IsOpen ? ConnectionState.Connected : ConnectionState.Disconnected;
    public Action<string>? ConnectionClosed { get; set; }
    public int Ping => link.Ping;
    public bool ResendsEagerly { get => link.ResendsEagerly; set => link.ResendsEagerly = value; }

    public void RegisterComponent<T>(T component) where T : class
    {
        if (!components.TryAdd(typeof(T), component)) throw new ArgumentException($"The connection already has a {typeof(T).Name}.");
    }

    public T? GetComponent<T>() where T : class => components.TryGetValue(typeof(T), out var component) ? (T)component : null;

    public void Close() => link.Close();

    public void SendSystem(byte msgId, Action<Stream> writer, PacketPriority priority = PacketPriority.MEDIUM_PRIORITY) =>
        Send([msgId], writer, priority, PacketReliability.RELIABLE_ORDERED);

    public void SendToScene(
        byte sceneHandle, ushort route, Action<Stream> writer, PacketPriority priority, PacketReliability reliability) =>
        Send([sceneHandle, (byte)route, (byte)(route >> 8)], writer, priority, reliability);

    public void SetApplication(string account, string application)
    {
        if (string.IsNullOrEmpty(Account))
        {
            Account = account;
            Application = application;
        }
    }

    public RakNetConnectionStatistics GetConnectionStatistics() => new(link.LossRate, link.Backlog, link.Ping);

    public override bool Equals(object? obj) => obj is IConnection other && other.Id == Id;
    public override int GetHashCode() => Id.GetHashCode();

    void Send(ReadOnlySpan<byte> header, Action<Stream> writer, PacketPriority priority, PacketReliability reliability)
    {
        ArgumentNullException.ThrowIfNull(writer);
        using var frame = new BSStream();
        frame.Write(header);
        writer(frame);
        if (!link.Send(frame.Written, reliability, priority)) throw new InvalidOperationException("Failed to send message.");
    }
}
