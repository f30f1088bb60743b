namespace Brimvale.Net.Web;

/// <summary>The client's HTTP. Whatever leaves this machine goes over TLS.</summary>
public sealed class WebAccess(HttpClient local, HttpClient remote)
{
    const int MaxAnswerBytes = 64 << 20;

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
        return address.IsLoopback ? local : remote;
    }

    public static bool IsSafe(Uri address) =>
        address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);

    static HttpClient Over(HttpMessageHandler handler) => new(handler) { MaxResponseContentBufferSize = MaxAnswerBytes };
}
