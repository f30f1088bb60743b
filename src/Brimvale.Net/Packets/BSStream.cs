/*
 * Collects a frame in an array rented from the shared pool and exposes it as Written. Writes
 * append at length and reads advance a separate index, so reading does not disturb the end.
 * Dispose gives the array back.
 */
using System.Buffers;

namespace Veltrane;

/// <summary>A frame while it is written, in borrowed memory. It is read from its start, without moving the end.</summary>
public sealed class BSStream : Stream
{
    const int UsualFrameBytes = 512;

    byte[] buffer = ArrayPool<byte>.Shared.Rent(UsualFrameBytes);
    /// <summary>
    /// The ends of what is written and of what is read; read never passes length.
    /// </summary>
    int length, read;

    /// <summary>
    /// A view of the rented array: use it before a Write that may grow the buffer and before
    /// Dispose, as both return that array to the pool.
    /// </summary>
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, length);

    public override bool CanRead => true;
    public override bool CanSeek => false;
    public override bool CanWrite => true;
    public override long Length => length;

    public override long Position
    {
        get => length;
        set => throw new NotSupportedException();
    }

    public override void Write(ReadOnlySpan<byte> buffer)
    {
        if (length + buffer.Length > this.buffer.Length)
        {
            // Doubling keeps copies rare: 500 bytes held and 20 more, in an array of 512, rent at
            // least 1040.
            var larger = ArrayPool<byte>.Shared.Rent(2 * (length + buffer.Length));
            Written.CopyTo(larger);
            ArrayPool<byte>.Shared.Return(this.buffer);
            this.buffer = larger;
        }
        buffer.CopyTo(this.buffer.AsSpan(length));
        length += buffer.Length;
    }

    public override void Write(byte[] buffer, int offset, int count) =>
        Write(count >= 0 ? buffer.AsSpan(offset, count) : throw new ArgumentException("Count must be a positive value."));

    public override void WriteByte(byte value) => Write([value]);

    /// <returns>All that was asked for, or 0.</returns>
    public override int Read(byte[] buffer, int offset, int count)
    {
        if (count <= 0) throw new ArgumentException("Count must be a positive value.");
        // With 10 bytes written and 8 read, asking for 4 gives 0 and leaves the last 2 unread.
        if (length - read < count) return 0;
        Written.Slice(read, count).CopyTo(buffer.AsSpan(offset));
        read += count;
        return count;
    }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Flush()
    {
    }

    protected override void Dispose(bool disposing)
    {
        ArrayPool<byte>.Shared.Return(buffer);
        buffer = [];
        length = 0;
        base.Dispose(disposing);
    }
}
