using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;

namespace BV.Gameplay;

/// <summary>All that a server announced in one raid. With the same game data it gives the same world, bit for bit.</summary>
public sealed class RaidRecording
{
    /// <summary>Tells whether the game data is still that of the recording.</summary>
    public string gameDataHash = "";

    public StartGameMessage start = new();

    /// <summary>The ticks that carry something; the others are only counted.</summary>
    public List<ServerTick> ticks = [];

    public int tickCount;

    /// <summary>The state behind each hash, by its tick, for a replay to tell which values it has otherwise. null: not kept.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public Dictionary<int, string>? states;

    /// <summary>Begins to record a server that has not started its game yet.</summary>
    public static RaidRecording Of(GameplayServer server, bool withStates = false)
    {
        var recording = new RaidRecording { gameDataHash = HashOf(server.api.gameParameters, server.api.objectMapper) };
        server.Announced += recording.Note;
        if (!withStates) return recording;
        var states = recording.states = [];
        server.Announced += message =>
        {
            if (message is ServerTick { serverHash: not null } tick) states[tick.currentTick] = server.api.gameScheduler.DescribeState();
        };
        return recording;
    }

    public static string HashOf(GameParameters parameters, ObjectMapper catalogue)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(GameJson.Write(parameters)));
        foreach (var (id, record) in catalogue.All<object>()) hash.AppendData(Encoding.UTF8.GetBytes($"{id}:{GameJson.Write(record)}"));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    public IEnumerable<ServerTick> AllTicks()
    {
        for (int number = 0, kept = 0; number < tickCount; number++)
            yield return kept < ticks.Count && ticks[kept].currentTick == number ? ticks[kept++] : new ServerTick { currentTick = number };
    }

    /// <summary>Builds the raid's world in a fresh context, ready for <see cref="AllTicks"/>.</summary>
    public void Begin(BVAPI context)
    {
        if (states is not null)
            context.Events.worldDesynchronised.AddListener(
                tick => context.gameScheduler.CompareWith(new StateMessage { tick = tick, state = states.GetValueOrDefault(tick) }), this);
        context.gameScheduler.teamMates = start.teamMates;
        context.gameScheduler.InitializeGame(start.startGameVariables);
    }

    /// <summary>Plays the raid as a client would. Afterwards the scheduler tells whether every hash agreed.</summary>
    public RaidOutcome Replay(BVAPI context)
    {
        Begin(context);
        foreach (var tick in AllTicks()) context.gameScheduler.ProcessServerTick(tick);
        return RaidOutcome.Of(context.gameScheduler);
    }

    void Note(GPMessageBase announced)
    {
        if (announced is StartGameMessage message) start = message;
        if (announced is not ServerTick tick) return;
        tickCount++;
        if (!tick.IsEmpty) ticks.Add(tick);
    }
}
