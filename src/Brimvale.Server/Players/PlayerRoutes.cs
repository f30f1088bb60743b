using Brimvale.Server.Social;
using KYR.Core.Records;
using Veltrane;

namespace Brimvale.Server.Players;

/// <summary>
/// The calls that run inside a player's grain: the caller's own, unless the call is <see cref="About"/> another. Every silo has the same
/// table, so only the route's name and the client's bytes travel between them.
/// </summary>
public sealed class PlayerRoutes(SceneHost host, IGrainFactory grains, ServerSettings settings)
{
    /// <param name="IsTrade">See <see cref="Trades"/>.</param>
    public readonly record struct Entry(bool Changes, bool IsTrade, Func<PlayerRules, byte[], byte[]> Run);

    readonly Dictionary<string, Entry> entries = [];
    readonly Dictionary<string, (string Own, byte[] Nobody)> aboutOthers = [];

    /// <summary>A call that only looks.</summary>
    public void Reads<T>(string route, Func<PlayerRules, Arguments, T> run) => Add(route, changes: false, run);

    /// <summary>A call whose change is stored before it is answered.</summary>
    public void Changes<T>(string route, Func<PlayerRules, Arguments, T> run) => Add(route, changes: true, run);

    /// <summary>
    /// A change whose price or yield the game data sets, and the player has read in his game. It is made only if both are of one edition.
    /// </summary>
    public void Trades<T>(string route, Func<PlayerRules, Arguments, T> run) => Add(route, changes: true, run, isTrade: true);

    /// <summary>A change for developers, whose last argument is their key. Only a server started for development accepts it.</summary>
    public void Cheat<T>(string route, Func<PlayerRules, Arguments, T> run) => Changes(route, (player, arguments) =>
    {
        settings.RequireDeveloperMode();
        // The key stands behind what the cheat reads. Refusing it afterwards is safe: a failed change is undone.
        var result = run(player, arguments);
        settings.RequireDeveloper(arguments.Read<string?>());
        return result;
    });

    /// <summary>Lets a call of the table run in the grain of the player whose id is its first argument, which its rule skips.</summary>
    /// <param name="nobody">The answer to what cannot be an id.</param>
    /// <param name="own">The call that runs instead when the caller names himself.</param>
    public void About<T>(string route, T nobody, string? own = null) =>
        aboutOthers.Add(route, (own ?? route, host.Serializer.Serialize(nobody)));

    public Entry Find(string route) => entries[route];

    /// <summary>Makes every call of the table a procedure of the scene.</summary>
    internal void ServeOn(HostedScene scene, LobbyDesk desk, Presence presence)
    {
        foreach (var route in entries.Keys)
        {
            scene.Procedure(route, async call =>
            {
                var visit = desk.Find(call.RemotePeer.Id);
                var seat = presence.SeatOf(call.RemotePeer.Id);
                var answer = await Run(call.RemotePeer.UserId, seat, route, call.InputStream.ReadToEnd(), visit?.Rules)
                    ?? throw visit!.EndForNewRules();
                if (answer.Refusal is { } reason) throw new ClientException(reason);
                call.SendValue(frame => frame.Write(answer.Value), PacketPriority.LOW_PRIORITY);
            });
        }
    }

    async Task<Reply?> Run(string userId, Seat? seat, string route, byte[] arguments, string? rules)
    {
        if (aboutOthers.TryGetValue(route, out var about))
        {
            var named = new Arguments(host.Serializer, arguments).Read<string?>();
            if (!UserIds.IsWellFormed(named)) return new(about.Nobody);
            if (named == userId) route = about.Own;
            else seat = null;
            userId = named;
        }
        return await grains.GetGrain<IPlayerGrain>(userId).Call(route, arguments, rules, seat);
    }

    void Add<T>(string route, bool changes, Func<PlayerRules, Arguments, T> run, bool isTrade = false) =>
        entries.Add(route, new(changes, isTrade,
            (player, bytes) => host.Serializer.Serialize(run(player, new Arguments(host.Serializer, bytes)))));
}

/// <summary>The arguments of a call, read one after another.</summary>
public sealed class Arguments(ISerializer serializer, byte[] bytes)
{
    int position;

    /// <summary>A text, list or record may come as null.</summary>
    public T Read<T>()
    {
        try
        {
            var value = serializer.Deserialize<T>(bytes.AsSpan(position), out var length);
            position += length;
            return value;
        }
        catch (RecordFormatException)
        {
            throw Malformed();
        }
    }

    public int Int() => Read<int>();

    /// <summary>Passes over the id of the player whom the call is about.</summary>
    public Arguments AfterUserId()
    {
        _ = Read<string?>();
        return this;
    }

    /// <summary>An identifier that travels as decimal text.</summary>
    public int Id() => int.TryParse(Read<string?>(), out var id) ? id : throw Malformed();

    /// <summary>A member of an enumeration, and not just any number.</summary>
    public T Member<T>() where T : struct, Enum => Read<T>() is var value && Enum.IsDefined(value) ? value : throw Malformed();

    static ClientException Malformed() => new("The arguments are malformed.");
}
