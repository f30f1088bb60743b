namespace Veltrane;

/// <summary>Keeps the client in one of the server's scenes for as long as this component lives.</summary>
public sealed class RemoteScene : Component
{
    public string SceneId = "";
    public bool ConnectOnLoad = true, DisconnectOnUnLoad = true;

    public bool Connected { get; private set; }
    public Scene? Scene { get; private set; }

    internal List<RemoteLogicBase> LocalLogics { get; } = [];

    public void ConnectPrivateScene(string token) => _ = ConnectPrivateSceneTask(token);

    /// <returns>Null if the scene could not be had or joined.</returns>
    public Task<Scene?> ConnectPrivateSceneTask(string token) => Join(ClientProvider.GetPrivateScene(token));

    public void Disconnect()
    {
        if (Scene is { Connected: true }) ClientProvider.DisconnectScene(SceneId);
        Connected = false;
    }

    protected override void OnStart()
    {
        if (ConnectOnLoad) _ = Join(ClientProvider.GetPublicScene(SceneId, ""));
    }

    protected override void OnDestroy()
    {
        if (DisconnectOnUnLoad) Disconnect();
    }

    protected override void OnQuit()
    {
        Disconnect();
        ClientProvider.CloseClient();
    }

    async Task<Scene?> Join(Task<Scene?> lookUp)
    {
        if (await lookUp is not { } scene) return null;
        Scene = scene;
        SceneId = scene.Id;
        LocalLogics.ForEach(logic => logic.Init(scene));
        await scene.Connect().ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (!scene.Connected)
        {
            EngineLog.Warning($"failed to connect to scene: {SceneId}");
            return null;
        }
        EngineLog.Info($"connected to scene: {SceneId}");
        Connected = true;
        LocalLogics.ForEach(logic => logic.OnConnected());
        return scene;
    }
}

/// <summary>Behaviour that talks to the scene of a <see cref="Veltrane.RemoteScene"/>.</summary>
public abstract class RemoteLogicBase : Component
{
    public RemoteScene? RemoteScene;

    public long Clock =>
        (RemoteScene?.Scene ?? throw new InvalidOperationException("Missing scene.")).DependencyResolver.Resolve<IClock>().Clock;

    /// <summary>The place to declare routes.</summary>
    public abstract void Init(Scene scene);

    public abstract void OnConnected();

    protected override void OnCreate()
    {
        if (RemoteScene.Exists()) RemoteScene.LocalLogics.Add(this);
        else EngineLog.Warning("Remote has not been set on a remoteLogic !");
    }
}
