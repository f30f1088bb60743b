using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Brimvale.Net.Web;

/// <summary>
/// The client's HTTP. Whatever leaves this machine goes over TLS. An address such as <c>https://FINGERPRINT@host/</c> trusts the
/// certificate with that fingerprint and no other.
/// </summary>
public sealed class WebAccess(HttpClient local, HttpClient remote)
{
    /// <summary>Over four times the largest file of game data. What a host makes up, the game must first hold and then read.</summary>
    const int MaxAnswerBytes = 8 << 20;

    /// <summary>The first half of the SHA-256: short enough to pass on, and still beyond anybody's search.</summary>
    const int FingerprintBytes = 16;

    readonly ConcurrentDictionary<string, HttpClient> pinned = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>By fingerprint: whether whoever answered last time was the one. Null: his tokens do not say whose they are.</summary>
    readonly ConcurrentDictionary<string, bool?> lastFitted = new(StringComparer.OrdinalIgnoreCase);

    readonly ConcurrentDictionary<string, string> lastReached = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>By host: whether this machine trusted the certificate last time, of an address that names none. Null: expired.</summary>
    static readonly ConcurrentDictionary<string, bool?> LastTrusted = new(StringComparer.OrdinalIgnoreCase);

    public static WebAccess Shared { get; } = new(
        Over(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false, SslOptions = NotingTrust() }),
        Over(new SocketsHttpHandler
        {
            AllowAutoRedirect = false, PooledConnectionLifetime = TimeSpan.FromMinutes(2), SslOptions = NotingTrust(),
        }));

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

    /// <summary>
    /// Whether a server calls itself by the host that was asked. One among friends names its bare address, which must then be the one
    /// that was reached: to look the name up once more would be to ask whoever owns it.
    /// </summary>
    public bool IsHostOf(Uri asked, string named) =>
        AreSame(asked.IdnHost, named) || (asked.UserInfo is [_, ..] && lastReached.GetValueOrDefault(asked.IdnHost) == named);

    /// <summary>
    /// Whether a token is for the server whose certificate the entered address names. Its host is not enough: many homes have a machine
    /// with the same address.
    /// </summary>
    /// <param name="certificate">The fingerprint in the token.</param>
    public bool IsOfServer(Uri asked, string? certificate) => asked.UserInfo == ""
        || (lastFitted[asked.UserInfo] = certificate?.Equals(asked.UserInfo, StringComparison.OrdinalIgnoreCase)) == true;

    /// <summary>This machine has several names for itself.</summary>
    public static bool AreSame(string host, string other) =>
        host.Equals(other, StringComparison.OrdinalIgnoreCase) || (IsThisMachine(host) && IsThisMachine(other));

    /// <summary>Somebody answered at that address last time, but with another certificate than it names, or for another's server.</summary>
    public bool MetStranger(Uri address) => lastFitted.GetValueOrDefault(address.UserInfo, true) == false;

    /// <summary>The server at that address does not know its certificate: a proxy has it, or the server is of an old version.</summary>
    public bool MetNameless(Uri address) => lastFitted.GetValueOrDefault(address.UserInfo, true) is null;

    /// <summary>Somebody answered at that address last time, whom only a fingerprint in it could have made trustworthy.</summary>
    public static bool MissesFingerprint(Uri address) =>
        address.UserInfo == "" && LastTrusted.GetValueOrDefault(address.IdnHost, true) == false;

    /// <summary>The certificate there has expired, or this machine has a wrong date.</summary>
    public static bool MetExpired(Uri address) => address.UserInfo == "" && LastTrusted.GetValueOrDefault(address.IdnHost, true) is null;

    public static string FingerprintOf(X509Certificate certificate) =>
        Convert.ToHexStringLower(certificate.GetCertHash(HashAlgorithmName.SHA256), 0, FingerprintBytes);

    static SslClientAuthenticationOptions NotingTrust() => new()
    {
        RemoteCertificateValidationCallback = (connection, _, chain, errors) =>
        {
            var hasExpired = chain?.ChainStatus.Any(flaw => flaw.Status == X509ChainStatusFlags.NotTimeValid) == true;
            return (LastTrusted[((SslStream)connection).TargetHostName] = hasExpired ? null : errors == SslPolicyErrors.None) == true;
        },
    };

    // No proxy, for these are servers next door; no redirection, which would lead past the fingerprint.
    HttpClient Trusting(string fingerprint) => Over(new SocketsHttpHandler
    {
        UseProxy = false,
        AllowAutoRedirect = false,
        ConnectCallback = Reach,
        SslOptions =
        {
            RemoteCertificateValidationCallback = (_, shown, _, _) => (lastFitted[fingerprint] =
                shown is not null && FingerprintOf(shown).Equals(fingerprint, StringComparison.OrdinalIgnoreCase)) == true,
        },
    });

    async ValueTask<Stream> Reach(SocketsHttpConnectionContext context, CancellationToken token)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, token).ConfigureAwait(false);
            var address = ((IPEndPoint)socket.RemoteEndPoint!).Address;
            lastReached[context.DnsEndPoint.Host] = $"{(address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address)}";
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    static bool IsThisMachine(string host) =>
        host == "localhost" || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));

    static HttpClient Over(HttpMessageHandler handler) => new(handler) { MaxResponseContentBufferSize = MaxAnswerBytes };
}
