using System.Runtime.InteropServices;

namespace KYR.Core.Records;

static class CollectionLimits
{
    /// <summary>An entry can take far more memory than bytes on the wire, so a large collection grows as its entries prove real.</summary>
    public const int MostRoomInAdvance = 1024;
}

// PERF: lists of integers go without a call for each entry. The test of the type is decided when the code is compiled, and so is free.
sealed class ListCodec<T>(Codec<T> items) : Codec<List<T>?>
{
    public override void Write(ref PackWriter writer, List<T>? value)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(value.Count);
        foreach (var item in CollectionsMarshal.AsSpan(value))
        {
            if (typeof(T) == typeof(int)) writer.WriteSigned((int)(object)item!);
            else items.Write(ref writer, item);
        }
    }

    public override List<T>? Read(ref PackReader reader)
    {
        if (reader.TryReadNil()) return null;
        var count = reader.ReadArrayHeader();
        var list = new List<T>(Math.Min(count, CollectionLimits.MostRoomInAdvance));
        for (var i = 0; i < count; i++) list.Add(typeof(T) == typeof(int) ? (T)(object)reader.ReadInt32() : items.Read(ref reader));
        return list;
    }
}

sealed class ArrayCodec<T>(Codec<T> items) : Codec<T[]?>
{
    public override void Write(ref PackWriter writer, T[]? value)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(value.Length);
        foreach (var item in value) items.Write(ref writer, item);
    }

    public override T[]? Read(ref PackReader reader)
    {
        if (reader.TryReadNil()) return null;
        var count = reader.ReadArrayHeader();
        var array = new T[Math.Min(count, CollectionLimits.MostRoomInAdvance)];
        for (var i = 0; i < count; i++)
        {
            if (i == array.Length) Array.Resize(ref array, i + Math.Min(i, count - i));
            array[i] = items.Read(ref reader);
        }
        return array;
    }
}

sealed class MapCodec<TKey, TValue>(Codec<TKey> keys, Codec<TValue> values) : Codec<Dictionary<TKey, TValue>?> where TKey : notnull
{
    public override void Write(ref PackWriter writer, Dictionary<TKey, TValue>? value)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteMapHeader(value.Count);
        foreach (var (key, item) in value)
        {
            keys.Write(ref writer, key);
            values.Write(ref writer, item);
        }
    }

    public override Dictionary<TKey, TValue>? Read(ref PackReader reader)
    {
        if (reader.TryReadNil()) return null;
        var count = reader.ReadMapHeader();
        var map = new Dictionary<TKey, TValue>(Math.Min(count, CollectionLimits.MostRoomInAdvance));
        for (var i = 0; i < count; i++)
        {
            if (reader.TryReadNil()) throw new RecordFormatException($"A map has a nil key before byte {reader.Position}.");
            map[keys.Read(ref reader)] = values.Read(ref reader);
        }
        return map;
    }
}
