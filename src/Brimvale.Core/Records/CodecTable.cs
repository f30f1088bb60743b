using System.Collections.Concurrent;

namespace KYR.Core.Records;

/// <summary>
/// The codecs of a program by type. It starts with numbers, booleans, texts, bytes, dates and every enumeration; each project adds its
/// records before the table is used. With a type come its <c>List&lt;T&gt;</c> and <c>T[]</c>. A codec is made when it is first asked for.
/// </summary>
public sealed class CodecTable
{
    readonly Dictionary<Type, Func<object>> factories = [];
    readonly ConcurrentDictionary<Type, object> codecs = new();

    public CodecTable()
    {
        Add((ref w, v) => w.WriteBoolean(v), (ref PackReader r) => r.ReadBoolean());
        Add((ref w, v) => w.WriteSigned(v), (ref PackReader r) => (sbyte)r.ReadInteger(sbyte.MinValue, sbyte.MaxValue));
        Add((ref w, v) => w.WriteSigned(v), (ref PackReader r) => (short)r.ReadInteger(short.MinValue, short.MaxValue));
        Add(_ => new Int32Codec());
        Add((ref w, v) => w.WriteSigned(v), (ref PackReader r) => r.ReadInteger(long.MinValue, long.MaxValue));
        Add((ref w, v) => w.WriteUnsigned(v), (ref PackReader r) => r.ReadByte());
        Add((ref w, v) => w.WriteUnsigned(v), (ref PackReader r) => (ushort)r.ReadInteger(0, ushort.MaxValue));
        Add((ref w, v) => w.WriteUnsigned(v), (ref PackReader r) => (uint)r.ReadInteger(0, uint.MaxValue));
        Add((ref w, v) => w.WriteUnsigned(v), (ref PackReader r) => r.ReadUInt64());
        Add(_ => new TextCodec());
        Add((ref w, v) => w.WriteBytes(v), (ref PackReader r) => r.ReadBytes().ToArray());
        Add(_ => new TimestampCodec(writes: false));
        Map<string, string>();
    }

    /// <summary>
    /// Adds a type, or replaces the codec of one added before. Codecs that were made already keep the one that they hold.
    /// </summary>
    public CodecTable Add<T>(Func<CodecTable, Codec<T>> factory)
    {
        Put(() => factory(this));
        Put(() => new ListCodec<T>(Get<T>()));
        Put(() => new ArrayCodec<T>(Get<T>()));
        return this;
    }

    public CodecTable Record<T>() where T : IRecord<T> => Add(table => T.Layout.Bind(table));

    /// <summary>Adds the dictionary, and the lone pair of its key and value, which is a record of those two members.</summary>
    public CodecTable Map<TKey, TValue>() where TKey : notnull
    {
        Put(() => new MapCodec<TKey, TValue>(Get<TKey>(), Get<TValue>()));
        Put(() =>
        {
            var pairs = Pair<TKey, TValue>.Layout.Bind(this);
            return new MsgPackLambdaTypeSerializer<KeyValuePair<TKey, TValue>>(
                (ref writer, pair) => pairs.Write(ref writer, new() { Key = pair.Key, Value = pair.Value }),
                (ref reader) => pairs.Read(ref reader).Built);
        });
        return this;
    }

    /// <summary>Every enumeration is there; one that is added takes a single name.</summary>
    public CodecTable Enum<T>() where T : struct, Enum => Add(_ => new EnumCodec<T>(oneName: true));

    /// <summary>For servers, whose tokens hold dates.</summary>
    public CodecTable WritingDates() => Add(_ => new TimestampCodec(writes: true));

    public Codec<T> Get<T>() =>
        Find<T>() ?? throw new InvalidOperationException($"There is no codec for {typeof(T)}: add it to the CodecTable.");

    internal Codec<T>? Find<T>()
    {
        if (codecs.TryGetValue(typeof(T), out var known)) return (Codec<T>)known;
        var made = factories.TryGetValue(typeof(T), out var factory) ? factory() : typeof(T).IsEnum ? new EnumCodec<T>() : null;
        return made is null ? null : (Codec<T>)codecs.GetOrAdd(typeof(T), made);
    }

    void Add<T>(Pack<T> pack, Unpack<T> unpack) => Add(_ => new MsgPackLambdaTypeSerializer<T>(pack, unpack));

    void Put<T>(Func<Codec<T>> factory)
    {
        factories[typeof(T)] = factory;
        codecs.TryRemove(typeof(T), out _);
    }

    struct Pair<TKey, TValue>
    {
        public TKey Key;
        public TValue Value;

        public static RecordLayout<Pair<TKey, TValue>> Layout => new() { (ref r) => ref r.Key, (ref r) => ref r.Value };

        public readonly KeyValuePair<TKey, TValue> Built => new(Key, Value);
    }
}
