using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>Clips as 16-bit WAV.</summary>
public static class WaveFile
{
    const int Header = 44;

    public static byte[] Encode(Clip clip)
    {
        var data = clip.Length * 4;
        var bytes = new byte[Header + data];
        var head = bytes.AsSpan();
        "RIFF"u8.CopyTo(head);
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], 36 + data);
        "WAVEfmt "u8.CopyTo(head[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(head[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(head[22..], 2);
        BinaryPrimitives.WriteInt32LittleEndian(head[24..], Clip.Rate);
        BinaryPrimitives.WriteInt32LittleEndian(head[28..], Clip.Rate * 4);
        BinaryPrimitives.WriteInt16LittleEndian(head[32..], 4);
        BinaryPrimitives.WriteInt16LittleEndian(head[34..], 16);
        "data"u8.CopyTo(head[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[40..], data);

        MemoryMarshal.AsBytes<short>(clip.ToInterleaved()).CopyTo(head[Header..]);
        return bytes;
    }
}
