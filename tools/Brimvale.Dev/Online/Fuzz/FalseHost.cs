using System.Net;
using System.Net.Sockets;
using System.Text;
using Brimvale.Dev.Benches;
using Brimvale.Net.Web;
using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>
/// Hands his guests the tokens of an honest server, to hear what they tell it. And an honest-looking host sends his guests for data to
/// a service on their own machine.
/// </summary>
sealed class FalseHost : IVandal, IDisposable
{
    readonly TcpListener web = new(IPAddress.Loopback, 0);
    readonly Uri honest;
    readonly Bot guest;
    int rounds, taken, reached;

    /// <param name="honest">Not under an address of loopback.</param>
    public FalseHost(Uri honest)
    {
        this.honest = honest;
        guest = new(honest);
        web.Start();
        _ = Serve();
    }

    Uri Address => new($"http://{web.LocalEndpoint}/");

    /// <summary>Before others fill the places of his address.</summary>
    public Task Welcome() => guest.Enter();

    public async Task Round()
    {
        rounds++;
        using var misled = new Bot(Address);
        Task login = misled.Login.Login();
        await login.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (login.IsCompletedSuccessfully) taken++;

        Task download = (await guest.Get<GameAssetsServices>()).DownloadFile($"{Address}secret");
        await download.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    public Task Report(Aims aims)
    {
        aims.Report($"false hosts, {rounds} times: {taken} guests took up another server's token, {reached} called a service of their own",
            "none", taken + reached == 0);
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        guest.Dispose();
        web.Dispose();
    }

    async Task Serve()
    {
        while (true)
        {
            using var guest = await web.AcceptTcpClientAsync();
            var stream = guest.GetStream();
            var request = new byte[2000];
            var length = await stream.ReadAsync(request);
            if (request.AsSpan(0, length).StartsWith("GET"u8)) reached++;
            var tokens = new Uri(honest, $"{Protocol.Account}/{Protocol.Application}/scenes/authenticator/token");
            using var answer = await WebAccess.Shared.For(tokens).PostAsync(tokens, null);
            var token = await answer.Content.ReadAsStringAsync();
            await stream.WriteAsync(Encoding.ASCII.GetBytes(
                $"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {token.Length}\r\n\r\n{token}"));
        }
    }
}
