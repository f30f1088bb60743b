using System.Text.Json;
using Brimvale.Dev.Raids;

namespace Brimvale.Dev.Commands;

public static class RaidCommand
{
    public static DevCommand Command { get; } = new(
        "raid",
        "--seed N [--gate 1..|daily] [--career knight|wizard|cook] [--record FILE] | --replay FILE",
        "Plays a raid with AI heroes and tells it, with the state hashes. --career follows that hero cast by cast.",
        Run);

    static int Run(Arguments arguments)
    {
        CoreDebug.SetLogFunction(null);
        CoreDebug.SetLogWarningFunction(null);
        var followed = arguments.Choice<CareerType>("career");
        return arguments.Text("replay") is { } file ? Replay(file, followed) : Play(arguments, followed);
    }

    static int Play(Arguments arguments, CareerType? followed)
    {
        var seed = arguments.Number("seed") ?? throw new UsageException("--seed is missing.");
        var raid = new HeadlessRaid(Packaged.Tables.Parameters, Packaged.Tables.Catalogue, arguments.Gate("1") with { Seed = seed });
        var recording = RaidRecording.Of(raid.Server, withStates: true);
        var narrator = new Narrator(raid.Context, followed);
        raid.Server.Announced += message => narrator.TellHash(message as ServerTick);
        narrator.TellOutcome(raid.Play());

        if (arguments.Text("record") is { } file) File.WriteAllText(file, GameJson.Write(recording));
        return 0;
    }

    static int Replay(string file, CareerType? followed)
    {
        var recording = Read(file);
        var context = new BVAPI(Packaged.Tables.Parameters, Packaged.Tables.Catalogue);
        if (recording.gameDataHash != RaidRecording.HashOf(context.gameParameters, context.objectMapper))
        {
            Console.Error.WriteLine($"{file} was recorded with other game data: replay it on the commit that made it.");
            return 1;
        }

        var narrator = new Narrator(context, followed);
        recording.Begin(context);
        foreach (var tick in recording.AllTicks())
        {
            context.gameScheduler.ProcessServerTick(tick);
            narrator.TellHash(tick);
            if (context.gameScheduler.FirstDesynchronisedTick is null) continue;
            Console.Error.WriteLine("The replay has left the recording.");
            return 1;
        }
        narrator.TellOutcome(RaidOutcome.Of(context.gameScheduler));
        return 0;
    }

    static RaidRecording Read(string file)
    {
        try
        {
            return GameJson.Read<RaidRecording>(File.ReadAllText(file));
        }
        catch (Exception unreadable) when (unreadable is IOException or JsonException)
        {
            throw new UsageException($"{file} is no recording: {unreadable.Message}");
        }
    }
}
