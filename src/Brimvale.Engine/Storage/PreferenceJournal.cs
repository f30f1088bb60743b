using System.Buffers.Binary;
using System.Text;

namespace Brimvale.Engine;

/// <summary>
/// The preference file: a mark, then one entry for each change, appended and flushed. A kill can only cut the last entry short,
/// and that write had not returned. Now and then the changes are folded into a new file, which takes the old one's place in one step.
/// </summary>
sealed class PreferenceJournal : IDisposable
{
    /// <summary>The body's length, that length's checksum (so that damage is not taken for a cut), the body's checksum.</summary>
    const int HeadSize = 12;
    const int Slack = 256 * 1024;

    enum Kind : byte { Deleted, Int, Float, Text }

    readonly string path;
    readonly FileStream claim;

    /// <summary>None after a refusal that lasted: a full disk must not hold up the game at every change.</summary>
    TimeSpan patience = BusyFiles.UsualPatience;

    long length, foldedLength;

    /// <summary>Reads the file into <paramref name="values"/>. <see cref="Rewrite"/> must follow.</summary>
    public PreferenceJournal(string path, Dictionary<string, object> values)
    {
        this.path = path;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        claim = BusyFiles.Insist(() => new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
        if (File.Exists(path) && !Replay(BusyFiles.Insist(() => File.ReadAllBytes(path)), values))
        {
            var aside = $"{path}.damaged-{Time.UtcNow:yyyyMMdd-HHmmss}";
            File.Copy(path, aside, overwrite: true);
            WasDamaged = true;
            EngineLog.Warning($"The preferences were damaged. {values.Count} of them could be read; the file was set aside as {aside}.");
        }
    }

    static ReadOnlySpan<byte> Mark => "BRIMPREF1\n"u8;

    public bool WasDamaged { get; }
    public bool IsBloated => length > 2 * foldedLength + Slack;

    /// <param name="value">null: deleted.</param>
    public void Append(string key, object? value) => length = Insist(() =>
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Write);
        // A write that the disk refused may have left a stump.
        if (file.Length != length) file.SetLength(length);
        file.Position = length;
        file.Write(Entry(key, value));
        file.Flush(flushToDisk: true);
        return file.Position;
    });

    public void Rewrite(Dictionary<string, object> values) => length = foldedLength = Insist(() =>
    {
        var fresh = path + ".new";
        using (var file = File.Create(fresh))
        {
            file.Write(Mark);
            foreach (var (key, value) in values) file.Write(Entry(key, value));
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
        return new FileInfo(path).Length;
    });

    public void Dispose() => claim.Dispose();

    long Insist(Func<long> write)
    {
        var mostPatience = patience;
        patience = TimeSpan.Zero;
        var written = BusyFiles.Insist(write, mostPatience);
        patience = BusyFiles.UsualPatience;
        return written;
    }

    static ReadOnlySpan<byte> Entry(string key, object? value)
    {
        var stream = new MemoryStream { Position = HeadSize };
        using var writer = new BinaryWriter(stream);
        writer.Write(key);
        writer.Write((byte)(value switch { int => Kind.Int, float => Kind.Float, string => Kind.Text, _ => Kind.Deleted }));
        if (value is int whole) writer.Write(whole);
        if (value is float fraction) writer.Write(fraction);
        if (value is string text) writer.Write(Encoding.UTF8.GetBytes(text));

        var entry = stream.GetBuffer().AsSpan(0, (int)stream.Length);
        BinaryPrimitives.WriteInt32LittleEndian(entry, entry.Length - HeadSize);
        BinaryPrimitives.WriteUInt32LittleEndian(entry[4..], Checksum(entry[..4]));
        BinaryPrimitives.WriteUInt32LittleEndian(entry[8..], Checksum(entry[HeadSize..]));
        return entry;
    }

    /// <summary>False: the file is damaged from some entry on.</summary>
    static bool Replay(byte[] file, Dictionary<string, object> values)
    {
        if (!file.AsSpan().StartsWith(Mark)) return false;
        for (var rest = new ArraySegment<byte>(file)[Mark.Length..]; rest.Count >= HeadSize;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(rest);
            if (BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]) != Checksum(rest[..4])) return false;
            if (size > rest.Count - HeadSize) break;
            var body = rest.Slice(HeadSize, (int)size);
            if (BinaryPrimitives.ReadUInt32LittleEndian(rest[8..]) != Checksum(body)) return false;
            Apply(body, values);
            rest = rest[(HeadSize + body.Count)..];
        }
        return true;
    }

    static void Apply(ArraySegment<byte> body, Dictionary<string, object> values)
    {
        using var reader = new BinaryReader(new MemoryStream(body.Array!, body.Offset, body.Count));
        var key = reader.ReadString();
        switch ((Kind)reader.ReadByte())
        {
            case Kind.Int: values[key] = reader.ReadInt32(); break;
            case Kind.Float: values[key] = reader.ReadSingle(); break;
            case Kind.Text: values[key] = Encoding.UTF8.GetString(body[(int)reader.BaseStream.Position..]); break;
            default: values.Remove(key); break;
        }
    }

    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (var next in bytes) sum = BitOperations.Crc32C(sum, next);
        return sum;
    }
}
