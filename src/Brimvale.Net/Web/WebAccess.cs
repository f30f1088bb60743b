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

    /// <summary>The next address of a host is called if the one before has not answered by then.</summary>
    static readonly TimeSpan HeadStart = TimeSpan.FromMilliseconds(250);

    /// <summary>The first half of the SHA-256: short enough to pass on, and still beyond anybody's search.</summary>
    const int FingerprintBytes = 16;

    readonly ConcurrentDictionary<string, HttpClient> pinned = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>By fingerprint: whether whoever answered last time was the one. Null: his tokens do not say whose they are.</summary>
    readonly ConcurrentDictionary<string, bool?> lastFitted = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>By host: the address at which it answered last time.</summary>
    static readonly ConcurrentDictionary<string, string> LastReached = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>By host: whether this machine trusted the certificate last time, of an address that names none. Null: expired.</summary>
    static readonly ConcurrentDictionary<string, bool?> LastTrusted = new(StringComparer.OrdinalIgnoreCase);

    public static WebAccess Shared { get; } = new(
        Over(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false, ConnectCallback = Reach, SslOptions = NotingTrust() }),
        Over(new SocketsHttpHandler
        {
            AllowAutoRedirect = false, PooledConnectionLifetime = TimeSpan.FromMinutes(2),
            ConnectCallback = Reach, SslOptions = NotingTrust(),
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

    /// <summary>The address at which a host has answered over HTTP, or else his name.</summary>
    public static string AddressOf(string host) => LastReached.GetValueOrDefault(host, host);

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

    static async ValueTask<Stream> Reach(SocketsHttpConnectionContext context, CancellationToken token)
    {
        var host = context.DnsEndPoint;
        var addresses = await Dns.GetHostAddressesAsync(host.Host, token).ConfigureAwait(false);
        var socket = await Call(addresses, host.Port, token).ConfigureAwait(false);
        var address = ((IPEndPoint)socket.RemoteEndPoint!).Address;
        // Debian and Ubuntu call the machine itself 127.0.1.1, but a server there answers over UDP from 127.0.0.1.
        if (address.GetAddressBytes() is [127, ..] && !IPAddress.TryParse(host.Host, out _)) address = IPAddress.Loopback;
        LastReached[host.Host] = $"{address}";
        return new NetworkStream(socket, ownsSocket: true);
    }

    /// <summary>
    /// The first that answers. The system would call one after another, and an IPv6 that leads nowhere for two minutes: nobody waits so
    /// long for the IPv4 behind it.
    /// </summary>
    internal static async Task<Socket> Call(IPAddress[] addresses, int port, CancellationToken token)
    {
        using var over = CancellationTokenSource.CreateLinkedTokenSource(token);
        List<Task<Socket>> calls = [];
        foreach (var address in addresses)
        {
            calls.Add(Connect(address, port, over.Token));
            await Task.WhenAny(calls[^1], Task.Delay(HeadStart, token)).ConfigureAwait(false);
            if (calls.Exists(HasAnswered)) break;
        }
        while (!calls.Exists(HasAnswered) && calls.FindAll(static call => !call.IsCompleted) is [_, ..] open)
            await Task.WhenAny(open).ConfigureAwait(false);
        await over.CancelAsync().ConfigureAwait(false);
        return await (calls.Find(HasAnswered) ?? calls[^1]).ConfigureAwait(false);

        static bool HasAnswered(Task<Socket> call) => call.IsCompletedSuccessfully;
    }

    static async Task<Socket> Connect(IPAddress address, int port, CancellationToken token)
    {
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port, token).ConfigureAwait(false);
            return socket;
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
