using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Brimvale.Net.Peers;

namespace Brimvale.Net.Hosting;

/// <summary>
/// Signs tokens and judges them. A token leads to the process that made it and lives for a minute,
/// so the key is made at each start and is stored nowhere.
/// </summary>
sealed class TokenSigner(ISerializer serializer, TimeProvider time) : IPassOffice
{
    const int MaxTokenLength = 2048;
    const int NonceBytes = 16;
    const long NoConnection = 0;

    static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(1);

    readonly byte[] key = RandomNumberGenerator.GetBytes(HMACSHA256.HashSizeInBytes);
    readonly ConcurrentDictionary<string, (long Connection, DateTime Until)> claims = new();

    /// <summary>Or whoever set a clock back would make old tokens valid again, whose use is forgotten.</summary>
    readonly SteadyClock clock = new(time);

    DateTime Now => clock.GetUtcNow().UtcDateTime;

    public string Sign(ConnectionData data)
    {
        data.Issued = Now;
        data.Expiration = data.Issued + Lifetime;
        data.UserData = RandomNumberGenerator.GetBytes(NonceBytes);
        var body = Convert.ToBase64String(serializer.Serialize(data));
        return $"{body}-{SignatureOf(body)}";
    }

    /// <returns>Null unless the token is ours, unchanged and not expired.</returns>
    public ConnectionData? Read(string? token)
    {
        if (token is not { Length: <= MaxTokenLength } || token.Split('-') is not [var body, var signature]) return null;
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(SignatureOf(body))))
            return null;
        var data = new TokenHandler(serializer).DecodeToken(token).TokenData;
        return IsFresh(data) ? data : null;
    }

    /// <summary>A token belongs to the first connection that enters with it.</summary>
    public bool TryClaim(string token, long connection) =>
        claims.GetOrAdd(token[(token.IndexOf('-') + 1)..], (connection, Now + Lifetime)).Connection == connection;

    // A name that we never signed has a secret too, but nobody knows it. Nothing of the name is read before that secret is shown.
    byte[] IPassOffice.SecretOf(ReadOnlySpan<byte> name) => Encoding.UTF8.GetBytes(SignatureOf(Convert.ToBase64String(name)));

    bool IPassOffice.IsValid(byte[] name) => IsFresh(serializer.Deserialize<ConnectionData>(name));

    bool IPassOffice.TryUse(byte[] secret) =>
        claims.TryAdd($"link {Encoding.UTF8.GetString(secret)}", (NoConnection, Now + Lifetime));

    public void ForgetExpired()
    {
        var now = Now;
        foreach (var claim in claims)
            if (claim.Value.Until < now) claims.TryRemove(claim);
    }

    bool IsFresh(ConnectionData data) => Now < data.Expiration;

    string SignatureOf(string body) => Convert.ToHexString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(body)));
}
