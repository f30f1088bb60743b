/*
 * Wraps an outgoing stream so that each write also lands in a copy in memory, with position and
 * seeks applied to both. After writing a message, the caller moves Position back to its start and
 * calls Log, which exports the copy from there while exportLogs is set. Without a clientVM the
 * writes still pass through, but nothing is exported.
 */
namespace Veltrane;

/// <summary>Passes a message on as it is written and keeps a copy, of which <see cref="Log(string, string)"/> makes a line.</summary>
public sealed class OutputLogStream(Stream s, VeltraneClientViewModel? clientVM) : Stream
{
    readonly MemoryStream internalStream = new();

    public override bool CanRead => false;
    public override bool CanSeek => s.CanSeek;
    public override bool CanWrite => s.CanWrite;
    public override long Length => s.Length;

    public override long Position
    {
        get => s.Position;
        set => s.Position = internalStream.Position = value;
    }

    /// <summary>
    /// False without a clientVM too, which is what allows Log to use clientVM! behind this check.
    /// </summary>
    bool Exports => clientVM is { exportLogs: true };

    /// <summary>Writes down what stands behind <see cref="Position"/>: set that to the message's start first.</summary>
    public void Log(byte scene_handle, ushort route_handle)
    {
        // An unknown handle leaves scene or route null; the line is still written, and
        // WritePacketLog puts its own placeholder for the name.
        var scene = clientVM?.scenes.Values.FirstOrDefault(known => known.scene.Handle == scene_handle);
        var route = scene?.remotes.Values.FirstOrDefault(known => known.Handle == route_handle);
        // Counted whether or not messages are exported, with the whole length of s as the size.
        if (route is not null) VeltraneEditorDataCollector.GetDataStatistics(s, clientVM, route);
        Log(scene?.scene.Id, route?.Name);
    }

    public void Log(string? scene, string? route)
    {
        if (Exports) clientVM!.WritePacketLog(isPacketIncoming: false, scene, route, internalStream.ReadToEnd());
    }

    public override void Write(byte[] buffer, int offset, int count)
    {
        // The real stream comes first: if it throws, the copy does not gain bytes that were not
        // passed on.
        s.Write(buffer, offset, count);
        internalStream.Write(buffer, offset, count);
    }

    public override long Seek(long offset, SeekOrigin origin)
    {
        internalStream.Seek(offset, origin);
        return s.Seek(offset, origin);
    }

    public override void SetLength(long value)
    {
        s.SetLength(value);
        if (Exports) internalStream.SetLength(value);
    }

    public override void Flush()
    {
        s.Flush();
        internalStream.Flush();
    }

    public override int Read(byte[] buffer, int offset, int count) => throw new InvalidOperationException("This stream is write only");
}
