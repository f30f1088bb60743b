namespace Veltrane;

/// <summary>Lays calls and replies over the routes of every scene. The messages are the same in both directions.</summary>
public sealed class RpcClientPlugin : IClientPlugin
{
    /// <summary>
    /// The metadata key that marks a route as a procedure; its value is <see cref="Version"/>. A call is its id, then the arguments.
    /// </summary>
    public const string PluginName = "veltrane.plugins.rpc";

    public const string Version = "1.1.0";

    /// <summary>Call id, value.</summary>
    public const string NextRouteName = "veltrane.rpc.next";

    /// <summary>Call id, text.</summary>
    public const string ErrorRouteName = "veltrane.rpc.error";

    /// <summary>1 if a value was sent, and only then the call id.</summary>
    public const string CompletedRouteName = "veltrane.rpc.completed";

    /// <summary>Call id.</summary>
    public const string CancellationRouteName = "veltrane.rpc.cancel";

    public void Build(PluginBuildContext ctx)
    {
        ctx.SceneDependencyRegistration += (scene, resolver) =>
            resolver.RegisterComponent(new RpcService(scene, resolver.Resolve<ClientConfiguration>().CallTimeout));
        ctx.SceneCreated += scene =>
        {
            var service = scene.DependencyResolver.Resolve<RpcService>();
            scene.AddRoute(NextRouteName, service.Next);
            scene.AddRoute(CancellationRouteName, service.Cancel);
            scene.AddRoute(ErrorRouteName, service.Error);
            scene.AddRoute(CompletedRouteName, service.Complete);
        };
        ctx.SceneDisconnected += scene => scene.DependencyResolver.Resolve<RpcService>().Disconnected();
    }

    internal static Dictionary<string, string> ProcedureMetadata() => new() { [PluginName] = Version };
}

static class ErrorTexts
{
    /// <summary>Null when the text is missing or garbled: the request must fail all the same.</summary>
    public static string? ReadErrorText(this ISerializer serializer, Stream stream)
    {
        try
        {
            return serializer.Deserialize<string>(stream) is { Length: > 0 } text ? text : null;
        }
        catch (RecordFormatException)
        {
            return null;
        }
    }
}
