using System.IO.Compression;

namespace KYR;

/// <summary>Turns objects and long texts into texts for the preference store.</summary>
public static partial class PlayerPrefsDataSaver
{
    // The runtime's writer gives nothing at all for no data, which is no zlib stream.
    static ReadOnlySpan<byte> EmptyZlibStream => [0x78, 0x9C, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];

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
    public static partial class Save
    {
        const int SmallestSize = 256;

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
