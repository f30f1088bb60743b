/*
 * Gives each client that is created its own AuthenticationService, and defines the states which
 * that service reports.
 */
namespace Veltrane.Plugins.Authentication;

public sealed class AuthenticationPlugin : IClientPlugin
{
    public void Build(PluginBuildContext ctx) =>
        ctx.ClientCreated += client => client.DependencyResolver.RegisterComponent(new AuthenticationService(client));
}

public enum GameConnectionState
{
    /// <summary>
    /// The zero value, so a service that has set no state yet counts as disconnected.
    /// </summary>
    Disconnected,
    Connecting,
    Authenticated,
    Disconnecting,
    Authenticating,
    Reconnecting,
}

public sealed class GameConnectionStateCtx(GameConnectionState state, string? reason = null)
{
    public GameConnectionState State => state;
    /// <summary>
    /// An empty reason becomes null, so listeners need only one check.
    /// </summary>
    public string? Reason { get; } = string.IsNullOrEmpty(reason) ? null : reason;
}
