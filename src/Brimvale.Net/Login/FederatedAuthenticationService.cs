/*
 * Turns each operation on a player's links into one call on the scene: a constant names the route,
 * With adds the arguments in turn, and Answer gives the task for the typed reply. The plugin hands
 * its base a name and a factory that builds the service around a scene, and that scene is all the
 * service holds.
 */
namespace Veltrane.Plugins.Authentication;

public sealed class FederatedAuthenticationPlugin()
    : ServicePlugin<FederatedAuthenticationService>("veltrane.federatedauthentication", scene => new(scene));

/// <summary>The links between a player and outside providers of identity, on a server that keeps such links.</summary>
public sealed class FederatedAuthenticationService(Scene scene)
{
    public const string GET_FEDERATED_ID = "federatedauthentication.getfederatedid";
    public const string GET_ALL_ACTIVE_LINKS = "federatedauthentication.getallactivelinks";
    public const string ADD_LINK = "federatedauthentication.addauthentication";
    public const string REMOVE_LINK = "federatedauthentication.removeauthentication";
    public const string RETRIEVE_ACCOUNT = "federatedauthentication.retrieveaccount";

    /// <summary>
    /// A null claim path is still passed to With, not left out.
    /// </summary>
    public Task<FederatedAuthOperation?> GetFederatedId(string? claimPath) =>
        scene.Call(GET_FEDERATED_ID).With(claimPath).Answer<FederatedAuthOperation?>();

    public Task<List<string>?> GetAllActiveLinks() => scene.Call(GET_ALL_ACTIVE_LINKS).Answer<List<string>?>();

    public Task<FederatedAuthOperation?> AddLink(AuthParameters authParameters) =>
        scene.Call(ADD_LINK).With(authParameters).Answer<FederatedAuthOperation?>();

    public Task<FederatedAuthOperation?> RemoveLink(AuthParameters authParameters) =>
        scene.Call(REMOVE_LINK).With(authParameters).Answer<FederatedAuthOperation?>();

    /// <summary>
    /// The login parameters go in before the claim path; swapping the two With calls would change
    /// the order of the arguments.
    /// </summary>
    public Task<FederatedAuthOperation?> RetrieveAccount(AuthParameters authParameters, string? claimPath) =>
        scene.Call(RETRIEVE_ACCOUNT).With(authParameters).With(claimPath).Answer<FederatedAuthOperation?>();
}
