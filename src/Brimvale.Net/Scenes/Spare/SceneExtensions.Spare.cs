namespace Veltrane;

public static partial class SceneExtensions
{
    extension(Scene scene)
    {
        public IDisposable RegisterRoute<T>(string route, Action<T> handler) => scene.AddRoute(route, handler);
    }
}
