namespace Veltrane;

/// <summary>What a connection token says. Clients only read it; the server's table must be <see cref="CodecTable.WritingDates"/>.</summary>
public sealed class ConnectionData : IRecord<ConnectionData>
{
    public string? AccountId;
    public string? Application;
    public string? ContentType;
    /// <summary>The fingerprint of the server's certificate, as in the address that players enter. Null: it has none of its own.</summary>
    public string? DeploymentId;
    /// <summary>The server's address by the name of the transport.</summary>
    public Dictionary<string, string>? Endpoints;
    public DateTime Expiration;
    public DateTime Issued;
    public string? Routing;
    public string? SceneId;
    public byte[]? UserData;
    /// <summary>The clock is synchronised only when this is above 0.</summary>
    public int Version;

    public static RecordLayout<ConnectionData> Layout => new()
    {
        r => ref r.AccountId,
        r => ref r.Application,
        r => ref r.ContentType,
        r => ref r.DeploymentId,
        r => ref r.Endpoints,
        r => ref r.Expiration,
        r => ref r.Issued,
        r => ref r.Routing,
        r => ref r.SceneId,
        r => ref r.UserData,
        r => ref r.Version,
    };
}
