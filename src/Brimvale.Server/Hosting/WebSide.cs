using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Security.Cryptography;
using Brimvale.Net.Web;
using Brimvale.Server.GameData;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;

namespace Brimvale.Server.Hosting;

/// <summary>The two things that go over HTTP: the token with which a connection begins, and the game-data files.</summary>
sealed class WebSide(ServerSettings settings, IServer server, SceneHost scenes, GameDataShelf shelf, HttpsConnectionAdapterOptions tls)
{
    const int MaxBodyBytes = 1024;

    /// <summary>Where a private server's paths begin: other users of the machine can find its port, but not guess this.</summary>
    readonly string root = scenes.IsPrivate ? $"/{RandomNumberGenerator.GetHexString(32)}" : "";

    /// <summary>What players can enter, the likeliest first. Each ends in a slash. Known once the server listens.</summary>
    public IReadOnlyList<Uri> Urls => field ??= settings.MakesOwnCertificate
        ? [.. (ListensEverywhere ? OwnAddresses() : [settings.ListenAddress]).Select(address => UrlAt($"{address}"))]
        : [new($"{(settings.PublicUrl ?? Bound).AbsoluteUri.TrimEnd('/')}{root}/")];

    Uri Bound => new(server.Features.Get<IServerAddressesFeature>()!.Addresses.First());
    bool ListensEverywhere => settings.ListenAddress.Equals(IPAddress.Any) || settings.ListenAddress.Equals(IPAddress.IPv6Any);

    public static void Configure(WebApplicationBuilder builder, ServerSettings settings)
    {
        var tls = ServerCertificate.For(settings);
        builder.Services.AddSingleton(tls ?? new());
        builder.Services.AddSingleton<WebSide>();
        var limits = new AddressLimits(settings);
        builder.Services.AddSingleton(_ => limits);
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = MaxBodyBytes;
            kestrel.Limits.MaxConcurrentConnections = AddressLimits.WebConnectionsForEachPlayer * (long)settings.MaxPlayers;
            kestrel.Limits.KeepAliveTimeout = kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
            kestrel.Listen(settings.WebAddress, settings.WebPort, listen =>
            {
                listen.Protocols = HttpProtocols.Http1;
                listen.Use(next => async connection =>
                {
                    using var place = limits.TakeWebConnection(connection.RemoteEndPoint);
                    if (place.IsAcquired) await next(connection);
                    else connection.Abort();
                });
                if (tls is not null) listen.UseHttps(tls);
            });
        });
    }

    /// <summary>What the addresses that players enter begin with, if they name a certificate.</summary>
    public static string? FingerprintIn(ServerSettings settings, HttpsConnectionAdapterOptions tls) =>
        settings.PublicUrl?.UserInfo is [_, ..] entered ? entered
        : tls.ServerCertificate is { } shown ? WebAccess.FingerprintOf(shown)
        : null;

    public Uri UrlOf(GameDataFile file, SceneMember asker) => new(UrlAt(asker.CalledHost), $"{Protocol.GameDataBranch}/{file.Name}");

    public void Map(WebApplication app)
    {
        app.MapPost($"{root}/{Protocol.Account}/{Protocol.Application}/scenes/{{scene}}/token", context =>
            scenes.IssueToken(context.GetRouteValue("scene") as string, userId: null, CalledHost(context)) is { } token
                ? Results.Text($"\"{token}\"", "application/json").ExecuteAsync(context)
                : Results.NotFound().ExecuteAsync(context));

        // By name from memory: no path from outside ever reaches the disk. As a stream, or the web server would at once copy all of it
        // for each client, also for one who never reads it.
        app.MapGet($"{root}/{Protocol.GameDataBranch}/{{name}}", context =>
            shelf.Find(context.GetRouteValue("name") as string) is { } file
                ? Results.Stream(new MemoryStream(file.Content, writable: false), "application/json; charset=utf-8").ExecuteAsync(context)
                : Results.NotFound().ExecuteAsync(context));
    }

    /// <summary>Those with a way out come first: the others mostly belong to virtual machines.</summary>
    static IEnumerable<IPAddress> OwnAddresses() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Where(card => card.OperationalStatus != OperationalStatus.Down)
            .Select(card => card.GetIPProperties()).OrderBy(card => card.GatewayAddresses.Count == 0)
            .SelectMany(card => card.UnicastAddresses)
            .Where(own => own.Address.AddressFamily == AddressFamily.InterNetwork)
            .GroupBy(own => new IPNetwork(own.Address, own.PrefixLength), own => own.Address)
            // Cable and Wi-Fi may lead into one network. All who are there get their UDP answers from one address, whichever they call.
            .SelectMany(network => SpeakerInto(network) is { } speaker && network.Contains(speaker) ? [speaker] : network.AsEnumerable())
            .OrderBy(IPAddress.IsLoopback);

    /// <summary>Which of its addresses the system uses towards a neighbour there. It is asked for the way, and sends nothing.</summary>
    static IPAddress? SpeakerInto(IGrouping<IPNetwork, IPAddress> network)
    {
        const int AnyPort = 9;
        // Nobody near the network's beginning: to the router, which mostly stands there, there may be a way of its own.
        var neighbour = network.First().GetAddressBytes();
        do neighbour[^1]++;
        while (network.Contains(new IPAddress(neighbour)));
        try
        {
            using var way = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            way.Connect(new IPAddress(neighbour), AnyPort);
            return ((IPEndPoint)way.LocalEndPoint!).Address;
        }
        catch (SocketException)
        {
            return null;
        }
    }

    /// <summary>A machine among friends may have several addresses, and each client is led on to the one that it has reached.</summary>
    string? CalledHost(HttpContext context) => settings.MakesOwnCertificate && context.Connection.LocalIpAddress is { } own
        ? $"{(own.IsIPv4MappedToIPv6 ? own.MapToIPv4() : own)}"
        : null;

    Uri UrlAt(string host) => !settings.MakesOwnCertificate
        ? Urls[0]
        : new UriBuilder(Uri.UriSchemeHttps, host, Bound.Port) { UserName = FingerprintIn(settings, tls) }.Uri;
}
