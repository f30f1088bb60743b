namespace Veltrane;

/// <summary>The other end, as one scene sees it.</summary>
public interface IScenePeer
{
    long Id { get; }
    void Send(string route, Action<Stream> writer, PacketPriority priority, PacketReliability reliability);
    T? GetComponent<T>() where T : class;
}

public sealed partial class ScenePeer(Scene scene) : IScenePeer
{
    public long Id => scene.HostConnection.Id;

    public void Send(string route, Action<Stream> writer, PacketPriority priority, PacketReliability reliability)
    {
        var remote = scene.FindRemoteRoute(route) ?? throw new ArgumentException($"The route '{route}' is not declared on the server.");
        scene.HostConnection.SendToScene(scene.Handle, remote.Handle, writer, priority, reliability);
    }

    public T? GetComponent<T>() where T : class => scene.HostConnection.GetComponent<T>();
}
