namespace Veltrane;

public interface IClientPlugin
{
    void Build(PluginBuildContext ctx);
}

/// <summary>The hooks that plug-ins add to while a client is built, in the order in which they are raised.</summary>
public sealed class PluginBuildContext
{
    public Action<Client>? ClientCreated { get; set; }
    public Action<Scene, VeltraneResolver>? SceneDependencyRegistration { get; set; }
    public Action<Scene>? SceneCreated { get; set; }
    public Action<Scene, Route>? RouteCreated { get; set; }
    public Action<Scene>? SceneConnected { get; set; }
    public Action<Packet>? PacketReceived { get; set; }

    /// <summary>The scene was left, or its connection is gone.</summary>
    public Action<Scene>? SceneDisconnected { get; set; }

    public Action<Client>? ClientDestroyed { get; set; }
}

/// <summary>Gives a service to every scene that announces <paramref name="key"/>.</summary>
public class ServicePlugin<TService>(string key, Func<Scene, TService> create) : IClientPlugin where TService : class
{
    public virtual void Build(PluginBuildContext ctx) => ctx.SceneCreated += scene =>
    {
        if (!string.IsNullOrEmpty(scene.GetHostMetadata(key))) scene.DependencyResolver.RegisterComponent(create(scene));
    };
}
