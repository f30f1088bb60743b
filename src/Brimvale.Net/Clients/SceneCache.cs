using System.Collections.Concurrent;
using Veltrane.Plugins.Authentication;

namespace Veltrane;

/// <summary>
/// A client's scenes by id. One that was left or lost is fetched anew when it is next needed, since its token is used up.
/// </summary>
public sealed class SceneCache(Client client)
{
    readonly ConcurrentDictionary<string, Scene> _scenes = new(concurrencyLevel: 1, capacity: 3);
    readonly Dictionary<string, Task<Scene>> connecting = [];

    /// <summary>Connects the scene first if that is needed.</summary>
    public async Task<T> GetService<T>(string sceneId) where T : class =>
        (await GetAndConnectScene(sceneId).ConfigureAwait(false)).DependencyResolver.Resolve<T>();

    /// <summary>Callers that ask at the same time share one connection to the scene.</summary>
    public Task<Scene> GetAndConnectScene(string sceneId)
    {
        lock (connecting)
        {
            if (connecting.TryGetValue(sceneId, out var running) && !running.IsCompleted) return running;
            if (Usable(sceneId) is { Connected: true } scene) return Task.FromResult(scene);
            return connecting[sceneId] = client.DependencyResolver.Resolve<AuthenticationService>().ConnectToPrivateScene(sceneId);
        }
    }

    /// <param name="sceneInitializer">The place to declare routes; not called for a scene that is connected already.</param>
    public async Task<Scene> ConnectToPublicScene(string sceneId, Action<Scene>? sceneInitializer = null)
    {
        var scene = await GetPublicScene(sceneId, "").ConfigureAwait(false)
            ?? throw new InvalidOperationException("Couldn't find public scene");
        if (!scene.Connected) await Connect(scene, sceneInitializer).ConfigureAwait(false);
        return scene;
    }

    /// <returns>The scene, not connected if it is new; null after a failure, which is logged.</returns>
    public async Task<Scene?> GetPublicScene<T>(string? sceneId, T data)
    {
        if (!string.IsNullOrEmpty(sceneId))
            return Usable(sceneId) ?? await Fetch(() => client.GetPublicScene(sceneId, data)).ConfigureAwait(false);
        GameLog.Write(LogLevel.Warn, "SceneID can't be empty, cannot connect to remote scene");
        return null;
    }

    /// <returns>The scene, not connected; null after a failure, which is logged.</returns>
    public async Task<Scene?> GetPrivateScene(string? token)
    {
        if (!string.IsNullOrEmpty(token)) return await Fetch(() => client.GetScene(token)).ConfigureAwait(false);
        GameLog.Write(LogLevel.Warn, "token can't be empty, cannot connect to remote scene");
        return null;
    }

    /// <summary>The scene last fetched under this id, whatever its state.</summary>
    public Scene? GetConnectedScene(string sceneId) => _scenes.GetValueOrDefault(sceneId);

    public void DisconnectScene(string sceneId)
    {
        lock (connecting) connecting.Remove(sceneId);
        if (_scenes.TryRemove(sceneId, out var scene)) _ = scene.Disconnect();
    }

    internal async Task Connect(Scene scene, Action<Scene>? sceneInitializer)
    {
        try
        {
            sceneInitializer?.Invoke(scene);
            await scene.Connect().ConfigureAwait(false);
            // The server keeps only the newest of two visits to one scene.
            _scenes[scene.Id] = scene;
        }
        catch
        {
            _scenes.TryRemove(KeyValuePair.Create(scene.Id, scene));
            throw;
        }
    }

    Scene? Usable(string sceneId) => GetConnectedScene(sceneId) is { } scene && IsUsable(scene) ? scene : null;

    static bool IsUsable(Scene scene) => scene.EndReason is null && scene.HostConnection.State != ConnectionState.Disconnected;

    async Task<Scene?> Fetch(Func<Task<Scene>> request)
    {
        try
        {
            var scene = await request().ConfigureAwait(false);
            GameLog.Write(LogLevel.Info, "Retreived remote scene");
            _scenes.AddOrUpdate(scene.Id, scene, (_, known) => IsUsable(known) ? known : scene);
            return scene;
        }
        catch (Exception failure)
        {
            // Whoever asked gets a null, and tells the player why; the rest is for those who want the whole log.
            if (!client.IsDisposed) GameLog.Write(LogLevel.Info, $"{failure}");
            return null;
        }
    }
}
