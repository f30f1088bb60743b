namespace Veltrane;

/// <summary>A named way into a scene. On the wire it is its handle, which the receiving end chooses.</summary>
public sealed class Route(Scene scene, string name, ushort handle, Dictionary<string, string>? metadata)
{
    public Scene Scene => scene;
    public string Name => name;
    public ushort Handle { get; set; } = handle;
    public Dictionary<string, string> Metadata { get; } = metadata ?? [];
    public Action<Packet>? Handlers { get; set; }
}

public sealed record ConnectionStateCtx(ConnectionState State, string Reason = "");
