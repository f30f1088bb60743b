namespace Veltrane;

public sealed partial class Scene : IScene
{
    /// <summary>The routes on which this client receives.</summary>
    public IEnumerable<Route> LocalRoutes => localRoutes.Values;

    public IEnumerable<IScenePeer> RemotePeers => [Host];

    public bool IsHost => false;
}

public interface IScene
{
    string Id { get; }
    bool IsHost { get; }
}
