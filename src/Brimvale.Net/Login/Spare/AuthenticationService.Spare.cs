namespace Veltrane.Plugins.Authentication;

public sealed partial class AuthenticationService
{
    /// <summary>No server passes a request on to another player's game.</summary>
    public static Task<T> SendRequestToUser<T>(
        string userId, string operation, CancellationToken cancellationToken, params object?[] args) =>
        throw new NotImplementedException($"{operation} cannot reach {userId}.");
}
