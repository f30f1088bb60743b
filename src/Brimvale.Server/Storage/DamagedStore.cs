using Microsoft.Data.Sqlite;

namespace Brimvale.Server.Storage;

/// <summary>For the server inside the game, which has no host to look after its file. It reads all of it: not for large stores.</summary>
public static class DamagedStore
{
    const int Corrupt = 11, NotADatabase = 26;

    /// <summary>Moves a store that cannot be read out of the way, with its journal, so that the server begins a new one.</summary>
    /// <returns>Its new path; null if it is sound.</returns>
    /// <exception cref="StoreInUseException">A server has it open.</exception>
    public static string? SetAside(string path)
    {
        using var hold = new StoreHold(path);
        if (IsSound(path)) return null;
        var aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}-{Guid.NewGuid().ToString()[..4]}";
        foreach (var part in ((string[])["-wal", ""]).Where(part => File.Exists(path + part))) File.Move(path + part, aside + part);
        File.Delete($"{path}-shm");
        return aside;
    }

    internal static bool IsToldBy(SqliteException failure) => failure.SqliteErrorCode is Corrupt or NotADatabase;

    static bool IsSound(string path)
    {
        try
        {
            // Read-only, or SQLite folds the journal into the file, or deletes it, as soon as it has looked at the two.
            using var database = new SqliteConnection(
                new SqliteConnectionStringBuilder { DataSource = path, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString());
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
        catch (SqliteException failure)
        {
            // Whatever else is the matter, such as a full disk, the server can mend or tell.
            return !IsToldBy(failure);
        }
    }
}
