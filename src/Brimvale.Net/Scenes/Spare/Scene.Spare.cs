namespace Veltrane;

public sealed partial class Scene
{
    /// <summary>The routes on which this client receives.</summary>
    public IEnumerable<Route> LocalRoutes => localRoutes.Values;

    public IEnumerable<IScenePeer> RemotePeers => [Host];
}
