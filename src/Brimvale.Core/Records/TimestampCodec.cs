using System.Buffers.Binary;

namespace KYR.Core.Records;

/// <summary>Dates travel as the MessagePack timestamp extension, in universal time. Only a server writes them.</summary>
sealed class TimestampCodec(bool writes) : Codec<DateTime>
{
    const sbyte ExtensionType = -1;
    const int SecondsBits = 34;
    const long SecondsMask = (1L << SecondsBits) - 1;
    const long NanosecondsPerSecond = 1_000_000_000;

    static readonly long FirstSecond = DateTimeOffset.MinValue.ToUnixTimeSeconds();
    static readonly long LastSecond = DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    public override void Write(ref PackWriter writer, DateTime value)
    {
        if (!writes)
            throw new InvalidOperationException("A client writes no dates. A server asks for them with CodecTable.WritingDates().");
        var ticks = (value.Kind == DateTimeKind.Local ? value.ToUniversalTime() : value).Ticks;
        var seconds = ticks / TimeSpan.TicksPerSecond + FirstSecond;
        var nanoseconds = ticks % TimeSpan.TicksPerSecond * TimeSpan.NanosecondsPerTick;

        Span<byte> body = stackalloc byte[12];
        if (seconds is < 0 or > SecondsMask)
        {
            BinaryPrimitives.WriteUInt32BigEndian(body, (uint)nanoseconds);
            BinaryPrimitives.WriteInt64BigEndian(body[4..], seconds);
        }
        else
        {
            // The 32-bit form is the lower half of the 64-bit one.
            var packed = (ulong)((nanoseconds << SecondsBits) | seconds);
            BinaryPrimitives.WriteUInt64BigEndian(body, packed);
            body = packed <= uint.MaxValue ? body[4..8] : body[..8];
        }
        writer.WriteExtension(ExtensionType, body);
    }

    public override DateTime Read(ref PackReader reader)
    {
        var body = reader.ReadExtension(out var type);
        var (seconds, nanoseconds) = (type, body.Length) switch
        {
            (ExtensionType, 4) => (BinaryPrimitives.ReadUInt32BigEndian(body), 0L),
            (ExtensionType, 8) =>
                (BinaryPrimitives.ReadInt64BigEndian(body) & SecondsMask, BinaryPrimitives.ReadInt64BigEndian(body) >>> SecondsBits),
            (ExtensionType, 12) => (BinaryPrimitives.ReadInt64BigEndian(body[4..]), BinaryPrimitives.ReadUInt32BigEndian(body)),
            _ => throw new RecordFormatException($"An extension of type {type} with {body.Length} bytes is no timestamp."),
        };
        if (seconds < FirstSecond || seconds > LastSecond || nanoseconds >= NanosecondsPerSecond)
            throw new RecordFormatException($"{seconds} seconds and {nanoseconds} nanoseconds are no date.");
        return DateTime.UnixEpoch.AddTicks(seconds * TimeSpan.TicksPerSecond + nanoseconds / TimeSpan.NanosecondsPerTick);
    }
}
