using Microsoft.Data.Sqlite;

namespace Brimvale.Server.Storage;

/// <summary>For the server inside the game, which has no host to look after its file. It reads all of it: not for large stores.</summary>
public static class DamagedStore
{
    const int Corrupt = 11, NotADatabase = 26;

    /// <summary>Moves a store that cannot be read out of the way, with its journal, so that the server begins a new one.</summary>
    /// <returns>Its new path; null if it is sound or not there.</returns>
    /// <exception cref="StoreInUseException">A server has it open.</exception>
    public static string? SetAside(string path)
    {
        using var hold = new StoreHold(path);
        if (!File.Exists(path)) return null;
        // A copy first: SQLite folds a journal into its file, or deletes it, as soon as it has looked at the two.
        var aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}-{Guid.NewGuid().ToString()[..4]}";
        string[] parts = [.. ((string[])["", "-wal"]).Where(part => File.Exists(path + part))];
        foreach (var part in parts) File.Copy(path + part, aside + part);
        var damaged = false;
        try
        {
            damaged = !IsSound(path);
        }
        finally
        {
            foreach (var part in damaged ? ["", "-wal", "-shm"] : parts) File.Delete((damaged ? path : aside) + part);
        }
        return damaged ? aside : null;
    }

    internal static bool IsToldBy(SqliteException failure) => failure.SqliteErrorCode is Corrupt or NotADatabase;

    static bool IsSound(string path)
    {
        try
        {
            using var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
            database.Open();
            return Ask("PRAGMA quick_check") is "ok"
                && (Ask("SELECT 1 FROM sqlite_schema WHERE name = 'state'") is null
                    || Ask("SELECT 1 FROM state WHERE NOT json_valid(json)") is null);

            object? Ask(string sql)
            {
                using var command = new SqliteCommand(sql, database);
                return command.ExecuteScalar();
            }
        }
        catch (SqliteException failure) when (IsToldBy(failure))
        {
            return false;
        }
    }
}
