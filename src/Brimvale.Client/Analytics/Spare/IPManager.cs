using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Brimvale.Net.Web;

namespace KYR.Online.DAT;

public enum ADDRESSFAM { IPv4, IPv6 }

/// <summary>What addresses this device has, and whom it reaches.</summary>
public static class IPManager
{
    const string EchoService = "BRIMVALE_ADDRESS_ECHO";

    public sealed class PublicIpResponse
    {
        public bool Success { get; set; }
        public string? Ip { get; set; }
        public string? ErrorMsg { get; set; }
    }

    /// <summary>
    /// Asks the service that the environment names, which answers with a page such as "Current address: 192.0.2.7&lt;/body&gt;". Without
    /// one nobody is asked.
    /// </summary>
    public static IEnumerator ResolvePublicIp(PublicIpResponse response)
    {
        var url = Environment.GetEnvironmentVariable(EchoService);
        if (string.IsNullOrEmpty(url))
        {
            response.Success = false;
            response.Ip = "Error";
            response.ErrorMsg = $"{EchoService} names no service.";
            yield break;
        }
        var request = Ask(url);
        while (!request.IsCompleted) yield return null;
        (response.Ip, response.ErrorMsg) = request.Result;
        response.Success = response.ErrorMsg is null;
        if (!response.Success) EngineLog.Error($"WWW Error: {response.ErrorMsg} for URL: {url}");
    }

    /// <summary>The last of that family that the system lists; empty: it has none. Null: it does not know the family.</summary>
    public static string? GetIP(ADDRESSFAM Addfam)
    {
        if (Addfam == ADDRESSFAM.IPv6 && !Socket.OSSupportsIPv6) return null;
        var (family, title) = Addfam == ADDRESSFAM.IPv6
            ? (AddressFamily.InterNetworkV6, "Network IP(6)")
            : (AddressFamily.InterNetwork, "Network IP");
        var last = "";
        foreach (var unicast in NetworkInterface.GetAllNetworkInterfaces().SelectMany(one => one.GetIPProperties().UnicastAddresses))
        {
            if (unicast.Address.AddressFamily != family) continue;
            last = $"{unicast.Address}";
            EngineLog.Info($"{title}:{last}");
        }
        return last;
    }

    /// <summary>It blocks until the answer has come, for some seconds at most.</summary>
    public static bool PingHost(string nameOrAddress)
    {
        try
        {
            using var ping = new Ping();
            return ping.Send(nameOrAddress).Status == IPStatus.Success;
        }
        catch (PingException)
        {
            return false;
        }
    }

    static async Task<(string Ip, string? Error)> Ask(string url)
    {
        try
        {
            var text = await WebAccess.Shared.GetText(url).ConfigureAwait(false);
            var told = text[(text.IndexOf(':') + 1)..].Split('<')[0].Trim();
            return IPAddress.TryParse(told, out _) ? (told, null) : ("Error", "The answer holds no address.");
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or InvalidOperationException
            or UriFormatException)
        {
            return ("Error", failure.Message);
        }
    }
}
