using System.Runtime.CompilerServices;

namespace KYR.Core.Records;

/// <summary>Moves one field of a record to the wire and back. A nil for a reference leaves what the fresh record holds.</summary>
internal abstract class Member<T>(Delegate field, bool isReference)
{
    // PERF: most members, and all of a raid's messages, are of these kinds. They go without the two virtual calls of the others.
    private readonly Field<T, int>? _int32 = field as Field<T, int>;
    private readonly Field<T, string?>? _text = field as Field<T, string?>;
    private readonly Field<T, byte>? _byte = field as Field<T, byte>;
    private readonly Field<T, byte[]?>? _bytes = field as Field<T, byte[]?>;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Write(ref PackWriter writer, ref T record)
    {
        if (_int32 is not null) writer.WriteSigned(_int32(record));
        else if (_text is not null) writer.WriteText(_text(record));
        else if (_byte is not null) writer.WriteUnsigned(_byte(record));
        else if (_bytes is not null) writer.WriteByteArray(_bytes(record));
        else WriteByCodec(ref writer, ref record);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Read(ref PackReader reader, ref T record)
    {
        if (_int32 is not null) _int32(record) = reader.ReadInt32();
        else if (isReference && reader.TryReadNil()) return;
        else if (_text is not null) _text(record) = reader.ReadString();
        else if (_byte is not null) _byte(record) = reader.ReadByte();
        else if (_bytes is not null) _bytes(record) = reader.ReadBytes().ToArray();
        else ReadByCodec(ref reader, ref record);
    }

    protected abstract void WriteByCodec(ref PackWriter writer, ref T record);
    protected abstract void ReadByCodec(ref PackReader reader, ref T record);
}

internal sealed class ClassMember<T, TValue>(Field<T, TValue> field, Codec<TValue> codec) : Member<T>(field, !typeof(TValue).IsValueType)
{
    protected override void WriteByCodec(ref PackWriter writer, ref T record)
    {
        if (field(record) is { } value) codec.Write(ref writer, value);
        else writer.WriteNil();
    }

    protected override void ReadByCodec(ref PackReader reader, ref T record) => field(record) = codec.Read(ref reader);
}

internal sealed class StructMember<T, TValue>(StructField<T, TValue> field, Codec<TValue> codec)
    : Member<T>(field, !typeof(TValue).IsValueType)
{
    protected override void WriteByCodec(ref PackWriter writer, ref T record) => codec.Write(ref writer, field(ref record));

    protected override void ReadByCodec(ref PackReader reader, ref T record) => field(ref record) = codec.Read(ref reader);
}
