using System.Buffers.Binary;

namespace Veltrane;

/// <summary>The first byte of a frame. Every byte from <see cref="ID_SCENES"/> up is the handle of a scene.</summary>
public enum MessageIDTypes : byte
{
    /// <summary>Kind of request, request id, parameter.</summary>
    ID_SYSTEM_REQUEST = 134,

    /// <summary>Request id, value.</summary>
    ID_REQUEST_RESPONSE_MSG = 137,

    /// <summary>Request id, 1 if a value went before.</summary>
    ID_REQUEST_RESPONSE_COMPLETE = 138,

    /// <summary>Request id, text.</summary>
    ID_REQUEST_RESPONSE_ERROR = 139,

    /// <summary>The sender's 64-bit number for the connection.</summary>
    ID_CONNECTION_RESULT = 140,

    /// <summary>Route handle, payload.</summary>
    ID_SCENES = 141,
}

/// <summary>The fixed fields of frames, all little-endian. A frame that ends early fails with <see cref="EndOfStreamException"/>.</summary>
public static class Frames
{
    public static Action<Stream> Nothing { get; } = _ => { };

    public static MemoryStream Copy(ReadOnlySpan<byte> message) =>
        new(message.ToArray(), 0, message.Length, writable: false, publiclyVisible: true);

    extension(Stream stream)
    {
        public byte ReadUInt8() => stream.ReadByte() is >= 0 and var value ? (byte)value : throw new EndOfStreamException();

        public ushort ReadUInt16() => (ushort)(stream.ReadUInt8() | stream.ReadUInt8() << 8);

        public long ReadInt64()
        {
            Span<byte> bytes = stackalloc byte[sizeof(long)];
            stream.ReadExactly(bytes);
            return BinaryPrimitives.ReadInt64LittleEndian(bytes);
        }

        public byte[] ReadToEnd()
        {
            var rest = new byte[stream.Length - stream.Position];
            stream.ReadExactly(rest);
            return rest;
        }

        public void WriteUInt16(ushort value) => stream.Write([(byte)value, (byte)(value >> 8)]);

        public void WriteInt64(long value)
        {
            Span<byte> bytes = stackalloc byte[sizeof(long)];
            BinaryPrimitives.WriteInt64LittleEndian(bytes, value);
            stream.Write(bytes);
        }
    }
}
