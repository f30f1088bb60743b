using System.Buffers;

namespace KYR.Core.Records;

/// <summary>Writes and reads one value at a time; any thread may call. Bad input ends in a <see cref="RecordFormatException"/>.</summary>
public interface ISerializer
{
    string Name { get; }

    void Serialize<T>(T data, IBufferWriter<byte> output);

    /// <summary>Writes at the stream's position and leaves the stream open.</summary>
    void Serialize<T>(T data, Stream stream);

    /// <summary>Reads the value at the start of the bytes and tells its length. A nil gives null, also inside a list or map.</summary>
    T Deserialize<T>(ReadOnlySpan<byte> data, out int length);

    /// <summary>Reads the value at the position of a stream that can seek, and leaves the position just behind it.</summary>
    T Deserialize<T>(Stream stream);
}

public static class SerializerExtensions
{
    public static byte[] Serialize<T>(this ISerializer serializer, T data)
    {
        var output = new ArrayBufferWriter<byte>();
        serializer.Serialize(data, output);
        return output.WrittenSpan.ToArray();
    }

    public static T Deserialize<T>(this ISerializer serializer, ReadOnlySpan<byte> data) => serializer.Deserialize<T>(data, out _);
}
