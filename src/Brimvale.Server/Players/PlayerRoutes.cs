using System.Security.Cryptography;
using System.Text;
using KYR.Core.Records;
using Veltrane;

namespace Brimvale.Server.Players;

/// <summary>
/// The calls that run inside the caller's own grain. No argument can name another player, and every silo has the same
/// table, so only the route's name and the client's bytes travel between them.
/// </summary>
public sealed class PlayerRoutes(SceneHost host, IGrainFactory grains, ServerSettings settings)
{
    public readonly record struct Entry(bool Changes, Func<Player, byte[], byte[]> Run);

    readonly Dictionary<string, Entry> entries = [];

    /// <summary>A call that only looks.</summary>
    public void Reads<T>(string route, Func<Player, Arguments, T> run) => Add(route, changes: false, run);

    /// <summary>A call whose change is stored before it is answered.</summary>
    public void Changes<T>(string route, Func<Player, Arguments, T> run) => Add(route, changes: true, run);

    /// <summary>A change for developers, whose last argument is their key. Only a server started for development accepts it.</summary>
    public void Cheat<T>(string route, Func<Player, Arguments, T> run) => Changes(route, (player, arguments) =>
    {
        if (!settings.Developer) throw new ClientException("This server was not started for development.");
        // The key stands behind what the cheat reads. Refusing it afterwards is safe: a failed change is undone.
        var result = run(player, arguments);
        return Accepts(arguments.Read<string?>()) ? result : throw new ClientException("Wrong developer key.");
    });

    public Entry Find(string route) => entries[route];

    /// <summary>Makes every call of the table a procedure of the scene.</summary>
    public void ServeOn(HostedScene scene)
    {
        foreach (var route in entries.Keys)
        {
            scene.Procedure(route, async call =>
            {
                var answer = await grains.GetGrain<IPlayerGrain>(call.RemotePeer.UserId).Call(route, call.InputStream.ReadToEnd());
                call.SendValue(frame => frame.Write(answer.Value), PacketPriority.LOW_PRIORITY);
            });
        }
    }

    void Add<T>(string route, bool changes, Func<Player, Arguments, T> run) =>
        entries.Add(route, new(changes, (player, bytes) => host.Serializer.Serialize(run(player, new Arguments(host.Serializer, bytes)))));

    bool Accepts(string? key) => string.IsNullOrEmpty(settings.DeveloperKey)
        || CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(key ?? ""), Encoding.UTF8.GetBytes(settings.DeveloperKey));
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

    /// <summary>An identifier that travels as decimal text.</summary>
    public int Id() => int.TryParse(Read<string?>(), out var id) ? id : throw Malformed();

    /// <summary>A member of an enumeration, and not just any number.</summary>
    public T Member<T>() where T : struct, Enum => Read<T>() is var value && Enum.IsDefined(value) ? value : throw Malformed();

    static ClientException Malformed() => new("The arguments are malformed.");
}
