using System.Security.Cryptography.X509Certificates;
using Brimvale.Server.Hosting;
using Npgsql;

namespace Brimvale.Server.Storage;

/// <summary>
/// Orleans' providers look their queries up in the database, so the server puts them there, with their tables, at each start.
/// </summary>
static class PostgresSchema
{
    const string Certificate = """
        INSERT INTO cluster_certificate VALUES (@cluster, @pem) ON CONFLICT DO NOTHING;
        SELECT pem FROM cluster_certificate WHERE cluster = @cluster
        """;

    /// <returns>The certificate of the silos that share this database. The first to start makes it.</returns>
    public static async Task<X509Certificate2> Install(string connectionString)
    {
        using var script = new StreamReader(typeof(PostgresSchema).Assembly.GetManifestResourceStream("postgres.sql")!);
        await using var database = Connect(connectionString);
        await database.OpenAsync();
        await using var transaction = await database.BeginTransactionAsync();
        await using var command = new NpgsqlCommand(await script.ReadToEndAsync(), database);
        await command.ExecuteNonQueryAsync();
        await using var certificate = new NpgsqlCommand(Certificate, database)
        {
            Parameters = { new("cluster", Stores.Cluster), new("pem", ServerCertificate.MakePem()) },
        };
        var pem = (string)(await certificate.ExecuteScalarAsync())!;
        await transaction.CommitAsync();
        return ServerCertificate.FromPem(pem);
    }

    static NpgsqlConnection Connect(string connectionString)
    {
        try
        {
            return new NpgsqlConnection(connectionString);
        }
        catch (ArgumentException)
        {
            // Without the cause, which could quote the password.
            throw new SettingsException(
                "Postgres must be a connection string, such as Host=localhost;Database=brimvale;Username=brimvale.");
        }
    }
}
