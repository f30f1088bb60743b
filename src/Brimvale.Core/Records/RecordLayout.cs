using System.Collections;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace KYR.Core.Records;

/// <summary>A type that travels on the wire.</summary>
public interface IRecord<T> where T : IRecord<T>
{
    static abstract RecordLayout<T> Layout { get; }
}

public delegate ref TValue Field<in T, TValue>(T record);

public delegate ref TValue StructField<T, TValue>(ref T record);

/// <summary>
/// The members of a record in wire order: the one list that writer and reader of both layouts follow. A new one goes to the end, or older
/// games misread all that follow it. A member is given as <c>r => ref r.Name</c> (of a struct: <c>(ref r) => ref r.Name</c>), and the
/// field's name is its key on the wire.
/// </summary>
/// <param name="fresh">Makes the record that is read into, where no public constructor without arguments does.</param>
/// <param name="finish">Sees each record that was read; an <see cref="ArgumentException"/> from it fails the reading.</param>
public sealed class RecordLayout<T>(Func<T>? fresh = null, Action<T>? finish = null) : IEnumerable<string>
{
    readonly List<(string Key, Func<CodecTable, Member<T>> Bind)> members = [];

    public void Add<TValue>(Field<T, TValue> field, [CallerArgumentExpression(nameof(field))] string source = "") =>
        members.Add((KeyOf(source), table => new ClassMember<T, TValue>(field, table.Get<TValue>())));

    public void Add<TValue>(StructField<T, TValue> field, [CallerArgumentExpression(nameof(field))] string source = "") =>
        members.Add((KeyOf(source), table => new StructMember<T, TValue>(field, table.Get<TValue>())));

    /// <summary>The keys in wire order.</summary>
    public IEnumerator<string> GetEnumerator() => members.Select(member => member.Key).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal Codec<T> Bind(CodecTable table) => new RecordCodec<T>(
        [.. this], [.. members.Select(member => member.Bind(table))], fresh ?? Constructor(), finish);

    // PERF: for a class, Activator looks the constructor up at every call, which takes as long as reading a small record.
    static Func<T> Constructor()
    {
        if (typeof(T).IsValueType || typeof(T).GetConstructor([]) is not { } constructor) return Activator.CreateInstance<T>;
        var method = new DynamicMethod($"New{typeof(T).Name}", typeof(T), [typeof(object)], typeof(T).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Newobj, constructor);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Func<T>>(null);
    }

    static string KeyOf(string source) => source[(source.LastIndexOf('.') + 1)..];
}
