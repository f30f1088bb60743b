namespace Brimvale.Dev.Online;

/// <summary>One server on a store of its own, or several on one PostgreSQL, each in its process. Disposing it kills them all.</summary>
public sealed class Silos : IDisposable
{
    readonly Scratch scratch = new();
    readonly (int Port, string[] Settings)[] places;
    readonly ServerProcess?[] running;

    Silos(string? database, string[] settings)
    {
        string[] Store() => database is null
            ? [$"--Store={scratch["store.db"]}"]
            : [$"--Postgres={database}", $"--SiloPort={ServerProcess.FreePort()}"];
        places = [.. Enumerable.Range(0, database is null ? 1 : 2)
            .Select(_ => (ServerProcess.FreePort(), (string[])[.. Store(), .. settings]))];
        running = new ServerProcess?[places.Length];
    }

    public IReadOnlyList<ServerProcess> All => running!;

    /// <summary>The database of scripts/with-postgres.</summary>
    public static string Postgres => Environment.GetEnvironmentVariable("BRIMVALE_TRIAL_POSTGRES")
        ?? throw new UsageException("Two silos need the database that ./dev starts for them.");

    /// <summary>Null without the option <c>--silos</c>.</summary>
    public static string? Database(Arguments arguments) => arguments.Has("silos") ? Postgres : null;

    /// <param name="database">Null: one server. Otherwise two.</param>
    public static async Task<Silos> Start(string? database, params string[] settings)
    {
        var silos = new Silos(database, settings);
        await Task.WhenAll(silos.places.Select((_, silo) => silos.Restart(silo)));
        return silos;
    }

    /// <summary>A new player who knows every silo's address.</summary>
    public Bot NewBot(Action<Veltrane.ClientConfiguration>? adjust = null) => new(All[0].Url, adjust: config =>
    {
        config.ServerEndpoints = [.. All.Select(silo => silo.Url.AbsoluteUri)];
        adjust?.Invoke(config);
    });

    /// <summary>Kills that silo, and starts it again at its address.</summary>
    /// <param name="falseStart">If given, a first start is cut short after so long, while it mends its store.</param>
    public async Task Restart(int silo, TimeSpan? falseStart = null)
    {
        var (port, settings) = places[silo];
        running[silo]?.Dispose();
        if (falseStart is { } life)
            using (new ServerProcess(port, settings)) await Task.Delay(life);
        running[silo] = await ServerProcess.Start(port, settings);
    }

    public void Dispose()
    {
        foreach (var silo in running) silo?.Dispose();
        scratch.Dispose();
    }
}
