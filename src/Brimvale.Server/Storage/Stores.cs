using System.Net;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json;
using Brimvale.Server.Hosting;
using KYR.Core;
using Orleans.Configuration;
using Orleans.Serialization;
using Orleans.Storage;
using Veltrane;

namespace Brimvale.Server.Storage;

/// <summary>Where grains keep their state, and how silos find each other.</summary>
static class Stores
{
    public const string Cluster = "brimvale";

    const string PostgresDriver = "Npgsql";

    /// <param name="cluster">The certificate of the silos that share a database.</param>
    public static void UseStore(this ISiloBuilder silo, ServerSettings settings, X509Certificate2? cluster)
    {
        if (settings.Postgres is { } database)
        {
            silo.UseAdoNetClustering(options =>
            {
                options.Invariant = PostgresDriver;
                options.ConnectionString = database;
            });
            silo.AddAdoNetGrainStorageAsDefault(options =>
            {
                options.Invariant = PostgresDriver;
                options.ConnectionString = database;
                options.GrainStorageSerializer = new StoredJson();
            });
            // The usual directory ends every grain whose entry was on a silo that has died, wherever it runs: half of all raids, and
            // the lobby with them. This one asks the survivors what they are running.
#pragma warning disable ORLEANSEXP003
            silo.AddDistributedGrainDirectory();
#pragma warning restore ORLEANSEXP003
            silo.ConfigureEndpoints(IPAddress.Parse(settings.SiloAddress), settings.SiloPort, gatewayPort: 0);
            silo.OpenTo(cluster!);
        }
        else
        {
            silo.UseLocalhostClustering(settings.SiloPort, gatewayPort: 0);
            silo.WallUp();
            silo.Services.AddSingleton<IGrainStorage>(_ => new SqliteGrainStorage(settings.Store, new StoredJson()));
        }
        silo.Configure<ClusterOptions>(options => options.ClusterId = options.ServiceId = Cluster);
        // After a second it would take a busy machine for a blocked one.
        silo.Configure<SchedulingOptions>(options => options.TurnWarningLengthThreshold = TimeSpan.FromSeconds(10));
        // A refusal keeps its type on the way from the silo of the player to the silo of his connection.
        silo.Configure<ExceptionSerializationOptions>(
            options => options.SupportedNamespacePrefixes.Add(typeof(ClientException).Namespace!));
    }
}

/// <summary>State is stored as the game's own JSON, the same in either database.</summary>
sealed class StoredJson : IGrainStorageSerializer
{
    public BinaryData Serialize<T>(T? input) => new(JsonSerializer.SerializeToUtf8Bytes(input, GameJson.Options));

    public T Deserialize<T>(BinaryData input) =>
        JsonSerializer.Deserialize<T>(input, GameJson.Options) ?? throw new JsonException("The stored state is null.");
}
