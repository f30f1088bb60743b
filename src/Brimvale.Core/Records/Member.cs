using System.Runtime.CompilerServices;

namespace KYR.Core.Records;

/// <summary>Moves one field of a record to the wire and back. A nil for a reference leaves what the fresh record holds.</summary>
abstract class Member<T>(Delegate field, bool isReference)
{
    // PERF: most members, and all of a raid's messages, are of these kinds. They go without the two virtual calls of the others.
    readonly Field<T, int>? int32 = field as Field<T, int>;
    readonly Field<T, string?>? text = field as Field<T, string?>;
    readonly Field<T, byte>? octet = field as Field<T, byte>;
    readonly Field<T, byte[]?>? bytes = field as Field<T, byte[]?>;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Write(ref PackWriter writer, ref T record)
    {
        if (int32 is not null) writer.WriteSigned(int32(record));
        else if (text is not null) writer.WriteText(text(record));
        else if (octet is not null) writer.WriteUnsigned(octet(record));
        else if (bytes is not null) writer.WriteByteArray(bytes(record));
        else WriteByCodec(ref writer, ref record);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Read(ref PackReader reader, ref T record)
    {
        if (int32 is not null) int32(record) = reader.ReadInt32();
        else if (isReference && reader.TryReadNil()) return;
        else if (text is not null) text(record) = reader.ReadString();
        else if (octet is not null) octet(record) = reader.ReadByte();
        else if (bytes is not null) bytes(record) = reader.ReadBytes().ToArray();
        else ReadByCodec(ref reader, ref record);
    }

    protected abstract void WriteByCodec(ref PackWriter writer, ref T record);
    protected abstract void ReadByCodec(ref PackReader reader, ref T record);
}

sealed class ClassMember<T, TValue>(Field<T, TValue> field, Codec<TValue> codec) : Member<T>(field, !typeof(TValue).IsValueType)
{
    protected override void WriteByCodec(ref PackWriter writer, ref T record)
    {
        if (field(record) is { } value) codec.Write(ref writer, value);
        else writer.WriteNil();
    }

    protected override void ReadByCodec(ref PackReader reader, ref T record) => field(record) = codec.Read(ref reader);
}

sealed class StructMember<T, TValue>(StructField<T, TValue> field, Codec<TValue> codec)
    : Member<T>(field, !typeof(TValue).IsValueType)
{
    protected override void WriteByCodec(ref PackWriter writer, ref T record) => codec.Write(ref writer, field(ref record));

    protected override void ReadByCodec(ref PackReader reader, ref T record) => field(ref record) = codec.Read(ref reader);
}
