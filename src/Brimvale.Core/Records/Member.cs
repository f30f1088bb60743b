namespace KYR.Core.Records;

/// <summary>Moves one field of a record to the wire and back. A nil for a reference leaves what the fresh record holds.</summary>
internal abstract class Member<T>
{
    public abstract void Write(ref PackWriter writer, ref T record);
    public abstract void Read(ref PackReader reader, ref T record);
}

// PERF: most members are of this kind, and it spares them the call of a codec.
internal sealed class Int32Member<T>(Field<T, int> field) : Member<T>
{
    public override void Write(ref PackWriter writer, ref T record) => writer.WriteSigned(field(record));
    public override void Read(ref PackReader reader, ref T record) => field(record) = reader.ReadInt32();
}

internal sealed class ClassMember<T, TValue>(Field<T, TValue> field, Codec<TValue> codec) : Member<T>
{
    public override void Write(ref PackWriter writer, ref T record) => codec.Write(ref writer, field(record));

    public override void Read(ref PackReader reader, ref T record)
    {
        if (codec.Read(ref reader) is { } value) field(record) = value;
    }
}

internal sealed class StructMember<T, TValue>(StructField<T, TValue> field, Codec<TValue> codec) : Member<T>
{
    public override void Write(ref PackWriter writer, ref T record) => codec.Write(ref writer, field(ref record));

    public override void Read(ref PackReader reader, ref T record)
    {
        if (codec.Read(ref reader) is { } value) field(ref record) = value;
    }
}
