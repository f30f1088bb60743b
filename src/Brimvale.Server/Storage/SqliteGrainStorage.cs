/*
 * Turns each read, write and clear of grain state into a job for one worker thread, which alone
 * uses the connection between the constructor's end and Dispose. Queue adds the parameters that
 * name the row and hands back a task; Work runs the waiting jobs in one transaction and completes
 * their tasks after the commit. A grain's ETag is its row's version as text, and null stands for
 * no known row. A write or clear whose version no longer matches touches no row, and Change turns
 * that into an InconsistentStateException.
 */
using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;
using Orleans.Storage;

namespace Brimvale.Server.Storage;

/// <summary>
/// Grain state in one SQLite file. A write ends only when it is on the disk. One thread does all the work,
/// and puts whatever has queued up into one transaction, so that a thousand players share one wait for the disk.
/// </summary>
sealed class SqliteGrainStorage : IGrainStorage, IDisposable
{
    /// <summary>
    /// Also the limit on how many callers can fail together, since a batch is committed or rolled
    /// back as a whole.
    /// </summary>
    const int MaxBatch = 256;
    const string Key = "grain = $grain AND name = $name";

    // To delete nothing is what a read-only disk refuses and a full one allows. The pragmas come last: behind the first one's answer nobody
    // would hear of either.
    const string Schema = """
        CREATE TABLE IF NOT EXISTS state (
            grain TEXT NOT NULL, name TEXT NOT NULL, version INTEGER NOT NULL, json TEXT NOT NULL, PRIMARY KEY (grain, name));
        DELETE FROM state WHERE false;
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        """;

    /// <summary>Meets damage to the index and to the newest rows at once, which a look at everything could take minutes for.</summary>
    const string Probe = "SELECT count(*), (SELECT json FROM state ORDER BY rowid DESC LIMIT 1) FROM state";

    /// <summary>
    /// Run is called on the worker thread, inside the transaction. Done is completed only once the
    /// outcome of the whole batch is known.
    /// </summary>
    sealed record Job(Func<SqliteCommand, object?> Run, TaskCompletionSource<object?> Done);

    readonly string path;
    readonly IGrainStorageSerializer serializer;
    readonly StoreHold hold;
    readonly SqliteConnection database;
    readonly BlockingCollection<Job> jobs = [];
    readonly Thread worker;

