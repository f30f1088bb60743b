namespace Veltrane;

public sealed partial class ScenePeer
{
    public Task Disconnect() => scene.Disconnect();
}
