using System.Runtime.CompilerServices;
using System.Text;

namespace KYR.Core.Records;

/// <summary>Writes a record in the writer's layout and reads whichever layout arrives. What it does not know it skips.</summary>
sealed class RecordCodec<T>(string[] keys, Member<T>[] members, Func<T> fresh, Action<T>? finish) : Codec<T>
{
    const int NoMember = -1;

    readonly byte[][] utf8Keys = [.. keys.Select(Encoding.UTF8.GetBytes)];

    public override void Write(ref PackWriter writer, T value)
    {
        if (!typeof(T).IsValueType && value is null)
        {
            writer.WriteNil();
        }
        else if (writer.RecordsAsMaps)
        {
            WriteMap(ref writer, value);
        }
        else
        {
            writer.WriteArrayHeader(members.Length);
            foreach (var member in members) member.Write(ref writer, ref value);
        }
    }

    public override T Read(ref PackReader reader)
    {
        if (!typeof(T).IsValueType && reader.TryReadNil()) return default!;
        var record = fresh();
        var reading = NoMember;
        try
        {
            var byPosition = reader.IsArray;
            var count = byPosition ? reader.ReadArrayHeader() : reader.ReadMapHeader();
            for (var place = 0; place < count; place++)
            {
                var index = byPosition ? place : ReadKey(ref reader, place);
                if ((uint)index < (uint)members.Length) members[reading = index].Read(ref reader, ref record);
                else reader.Skip();
                reading = NoMember;
            }
            if (finish is not null) Finish(record);
            return record;
        }
        catch (RecordFormatException fault) when (fault.Passes(typeof(T), reading == NoMember ? null : keys[reading]))
        {
            throw;
        }
    }

    // PERF: apart, so that the compiler's budget for inlining goes to the array layout.
    [MethodImpl(MethodImplOptions.NoInlining)]
    void WriteMap(ref PackWriter writer, T value)
    {
        writer.WriteMapHeader(members.Length);
        for (var i = 0; i < members.Length; i++)
        {
            writer.WriteBytes(utf8Keys[i]);
            members[i].Write(ref writer, ref value);
        }
    }

    int ReadKey(ref PackReader reader, int place)
    {
        if (reader.TryReadNil()) return NoMember;
        var key = reader.ReadText();
        // Senders mostly keep the order, so the search starts at the entry's own place.
        for (var step = 0; step < utf8Keys.Length; step++)
        {
            var index = (place + step) % utf8Keys.Length;
            if (key.SequenceEqual(utf8Keys[index])) return index;
        }
        return NoMember;
    }

    void Finish(T record)
    {
        try
        {
            finish!(record);
        }
        catch (ArgumentException refusal)
        {
            throw new RecordFormatException(refusal.Message, refusal);
        }
    }
}