    public SqliteGrainStorage(string path, IGrainStorageSerializer serializer)
    {
        this.path = path;
        this.serializer = serializer;
        // Taken before the file is opened and released after it is closed, so that no other server
        // gets in between.
        hold = new(path);
        database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            database.Open();
            using (var setUp = new SqliteCommand(Schema, database)) setUp.ExecuteNonQuery();
            using (var probe = new SqliteCommand(Probe, database)) probe.ExecuteScalar();
        }
        catch (SqliteException failure)
        {
            database.Dispose();
            hold.Dispose();
            throw Explained(failure);
        }
        // Started last: until here the constructor uses the connection on its own thread.
        worker = new Thread(Work) { Name = "SQLite", IsBackground = true };
        worker.Start();
    }

    public async Task ReadStateAsync<T>(string stateName, GrainId grainId, IGrainState<T> grainState)
    {
        // A missing row is no error: the grain gets a fresh state and a null ETag, which makes its
        // next write an insert.
        var row = await Queue(stateName, grainId, command =>
        {
            command.CommandText = $"SELECT version, json FROM state WHERE {Key}";
            using var reader = command.ExecuteReader();
            return reader.Read() ? (reader.GetInt64(0), reader.GetString(1)) : null;
        });
        (grainState.State, grainState.ETag, grainState.RecordExists) = row is (long version, string json)
            ? (serializer.Deserialize<T>(new BinaryData(json)), version.ToString(), true)
            : (Activator.CreateInstance<T>(), null, false);
    }

    public async Task WriteStateAsync<T>(string stateName, GrainId grainId, IGrainState<T> grainState)
    {
        // With ETag "3" the update finds the row only at version 3, makes it 4 and returns 4. If
        // the row is at 4 already, or an insert meets an existing row, nothing is returned and
        // Change throws.
        var sql = grainState.ETag is null
            ? "INSERT INTO state VALUES ($grain, $name, 1, $json) ON CONFLICT DO NOTHING RETURNING version"
            : $"UPDATE state SET version = version + 1, json = $json WHERE {Key} AND version = $version RETURNING version";
        // The state becomes JSON before it is queued, so what the grain changes later is not in
        // this write. If the write fails, the old ETag stays.
        grainState.ETag = await Change(stateName, grainId, sql, grainState.ETag, serializer.Serialize(grainState.State).ToString());
        grainState.RecordExists = true;
    }

    public async Task ClearStateAsync<T>(string stateName, GrainId grainId, IGrainState<T> grainState)
    {
        // Without an ETag there is no known row to delete, and only the state in memory is reset.
        // RETURNING lets Change tell a deleted row from a missed one.
        if (grainState.ETag is { } version)
            await Change(stateName, grainId, $"DELETE FROM state WHERE {Key} AND version = $version RETURNING version", version, "");
        grainState.State = Activator.CreateInstance<T>();
        grainState.ETag = null;
        grainState.RecordExists = false;
    }

    public void Dispose()
    {
        // The order matters: the worker finishes what is queued, its loop ends, and only then are
        // the connection and the hold given up. A job added later is refused with an exception.
        jobs.CompleteAdding();
        worker.Join();
        database.Dispose();
        hold.Dispose();
    }

    async Task<string> Change(string stateName, GrainId grainId, string sql, string? version, string json)
    {
        var newVersion = await Queue(stateName, grainId, command =>
        {
            command.CommandText = sql;
            command.Parameters.AddWithValue("$version", long.Parse(version ?? "0"));
            command.Parameters.AddWithValue("$json", json);
            return command.ExecuteScalar();
        });
        // Thrown in the caller after the commit, so a version conflict does not undo the other
        // jobs of its batch.
        return newVersion?.ToString() ?? throw new InconsistentStateException($"Another server has changed {grainId} in this file.");
    }

    Task<object?> Queue(string stateName, GrainId grainId, Func<SqliteCommand, object?> run)
    {
        // The continuations run elsewhere, or the code awaiting one job would run on the worker
        // thread and hold up all the others.
        var job = new Job(command =>
        {
            command.Parameters.AddWithValue("$grain", grainId.ToString());
            command.Parameters.AddWithValue("$name", stateName);
            return run(command);
        }, new(TaskCreationOptions.RunContinuationsAsynchronously));
        jobs.Add(job);
        return job.Done.Task;
    }

    void Work()
    {
        foreach (var first in jobs.GetConsumingEnumerable())
        {
            // It waits for the first job only and then takes what is there already. Of 300 waiting
            // jobs, 256 go into this batch and 44 are left for the next.
            List<Job> batch = [first];
            while (batch.Count < MaxBatch && jobs.TryTake(out var next)) batch.Add(next);
            try
            {
                using var transaction = database.BeginTransaction();
                // The results are kept back until the commit, for a caller must not take its write
                // as stored before that.
                var results = batch.ConvertAll(job =>
                {
                    using var command = database.CreateCommand();
                    return job.Run(command);
                });
                transaction.Commit();
                foreach (var (job, result) in batch.Zip(results)) job.Done.SetResult(result);
            }
            catch (Exception failure)
            {
                // A full disk fails these calls, not the server.
                var reason = failure is SqliteException cause ? Explained(cause) : failure;
                // If the third of five jobs throws, all five get the exception, because leaving
                // the try block has rolled back the transaction.
                batch.ForEach(job => job.Done.SetException(reason));
            }
        }
    }

    StoreException Explained(SqliteException failure) => DamagedStore.IsToldBy(failure)
        ? new($"{path} is damaged or no store of a server ({failure.Message}). "
            + "With the server ended, move it elsewhere, with its journal (-wal). Then begin anew, or bring back a backup.")
        : new($"{path} cannot be used: {failure.Message}");
}
