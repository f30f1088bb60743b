using Veltrane.Dto;

namespace Veltrane;

public sealed partial class Client
{
    // One look-up at a time: the first opens the connection and settles its serializer.
    readonly SemaphoreSlim lookingUp = new(1);

    public async Task<Scene> GetPublicScene<T>(string sceneId, T userData)
    {
        var api = DependencyResolver.Resolve<ApiClient>();
        var endpoint = await api.GetSceneEndpoint(_config.Account, _config.Application, sceneId, userData).ConfigureAwait(false);
        return await GetScene(sceneId, endpoint).ConfigureAwait(false);
    }

    public Task<Scene> GetScene(string token)
    {
        var endpoint = DependencyResolver.Resolve<ITokenHandler>().DecodeToken(token);
        // Here, because the connection over which it came may be lost by now.
        RequireOwn(endpoint);
        return GetScene(endpoint.TokenData.SceneId ?? throw new InvalidDataException("The token names no scene."), endpoint);
    }

    /// <summary>The scene as the server describes it, with its services but not yet connected.</summary>
    public async Task<Scene> GetScene(string sceneId, SceneEndpoint endpoint)
    {
        await lookingUp.WaitAsync(lifetime.Token).ConfigureAwait(false);
        try
        {
            var connection = await ConnectionFor(sceneId, endpoint).ConfigureAwait(false);
            var request = new SceneInfosRequestDto { Metadata = connection.Metadata, Token = endpoint.Token };
            var infos = await SendSystemRequest<SceneInfosRequestDto, SceneInfosDto>(
                connection, SystemRequestIDTypes.ID_GET_SCENE_INFOS, request)
                .ConfigureAwait(false) ?? throw new InvalidDataException($"The server did not describe the scene {sceneId}.");
            if (connection.GetComponent<ISerializer>() is null) SelectSerializer(connection, infos.SelectedSerializer);
            await UpdateServerMetadata(connection).ConfigureAwait(false);

            var scene = new Scene(connection, this, sceneId, endpoint.Token, infos, _pluginCtx, DependencyResolver);
            _pluginCtx.SceneDependencyRegistration?.Invoke(scene, scene.DependencyResolver);
            _pluginCtx.SceneCreated?.Invoke(scene);
            return scene;
        }
        finally
        {
            lookingUp.Release();
        }
    }

    internal async Task ConnectToScene(Scene scene, string token, IEnumerable<Route> localRoutes)
    {
        var request = new ConnectToSceneMsg
        {
            Token = token,
            Routes = [.. localRoutes.Select(route => new RouteDto { Handle = route.Handle, Metadata = route.Metadata, Name = route.Name })],
            ConnectionMetadata = scene.HostConnection.Metadata,
        };
        ConnectionResult? result;
        try
        {
            result = await SendSystemRequest<ConnectToSceneMsg, ConnectionResult>(scene.HostConnection,
                SystemRequestIDTypes.ID_CONNECT_TO_SCENE, request)
                .ConfigureAwait(false) ?? throw new InvalidDataException("The server's answer was empty.");
        }
        catch (Exception failure)
        {
            Logger.Log(LogLevel.Error, scene.Id, $"Failed to connect to scene '{scene.Id}' : {failure.Message}");
            throw;
        }
        Logger.Log(LogLevel.Trace, scene.Id, $"Received connection result. Scene handle: {result.SceneHandle}");
        lock (connectionChange)
        {
            if (_serverConnection != scene.HostConnection) throw new DisconnectedException("it closed while the scene was being joined");
            scene.CompleteConnectionInitialization(result);
            everConnected.Add(scene);
            sceneDispatcher.AddScene(scene, GameLog.Write);
        }
        _pluginCtx.SceneConnected?.Invoke(scene);
    }

    internal async Task Disconnect(Scene scene, byte sceneHandle)
    {
        await SendSystemRequest<byte, Empty>(scene.HostConnection, SystemRequestIDTypes.ID_DISCONNECT_FROM_SCENE, sceneHandle)
            .ConfigureAwait(false);
        lock (connectionChange)
        {
            if (scene.EndReason is not null) return;
            everConnected.Remove(scene);
            scene.EndReason = Scene.LeftReason;
            sceneDispatcher.RemoveScene(sceneHandle);
        }
        scene.AnnounceEnd();
    }

    static void Lose(Scene scene, string reason)
    {
        try
        {
            scene.AnnounceEnd();
        }
        finally
        {
            scene.SetConnectionState(ConnectionState.Disconnected, reason);
        }
    }

    void SelectSerializer(IConnection connection, string? name)
    {
        if (name is null)
        {
            Logger.Error("No serializer selected");
            throw new InvalidOperationException("No serializer selected.");
        }
        connection.RegisterComponent(_config.Serializer(name));
        connection.Metadata["serializer"] = name;
        Logger.Info("Serializer selected: {0}", name);
    }
}
