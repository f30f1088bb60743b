/*
 * Holds the two records of a login: the parameters that say how to authenticate, and the result
 * with its user or error text. Layout lists the fields of each by reference.
 */
namespace Veltrane.Plugins.Authentication;

public sealed class AuthParameters : IRecord<AuthParameters>
{
    /// <summary>The kind of authentication, which gives the parameters their meaning.</summary>
    public string? Type;
    /// <summary>
    /// Starts empty, not null, so entries can be added at once.
    /// </summary>
    public Dictionary<string, string> Parameters = [];

    public static RecordLayout<AuthParameters> Layout => new() { r => ref r.Type, r => ref r.Parameters };
}

public sealed class LoginResult : IRecord<LoginResult>
{
    public string? ErrorMsg;
    public bool Success;
    public string? UserId;
    public string? UserName;

    public static RecordLayout<LoginResult> Layout => new()
    {
        r => ref r.ErrorMsg,
        r => ref r.Success,
        r => ref r.UserId,
        r => ref r.UserName,
    };
}
