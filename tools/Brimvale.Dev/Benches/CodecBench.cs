/*
 * Times writing and reading of three sample records in the array layout, with the MessagePack
 * package and in the map layout. Run calls Compare for each record; Compare prepares the
 * serializers, the bytes and one shared buffer, and has Contest time the three contestants, which
 * calls Round again and again. Report depends on the order in which they are passed: the first is
 * judged, the second sets the aim, the third is only printed.
 */
using System.Buffers;
using System.Diagnostics;
using Brimvale.Dev.Records;
using BV.ProgressiveEquipment;
using KYR.Core.Records;
using MessagePack;
using MessagePack.Resolvers;

namespace Brimvale.Dev.Benches;

/// <summary>
/// Our codec beside the MessagePack package. The contestants take turns and each keeps its best round, so load hits them alike.
/// </summary>
public static class CodecBench
{
    const int Pieces = 200, Messages = 30;
    const int CallsEachRound = 50;

    /// <summary>
    /// Spent by each call of Contest. Three records, each written and read, make six contests, so
    /// about 12 seconds in all.
    /// </summary>
    static readonly TimeSpan TimeEachContest = TimeSpan.FromSeconds(2);

    public static Probe Bench { get; } = new(
        "codec", "", 1,
        "the array layout is at least as fast as the MessagePack package; writing allocates nothing, reading only its objects", Run);

    static Task Run(Aims aims, Arguments arguments)
    {
        aims.Note($"{"",-32}{"array layout",22}{"package",22}{"map layout",22}");
        Compare<PlayerProfileDTO, PackageRecords.Profile>(aims, $"profile, {Pieces} pieces", SampleRecords.Profile(Pieces));
        Compare<EquipmentStateStoreDTO, PackageRecords.States>(aims, $"{Pieces} equipment states", SampleRecords.EquipmentStates(Pieces));
        Compare<MessageBundleForClient, PackageRecords.Bundle>(aims, $"bundle, {Messages} messages", SampleRecords.Bundle(Messages));
        return Task.CompletedTask;
    }

    static void Compare<TOurs, TTheirs>(Aims aims, string name, TOurs ours)
    {
        var table = new CodecTable().AddGameRecords();
        var arrays = new MsgPackSerializer(table);
        var maps = new MsgPackMapSerializer(table);
        var arrayBytes = arrays.Serialize(ours);
        var mapBytes = maps.Serialize(ours);

        // The package gets its copy by reading our bytes. From then on it works in its own, default way: enumerations as numbers.
        var byName = CompositeResolver.Create(DynamicEnumAsStringResolver.Instance, StandardResolver.Instance);
        var theirs = MessagePackSerializer.Deserialize<TTheirs>(arrayBytes, new MessagePackSerializerOptions(byName));
        var theirBytes = MessagePackSerializer.Serialize(theirs);

        // Made before the contest and with room to spare, because a buffer that grew during a
        // round would be counted as bytes allocated by the writer.
        var output = new ArrayBufferWriter<byte>(2 * mapBytes.Length);
        // Sets the written count back to zero and keeps the memory, so that each call writes from
        // the start of the same buffer.
        ArrayBufferWriter<byte> Emptied()
        {
            output.ResetWrittenCount();
            return output;
        }

        var writing = Contest(
            () => arrays.Serialize(ours, Emptied()),
            () => MessagePackSerializer.Serialize(Emptied(), theirs),
            () => maps.Serialize(ours, Emptied()));
        // The third contestant reads the map layout with the array serializer, which takes both
        // layouts; the map serializer is used only for writing.
        var reading = Contest(
            () => arrays.Deserialize<TOurs>(arrayBytes),
            () => MessagePackSerializer.Deserialize<TTheirs>(theirBytes),
            () => arrays.Deserialize<TOurs>(mapBytes));
        Report(aims, $"write {name}", writing, mostBytes: 0);
        // Reading has to allocate the objects it returns, so the limit is what the package needed
        // for its own copy, not zero.
        Report(aims, $"read  {name}", reading, mostBytes: reading[1].Bytes);
    }

    static void Report(Aims aims, string name, Cost[] costs, long mostBytes)
    {
        var (ours, package) = (costs[0], costs[1]);
        aims.ReportRow($"{name,-32}{string.Concat(costs.Select(cost => $"{cost.Microseconds,10:F2} µs {cost.Bytes,6} B"))}",
            $"{name}: {ours.Microseconds:F2} µs, {ours.Bytes} B", $"at most {package.Microseconds:F2} µs, {mostBytes} B",
            ours.Microseconds <= package.Microseconds && ours.Bytes <= mostBytes);
    }

    /// <summary>
    /// The round before the clock starts gives each contestant a first result to beat. The time is
    /// checked only between full turns, so all get equally many rounds and the last turn may run
    /// over.
    /// </summary>
    static Cost[] Contest(params Action[] contestants)
    {
        var best = Array.ConvertAll(contestants, Round);
        for (var clock = Stopwatch.StartNew(); clock.Elapsed < TimeEachContest;)
        {
            for (var i = 0; i < contestants.Length; i++)
            {
                // The pattern only names the result. Time alone decides, and the bytes kept are
                // those of the fastest round, not the fewest seen.
                if (Round(contestants[i]) is var cost && cost.Microseconds < best[i].Microseconds) best[i] = cost;
            }
        }
        return best;
    }

    static Cost Round(Action call)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < CallsEachRound; i++) call();
        var elapsed = Stopwatch.GetElapsedTime(start);
        // Bytes are divided as whole numbers: 49 bytes over 50 calls give 0, and 120 give 2. Only
        // the calling thread's allocations are counted.
        return new(elapsed.TotalMicroseconds / CallsEachRound, (GC.GetAllocatedBytesForCurrentThread() - bytes) / CallsEachRound);
    }

    readonly record struct Cost(double Microseconds, long Bytes);
}
