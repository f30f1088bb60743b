using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace KYR;

/// <summary>Turns long texts into texts for the preference store.</summary>
public static class PlayerPrefsDataSaver
{
    const int LengthBytes = sizeof(int);

    // The runtime's writer gives nothing at all for no data, which is no zlib stream.
    static ReadOnlySpan<byte> EmptyZlibStream => [0x78, 0x9C, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];

    /// <summary>Base64 of the length in UTF-8 bytes and their zlib stream.</summary>
    public static string CompressString(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Span<byte> length = stackalloc byte[LengthBytes];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);
        return Convert.ToBase64String([.. length, .. Deflate(bytes)]);
    }

    public static string DecompressString(string compressedText)
    {
        var stored = Convert.FromBase64String(compressedText);
        var length = BinaryPrimitives.ReadInt32LittleEndian(stored);

        // The stored length is checked, never allocated: the text grows only as far as the stream really goes.
        using var zlib = Inflate(stored, LengthBytes);
        using var text = new MemoryStream();
        Span<byte> chunk = stackalloc byte[4096];
        while (text.Length <= length && zlib.Read(chunk) is > 0 and var count) text.Write(chunk[..count]);
        return text.Length == length
            ? Encoding.UTF8.GetString(text.GetBuffer(), 0, length)
            : throw new InvalidDataException($"The compressed text does not have the {length} bytes that it states.");
    }

    static byte[] Deflate(byte[] bytes)
    {
        if (bytes.Length == 0) return EmptyZlibStream.ToArray();
        using var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.Optimal)) zlib.Write(bytes);
        return packed.ToArray();
    }

    static ZLibStream Inflate(byte[] bytes, int start) =>
        new(new MemoryStream(bytes, start, bytes.Length - start), CompressionMode.Decompress);

    /// <summary>Stored values end in zero bytes, which readers ignore.</summary>
    public static class Save
    {
        const int SmallestSize = 256;

        public static void SaveData<T>(IPreferenceStore store, string key, T value) where T : class =>
            Put(store, key, BinaryObjectForm.Write(value));

        public static T? GetData<T>(IPreferenceStore store, string key) where T : class =>
            Take(store, key) is { } bytes ? BinaryObjectForm.Read(new MemoryStream(bytes)) as T : null;

        /// <summary>Returns the number of bytes stored, before base64.</summary>
        public static int ZipSaveData<T>(IPreferenceStore store, string key, T value) where T : class =>
            Put(store, key, Deflate(BinaryObjectForm.Write(value)));

        public static T? ZipGetData<T>(IPreferenceStore store, string key) where T : class
        {
            if (Take(store, key) is not { } bytes) return null;
            using var zlib = Inflate(bytes, 0);
            return BinaryObjectForm.Read(zlib) as T;
        }

        static int Put(IPreferenceStore store, string key, byte[] bytes)
        {
            Array.Resize(ref bytes, Math.Max(bytes.Length, SmallestSize));
            store.SetString(key, Convert.ToBase64String(bytes));
            return bytes.Length;
        }

        static byte[]? Take(IPreferenceStore store, string key) =>
            store.HasKey(key) ? Convert.FromBase64String(store.GetString(key)) : null;
    }
}
