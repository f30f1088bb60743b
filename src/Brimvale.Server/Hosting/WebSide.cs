using System.Security.Cryptography.X509Certificates;
using Brimvale.Server.GameData;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;

namespace Brimvale.Server.Hosting;

/// <summary>The two things that go over HTTP: the token with which a connection begins, and the game-data files.</summary>
sealed class WebSide(ServerSettings settings, IServer server, SceneHost scenes, GameDataShelf shelf)
{
    const int MaxBodyBytes = 1024;
    const int ConnectionsForEachPlayer = 8;

    /// <summary>Ends in a slash. Known once the server listens.</summary>
    public Uri Url => field ??= new($"{Address.TrimEnd('/')}/");

    string Address => settings.PublicUrl?.AbsoluteUri ?? server.Features.Get<IServerAddressesFeature>()!.Addresses.First();

    public static void Configure(WebApplicationBuilder builder, ServerSettings settings)
    {
        var tls = settings.Certificate is { } certificate ? TlsWith(certificate, settings.CertificateKey) : null;
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = MaxBodyBytes;
            kestrel.Limits.MaxConcurrentConnections = ConnectionsForEachPlayer * (long)settings.MaxPlayers;
            kestrel.Limits.KeepAliveTimeout = kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
            kestrel.Listen(settings.WebAddress, settings.WebPort, listen =>
            {
                listen.Protocols = HttpProtocols.Http1;
                if (tls is not null) listen.UseHttps(tls);
            });
        });
    }

    public Uri UrlOf(GameDataFile file) => new(Url, $"{Protocol.GameDataBranch}/{file.Name}");

    public void Map(WebApplication app)
    {
        app.MapPost($"/{Protocol.Account}/{Protocol.Application}/scenes/{{scene}}/token", context =>
            scenes.IssueToken(context.GetRouteValue("scene") as string, userId: null) is { } token
                ? Results.Text($"\"{token}\"", "application/json").ExecuteAsync(context)
                : Results.NotFound().ExecuteAsync(context));

        // By name from memory: no path from outside ever reaches the disk.
        app.MapGet($"/{Protocol.GameDataBranch}/{{name}}", context =>
            shelf.Find(context.GetRouteValue("name") as string) is { } file
                ? Results.Bytes(file.Content, "application/json; charset=utf-8").ExecuteAsync(context)
                : Results.NotFound().ExecuteAsync(context));
    }

    static HttpsConnectionAdapterOptions TlsWith(string certificatePath, string? keyPath)
    {
        var chain = new X509Certificate2Collection();
        chain.ImportFromPemFile(certificatePath);
        using var withKey = X509Certificate2.CreateFromPemFile(certificatePath, keyPath);
        // Windows cannot serve with a key that was only read from text.
        var reloaded = X509CertificateLoader.LoadPkcs12(withKey.Export(X509ContentType.Pkcs12), null);
        return new() { ServerCertificate = reloaded, ServerCertificateChain = chain };
    }
}
