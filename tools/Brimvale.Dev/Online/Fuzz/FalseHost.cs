using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Brimvale.Dev.Benches;
using Brimvale.Net.Web;
using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>
/// Hands his guests the tokens of an honest server, to hear what they tell it: once from another address, and once from that server's own,
/// with a certificate of his. And an honest-looking host sends his guests for data to a service on their own machine.
/// </summary>
sealed class FalseHost : IVandal, IDisposable
{
    readonly TcpListener web = new(IPAddress.Loopback, 0), besideHonest;
    readonly X509Certificate2 certificate = MakeCertificate();
    readonly Uri honest;
    readonly Bot guest;
    int guests, passedOn, taken, reached;

    /// <param name="honest">Not under an address of loopback.</param>
    public FalseHost(Uri honest)
    {
        this.honest = honest;
        guest = new(honest);
        besideHonest = new(IPAddress.Parse(honest.Host), 0);
        web.Start();
        besideHonest.Start();
        _ = Serve(web, Task.FromResult<Stream>);
        _ = Serve(besideHonest, Encrypt);
    }

    Uri Address => new($"http://{web.LocalEndpoint}/");
    Uri SharedAddress => new($"https://{WebAccess.FingerprintOf(certificate)}@{besideHonest.LocalEndpoint}/");

    /// <summary>Before others fill the places of his address.</summary>
    public Task Welcome() => guest.Enter();

    public async Task Round()
    {
        foreach (var address in (Uri[])[Address, SharedAddress])
        {
            guests++;
            using var misled = new Bot(address);
            Task login = misled.Login.Login();
            await login.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (login.IsCompletedSuccessfully) taken++;
        }

        Task download = (await guest.Get<GameAssetsServices>()).DownloadFile($"{Address}secret");
        await download.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    public Task Report(Aims aims)
    {
        aims.Report($"false hosts passed {passedOn} tokens of another server on to {guests} guests: {taken} took one up, "
            + $"{reached} called a service of their own", "none", taken + reached == 0 && passedOn >= guests);
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        guest.Dispose();
        web.Dispose();
        besideHonest.Dispose();
        certificate.Dispose();
    }

    static X509Certificate2 MakeCertificate()
    {
        using var key = ECDsa.Create();
        var now = DateTimeOffset.UtcNow;
        using var made = new CertificateRequest("CN=Brimvale", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(now.AddDays(-1), now.AddDays(1));
        // Windows cannot serve with a key that was never stored.
        return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), null);
    }

    async Task<Stream> Encrypt(Stream plain)
    {
        var tls = new SslStream(plain);
        await tls.AuthenticateAsServerAsync(certificate);
        return tls;
    }

    async Task Serve(TcpListener listener, Func<Stream, Task<Stream>> open)
    {
        while (true)
        {
            using var guest = await listener.AcceptTcpClientAsync();
            var stream = await open(guest.GetStream());
            var request = new byte[2000];
            var length = await stream.ReadAsync(request);
            if (request.AsSpan(0, length).StartsWith("GET"u8)) reached++;
            var tokens = new Uri(honest, $"{Protocol.Account}/{Protocol.Application}/scenes/authenticator/token");
            // As if the guest himself had called there.
            using var call = new HttpRequestMessage(HttpMethod.Post, tokens) { Headers = { Host = $"{listener.LocalEndpoint}" } };
            using var answer = await WebAccess.Shared.For(tokens).SendAsync(call);
            var token = await answer.Content.ReadAsStringAsync();
            await stream.WriteAsync(Encoding.ASCII.GetBytes(
                $"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {token.Length}\r\n\r\n{token}"));
            Interlocked.Increment(ref passedOn);
        }
    }
}
