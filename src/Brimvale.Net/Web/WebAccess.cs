using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Brimvale.Net.Web;

/// <summary>
/// The client's HTTP. Whatever leaves this machine goes over TLS. An address such as <c>https://FINGERPRINT@host/</c> trusts the
/// certificate with that fingerprint and no other.
/// </summary>
public sealed class WebAccess(HttpClient local, HttpClient remote)
{
    const int MaxAnswerBytes = 64 << 20;

    /// <summary>The first half of the SHA-256: short enough to pass on, and still beyond anybody's search.</summary>
    const int FingerprintBytes = 16;

    readonly ConcurrentDictionary<string, HttpClient> pinned = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<string, bool> lastFitted = new(StringComparer.OrdinalIgnoreCase);

    public static WebAccess Shared { get; } = new(
        Over(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false }),
        Over(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(2) }));

    public async Task<string> GetText(string url)
    {
        var address = new Uri(url);
        return await For(address).GetStringAsync(address).ConfigureAwait(false);
    }

    /// <exception cref="InvalidOperationException">The address is on another machine and not https.</exception>
    public HttpClient For(Uri address)
    {
        if (!IsSafe(address))
            throw new InvalidOperationException($"{address} is refused: a server on another machine must be reached over https.");
        return address.UserInfo is [_, ..] fingerprint ? pinned.GetOrAdd(fingerprint, Trusting) : address.IsLoopback ? local : remote;
    }

    public static bool IsSafe(Uri address) =>
        address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address is { IsLoopback: true, UserInfo: "" });

    /// <summary>Somebody answered at that address last time, but with another certificate than it names.</summary>
    public bool MetStranger(Uri address) => !lastFitted.GetValueOrDefault(address.UserInfo, true);

    public static string FingerprintOf(X509Certificate certificate) =>
        Convert.ToHexStringLower(certificate.GetCertHash(HashAlgorithmName.SHA256), 0, FingerprintBytes);

    // No proxy, for these are servers next door; no redirection, which would lead past the fingerprint.
    HttpClient Trusting(string fingerprint) => Over(new SocketsHttpHandler
    {
        UseProxy = false,
        AllowAutoRedirect = false,
        SslOptions =
        {
            RemoteCertificateValidationCallback = (_, shown, _, _) => lastFitted[fingerprint] =
                shown is not null && FingerprintOf(shown).Equals(fingerprint, StringComparison.OrdinalIgnoreCase),
        },
    });

    static HttpClient Over(HttpMessageHandler handler) => new(handler) { MaxResponseContentBufferSize = MaxAnswerBytes };
}
