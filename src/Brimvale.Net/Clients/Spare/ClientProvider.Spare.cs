namespace Veltrane;

public static partial class ClientProvider
{
    public static Task<Scene?> GetPublicScene<T>(string? sceneId, T data) => Client.Scenes.GetPublicScene(sceneId, data);
    public static Task<Scene?> GetPrivateScene(string? token) => Client.Scenes.GetPrivateScene(token);

    public static Task<Scene> ConnectToPublicScene(string sceneId, Action<Scene>? sceneInitializer = null) =>
        Client.Scenes.ConnectToPublicScene(sceneId, sceneInitializer);

    public static Scene? GetConnectedScene(string sceneId) => instance.Client?.Scenes.GetConnectedScene(sceneId);
}
