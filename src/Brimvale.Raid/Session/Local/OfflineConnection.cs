namespace BV.Gameplay;

/// <summary>A gameplay channel over a link of local play. Records travel as their JSON text.</summary>
public abstract class OfflineConnection : AbstractGameplayChannel
{
    /// <summary>null: not connected yet.</summary>
    public LocalLink? Link { get; set; }

    public override string uniqueID => $"{Link?.Id}";

    public override string GetChannelInfos() => $"{{IP: {Link?.Address} Connection ID: {Link?.Id}}}";
    public override void SendMessage(MyMsgType msgType, GPMessageBase message) => Link?.Send(msgType, message.Serialize());
    public override void Close() => Link?.Close();
}

/// <summary>The server's way to one client.</summary>
public sealed class OfflineClientConnection : OfflineConnection;

/// <summary>The client's way to the server.</summary>
public sealed class OfflineServerConnection : OfflineConnection;
