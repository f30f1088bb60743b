using KYR.Core;
using Orleans.Configuration;
using Orleans.Serialization;

namespace Brimvale.Server;

/// <summary>The whole server, in a program of its own or inside the client's process.</summary>
public static class GameServer
{
    public static WebApplication Build(string[] args, int port = 0)
    {
        var builder = WebApplication.CreateSlimBuilder(args);
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        // The records belong to the game, which knows no server: they cross between grains as the JSON that it stores.
        builder.Services.AddSerializer(s => s.AddJsonSerializer(type => type.Assembly == typeof(GameJson).Assembly, GameJson.Options));
        builder.Host.UseOrleans(silo => silo
            .UseLocalhostClustering()
            .Configure<ClusterOptions>(o => (o.ClusterId, o.ServiceId) = ("brimvale", "brimvale"))
            .AddMemoryGrainStorage("players"));
        var app = builder.Build();
        app.MapPost("/{account}/{application}/scenes/{scene}/token", (string account, string application, string scene) => $"{account}/{application}/{scene}");
        return app;
    }
}
