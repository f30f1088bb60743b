using Npgsql;

namespace Brimvale.Server.Storage;

/// <summary>
/// Orleans' providers look their queries up in the database, so the server puts them there, with their tables, at each start.
/// </summary>
static class PostgresSchema
{
    public static async Task Install(string connectionString)
    {
        using var script = new StreamReader(typeof(PostgresSchema).Assembly.GetManifestResourceStream("postgres.sql")!);
        await using var database = Connect(connectionString);
        await database.OpenAsync();
        await using var transaction = await database.BeginTransactionAsync();
        await using var command = new NpgsqlCommand(await script.ReadToEndAsync(), database);
        await command.ExecuteNonQueryAsync();
        await transaction.CommitAsync();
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
