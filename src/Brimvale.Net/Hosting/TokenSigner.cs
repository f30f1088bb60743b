using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Brimvale.Net.Hosting;

/// <summary>
/// Signs tokens and judges them. A token leads to the process that made it and lives for a minute,
/// so the key is made at each start and is stored nowhere.
/// </summary>
sealed class TokenSigner(ISerializer serializer, TimeProvider clock)
{
    const int MaxTokenLength = 2048;
    const int NonceBytes = 16;

    static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(1);

    readonly byte[] key = RandomNumberGenerator.GetBytes(HMACSHA256.HashSizeInBytes);
    readonly ConcurrentDictionary<string, (long Connection, DateTimeOffset Until)> claims = new();

    public string Sign(ConnectionData data)
    {
        data.Issued = clock.GetUtcNow().UtcDateTime;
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
        return clock.GetUtcNow().UtcDateTime < data.Expiration ? data : null;
    }

    /// <summary>A token belongs to the first connection that enters with it.</summary>
    public bool TryClaim(string token, long connection) =>
        claims.GetOrAdd(token[(token.IndexOf('-') + 1)..], (connection, clock.GetUtcNow() + Lifetime)).Connection == connection;

    public void ForgetExpired()
    {
        var now = clock.GetUtcNow();
        foreach (var claim in claims)
            if (claim.Value.Until < now) claims.TryRemove(claim);
    }

    string SignatureOf(string body) => Convert.ToHexString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(body)));
}
